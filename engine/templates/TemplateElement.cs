using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A value and where it was written.</summary>
readonly record struct TemplateValue(string Text, string File, int Line)
{
    public TemplateException Wrong(string message) => new(File, Line, message);
}

/// <summary>An element of a template's file; what its user says about it is merged in.</summary>
sealed class TemplateElement
{
    public required string Tag { get; init; }
    public required string File { get; init; }
    public required int Line { get; init; }
    public required Dictionary<string, TemplateValue> Values { get; init; }
    public required List<TemplateElement> Children { get; init; }

    public bool IsNode => char.IsLower(Tag[0]);

    public static TemplateElement From(XElement source, string file)
    {
        int line = ((IXmlLineInfo)source).LineNumber;
        if (source.Nodes().OfType<XText>().FirstOrDefault(t => !string.IsNullOrWhiteSpace(t.Value)) is { } text)
            throw new TemplateException(file, line, $"\"{text.Value.Trim()}\" stands between elements; texts are attributes.");
        return new()
        {
            Tag = source.Name.LocalName,
            File = file,
            Line = line,
            Values = source.Attributes()
                .ToDictionary(a => a.Name.LocalName, a => new TemplateValue(a.Value, file, ((IXmlLineInfo)a).LineNumber)),
            Children = [.. source.Elements().Select(e => From(e, file))],
        };
    }

    public TemplateException Wrong(string message) => new(File, Line, message);

    /// <summary>Takes a value out, so that what is left over at the end is a mistake.</summary>
    public TemplateValue? Take(string name) => Values.Remove(name, out var value) ? value : null;
}
