using SkiaSharp;

namespace Tests;

/// <summary>
/// Compares what was drawn with the pictures kept in this folder. Software drawing differs a little between machines,
/// so small changes of colour and edges that moved by a pixel don't count.
/// </summary>
public static class Pictures
{
    const int SameColour = 20;          // of 255, in each part
    const double SamePicture = .004;    // the share of pixels that may differ

    static readonly string kept = Path.Combine(Root(), "tests", "pictures");
    static readonly string failed = Path.Combine(Root(), "tests", "failed");

    /// <summary>Fails when a picture isn't the kept one, and leaves expected, actual and difference in tests/failed.</summary>
    /// <param name="actual">What was drawn.</param>
    /// <param name="file">The kept picture, a .png or, for the world, a .jpg.</param>
    public static void Check(SKBitmap actual, string file)
    {
        string path = Path.Combine(kept, file);
        if (!File.Exists(path))
        {
            string found = Save(actual, file, "actual");
            Assert.Fail($"There is no picture {file} yet. Look at {found}; if it is right, keep it as {path}.");
        }
        using var expected = Decode(File.ReadAllBytes(path));
        using var same = Decode(Encode(actual, file));      // a .jpg loses a little; both must have lost it
        Assert.Equal((expected.Width, expected.Height), (actual.Width, actual.Height));
        using var difference = new SKBitmap(new SKImageInfo(actual.Width, actual.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        double share = Compare(expected, same, difference);
        if (share <= SamePicture) return;
        Save(expected, file, "expected");
        Save(difference, file, "difference");
        Assert.Fail($"{share:P1} of {file} differ. Look at {Save(actual, file, "actual")} and its neighbours.");
    }

    /// <summary>The share of pixels that no pixel around the same place in the other picture resembles; marks them.</summary>
    static double Compare(SKBitmap expected, SKBitmap actual, SKBitmap difference)
    {
        var (before, now, marks) = (expected.GetPixelSpan().ToArray(), actual.GetPixelSpan().ToArray(), new byte[difference.ByteCount]);
        int width = actual.Width, height = actual.Height, count = 0;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int place = (y * width + x) * 4;
                bool same = Resembles(before, now, width, height, x, y) && Resembles(now, before, width, height, x, y);
                if (!same) count++;
                for (int part = 0; part < 3; part++) marks[place + part] = same ? (byte)(now[place + part] / 4) : (byte)255;
                marks[place + 3] = 255;
            }
        marks.CopyTo(difference.GetPixelSpan());
        return (double)count / (width * height);
    }

    static bool Resembles(byte[] one, byte[] other, int width, int height, int x, int y)
    {
        int place = (y * width + x) * 4;
        for (int v = Math.Max(0, y - 1); v <= Math.Min(height - 1, y + 1); v++)
            for (int u = Math.Max(0, x - 1); u <= Math.Min(width - 1, x + 1); u++)
            {
                int near = (v * width + u) * 4;
                if (Math.Abs(one[place] - other[near]) <= SameColour && Math.Abs(one[place + 1] - other[near + 1]) <= SameColour
                    && Math.Abs(one[place + 2] - other[near + 2]) <= SameColour) return true;
            }
        return false;
    }

    static string Save(SKBitmap picture, string file, string what) =>
        Write(picture, Path.Combine(failed, $"{Path.GetFileNameWithoutExtension(file)}-{what}{Path.GetExtension(file)}"));

    /// <summary>Keeps a picture, as a .jpg or a .png, and gives its path.</summary>
    public static string Write(SKBitmap picture, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, Encode(picture, path));
        return path;
    }

    public static SKBitmap Of(Engine.Texture texture)
    {
        var bitmap = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        texture.Pixels!.CopyTo(bitmap.GetPixelSpan());
        return bitmap;
    }

    static byte[] Encode(SKBitmap picture, string file)
    {
        using var data = picture.Encode(file.EndsWith(".jpg") ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }

    static SKBitmap Decode(byte[] file)
    {
        using var picture = SKBitmap.Decode(file);
        return picture.Copy(SKColorType.Rgba8888);
    }

    public static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "game.slnx")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("The tests run outside the repository.");
        return folder.FullName;
    }
}
