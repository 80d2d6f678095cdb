namespace Builder;

/// <summary>Numbers that look random but are the same in every build, and smooth noise from them.</summary>
public static class Dice
{
    static uint Hash(int x, int y, int seed)
    {
        uint hash = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        hash = (hash ^ hash >> 13) * 1274126177;
        return hash ^ hash >> 16;
    }

    /// <summary>0 to 1 for a pair of whole numbers.</summary>
    public static float At(int x, int y, int seed = 0) => (Hash(x, y, seed) & 0xffffff) / 16777216f;

    /// <summary>0 to 1, changing smoothly from one whole number to the next.</summary>
    public static float Noise(float x, float y, int seed = 0)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float right = Soft(x - left), up = Soft(y - low);
        float a = At(left, low, seed), b = At(left + 1, low, seed), c = At(left, low + 1, seed), d = At(left + 1, low + 1, seed);
        return a + (b - a) * right + (c - a) * up + (a - b - c + d) * right * up;

        static float Soft(float t) => t * t * (3 - 2 * t);
    }

    /// <summary>Noise in several sizes, each half as strong as the one before.</summary>
    public static float Layers(float x, float y, int layers, int seed = 0)
    {
        float sum = 0, all = 0, strength = .5f;
        for (int i = 0; i < layers; i++)
        {
            sum += strength * Noise(x, y, seed + i);
            all += strength;
            (x, y, strength) = (x * 2, y * 2, strength / 2);
        }
        return sum / all;
    }

    /// <summary>0 below the first edge, 1 beyond the second, smooth between; the edges may come in either order.</summary>
    public static float Step(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
