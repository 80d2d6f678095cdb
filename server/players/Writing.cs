using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Server;

/// <summary>Judges what players write for others to read: names and lines.</summary>
static partial class Writing
{
    const int firstWide = 0x2E80;       // from here on come Chinese, its neighbours and pictures

    /// <summary>On one letter. Vietnamese and Thai need two, Arabic and Hebrew three, Burmese four.</summary>
    const int mostAccents = 4;

    /// <summary>The game speaks under these.</summary>
    static readonly string[] namesOfTheGame = ["系统", "系統", "System"];

    /// <summary>What others will see of a text. Refuses one that is too wide, or that would speak for the game.</summary>
    /// <param name="widest">In letters; a Chinese character is as wide as two.</param>
    public static string Judge(string text, int widest)
    {
        string seen = Seen(text);
        Require(!(Token().IsMatch(seen) && seen.Any(char.IsAsciiDigit)), Texts.Writing_IsToken);
        Require(Width(seen) <= widest, Texts.Writing_TooWide, widest, widest / 2);
        return seen;
    }

    /// <summary>In letters. Chinese punctuation counts 1, as it does for clients.</summary>
    public static int Width(string text) =>
        text.EnumerateRunes().Sum(static sign => sign.Value >= firstWide && !Rune.IsPunctuation(sign) ? 2 : 1);

    /// <summary>Whether neither another nor the game has the name, in capitals or not.</summary>
    public static bool IsFree(string name, IEnumerable<string> taken) =>
        !taken.Concat(namesOfTheGame).Contains(name, StringComparer.OrdinalIgnoreCase);

    /// <summary>Clients show the row of a table that such a text points at.</summary>
    [GeneratedRegex("_[A-Z]+_")]
    private static partial Regex Token();

    static string Seen(string text)
    {
        var seen = new StringBuilder(text.Length);
        int accents = mostAccents;      // there is no letter yet to put one on
        foreach (var sign in text.ReplaceLineEndings(" ").EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(sign);
            if (IsUnseen(sign.Value, kind) || kind == UnicodeCategory.SpaceSeparator && seen.Length == 0) continue;
            accents = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? accents + 1 : 0;
            if (accents > mostAccents) continue;
            if (kind == UnicodeCategory.SpaceSeparator) seen.Append(' ');
            else seen.Append(sign);
        }
        return seen.ToString().TrimEnd();
    }

    static bool IsUnseen(int sign, UnicodeCategory kind) =>
        kind is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        || sign is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or 0x2800 or 0x3164 or 0xFFA0 or 0xFFFD      // letters that are blank
            or >= 0x180B and <= 0x180F or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF;
}
