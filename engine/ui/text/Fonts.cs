using SkiaSharp;

namespace Engine.UI;

/// <summary>Which of the machine's fonts show a text. Where one lacks a sign, the next one is asked.</summary>
public static class Fonts
{
    const int MostWords = 20000;

    static readonly string[] common = ["Noto Sans CJK SC", "Source Han Sans SC", "Microsoft YaHei", "PingFang SC", "WenQuanYi Micro Hei"];
    static FontSet plain = new(false), bold = new(true);
    static string language = "zh";

    /// <summary>For a language, the fonts that are asked first. Signs of other languages then come from the usual ones.</summary>
    public static Dictionary<string, string[]> Preferred { get; } = new()
    {
        ["zh-TW"] = ["Noto Sans CJK TC", "Microsoft JhengHei", "PingFang TC"],
        ["ja"] = ["Noto Sans CJK JP", "Yu Gothic", "Hiragino Sans"],
        ["ko"] = ["Noto Sans CJK KR", "Malgun Gothic", "Apple SD Gothic Neo"],
        ["vi"] = ["Noto Sans", "Segoe UI", "Helvetica Neue"],
        ["th"] = ["Noto Sans Thai", "Leelawadee UI", "Thonburi"],
        ["ar"] = ["Noto Sans Arabic", "Segoe UI", "Geeza Pro"],
    };

    /// <summary>The language that the game is shown in, like "ko". Texts that are laid out from now on follow it.</summary>
    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            Texts.Forget();
            (plain, bold) = (new(false), new(true));
        }
    }

    /// <summary>Has the machine list its fonts, which the first text would else wait for. From any thread.</summary>
    public static void Prepare() => SKFontManager.Default.MatchFamily(common[0]);

    internal static Word Shape(ReadOnlySpan<char> word, bool inBold, bool toLeft)
    {
        // No font draws them; that is a space without width.
        if (word is [< ' ' and var control]) word = control == '\t' ? " " : "\u200B";
        return (inBold ? bold : plain).Shape(word, toLeft);
    }

    /// <summary>The fonts of one weight, in the order in which they are asked.</summary>
    sealed class FontSet(bool bold)
    {
        readonly List<FontFace> faces = [];
        readonly Dictionary<string, Word> rightwards = [], leftwards = [];

        public Word Shape(ReadOnlySpan<char> text, bool toLeft)
        {
            var words = (toLeft ? leftwards : rightwards).GetAlternateLookup<ReadOnlySpan<char>>();
            if (words.TryGetValue(text, out var word)) return word;
            if (words.Dictionary.Count > MostWords) words.Dictionary.Clear();
            return words[text] = FaceFor(text).Shape(text, toLeft);
        }

        /// <summary>A word keeps to one font, or its letters wouldn't fit each other.</summary>
        FontFace FaceFor(ReadOnlySpan<char> word)
        {
            if (faces.Count == 0) FindPreferred();
            foreach (var face in faces)
                if (face.Has(word)) return face;
            foreach (var rune in word.EnumerateRunes())
            {
                if (faces[0].Has(rune.ToString())) continue;
                if (SKFontManager.Default.MatchCharacter(null, Style, null, rune.Value) is not { } found) continue;
                faces.Add(new(found, bold));
                if (faces[^1].Has(word)) return faces[^1];
            }
            return faces[0];
        }

        SKFontStyle Style => bold ? SKFontStyle.Bold : SKFontStyle.Normal;

        void FindPreferred()
        {
            foreach (string family in Preferred.GetValueOrDefault(language, []).Concat(common))
                if (SKFontManager.Default.MatchFamily(family, Style) is { } typeface && typeface.FamilyName == family)
                    faces.Add(new(typeface, bold));
            if (faces.Count == 0) faces.Add(new(SKTypeface.FromFamilyName(null, Style), bold));
        }
    }
}
