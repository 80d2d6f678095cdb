using System.Globalization;

namespace Server;

/// <summary>Names that the server itself gives, in the language of its machine.</summary>
static class Words
{
    public static bool Chinese => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "zh";

    public static string Say(string chinese, string english) => Chinese ? chinese : english;
}
