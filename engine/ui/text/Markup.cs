using System.Text;

namespace Engine.UI;

/// <summary>
/// Colours in a text: "[6FDB80]gain[-]" colours up to the [-], and such pairs may stand in each other or stay open.
/// Every other bracket is one.
/// </summary>
public static class Markup
{
    /// <summary>From this letter on, letters have the given colour, or that of the whole text.</summary>
    internal readonly record struct Change(int Index, Colour? Colour);

    static readonly StringBuilder shown = new();
    static readonly List<Change> changes = [];
    static readonly Stack<Colour?> open = new();

    /// <summary>The text that is seen, and where its colours change.</summary>
    internal static (string Shown, Change[] Changes) Read(string text)
    {
        if (!text.Contains('[')) return (text, []);
        shown.Clear();
        changes.Clear();
        open.Clear();
        Colour? current = null;
        for (int i = 0; i < text.Length;)
        {
            var rest = text.AsSpan(i);
            if (rest is ['[', '-', ']', ..])
            {
                current = open.Count > 0 ? open.Pop() : null;
                changes.Add(new(shown.Length, current));
                i += 3;
            }
            else if (rest is ['[', _, _, _, _, _, _, ']', ..] && Colour.TryParse(rest[1..7], out var colour))
            {
                open.Push(current);
                current = colour;
                changes.Add(new(shown.Length, current));
                i += 8;
            }
            else
            {
                shown.Append(text[i]);
                i++;
            }
        }
        return (shown.ToString(), [.. changes]);
    }
}
