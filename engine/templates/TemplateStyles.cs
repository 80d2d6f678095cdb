/*
 * Reads styles and named colours from a root element, then fills in what template elements leave
 * unsaid. Merging only adds missing keys, so what comes first wins: the element's own values, then
 * its named styles, then the unnamed style of its tag. Elements share the loaded styles, so
 * applying one must not change it.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>Named looks for elements, and named colours.</summary>
sealed class TemplateStyles
{
    readonly Dictionary<(string Tag, string Name), TemplateElement> styles = [];
    /// <summary>
    /// Kept as written, since ColoursIn puts them back into text; the constructor only checks that
    /// they parse.
    /// </summary>
    readonly Dictionary<string, string> colours = [];

    public TemplateStyles(XElement root, string file)
    {
        foreach (var element in TemplateElement.From(root, file).Children)
        {
            if (element.Tag == "colour")
            {
                string name = Need(element, "name"), value = Need(element, "value");
                if (!Colour.TryParse(value, out _)) throw element.Wrong($"\"{value}\" is no colour; write it like #FFC65C.");
                if (!colours.TryAdd(name, value)) throw element.Wrong($"There are two colours named {name}.");
                continue;
            }
            // Taken out so that Merge can't hand it on; without a name the style goes to every
            // element of its tag.
            string style = element.Take("style")?.Text ?? "";
            if (!styles.TryAdd((element.Tag, style), element)) throw element.Wrong($"There are two styles \"{style}\" for {element.Tag}.");
        }

        static string Need(TemplateElement element, string name) =>
            element.Take(name)?.Text ?? throw element.Wrong($"A colour has a {name}.");
    }

    /// <summary>Gives an element what its styles say and it doesn't say itself. Of several styles the last counts most.</summary>
    public void Apply(TemplateElement element)
    {
        // With "a b", b is merged first and wins; a fills only what is still missing.
        if (element.Take("style") is { } names)
            foreach (string name in names.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Reverse())
                Apply(element, name, names);
        if (styles.TryGetValue((element.Tag, ""), out var common)) Merge(element, common);
    }

    /// <summary>Puts the value of a named colour for its name, wherever that stands among other words.</summary>
    public string ColoursIn(string text) =>
        string.Join(' ', text.Split(' ').Select(word => colours.GetValueOrDefault(word, word)));

    void Apply(TemplateElement element, string name, TemplateValue asked)
    {
        if (!styles.TryGetValue((element.Tag, name), out var style))
        {
            var known = styles.Keys.Where(key => key.Tag == element.Tag && key.Name != "").Select(key => key.Name);
            throw asked.Wrong($"There is no style \"{name}\" for {element.Tag}. There are {string.Join(", ", known)}.");
        }
        Merge(element, style);
        // Comes after the merge so that the style's own values win over those it borrows. Passing
        // like on makes an unknown name reported where it was written.
        if (style.Values.TryGetValue("like", out var like)) Apply(element, like.Text, like);
    }

    static void Merge(TemplateElement element, TemplateElement style)
    {
        foreach (var (key, value) in style.Values)
            if (key != "like") element.Values.TryAdd(key, value);
    }
}
