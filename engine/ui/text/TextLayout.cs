using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine.UI;

/// <summary>A word in its line.</summary>
/// <param name="First">Its first character in the text.</param>
/// <param name="X">Units from the line's left end.</param>
internal record struct PlacedWord(Word Word, int First, int Length, byte Level, float X, float Width);

/// <summary>A line's words and characters, up to and without the end; its width in units leaves out spaces at the end.</summary>
internal record struct TextLine(int FirstWord, int EndWord, int First, int End, float Width);

/// <summary>Breaks a text into lines and gives every word its place. One text at a time.</summary>
internal static class TextLayout
{
    static readonly List<PlacedWord> pieces = [], words = [];
    static readonly List<bool> breaks = [];         // whether a line may begin with that piece
    static readonly List<TextLine> lines = [];

    const int MostBalanced = 4;     // lines; longer texts are for reading, not for a glance

    static TextStyle style;
    static string text = "";
    static float size, x;
    static int lastBreak;
    static bool mayCut, splitWord;

    public static (PlacedWord[] Words, TextLine[] Lines, float Size) Make(string shown, in TextStyle wanted)
    {
        (text, style, size) = (shown, wanted, wanted.Size);
        Cut();
        mayCut = style.Fit != TextFit.Shrink;
        Break();
        if (!mayCut && !Fits()) Shrink();
        if (style.Align == TextAlign.Centre && lines.Count is > 1 and <= MostBalanced) Balance();
        return ([.. words], [.. lines], size);
    }

    static void Shrink()
    {
        float least = Math.Min(TextStyle.Least, size);
        while (size > least && !Fits())
        {
            size = Math.Max(least, size - .5f);
            Break();
        }
        if (Fits()) return;
        mayCut = true;
        Break();
    }

    /// <summary>
    /// Lines below each other's middle get a similar length, and end where a sentence pauses if they can, so that none is left with a
    /// single sign.
    /// </summary>
    static void Balance()
    {
        int count = lines.Count, most = 0;
        float best = Room;
        for (float room = Room; room is > 0 and < float.PositiveInfinity; room -= Math.Max(size, 1))
        {
            Break(room);
            if (lines.Count > count || splitWord || words is [.., { Length: 0 }]) break;
            int pauses = lines.Count(static line => text.AsSpan(0, line.End).TrimEnd() is [.., var last] && Signs.IsNeverFirst(last));
            if (pauses >= most) (best, most) = (room, pauses);
        }
        Break(best);
    }

    /// <summary>Cuts the text into what is shaped at once: a Chinese sign, a digit, or letters up to the next break.</summary>
    static void Cut()
    {
        pieces.Clear();
        breaks.Clear();
        var levels = Bidi.Levels(text);
        for (int first = 0; first < text.Length;)
        {
            var kind = Signs.KindOf(text[first]);
            int end = first + 1;
            while (end < text.Length && Signs.Join(text[end - 1], text[end], kind) && levels?[end] == levels?[first]) end++;
            byte level = levels?[first] ?? 0;
            var word = text[first] == '\n' ? null : Fonts.Shape(text.AsSpan(first, end - first), style.Bold, level % 2 == 1);
            pieces.Add(new(word!, first, end - first, level, 0, 0));
            breaks.Add(first > 0 && Signs.MayBreak(text[first - 1], text[first]) && !Signs.IsInCount(text, first));
            first = end;
        }
    }

    static float Room => style.Fit == TextFit.Free || style.MaxWidth <= 0 ? float.PositiveInfinity : style.MaxWidth + .01f;

    static void Break() => Break(Room);

    static void Break(float room)
    {
        words.Clear();
        lines.Clear();
        (x, lastBreak, splitWord) = (0, 0, false);
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.Word is null)
            {
                if (IsLast)
                {
                    CutShort(room);
                    return;
                }
                Close(words.Count, piece.First + 1);
                continue;
            }
            piece.Width = Measure(piece.Word);
            bool space = char.IsWhiteSpace(text[piece.First]);
            if (breaks[i]) lastBreak = words.Count;
            while (!space && x + piece.Width > room)
            {
                if (IsLast)
                {
                    CutShort(room, piece);
                    return;
                }
                int start = FirstOfLine;
                if (lastBreak > start) Close(lastBreak, lastBreak < words.Count ? words[lastBreak].First : piece.First);
                else if (words.Count > start) Close(words.Count, piece.First);
                else if (!Split(ref piece, room)) break;
            }
            Add(piece);
        }
        Close(words.Count, text.Length);
    }

    static int FirstOfLine => lines.Count > 0 ? lines[^1].EndWord : 0;

    /// <summary>No line may follow the one that is being filled.</summary>
    static bool IsLast => mayCut && lines.Count + 1 == MostLines;

    static int MostLines
    {
        get
        {
            int most = style.Fit == TextFit.Free || style.MaxLines <= 0 ? int.MaxValue : style.MaxLines;
            if (style.Fit is not (TextFit.Shrink or TextFit.Cut) || style.MaxHeight <= 0) return most;
            float line = size * TextStyle.Line + style.LineSpacing;
            return Math.Clamp((int)((style.MaxHeight + style.LineSpacing + .01f) / line), 1, most);
        }
    }

    static bool Fits() => lines.Count <= MostLines && !splitWord;

    static float Measure(Word word) => word.Width * size + word.Letters.Length * style.LetterSpacing;

    static void Add(PlacedWord word)
    {
        words.Add(word with { X = x });
        x += word.Width;
    }

    /// <summary>Ends the line before that word; what follows it begins the next one.</summary>
    static void Close(int end, int nextFirst)
    {
        int start = FirstOfLine, first = lines.Count > 0 ? lines[^1].End : 0;
        var all = CollectionsMarshal.AsSpan(words);
        int seen = end;
        while (seen > start && char.IsWhiteSpace(text[all[seen - 1].First])) seen--;
        float width = seen > start ? all[seen - 1].X + all[seen - 1].Width - style.LetterSpacing : 0;
        lines.Add(new(start, end, first, nextFirst, width));
        Order(all[start..seen]);
        x = 0;
        for (int i = end; i < all.Length; i++)
        {
            all[i].X = x;
            x += all[i].Width;
        }
        lastBreak = end;
    }

    /// <summary>Words that run to the left, and those within them, change places.</summary>
    static void Order(Span<PlacedWord> line)
    {
        int highest = 0;
        foreach (var word in line) highest = Math.Max(highest, word.Level);
        if (highest == 0) return;
        for (int level = highest; level > 0; level--)
            for (int i = 0; i < line.Length; i++)
            {
                int end = i;
                while (end < line.Length && line[end].Level >= level) end++;
                if (end == i) continue;
                line[i..end].Reverse();
                i = end;
            }
        float at = 0;
        foreach (ref var word in line)
        {
            word.X = at;
            at += word.Width;
        }
    }

    /// <summary>Breaks a word that is longer than a line; false when not even one letter fits.</summary>
    static bool Split(ref PlacedWord piece, float room)
    {
        int length = LongestFit(piece, room);
        if (length == 0) length = StepOf(piece.First);
        if (length >= piece.Length) return false;
        Add(Part(piece, 0, length));
        piece = Part(piece, length, piece.Length - length);
        splitWord = true;
        Close(words.Count, piece.First);
        return true;
    }

    static PlacedWord Part(PlacedWord piece, int skip, int length)
    {
        var word = Fonts.Shape(text.AsSpan(piece.First + skip, length), style.Bold, piece.Level % 2 == 1);
        return piece with { Word = word, First = piece.First + skip, Length = length, Width = Measure(word) };
    }

    /// <summary>How many of a word's characters fit.</summary>
    static int LongestFit(PlacedWord piece, float room)
    {
        int fits = 0;
        for (int length = StepOf(piece.First); length <= piece.Length; length += StepOf(piece.First + length))
        {
            if (length < piece.Length && Part(piece, 0, length).Width > room || length == piece.Length && piece.Width > room) break;
            fits = length;
            if (length == piece.Length) break;
        }
        return fits;
    }

    /// <summary>The length of what counts as one letter: signs and their marks stay together.</summary>
    static int StepOf(int index) => index < text.Length ? StringInfo.GetNextTextElementLength(text, index) : 1;

    /// <summary>Ends the last line that there is room for with dots, and leaves out the rest.</summary>
    static void CutShort(float room, PlacedWord? next = null)
    {
        // Chinese dots float in the line's middle, Latin ones stand on its ground.
        bool wide = words.Count > 0 && Signs.KindOf(text[words[^1].First]) == SignKind.Wide;
        var dots = Fonts.Shape(wide ? "…" : "...", style.Bold, false);
        float width = Measure(dots);
        if (next is { } piece && LongestFit(piece, room - x - width) is > 0 and var length) Add(Part(piece, 0, length));
        while (words.Count > FirstOfLine && (x + width > room || char.IsWhiteSpace(text[words[^1].First])))
        {
            var last = words[^1];
            words.RemoveAt(words.Count - 1);
            x = last.X;
            if (last.Length > 1 && LongestFit(last, room - x - width) is > 0 and var rest) Add(Part(last, 0, rest));
        }
        var end = words.Count > 0 ? words[^1] : default;
        Add(new(dots, Math.Max(0, end.First + end.Length - 1), 0, end.Level, 0, width));      // coloured like what it follows
        Close(words.Count, text.Length);
    }
}
