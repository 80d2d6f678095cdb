/*
 * Looks up a component type by name and starts the XML element that is to carry its settings. Make
 * stamps that element with the source's file and line; settings are written into Made afterwards,
 * which can still change though the record can't. Settings and FindSetting share one spelling
 * rule, kept in Written.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>A component of a template's node on its way into the template.</summary>
sealed record TemplateComponent(Type Type, TemplateElement Source, XElement Made)
{
    public IEnumerable<string> Settings => Engine.Settings.Of(Type).Select(s => Written(s.Name));

    public static TemplateComponent Make(string name, TemplateElement source)
    {
        var type = ComponentTypes.Find(name) ?? throw source.Wrong(source.IsNode
            ? $"There is no part and no component <{source.Tag}>.{Spelling.Guess(name, ComponentTypes.Names)}"
            : $"There is no component {name}.{Spelling.Guess(name, ComponentTypes.Names)}");
        var made = new XElement(name, new XAttribute("_file", source.File), new XAttribute("_line", source.Line));
        // Children of a lower-case tag are left out; under a component's own tag each becomes an
        // item with its attributes, but without its own children.
        if (!source.IsNode) foreach (var item in source.Children) made.Add(Item(item));
        return new(type, source, made);
    }

    /// <summary>Files may begin a setting's name with a small letter.</summary>
    public Setting? Setting(string name) => FindSetting(Type, name);

    public static Setting? FindSetting(Type type, string name)
    {
        foreach (var setting in Engine.Settings.Of(type)) if (setting.Name == name || Written(setting.Name) == name) return setting;
        return null;
    }

    /// <summary>
    /// Only the first letter changes: "Offset" may be written "offset", but not "OFFSET".
    /// </summary>
    static string Written(string name) => char.ToLowerInvariant(name[0]) + name[1..];

    static XElement Item(TemplateElement source)
    {
        var item = new XElement(source.Tag, new XAttribute("_file", source.File), new XAttribute("_line", source.Line));
        foreach (var (key, value) in source.Values) item.SetAttributeValue(key, value.Text);
        return item;
    }
}
