namespace Engine;

/// <summary>A picture: its pixels here, its copy on the graphics card kept up to date by the painter.</summary>
public class Texture : EngineObject
{
    const int MostChanges = 1000;       // beyond that it is one change of everything

    List<(int X, int Y, int Width, int Height)> changes = [];

    /// <summary>
    /// A picture from pixels (red, green, blue, alpha; colours already multiplied by alpha), or one that a camera draws into.
    /// </summary>
    public Texture(int width, int height, byte[]? pixels = null)
    {
        if (pixels is not null && pixels.Length != width * height * 4) throw new ArgumentException("A picture has four bytes a pixel.");
        (Width, Height, Pixels) = (width, height, pixels);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>None for a picture that a camera draws into.</summary>
    public byte[]? Pixels { get; }

    /// <summary>Rises with every change of the pixels.</summary>
    public int Version { get; private set; }

    /// <summary>The rectangles that changed since the painter last asked, counted from the first pixel.</summary>
    public IReadOnlyList<(int X, int Y, int Width, int Height)> Changes => changes;

    /// <summary>Call after writing into <see cref="Pixels"/>.</summary>
    public void Changed(int x, int y, int width, int height)
    {
        Version++;
        if (changes.Count > 0 && changes[^1] is var last && last.Y == y && last.X + last.Width == x)
            changes[^1] = (last.X, y, last.Width + width, Math.Max(last.Height, height));       // letters arrive side by side
        else if (changes.Count == MostChanges)
            changes = [(0, 0, Width, Height)];
        else
            changes.Add((x, y, width, height));
    }

    /// <summary>The painter has taken the changes over.</summary>
    public void Taken() => changes.Clear();

    protected override void End() { }
}
