using System.Globalization;
using System.Text;

namespace Engine.UI;

/// <summary>A text that is being edited: its caret, what is selected, and what it accepts.</summary>
public sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>The caret stands before the character with this index.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    /// <summary>The most signs it takes; 0 for any number. A sign outside the basic plane counts once.</summary>
    public int Limit { get; set; }

    public bool NumbersOnly { get; set; }

    public bool ManyLines { get; set; }

    public int First => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[First..End];

    /// <summary>Takes another text, with the caret behind it.</summary>
    public void Set(string text)
    {
        Text = Fitting(text, Limit == 0 ? int.MaxValue : Limit);
        Caret = Anchor = Text.Length;
    }

    public void MoveTo(int index, bool selecting)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (Caret > 0 && Caret < Text.Length && char.IsLowSurrogate(Text[Caret])) Caret--;
        if (!selecting) Anchor = Caret;
    }

    /// <summary>One sign to the left or right, or over a whole word; from a selection to its end.</summary>
    public void Step(int direction, bool word, bool selecting)
    {
        if (First != End && !selecting && !word) MoveTo(direction < 0 ? First : End, false);
        else MoveTo(Next(direction, word), selecting);
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWordAt(int index)
    {
        Caret = Anchor = Math.Clamp(index, 0, Text.Length);
        while (Anchor > 0 && IsWord(Anchor - 1)) Anchor--;
        while (Caret < Text.Length && IsWord(Caret)) Caret++;
    }

    /// <summary>Puts a text in the place of the selection, as much of it as is accepted.</summary>
    public void Insert(string text)
    {
        string rest = Text.Remove(First, End - First);
        string added = Fitting(text, Limit == 0 ? int.MaxValue : Limit - Signs(rest));
        int at = First;
        Text = rest.Insert(at, added);
        Caret = Anchor = at + added.Length;
    }

    /// <summary>Takes the selection out, or else the sign or word before (-1) or behind (1) the caret.</summary>
    public void Delete(int direction, bool word)
    {
        if (First == End) Anchor = Next(direction, word);
        int at = First;
        Text = Text.Remove(at, End - at);
        Caret = Anchor = at;
    }

    int Next(int direction, bool word)
    {
        int to = Caret;
        if (!word)
        {
            if (direction > 0) return to < Text.Length ? to + StringInfo.GetNextTextElementLength(Text, to) : to;
            int last = 0;
            for (int i = 0; i < to; i += StringInfo.GetNextTextElementLength(Text, i)) last = i;
            return last;
        }
        if (direction > 0)
        {
            while (to < Text.Length && IsWord(to)) to++;
            while (to < Text.Length && !IsWord(to)) to++;
        }
        else
        {
            while (to > 0 && !IsWord(to - 1)) to--;
            while (to > 0 && IsWord(to - 1)) to--;
        }
        return to;
    }

    bool IsWord(int index) => char.IsLetterOrDigit(Text[index]) || char.IsSurrogate(Text[index]);

    string Fitting(string text, int most)
    {
        var fitting = new StringBuilder();
        foreach (var sign in text.EnumerateRunes())
        {
            if (most <= 0) break;
            if (sign.Value == '\n' ? !ManyLines : Rune.IsControl(sign)) continue;
            if (NumbersOnly && !char.IsAsciiDigit((char)Math.Min(sign.Value, char.MaxValue))) continue;
            fitting.Append(sign.ToString());
            most--;
        }
        return fitting.ToString();
    }

    static int Signs(string text)
    {
        int count = 0;
        foreach (var _ in text.EnumerateRunes()) count++;
        return count;
    }
}
