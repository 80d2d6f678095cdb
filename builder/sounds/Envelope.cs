namespace Builder.Sounds;

/// <summary>How sounds begin and end.</summary>
public static class Envelope
{
    /// <summary>Rounds the two ends off; seconds.</summary>
    /// <param name="power">Below 1 it comes sooner and stays longer.</param>
    public static void Ease(Span<float> sound, float attack, float release, float power = 1)
    {
        int rise = Math.Clamp((int)(attack * Recording.Rate), 1, sound.Length),
            fall = Math.Clamp((int)(release * Recording.Rate), 1, sound.Length);
        for (int i = 0; i < rise; i++) sound[i] *= MathF.Pow(Smooth(i / (float)rise), power);
        for (int i = 0; i < fall; i++) sound[^(i + 1)] *= MathF.Pow(Smooth(i / (float)fall), power);
    }

    public static float Smooth(float x) => x * x * (3 - 2 * x);
}
