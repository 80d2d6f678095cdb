using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>
/// The one texture of the world, computed at start-up and tiling: soft clouds, distance to the borders of cells,
/// brush strokes, grain.
/// </summary>
static unsafe class Noise
{
    const int Size = 512, Cells = 12;

    static Task<byte[]>? computing;

    /// <summary>Begins the half second of computing on a thread of its own, so that it is done when a world is first drawn.</summary>
    public static Task<byte[]> Prepare() => computing ??= Task.Factory.StartNew(Compute, TaskCreationOptions.LongRunning);

    public static uint Load()
    {
        uint texture;
        fixed (byte* first = Prepare().Result) texture = Gpu.NewTexture(first, Size, Size);
        Gl.GenerateMipmap(TextureTarget.Texture2D);
        Gpu.Sample(TextureMinFilter.LinearMipmapNearest, TextureMagFilter.Linear, TextureWrapMode.Repeat);
        return texture;
    }

    static byte[] Compute()
    {
        var pixels = new byte[Size * Size * 4];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                float u = x / (float)Size, v = y / (float)Size, soft = Layers(u, v, 6, 6, 5, 1);
                float brush = Layers(u + .12f * soft, v + .115f * soft, 5, 26, 3, 5);
                var pixel = pixels.AsSpan((y * Size + x) * 4, 4);
                pixel[0] = Byte((soft - .5f) * 1.7f + .5f);
                pixel[1] = Byte(Border(u, v) * 1.3f);
                pixel[2] = Byte((brush - .5f) * 1.5f + .5f);
                pixel[3] = Byte((Layers(u, v, 64, 64, 2, 7) - .5f) * 1.5f + .5f);
            }
        return pixels;
    }

    static byte Byte(float value) => (byte)Math.Clamp(value * 255, 0, 255);

    /// <summary>How much farther the second-nearest cell is than the nearest: 0 on the border between them.</summary>
    static float Border(float u, float v)
    {
        float x = u * Cells + (Layers(u, v, 8, 8, 2, 9) - .5f) * .7f, y = v * Cells + (Layers(u, v, 8, 8, 2, 19) - .5f) * .7f;
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float nearest = 9, second = 9;
        for (int j = low - 2; j <= low + 2; j++)
            for (int i = left - 2; i <= left + 2; i++)
            {
                int cellX = Wrap(i, Cells), cellY = Wrap(j, Cells);
                float dx = i + .15f + .7f * Hash(cellX, cellY, 3) - x, dy = j + .15f + .7f * Hash(cellX, cellY, 4) - y;
                float distance = MathF.Sqrt(dx * dx + dy * dy);
                if (distance < nearest) (nearest, second) = (distance, nearest);
                else if (distance < second) second = distance;
            }
        return second - nearest;
    }

    /// <summary>Smooth noise in several sizes that repeats after one turn in u and v.</summary>
    static float Layers(float u, float v, int across, int up, int layers, int seed)
    {
        float sum = 0, all = 0, strength = .5f;
        for (int i = 0; i < layers; i++)
        {
            sum += strength * Smooth(u * across, v * up, across, up, seed + i);
            all += strength;
            (across, up, strength) = (across * 2, up * 2, strength / 2);
        }
        return sum / all;
    }

    static float Smooth(float x, float y, int across, int up, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float fx = x - left, fy = y - low;
        (fx, fy) = (fx * fx * (3 - 2 * fx), fy * fy * (3 - 2 * fy));
        float a = At(left, low), b = At(left + 1, low), c = At(left, low + 1), d = At(left + 1, low + 1);
        return a + (b - a) * fx + (c - a) * fy + (a - b - c + d) * fx * fy;

        float At(int i, int j) => Hash(Wrap(i, across), Wrap(j, up), seed);
    }

    static int Wrap(int value, int period) => (value % period + period) % period;

    static float Hash(int x, int y, int seed)
    {
        uint hash = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xffffff) / 16777216f;
    }
}
