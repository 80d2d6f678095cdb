using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A letter's picture in its word. Lengths are parts of the font's size, y up.</summary>
/// <param name="Index">The first of the word's characters that it shows.</param>
/// <param name="X">From the word's left end.</param>
internal readonly record struct Letter(ushort Glyph, ushort Index, float X, float Y, float Advance);

/// <summary>Characters that are set together, in one font; the letters come from left to right.</summary>
internal sealed record Word(FontFace Face, Letter[] Letters, float Width);

/// <summary>A font of the machine, in one weight.</summary>
internal sealed class FontFace
{
    static readonly HarfBuzzSharp.Buffer buffer = new();

    readonly Font font;
    readonly float unit;

    public FontFace(SKTypeface typeface, bool bold)
    {
        Typeface = typeface;
        Thickened = bold && typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;
        var data = typeface.OpenStream(out int index);
        var memory = data.GetMemoryBase();
        // A font file that is mapped into memory is read there; the stream lives as long as the font.
        using var blob = memory != 0 ? new Blob(memory, data.Length, MemoryMode.ReadOnly, data.Dispose) : Copy(data);
        using var face = new Face(blob, index);
        font = new(face);
        font.SetFunctionsOpenType();
        unit = 1f / face.UnitsPerEm;
    }

    public SKTypeface Typeface { get; }

    /// <summary>The font has no bold letters: its plain ones are drawn thicker.</summary>
    public bool Thickened { get; }

    public bool Has(ReadOnlySpan<char> text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (!font.TryGetNominalGlyph(rune.Value, out _) && !IsUnseen(rune.Value)) return false;
        return true;
    }

    public Word Shape(ReadOnlySpan<char> text, bool toLeft)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = toLeft ? Direction.RightToLeft : Direction.LeftToRight;
        font.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var letters = new Letter[infos.Length];
        float x = 0;
        for (int i = 0; i < letters.Length; i++)
        {
            var place = places[i];
            float advance = place.XAdvance * unit;
            letters[i] = new((ushort)infos[i].Codepoint, (ushort)infos[i].Cluster, x + place.XOffset * unit, place.YOffset * unit, advance);
            x += advance;
        }
        return new(this, letters, x);
    }

    /// <summary>Joiners and direction marks need no picture.</summary>
    static bool IsUnseen(int sign) => sign is >= 0x200B and <= 0x200F or >= 0xFE00 and <= 0xFE0F or 0xFEFF;

    /// <summary>Outside the collector's reach, which would move it.</summary>
    static Blob Copy(SKStreamAsset data)
    {
        using (data)
        {
            var copy = SKData.Create(data);
            return new(copy.Data, (int)copy.Size, MemoryMode.ReadOnly, copy.Dispose);
        }
    }
}
