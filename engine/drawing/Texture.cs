namespace Engine;

/// <summary>A picture: its pixels here, its copy on the graphics card kept up to date by the painter.</summary>
public sealed class Texture : EngineObject
{
    /// <summary>A picture from pixels (red, green, blue, alpha; colours already multiplied by alpha), or one that a camera draws into.</summary>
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

    /// <summary>The rows that changed since the painter last asked.</summary>
    public (int First, int End) ChangedRows { get; private set; }

    /// <summary>Call after writing into <see cref="Pixels"/>.</summary>
    public void Changed(int firstRow, int rows)
    {
        Version++;
        var (first, end) = ChangedRows;
        ChangedRows = first == end ? (firstRow, firstRow + rows) : (Math.Min(first, firstRow), Math.Max(end, firstRow + rows));
    }

    /// <summary>The painter has taken the changes over.</summary>
    public void Taken() => ChangedRows = default;

    protected override void End() { }
}
