using System.Numerics;

namespace Engine;

/// <summary>The rectangle in which an element's "box" is measured, in the space of its parent.</summary>
readonly record struct TemplateFrame(Vector2 Min, Vector2 Size)
{
    /// <summary>The window in its smallest proportions, around the middle of the screen.</summary>
    public static readonly TemplateFrame Window = new(new(-667, -375), new(1334, 750));

    /// <summary>For what begins at a node's own place.</summary>
    public static readonly TemplateFrame Point = default;

    public Vector2 Middle => Min + Size / 2;

    /// <summary>The same rectangle as seen from a node that stands there.</summary>
    public TemplateFrame From(Vector2 place) => this with { Min = Min - place };

    /// <summary>
    /// Reads left, top, width and height, counted from the upper left corner as in a picture. Each may be a part: "50%-20".
    /// </summary>
    /// <param name="own">The size where the box has none.</param>
    public TemplateFrame Read(TemplateValue box, Vector2 own)
    {
        string[] parts = box.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is not (2 or 4)) throw box.Wrong("A box has left, top, width and height, or only left and top.");
        try
        {
            float left = Length(parts[0], Size.X), top = Length(parts[1], Size.Y);
            var size = parts.Length == 2 ? own : new Vector2(Length(parts[2], Size.X), Length(parts[3], Size.Y));
            return new(new(Min.X + left, Min.Y + Size.Y - top - size.Y), size);
        }
        catch (FormatException e) { throw box.Wrong(e.Message); }
    }

    static float Length(string text, float whole)
    {
        int percent = text.IndexOf('%');
        if (percent < 0) return SettingValues.Number(text);
        float part = SettingValues.Number(text.AsSpan(0, percent)) / 100 * whole;
        return percent == text.Length - 1 ? part : part + SettingValues.Number(text.AsSpan(percent + 1));
    }
}
