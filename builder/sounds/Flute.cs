/*
 * Builds one flute note sample by sample: a slightly moving pitch drives a running phase, four
 * sines are read from it, filtered noise joins them, and Envelope.Ease rounds off the ends. Chance
 * comes only from the seed, so equal arguments give equal notes.
 */
namespace Builder.Sounds;

/// <summary>A bamboo flute: few overtones, some breath, and a trembling that comes in late.</summary>
public static class Flute
{
    public static float[] Blow(float pitch, float seconds, int seed)
    {
        const int rate = Recording.Rate;
        const float release = .22f;
        var random = new Random(seed);
        var sound = new float[(int)((seconds + release) * rate)];
        float phase = 0, breath = 0, low = 0, drift = random.NextSingle() * 6;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate, tremble = Math.Clamp((t - .35f) / .6f, 0, 1);
            float bend = 1 - .012f * MathF.Exp(-t * 18) + .0045f * tremble * MathF.Sin(2 * MathF.PI * 4.8f * t + drift);
            // Summed step by step because the pitch keeps changing; dropping whole turns keeps the
            // float precise in long notes.
            phase += pitch * bend / rate;
            phase -= MathF.Floor(phase);
            float a = phase * 2 * MathF.PI, loud = 1 + .09f * tremble * MathF.Sin(2 * MathF.PI * 4.8f * t + drift - .8f);
            float tone = MathF.Sin(a) + .30f * MathF.Sin(2 * a) + .11f * MathF.Sin(3 * a) + .035f * MathF.Sin(4 * a);

            // Breath: noise around the tone itself.
            float width = .04f, f = 2 * MathF.Sin(MathF.PI * Math.Min(pitch * 1.5f, rate / 6f) / rate);
            // The cap at rate / 6 holds f to 2 * sin(π / 6) = 1, so this feedback can't run away.
            low += f * breath;
            breath += f * (random.NextSingle() * 2 - 1 - low - width * breath);
            sound[i] = (tone * .22f + breath * .006f * (1 + 2 * MathF.Exp(-t * 12))) * loud;
        }
        Envelope.Ease(sound, attack: .09f, release);
        return sound;
    }
}
