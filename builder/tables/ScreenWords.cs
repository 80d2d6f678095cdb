using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;

namespace Builder;

/// <summary>Screens carry their words in both languages. A label keeps the Chinese ones, and gets the number of their row.</summary>
public static partial class ScreenWords
{
    const string FixedLabels = "UILabelLanguagePrototype";

    static readonly string[] folders = ["screens", "controls", "parts"];

    /// <summary>The words of all screens, controls and parts.</summary>
    public static IEnumerable<(Words Words, Source Source, int Line)> All(Source any) =>
        from source in folders.SelectMany(any.Under)
        where Words.StandIn(source.Text)
        from attribute in source.Xml.DescendantsAndSelf().Attributes()
        let words = Words.In(DefaultOfPart().Replace(attribute.Value, "$1"))
        where words is not null
        select (words, source, TableRow.LineOf(attribute));

    /// <summary>The template with the Chinese words alone, for showing it without the game.</summary>
    public static Template InChinese(Template template)
    {
        var root = XElement.Parse(template.ToString());
        foreach (var text in TextsOf(root))
            if (Words.In(text.Value) is { } words) text.Value = words.Chinese;
        return Template.Parse(root.ToString());
    }

    /// <summary>Rows of the label table whose ids were picked by hand, by their Chinese words.</summary>
    public static ILookup<string, string> Picked(Source any) => any.Under("tables").Where(source => source.Name == FixedLabels)
        .SelectMany(source => source.Xml.Elements())
        .ToLookup(row => Words.In((string?)row.Attribute("text") ?? "")?.Chinese ?? (string?)row.Attribute("ChineseSimplified") ?? "",
            row => (string?)row.Attribute("id") ?? "");

    /// <summary>Puts the number of its words beside every label of a compiled template, and notes those that would stay Chinese.</summary>
    public static string Number(Template template, ILookup<string, string> picked, List<SourceException> faults)
    {
        var root = XElement.Parse(template.ToString());
        foreach (var text in TextsOf(root))
        {
            var label = text.Parent!;
            var words = Words.In(text.Value);
            string? id = words is null ? picked[text.Value].FirstOrDefault() : $"{words.Number}";
            if (words is not null) text.Value = words.Chinese;
            if (label.Parent!.Element(nameof(UILabelText)) is not null) continue;
            if (id is not null) label.AddAfterSelf(new XElement(nameof(UILabelText), new XAttribute("id", id)));
            else if (text.Value.Any(letter => letter is >= '\u4E00' and <= '\u9FFF'))
                faults.Add(Wrong(label,
                    $"\"{text.Value}\" would stay Chinese in other languages: write \"{text.Value}{Words.Between}English\"."));
        }
        foreach (var other in root.Descendants().Attributes().Where(attribute => Words.StandIn(attribute.Value)))
            faults.Add(Wrong(other.Parent!, $"Only a label's text is translated, but not {other.Name}=\"{other.Value}\"."));
        return root.ToString(SaveOptions.DisableFormatting);
    }

    static List<XAttribute> TextsOf(XElement root) =>
        [.. root.Descendants("Label").Attributes().Where(a => a.Name.LocalName.Equals("text", StringComparison.OrdinalIgnoreCase))];

    static SourceException Wrong(XElement element, string fault)
    {
        var written = element.AncestorsAndSelf().First(e => e.Attribute("_file") is not null);
        return new((string)written.Attribute("_file")!, (int?)written.Attribute("_line") ?? 0, fault);
    }

    [GeneratedRegex(@"^\{\w+=(.*)\}$")]
    private static partial Regex DefaultOfPart();
}
