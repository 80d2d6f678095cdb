using System.Xml.Linq;

namespace Builder;

/// <summary>Screens are written in Chinese. This finds their words in the table of labels, which has them in every language.</summary>
static class ScreenWords
{
    const string Table = "tables/UILabelLanguagePrototype.xml";

    /// <summary>Puts the number of its words beside every label of a compiled template, and notes those without one.</summary>
    public static string Number(string template, Source source, List<SourceException> faults)
    {
        if (source.File.StartsWith("Resources/", StringComparison.Ordinal) || !source.HasOther(Table)) return template;
        var ids = new Dictionary<string, string>();
        foreach (var row in source.Other(Table).Xml.Elements())
            ids.TryAdd((string?)row.Attribute("ChineseSimplified") ?? "", (string?)row.Attribute("id") ?? "");

        var root = XElement.Parse(template);
        foreach (var label in root.Descendants("Label").ToList())
        {
            string words = (string?)label.Attributes().FirstOrDefault(a => a.Name.LocalName.Equals("text", StringComparison.OrdinalIgnoreCase)) ?? "";
            if (!words.Any(letter => letter is >= '\u4E00' and <= '\u9FFF') || label.Parent!.Element(nameof(UILabelText)) is not null) continue;
            if (ids.TryGetValue(words, out string? id)) label.AddAfterSelf(new XElement(nameof(UILabelText), new XAttribute("id", id)));
            else faults.Add(new((string?)label.Attribute("_file") ?? source.File, (int?)label.Attribute("_line") ?? 0,
                $"\"{words}\" has no row in {Table}, so it would stay Chinese in other languages."));
        }
        return root.ToString(SaveOptions.DisableFormatting);
    }
}
