using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Server;

/// <summary>Judges what players write for others to read: names and lines.</summary>
static partial class Writing
{
    /// <summary>The game speaks under these.</summary>
    static readonly string[] namesOfTheGame = ["系统", "系統", "System"];

    /// <summary>The Latin capitals that others look like, in this alphabet and in its neighbours.</summary>
    static readonly Dictionary<char, char> twins = new[]
    {
        "AАΑÀÁÂÃÄÅĀǍ", "BВΒ", "CСÇ", "EЕΕЁÈÉÊËĒĚ", "HНΗ", "IІΙÌÍÎÏĪǏ", "JЈ", "KКΚ", "MМΜ", "NΝÑ", "O0ОΟÒÓÔÕÖØŌǑ", "PРΡ", "SЅŠ",
        "TТΤ", "UÙÚÛÜŪǓǕǗǙǛ", "XХΧ", "YУΥÝ", "ZΖŽ",
    }.SelectMany(letters => letters.Skip(1).Select(twin => (twin, letters[0]))).ToDictionary();

    /// <summary>What others will see of a text. Refuses one that is too wide, or that would speak for the game.</summary>
    /// <param name="widest">In letters; a Chinese character is as wide as two.</param>
    public static string Judge(string text, int widest)
    {
        string seen = Seen(text);
        Require(!(Token().IsMatch(seen) && seen.Any(char.IsAsciiDigit)), Texts.Writing_IsToken);
        Require(Width(seen) <= widest, Texts.Writing_TooWide, widest, widest / 2);
        return seen;
    }

    /// <summary>In letters, about as fonts draw it.</summary>
    public static int Width(string text) => text.EnumerateRunes().Sum(Width);

    /// <summary>Whether nobody could take the one name for the other, nor for one of the game's.</summary>
    public static bool IsFree(string name, IEnumerable<string> taken)
    {
        var (look, upright) = LooksOf(name);
        return !taken.Concat(namesOfTheGame).Select(LooksOf).Any(other => other.Plain == look || other.Upright == upright);
    }

    /// <summary>Clients show the row of a table that such a text points at.</summary>
    [GeneratedRegex("_[A-Z]+_")]
    private static partial Regex Token();

    static string Seen(string text)
    {
        const int mostMarks = 2;        // more of them on a letter would lie over the lines around
        var seen = new StringBuilder(text.Length);
        int marks = 0;
        foreach (var sign in text.ReplaceLineEndings(" ").EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(sign);
            marks = IsMark(kind) ? marks + 1 : 0;
            if (kind == UnicodeCategory.SpaceSeparator) seen.Append(' ');
            else if (marks <= mostMarks && !IsUnseen(sign.Value, kind)) seen.Append(sign);
        }
        return seen.ToString().Trim();
    }

    static bool IsMark(UnicodeCategory kind) => kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;

    static bool IsUnseen(int sign, UnicodeCategory kind) =>
        kind is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        || sign is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or 0x2800 or 0x3164 or 0xFFA0 or 0xFFFD      // letters that are blank
            or >= 0x180B and <= 0x180F or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF;

    /// <summary>Chinese punctuation counts 1, as it does for clients.</summary>
    static int Width(Rune sign) => sign.Value switch
    {
        _ when IsMark(Rune.GetUnicodeCategory(sign)) => 0,
        < 0x0900 or >= 0x0E00 and < 0x0E80 or >= 0x1E00 and < 0x2E00 => 1,
        >= 0x2E80 and < 0xA4D0 or >= 0xFE30 and < 0xFFF0 => Rune.IsPunctuation(sign) ? 1 : 2,
        >= 0xAC00 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0x1F000 => 2,
        0xFDFD => 14,       // a whole sentence
        _ => 5,             // scripts with broad letters
    };

    /// <summary>In capitals. The upright one takes what is drawn as one stroke for the same letter; a small i has its dot.</summary>
    static (string Plain, string Upright) LooksOf(string name) => (LookOf(name), LookOf(Strokes().Replace(name, "|")));

    [GeneratedRegex("[lI1\u0406\u0399]")]
    private static partial Regex Strokes();

    /// <summary>Without accents and spaces, in Latin letters where they look the same.</summary>
    static string LookOf(string name)
    {
        const int toNarrow = '\uFF01' - '!';
        var look = new StringBuilder(name.Length);
        foreach (char sign in Seen(name).ToUpperInvariant())
        {
            char narrow = sign is >= '\uFF01' and <= '\uFF5E' ? (char)(sign - toNarrow) : sign;
            if (narrow is not (' ' or >= '\u0300' and <= '\u036F'))
                look.Append(twins.GetValueOrDefault(narrow, narrow));
        }
        return look.ToString();
    }
}
