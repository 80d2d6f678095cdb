/// <summary>The languages that a device can speak; players' settings keep the numbers.</summary>
public enum DeviceLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese,
    Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian,
    Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish,
    Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown,
}

/// <summary>Finds a language by its tag.</summary>
public static class DeviceLanguages
{
    /// <summary>In the order of the numbers.</summary>
    static readonly string[] codes =
        "af ar eu be bg ca zh cs da nl en et fo fi fr de el he hu is id it ja ko lv lt no pl pt ro ru sr sk sl es sv th tr uk vi".Split(
            ' ');

    /// <summary>The language of a tag like "en-GB" or "zh-Hant-TW".</summary>
    public static DeviceLanguage Of(string tag)
    {
        var parts = tag.ToLowerInvariant().Split('-');
        if (parts[0] == "zh" && parts.Length > 1)
            return parts.Intersect(["hant", "tw", "hk", "mo"]).Any() ? DeviceLanguage.ChineseTraditional : DeviceLanguage.ChineseSimplified;
        int found = Array.IndexOf(codes, parts[0] switch { "nb" or "nn" => "no", "hr" or "bs" => "sr", var code => code });
        return found < 0 ? DeviceLanguage.Unknown : (DeviceLanguage)found;
    }

    public static string TagOf(DeviceLanguage language) => language switch
    {
        DeviceLanguage.ChineseTraditional => "zh-TW",
        < DeviceLanguage.ChineseSimplified => codes[(int)language],
        _ => "zh",
    };
}
