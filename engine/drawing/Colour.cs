using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour; every part runs from 0 to 1 and isn't multiplied by alpha.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(1, 1, 1, 0);

    /// <summary>As the canvas keeps it: red in the lowest byte.</summary>
    public uint Packed => Canvas.Pack(R, G, B, A);

    /// <summary>Reads six hexadecimal digits, or eight with alpha, with or without a # before them.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = White;
        if (text is ['#', ..]) text = text[1..];
        if (text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)) return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        colour = new((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public static Colour Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"\"{text}\" is no colour; write it like #FFC65C.");

    public static Colour Lerp(Colour from, Colour to, float part) => from + (to - from) * part;

    public static Colour operator +(Colour a, Colour b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Colour operator -(Colour a, Colour b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Colour operator *(Colour a, float b) => new(a.R * b, a.G * b, a.B * b, a.A * b);
    public static implicit operator Vector4(Colour c) => new(c.R, c.G, c.B, c.A);

    /// <summary>Eight hexadecimal digits, as <see cref="Parse"/> reads them.</summary>
    public override string ToString()
    {
        uint bits = Packed;
        return $"#{bits & 0xFF:X2}{bits >> 8 & 0xFF:X2}{bits >> 16 & 0xFF:X2}{bits >> 24:X2}";
    }
}
