using System.Globalization;
using System.Xml.Linq;

namespace Builder;

/// <summary>Reads values out of a source's XML; a wrong one is told with its line.</summary>
public static class SourceValues
{
    public static string Text(this Source source, XElement element, string name, string? otherwise = null) =>
        (string?)element.Attribute(name) ?? otherwise ?? throw source.Wrong($"<{element.Name}> needs {name}=\"…\".", element);

    public static float Number(this Source source, XElement element, string name, float? otherwise = null)
    {
        if (element.Attribute(name) is null && otherwise is { } missing) return missing;
        string text = source.Text(element, name);
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value
            : throw source.Wrong($"{name}=\"{text}\" is no number.", element);
    }

    /// <summary>Refuses attributes that nobody would read, most often a slip of the pen.</summary>
    public static void Only(this Source source, XElement element, params ReadOnlySpan<string> known)
    {
        foreach (var attribute in element.Attributes())
            if (!known.Contains(attribute.Name.LocalName))
                throw source.Wrong($"<{element.Name}> knows no {attribute.Name}; it takes {string.Join(", ", known.ToArray())}.",
                    attribute);
    }
}
