using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A named picture of an atlas. It comes onto the sheet when it is first shown, as sharp as the window is.</summary>
/// <param name="size">In units, as it was drawn.</param>
/// <param name="slice">The parts at the left, top, right and bottom that keep their size, in units.</param>
/// <param name="draw">Draws it with one unit to the pixel.</param>
public sealed class SpriteImage(string name, Vector2 size, Vector4 slice, Action<SKCanvas> draw)
{
    Texture? texture;
    Vector2 uvMin, uvMax;
    int version = -1;

    public string Name { get; } = name;
    public Vector2 Size { get; } = size;
    public Vector4 Slice { get; } = slice;

    public Texture Texture => Shown.texture!;

    /// <summary>The upper left corner in the texture, 0 to 1.</summary>
    public Vector2 UvMin => Shown.uvMin;

    /// <summary>The lower right corner in the texture, 0 to 1.</summary>
    public Vector2 UvMax => Shown.uvMax;

    SpriteImage Shown
    {
        get
        {
            if (version == Sheet.Version) return this;
            float scale = Sheet.PixelsPerUnit;
            var pixels = Size * scale;
            using var spot = Sheet.Take((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
            spot.Canvas.Scale(scale);
            draw(spot.Canvas);
            (texture, uvMin, uvMax, version) = (spot.Texture, spot.Uv(0, 0), spot.Uv(pixels.X, pixels.Y), Sheet.Version);
            return this;
        }
    }
}
