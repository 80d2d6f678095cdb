using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>Where a picture is on the sheet.</summary>
/// <param name="UvMin">The upper left corner in the texture, 0 to 1.</param>
/// <param name="UvMax">The lower right corner in the texture, 0 to 1.</param>
public readonly record struct SheetPlace(Texture Texture, Vector2 UvMin, Vector2 UvMax);

/// <summary>A named picture of an atlas. It comes onto the sheet when it is first shown, as sharp as the window is.</summary>
/// <param name="size">In units, as it was drawn.</param>
/// <param name="slice">The parts at the left, top, right and bottom that keep their size, in units.</param>
/// <param name="draw">Draws it with one unit to the pixel.</param>
public sealed class SpriteImage(string name, Vector2 size, Vector4 slice, Action<SKCanvas> draw)
{
    const int MostSizes = 6;            // while a picture grows or shrinks, the nearest one is stretched
    const float MostStretch = 2;
    const float MostPixels = 2000;

    readonly List<(Vector2 Pixels, SheetPlace Place)> drawn = [];
    int version;

    public string Name { get; } = name;
    public Vector2 Size { get; } = size;
    public Vector4 Slice { get; } = slice;

    /// <summary>The picture in its own size.</summary>
    public SheetPlace Place => At(Size);

    /// <summary>The picture drawn for a rectangle of so many units.</summary>
    public SheetPlace At(Vector2 units)
    {
        if (version != Sheet.Version) drawn.Clear();
        version = Sheet.Version;
        // Whole pixels: then its edges fall between those of the window.
        var pixels = Vector2.Round(Vector2.Clamp(units * Sheet.PixelsPerUnit, Vector2.One, new(MostPixels)));
        foreach (var (known, place) in drawn)
            if (known == pixels) return place;
        if (drawn.Count >= MostSizes && Nearest(pixels) is { } near) return near;
        drawn.Add((pixels, Draw(pixels)));
        return drawn[^1].Place;
    }

    /// <summary>None when it would be smeared.</summary>
    SheetPlace? Nearest(Vector2 pixels)
    {
        var nearest = drawn[0];
        foreach (var other in drawn)
            if (Stretch(other.Pixels, pixels) < Stretch(nearest.Pixels, pixels)) nearest = other;
        return Stretch(nearest.Pixels, pixels) <= MostStretch ? nearest.Place : null;
    }

    static float Stretch(Vector2 from, Vector2 to)
    {
        var ratio = Vector2.Max(from / to, to / from);
        return Math.Max(ratio.X, ratio.Y);
    }

    SheetPlace Draw(Vector2 pixels)
    {
        using var spot = Sheet.Take((int)pixels.X, (int)pixels.Y);
        spot.Canvas.Scale(pixels.X / Size.X, pixels.Y / Size.Y);
        draw(spot.Canvas);
        return new(spot.Texture, spot.Uv(0, 0), spot.Uv(pixels.X, pixels.Y));
    }
}
