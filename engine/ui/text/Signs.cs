using System.Globalization;

namespace Engine.UI;

/// <summary>What a character is for the breaking of lines.</summary>
public enum SignKind { Letter, Thai, Digit, Wide, Space, Line }

/// <summary>Where texts of all languages may break, and what is shaped together.</summary>
public static class Signs
{
    const string NeverFirst = "，。、；：！？）》】」』”’…—～·々ー％,.;:!?)]}%'\"»ぁぃぅぇぉっゃゅょァィゥェォッャュョ、。،؛؟ฯๆ";
    const string NeverLast = "（《【「『“‘([{«$¥￥#";

    public static SignKind KindOf(char c) => c switch
    {
        '\n' => SignKind.Line,
        <= ' ' or '\u3000' => SignKind.Space,
        >= '0' and <= '9' => SignKind.Digit,
        < '\u0E00' => SignKind.Letter,
        < '\u0E80' => SignKind.Thai,
        '“' or '”' or '‘' or '’' or '…' or '—' or '·' => SignKind.Wide,
        >= '\u2E80' and < '\uA000' or >= '\uAC00' and < '\uD7B0' or >= '\uF900' and < '\uFB00' or >= '\uFE30'
            and < '\uFE50' or >= '\uFF00' and < '\uFFF0' => SignKind.Wide,
        _ => SignKind.Letter,
    };

    /// <summary>Whether the second character belongs to the word that the first one is in.</summary>
    public static bool Join(char before, char c, SignKind kind)
    {
        if (CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format
            or UnicodeCategory.SpacingCombiningMark) return kind != SignKind.Line;
        if (kind is not (SignKind.Letter or SignKind.Thai) || KindOf(c) != kind) return false;
        if (kind == SignKind.Thai) return !IsThaiStart(before, c);
        return before is not ('-' or '/') && IsArabic(before) == IsArabic(c);
    }

    /// <summary>Whether it is a full stop, a closing bracket or the like.</summary>
    public static bool IsNeverFirst(char c) => NeverFirst.Contains(c);

    /// <summary>Whether a line may end with the first character and the next one begin with the second.</summary>
    public static bool MayBreak(char before, char c)
    {
        var (left, right) = (KindOf(before), KindOf(c));
        if (right == SignKind.Space) return false;
        if (left is SignKind.Space or SignKind.Line) return true;
        if (IsNeverFirst(c) || NeverLast.Contains(before)) return false;
        if (IsKorean(before) && IsKorean(c)) return false;
        return left == SignKind.Wide || right == SignKind.Wide || left == SignKind.Thai && right == SignKind.Thai
            || before is '-' or '/' && right == SignKind.Letter;
    }

    /// <summary>Whether a place lies before or after the slash of a count like "3 / 10", which stays on one line.</summary>
    public static bool IsInCount(ReadOnlySpan<char> text, int place) =>
        text[..place] is [.., >= '0' and <= '9', ' '] && text[place..] is ['/', ' ', >= '0' and <= '9', ..]
        || text[..place] is [.., >= '0' and <= '9', ' ', '/', ' '] && char.IsAsciiDigit(text[place]);

    /// <summary>
    /// Thai has no spaces between words. Without a dictionary, these are the places that surely are between syllables:
    /// before a vowel that is written first, and after one that ends a syllable.
    /// </summary>
    static bool IsThaiStart(char before, char c) =>
        c is >= 'เ' and <= 'ไ' && before is not (>= 'เ' and <= 'ไ') || before is 'ะ' or 'ๆ' or 'ฯ' && c is not ('ๆ' or 'ฯ');

    static bool IsArabic(char c) => c is >= '\u0590' and < '\u0900' or >= '\uFB1D' and < '\uFEFD';

    static bool IsKorean(char c) => c is >= '\uAC00' and < '\uD7B0';
}
