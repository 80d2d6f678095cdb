using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Puts a row's own numbers into its description, where that says <c>#key#</c> or <c>#key,argument#</c>.</summary>
public static partial class Placeholders
{
    /// <param name="valueOf">Gets the key and its arguments; without an answer the placeholder disappears.</param>
    public static string Fill(string text, Func<string[], string?> valueOf) =>
        Pattern().Replace(text, match => valueOf(match.Groups[1].Value.Split(',')) ?? "");

    public static string Number(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>The value that a list has for an attribute; percentages are kept in hundredths.</summary>
    public static string? Attribute(List<AttributeDataLong> list, string? attribute)
    {
        const int hundredths = 2;
        if (!int.TryParse(attribute, out int key) || list.Find(entry => entry.Key == key) is not { } found) return null;
        if (InitPrototype.Of(key) is not { } row) return null;
        return row.displayRules == hundredths ? Number(found.Value / 100f) : $"{found.Value}";
    }

    [GeneratedRegex("#(.*?)#")]
    private static partial Regex Pattern();
}
