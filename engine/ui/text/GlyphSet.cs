using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A letter's picture on the sheet. Edges are pixels from the letter's origin, y up.</summary>
internal sealed record GlyphPicture(Texture? Texture, int Left, int Bottom, int Right, int Top, Vector2 UvMin, Vector2 UvMax);

/// <summary>The pictures of a font's letters at one size in pixels, drawn when they are first shown.</summary>
internal sealed class GlyphSet
{
    /// <summary>Between two pixels a letter may stand at this many places, so that Latin words keep their rhythm.</summary>
    public const int Phases = 4;

    static readonly Dictionary<(FontFace Face, float Size, bool Italic, float Outline), GlyphSet> sets = [];
    static int version;

    readonly Dictionary<int, GlyphPicture> pictures = [];
    readonly SKFont font;
    readonly SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };

    GlyphSet(FontFace face, float size, bool italic, float outline)
    {
        Face = face;
        font = new(face.Typeface, size, skewX: italic ? -.2f : 0)
        {
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Subpixel = true, Embolden = face.Thickened,
        };
        if (outline <= 0) return;
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, outline * 2, SKStrokeJoin.Round);
    }

    public FontFace Face { get; }

    /// <param name="size">In pixels.</param>
    /// <param name="outline">How many pixels the letters are wider all around.</param>
    public static GlyphSet For(FontFace face, float size, bool italic, float outline = 0)
    {
        if (version != Sheet.Version)
        {
            sets.Clear();
            version = Sheet.Version;
        }
        if (!sets.TryGetValue((face, size, italic, outline), out var set))
            sets[(face, size, italic, outline)] = set = new(face, size, italic, outline);
        return set;
    }

    public GlyphPicture Find(ushort glyph, int phase)
    {
        int key = glyph * Phases + phase;
        return pictures.TryGetValue(key, out var picture) ? picture : pictures[key] = Draw(glyph, phase / (float)Phases);
    }

    GlyphPicture Draw(ushort glyph, float shift)
    {
        font.MeasureText([glyph], out var bounds, paint);
        if (bounds.IsEmpty) return new(null, 0, 0, 0, 0, default, default);
        // One clear pixel around: letters that are moved or scaled fade out instead of ending hard.
        int left = (int)MathF.Floor(bounds.Left + shift) - 1, top = (int)MathF.Floor(bounds.Top) - 1;
        int right = (int)MathF.Ceiling(bounds.Right + shift) + 1, bottom = (int)MathF.Ceiling(bounds.Bottom) + 1;
        using var text = new SKTextBlobBuilder();
        text.AddRun([glyph], font, SKPoint.Empty);
        using var blob = text.Build();
        using var spot = Sheet.Take(right - left, bottom - top);
        spot.Canvas.DrawText(blob, shift - left, -top, paint);
        return new(spot.Texture, left, -bottom, right, -top, spot.Uv(0, 0), spot.Uv(right - left, bottom - top));
    }
}
