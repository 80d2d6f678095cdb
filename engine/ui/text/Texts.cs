namespace Engine.UI;

/// <summary>Lays texts out. It needs no window, and the same text in the same style is laid out once.</summary>
public static class Texts
{
    const int Most = 2000;

    static Dictionary<(string, TextStyle), TextBlock> recent = [], older = [];

    /// <summary>The text's lines, with everything that can be asked about them.</summary>
    public static TextBlock Layout(string text, in TextStyle style)
    {
        if (recent.TryGetValue((text, style), out var block)) return block;
        if (!older.TryGetValue((text, style), out block)) block = new(text, style);
        if (recent.Count == Most)
        {
            (recent, older) = (older, recent);
            recent.Clear();
        }
        return recent[(text, style)] = block;
    }

    internal static void Forget()
    {
        recent.Clear();
        older.Clear();
    }
}
