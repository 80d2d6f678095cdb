namespace Builder.Sounds;

/// <summary>Struck things, glides and rushes of air.</summary>
public static class Tone
{
    /// <summary>A tone that glides from one pitch to another while it dies away.</summary>
    /// <param name="half">Seconds until half of it is gone; overtones go faster.</param>
    /// <param name="overtones">Multiples of the pitch, each with its share.</param>
    public static float[] Strike(float from, float to, float seconds, float attack, float half, (float Multiple, float Share)[] overtones)
    {
        const int rate = Recording.Rate;
        var sound = new float[(int)(seconds * rate)];
        foreach (var (multiple, share) in overtones)
        {
            float phase = 0, fading = MathF.Pow(.5f, MathF.Sqrt(multiple) / (half * rate)), level = share * .5f;
            for (int i = 0; i < sound.Length; i++, level *= fading)
            {
                float pitch = from * MathF.Pow(to / from, i / (float)sound.Length) * multiple;
                if (pitch > rate * .45f) break;
                sound[i] += MathF.Sin(phase) * level;
                phase += pitch * 2 * MathF.PI / rate;
            }
        }
        Envelope.Ease(sound, attack, Math.Min(.03f, seconds / 3));
        return sound;
    }

    /// <summary>Noise around a pitch that wanders from one place to another.</summary>
    /// <param name="width">0.1 whistles, 1 rustles, 3 rushes.</param>
    public static float[] Rush(float from, float to, float width, float seconds, float attack, float half, int seed)
    {
        const int rate = Recording.Rate;
        var random = new Random(seed);
        var sound = new float[(int)(seconds * rate)];
        float low = 0, band = 0, soft = 0, level = 1, fading = half > 0 ? MathF.Pow(.5f, 1 / (half * rate)) : 1;
        int rise = (int)(attack * rate);
        for (int i = 0; i < sound.Length; i++)
        {
            float f = 2 * MathF.Sin(MathF.PI * Math.Min(from * MathF.Pow(to / from, i / (float)sound.Length), rate / 6.5f) / rate);
            for (int twice = 0; twice < 2; twice++)
            {
                low += f * .5f * band;
                band += f * .5f * (random.NextSingle() * 2 - 1 - low - width * band);
            }
            soft += (band - soft) * Math.Min(f * 1.5f, 1);      // takes the hiss off
            sound[i] = soft * level * MathF.Sqrt(width);
            if (i >= rise) level *= fading;
        }
        // Where one noise goes as another comes, in a loop above all, both together are as loud as each.
        Envelope.Ease(sound, attack, Math.Min(Math.Max(attack, .2f), seconds / 3), power: .5f);
        return sound;
    }
}
