using System.Globalization;

/// <summary>Formatting, numbers in words, and how long a text is.</summary>
public static partial class Utilities
{
    /// <summary>Fills in {0}, {1} and so on; a text that doesn't fit its values is an error.</summary>
    public static string Format(string str, params object?[] param) => string.Format(CultureInfo.InvariantCulture, str, param);

    /// <summary>As <see cref="Format"/>, but a text that doesn't fit its values comes back as it is.</summary>
    public static string FormatFailReturnOrigin(string str, params object?[] param)
    {
        try { return Format(str, param); }
        catch (FormatException) { return str; }
    }

    /// <summary>How many of {0}, {1} and so on a text has before one is missing; 0 also when none of them is.</summary>
    public static int CheckStringFormatNum(string str, int max)
    {
        for (int i = 0; i < max; i++)
            if (!str.Contains($"{{{i}}}")) return i;
        return 0;
    }

    /// <summary>Whether a text asks for exactly these values, in their order.</summary>
    public static bool CheckStringFormatParam(string str, object?[]? param)
    {
        if (param is null or [] || param.Contains(null)) return false;
        int next = 0;
        for (int i = 0; i + 2 < str.Length; i++)
        {
            if (str[i] != '{' || str[i + 1] != '0' + next || str[i + 2] != '}') continue;
            next++;
            i += 2;
        }
        return next == param.Length;
    }

    public static string NumToString(int num) => num is >= 1 and <= 10 ? "一二三四五六七八九十"[num - 1].ToString() : "零";

    /// <summary>"a" for 0 to "z" for 25.</summary>
    public static string GetCharByIndex(int index) => index is >= 0 and < 26 ? ((char)('a' + index)).ToString() : "";

    /// <summary>0.256 is "26%".</summary>
    public static string GetFloatPercentString(float num) =>
        MathF.Round(num * 100, MidpointRounding.AwayFromZero).ToString("F0", CultureInfo.InvariantCulture) + "%";

    /// <summary>A Chinese sign counts 2.</summary>
    public static int GetTextLength(string? str) => str?.Sum(letter => IsChinese(letter) ? 2 : char.IsLowSurrogate(letter) ? 0 : 1) ?? 0;

    /// <summary>Whether there are Chinese signs only.</summary>
    public static bool IsChinese(string? str) => !string.IsNullOrEmpty(str) && str.All(IsChinese);

    /// <summary>Whether the text fits when everything beyond ASCII counts 2, a question mark, too.</summary>
    public static bool CalclateTextSize(string str, int len) => str.Sum(letter => letter == '?' || !char.IsAscii(letter) ? 2 : 1) <= len;

    public static string SubString(string value, int maxNum) => value.Length > maxNum ? value[..maxNum] + "..." : value;

    static bool IsChinese(char letter) => letter is >= '\u4E00' and <= '\u9FFF';
}
