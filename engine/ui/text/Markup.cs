using System.Text;

namespace Engine.UI;

/// <summary>
/// Looks in a text: "[6FDB80]gain[-]" colours up to the [-], and such pairs may stand in each other or stay open;
/// "[s]99[/s]" is struck through. Every other bracket is one.
/// </summary>
public static class Markup
{
    /// <summary>From this letter on, letters have the given colour, or that of the whole text.</summary>
    internal readonly record struct Change(int Index, Colour? Colour, bool Struck);

    const char LiteralBracket = '\uE05B';       // a private character, shown as a bracket that begins nothing

    static readonly StringBuilder shown = new();
    static readonly List<Change> changes = [];
    static readonly Stack<Colour?> open = new();

    /// <summary>What a player wrote, made safe to stand inside a text with markup. Only for showing: never send or store it.</summary>
    public static string Literal(string? words) => words?.Replace('[', LiteralBracket) ?? "";

    /// <summary>The words without their looks, for a ground on which those colours couldn't be read.</summary>
    public static string WithoutLooks(string text) => Literal(Read(text, plain: false).Shown);

    /// <summary>The text that is seen, and where its looks change.</summary>
    internal static (string Shown, Change[] Changes) Read(string text, bool plain)
    {
        if (plain || !text.Contains('[')) return (text.Replace(LiteralBracket, '['), []);
        shown.Clear();
        changes.Clear();
        open.Clear();
        var look = default(Change);
        for (int i = 0; i < text.Length;)
        {
            int length = ReadTag(text.AsSpan(i), ref look);
            if (length > 0) changes.Add(look with { Index = shown.Length });
            else shown.Append(text[i] == LiteralBracket ? '[' : text[i]);
            i += Math.Max(length, 1);
        }
        return (shown.ToString(), [.. changes]);
    }

    /// <summary>The length of the tag that the text begins with; 0 for none.</summary>
    static int ReadTag(ReadOnlySpan<char> text, ref Change look)
    {
        switch (text)
        {
            case ['[', '-', ']', ..]:
                look = look with { Colour = open.Count > 0 ? open.Pop() : null };
                break;
            case ['[', 's', ']', ..] or ['[', '/', 's', ']', ..]:
                look = look with { Struck = text[1] == 's' };
                break;
            case ['[', _, _, _, _, _, _, ']', ..] or ['[', _, _, _, _, _, _, _, _, ']', ..]
                when Colour.TryParse(text[1..text.IndexOf(']')], out var colour):
                open.Push(look.Colour);
                look = look with { Colour = colour };
                break;
            default:
                return 0;
        }
        return text.IndexOf(']') + 1;
    }
}
