using System.Globalization;

namespace Engine.UI;

/// <summary>
/// The order of texts in which Arabic or Hebrew stands beside numbers and Latin, by Unicode's bidirectional algorithm
/// (without its control characters, which no text here has).
/// </summary>
internal static class Bidi
{
    enum Kind : byte { Left, Right, Arabic, Number, ArabicNumber, Sign, Unit, Separator, Mark, Space, Neutral }

    const string Opening = "([{（【《「『<", Closing = ")]}）】》」』>";

    /// <summary>
    /// A level for each letter: odd ones run to the left, and higher ones stand in lower ones. None when all runs to the right.
    /// </summary>
    public static byte[]? Levels(ReadOnlySpan<char> text)
    {
        if (!text.ContainsAnyInRange('\u0590', '\u08FF') && !text.ContainsAnyInRange('\uFB1D', '\uFEFC')) return null;
        var levels = new byte[text.Length];
        for (int start = 0; start < text.Length;)
        {
            int length = text[start..].IndexOf('\n');
            int end = length < 0 ? text.Length : start + length;
            Resolve(text[start..end], levels.AsSpan(start, end - start));
            start = end + 1;
        }
        return levels;
    }

    static void Resolve(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = new Kind[text.Length];
        for (int i = 0; i < kinds.Length; i++) kinds[i] = KindOf(text[i]);
        bool toLeft = Array.Find(kinds, static k => k <= Kind.Arabic) != Kind.Left;
        var own = toLeft ? Kind.Right : Kind.Left;
        ResolveNumbers(kinds, own);
        ResolveBrackets(text, kinds, own);
        ResolveNeutrals(kinds, own);
        byte level = (byte)(toLeft ? 1 : 0);
        for (int i = 0; i < kinds.Length; i++)
            levels[i] = kinds[i] == Kind.Right ? (byte)1 : kinds[i] == Kind.Left && !toLeft ? (byte)0 : (byte)2;
        for (int i = text.Length - 1; i >= 0 && char.IsWhiteSpace(text[i]); i--) levels[i] = level;
    }

    static void ResolveNumbers(Kind[] kinds, Kind own)
    {
        Kind before = own, strong = own;
        for (int i = 0; i < kinds.Length; i++)
        {
            ref var kind = ref kinds[i];
            if (kind == Kind.Mark) kind = before;
            if (kind <= Kind.Arabic) strong = kind;
            else if (kind == Kind.Number && strong == Kind.Arabic) kind = Kind.ArabicNumber;
            before = kind;
        }
        for (int i = 1; i < kinds.Length - 1; i++)
        {
            var number = kinds[i - 1];
            bool joins = kinds[i] == Kind.Sign
                ? number == Kind.Number
                : kinds[i] == Kind.Separator && number is (Kind.Number or Kind.ArabicNumber);
            if (joins && kinds[i + 1] == number) kinds[i] = number;
        }
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Unit) continue;
            int end = i;
            while (end < kinds.Length && kinds[end] == Kind.Unit) end++;
            bool besideNumber = i > 0 && kinds[i - 1] == Kind.Number || end < kinds.Length && kinds[end] == Kind.Number;
            kinds.AsSpan(i, end - i).Fill(besideNumber ? Kind.Number : Kind.Neutral);
            i = end - 1;
        }
        strong = own;
        foreach (ref var kind in kinds.AsSpan())
        {
            if (kind is Kind.Left or Kind.Right or Kind.Arabic) strong = kind;
            if (kind == Kind.Number && strong == Kind.Left) kind = Kind.Left;
            if (kind == Kind.Arabic) kind = Kind.Right;
            if (kind is Kind.Sign or Kind.Separator or Kind.Space) kind = Kind.Neutral;
        }
    }

    /// <summary>
    /// Two brackets of a pair go the same way: that of what they hold, if it is the paragraph's, else that of what is before them.
    /// </summary>
    static void ResolveBrackets(ReadOnlySpan<char> text, Kind[] kinds, Kind own)
    {
        for (int first = 0; first < kinds.Length; first++)
        {
            int pair = kinds[first] == Kind.Neutral ? Opening.IndexOf(text[first]) : -1;
            if (pair < 0 || FindEnd(text, first, pair) is not (> 0 and var last)) continue;
            bool holdsOwn = false, holdsOther = false;
            for (int i = first + 1; i < last; i++)
                if (Direction(kinds[i]) is { } found) (holdsOwn, holdsOther) = (holdsOwn || found == own, holdsOther || found != own);
            if (!holdsOwn && !holdsOther) continue;
            var way = own;
            for (int i = first - 1; i >= 0 && !holdsOwn; i--)
                if (Direction(kinds[i]) is { } found)
                {
                    way = found;
                    break;
                }
            kinds[first] = kinds[last] = way;
        }
    }

    static int FindEnd(ReadOnlySpan<char> text, int first, int pair)
    {
        int depth = 0;
        for (int i = first; i < text.Length; i++)
        {
            if (text[i] == Opening[pair]) depth++;
            if (text[i] == Closing[pair] && --depth == 0) return i;
        }
        return -1;
    }

    static void ResolveNeutrals(Kind[] kinds, Kind own)
    {
        var before = own;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (Direction(kinds[i]) is { } direction)
            {
                before = direction;
                continue;
            }
            int end = i;
            while (end < kinds.Length && Direction(kinds[end]) is null) end++;
            var after = end < kinds.Length ? Direction(kinds[end])!.Value : own;
            kinds.AsSpan(i, end - i).Fill(before == after ? before : own);
            i = end - 1;
        }
    }

    /// <summary>Numbers count as Arabic when neutral signs beside them look for a direction.</summary>
    static Kind? Direction(Kind kind) => kind switch
    {
        Kind.Left => Kind.Left,
        Kind.Right or Kind.Number or Kind.ArabicNumber => Kind.Right,
        _ => null,
    };

    static Kind KindOf(char c) => c switch
    {
        >= '0' and <= '9' or >= '\u06F0' and <= '\u06F9' => Kind.Number,
        '+' or '-' => Kind.Sign,
        '#' or '$' or '%' or '¢' or '£' or '¥' or '€' or '°' or '‰' or '\u066A' => Kind.Unit,
        ',' or '.' or '/' or ':' or '\u00A0' or '\u060C' => Kind.Separator,
        >= '\u0660' and <= '\u0669' or '\u066B' or '\u066C' => Kind.ArabicNumber,
        _ => CharUnicodeInfo.GetUnicodeCategory(c) switch
        {
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format => Kind.Mark,
            UnicodeCategory.SpaceSeparator or UnicodeCategory.Control => Kind.Space,
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter
                or UnicodeCategory.ModifierLetter
                or UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.DecimalDigitNumber
                or UnicodeCategory.LetterNumber or UnicodeCategory.Surrogate or UnicodeCategory.PrivateUse => StrongKind(c),
            _ => Kind.Neutral,
        },
    };

    static Kind StrongKind(char c) => c switch
    {
        >= '\u0590' and <= '\u05FF' or >= '\u07C0' and <= '\u085F' or >= '\uFB1D' and <= '\uFB4F' => Kind.Right,
        >= '\u0600' and <= '\u08FF' or >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' => Kind.Arabic,
        _ => Kind.Left,
    };
}
