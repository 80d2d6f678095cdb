namespace Builder.Sounds;

/// <summary>How sounds begin and end.</summary>
public static class Envelope
{
    /// <summary>Rounds the two ends off; seconds.</summary>
    public static void Ease(Span<float> sound, float attack, float release)
    {
        int rise = Math.Clamp((int)(attack * Recording.Rate), 1, sound.Length),
            fall = Math.Clamp((int)(release * Recording.Rate), 1, sound.Length);
        for (int i = 0; i < rise; i++) sound[i] *= Smooth(i / (float)rise);
        for (int i = 0; i < fall; i++) sound[^(i + 1)] *= Smooth(i / (float)fall);
    }

    public static float Smooth(float x) => x * x * (3 - 2 * x);
}
