namespace Builder.Sounds;

/// <summary>An instrument that sounds for as long as it is blown or bowed.</summary>
/// <param name="overtones">Shares of the tone itself, its octave, and so on.</param>
/// <param name="attack">Seconds until a note is there.</param>
/// <param name="release">Seconds until it is gone.</param>
/// <param name="scoop">How far below its pitch a note begins.</param>
/// <param name="tremble">How far the pitch trembles; it comes in late.</param>
/// <param name="breath">Noise around the tone.</param>
public sealed class Held(float[] overtones, float attack, float release, float scoop, float tremble, float breath)
{
    /// <summary>Of bamboo: few overtones, and some breath.</summary>
    public static readonly Held Flute = new([1, .3f, .11f, .035f], .09f, .22f, .012f, .006f, .032f);

    /// <summary>Two strings and a bow between them; it sings.</summary>
    public static readonly Held Fiddle = new([1, .62f, .5f, .36f, .3f, .17f, .12f, .08f, .05f, .03f], .1f, .2f, .025f, .011f, .018f);

    /// <summary>A mouth organ, for soft chords.</summary>
    public static readonly Held Reeds = new([1, .45f, .34f, .12f, .1f, .04f], .45f, .8f, 0, .001f, .005f);

    public float[] Play(float pitch, float seconds, int seed)
    {
        const int rate = Recording.Rate;
        var random = new Random(seed);
        var sound = new float[(int)((seconds + release) * rate)];
        float level = .23f / MathF.Sqrt(overtones.Sum(share => share * share));
        float thin = MathF.Min(1, MathF.Pow(450 / pitch, .35f));      // high notes are purer
        const float rustle = 2 * MathF.PI * 1800 / rate;              // where the breath is loudest
        float phase = 0, noise = 0, low = 0, drift = random.NextSingle() * 6;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate, late = Math.Clamp((t - .35f) / .6f, 0, 1);
            float wave = MathF.Sin(2 * MathF.PI * 4.8f * t + drift);
            phase += pitch * (1 - scoop * MathF.Exp(-t * 18) + tremble * late * wave) / rate;
            phase -= MathF.Floor(phase);

            // The more force, the more overtones. Each one's sine follows from the two before it.
            float force = MathF.Sin(MathF.PI * Math.Min(t / seconds, 1)), colour = (.8f + .2f * force) * thin + 3 * tremble * late * wave;
            var (sine, cosine) = MathF.SinCos(phase * 2 * MathF.PI);
            float tone = 0, before = 0, share = 1;
            foreach (float overtone in overtones)
            {
                tone += overtone * share * sine;
                share *= colour;
                (before, sine) = (sine, 2 * cosine * sine - before);
            }

            low += rustle * noise;
            noise += rustle * (random.NextSingle() * 2 - 1 - low - noise);
            sound[i] = (tone * level + noise * breath * (1 + 2 * MathF.Exp(-t * 12)))
                * (.82f + .18f * force) * (1 + 12 * tremble * late * wave);
        }
        Envelope.Ease(sound, attack, release);
        return sound;
    }
}
