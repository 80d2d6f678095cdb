using System.Globalization;
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>What a corner is painted with: a colour, and how it shines.</summary>
/// <param name="Colour">As painted, 0 to 1.</param>
/// <param name="Shine">Gloss from 0 up to .48; glow from .52 up to 1.</param>
/// <param name="Dye">It can be dyed in the game.</param>
/// <param name="Finish">Whether it is skin, or painted on.</param>
public readonly record struct Paint(Vector3 Colour, float Shine = 0, bool Dye = false, Finish Finish = Finish.None)
{
    /// <summary>Reads "C8402F", "C8402F/.6" with gloss or "C8402F*.9" with glow.</summary>
    public static Paint? TryParse(string text)
    {
        int mark = text.IndexOfAny(['/', '*']);
        string colour = mark < 0 ? text : text[..mark];
        if (colour.Length != 6 || !Engine.Colour.TryParse(colour, out var parsed)) return null;
        var rgb = new Vector3(parsed.R, parsed.G, parsed.B);
        if (mark < 0) return new(rgb);
        if (!float.TryParse(text.AsSpan(mark + 1), CultureInfo.InvariantCulture, out float amount) || amount is < 0 or > 1) return null;
        return new(rgb, text[mark] == '/' ? amount * .48f : .52f + amount * .48f);
    }

    public static Paint Lerp(Paint a, Paint b, float part) =>
        new(Vector3.Lerp(a.Colour, b.Colour, part), a.Shine + (b.Shine - a.Shine) * part, a.Dye, a.Finish);

    public static Paint operator *(Paint paint, float light) => paint with { Colour = paint.Colour * light };
}
