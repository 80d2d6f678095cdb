using System.Xml.Linq;

namespace Builder;

/// <summary>A text in both languages, as it stands where it is used: "野狼 // Wolf".</summary>
public sealed record Words(string Chinese, string English)
{
    public const string Between = " // ";

    /// <summary>The same words have the same number in every table and screen, and in every build.</summary>
    public int Number => Generator.TextNumber.Of(Chinese + Between + English);

    public bool IsSentence => Chinese.Contains('。');

    public static bool StandIn(string value) => value.Contains(Between, StringComparison.Ordinal);

    /// <summary>None when the value isn't written so.</summary>
    public static Words? In(string value) =>
        value.Replace("\\n", "\n").Split(Between, 2) is [var chinese, var english] ? new(chinese, english) : null;

    /// <summary>Makes the element a row of a table of texts.</summary>
    public void WriteTo(XElement row)
    {
        row.SetAttributeValue(nameof(DeviceLanguage.ChineseSimplified), Chinese);
        row.SetAttributeValue(nameof(DeviceLanguage.English), English);
    }
}
