/*
 * Compiles the elements of a file into the plain XML that Template builds from. MakeNode handles
 * each node: it fills in parameters, drops the node if its condition fails, applies styles, then
 * swaps in a part through MakePart or writes the node through MakePlain. MakePart calls MakeNode
 * again with the part's root and a new Scope, and MakePlain goes down through AddNodes, so they
 * recurse until only plain nodes are left.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.UI;

namespace Engine;

/// <summary>
/// Turns the files that people write into templates: puts in parts, styles and places, and finds for every value the
/// component that it is meant for. assets/screens/README.md describes the format.
/// </summary>
/// <param name="read">Gives the root of a file like "parts/button.xml", with its lines; none if there is no such file.</param>
/// <param name="art">To check the names of sprites and textures, and to know a sprite's size where the file doesn't say it.</param>
public sealed partial class TemplateCompiler(Func<string, XElement?> read, TemplateArt? art = null)
{
    const string StylesFile = "parts/styles.xml";
    /// <summary>
    /// The depth of nested parts at which MakePart gives up, so that a part that uses itself ends
    /// in an error and not in endless recursion.
    /// </summary>
    const int Deepest = 20;

    /// <summary>
    /// These end up on the node itself; MakePlain takes them before the rest goes to components.
    /// </summary>
    static readonly string[] nodeValues = ["name", "active", "layer", "tag", "angles", "scale"];

    readonly Dictionary<string, XElement?> files = [];
    readonly TemplateStyles styles = new(read(StylesFile) ?? new XElement("styles"), StylesFile);

    /// <summary>What an element of a part can refer to: the parameters, and what the part's user put inside.</summary>
    sealed record Scope(Dictionary<string, TemplateValue> Parameters, List<TemplateElement> Inside, Scope? User, int Depth);

    /// <summary>Throws a <see cref="TemplateException"/> at the first mistake.</summary>
    /// <param name="layer">For nodes that name none and have none above them that does.</param>
    public Template Compile(string file, string layer = "UI")
    {
        var element = TemplateElement.From(Read(file) ?? throw new TemplateException(file, 0, "There is no such file."), file);
        if (!element.IsNode) throw element.Wrong("A template's first element is a node; those begin with a small letter.");
        // a control stands wherever its user puts it
        var frame = file.StartsWith("controls/") ? TemplateFrame.Point : TemplateFrame.Window;
        var made = MakeNode(element, new([], [], null, 0), frame) ?? throw element.Wrong("The template is left out whole.");
        if (made.Attribute("layer") is null) made.SetAttributeValue("layer", layer);
        if (made.Attribute("name") is null) made.SetAttributeValue("name", Path.GetFileNameWithoutExtension(file));
        return new(made);
    }

    XElement? MakeNode(TemplateElement element, Scope scope, TemplateFrame frame)
    {
        // Parameters come first because the values read below may hold placeholders. An if of
        // "{icon}" without an icon becomes empty and leaves the node out.
        Fill(element, scope);
        if (element.Take("if") is { Text: "" or "false" }) return null;
        styles.Apply(element);
        return PartOf(element) is { } part ? MakePart(element, part, scope, frame) : MakePlain(element, scope, frame);
    }

    string? PartOf(TemplateElement element)
    {
        // A file among the parts wins over a component of the same name; without one, the tag is
        // left to MakePlain.
        if (element.Tag != "use") return Read($"parts/{element.Tag}.xml") is null ? null : $"parts/{element.Tag}.xml";
        var control = element.Take("control") ?? throw element.Wrong("Say which control to use: <use control=\"...\" />.");
        return Read($"controls/{control.Text}.xml") is null
            ? throw control.Wrong($"There is no control {control.Text}.")
            : $"controls/{control.Text}.xml";
    }

    /// <summary>The part's root takes over what isn't one of the part's parameters.</summary>
    XElement? MakePart(TemplateElement element, string file, Scope scope, TemplateFrame frame)
    {
        if (scope.Depth == Deepest) throw element.Wrong($"{file} holds itself.");
        var source = Read(file)!;
        var root = TemplateElement.From(source, file);
        // A {name} anywhere in the file makes a parameter. If button.xml holds {label}, a button's
        // label goes to the parameters, while an "at" that the file has no placeholder for
        // replaces the root's own.
        var known = source.DescendantsAndSelf().Attributes().SelectMany(a => Placeholders().Matches(a.Value))
            .Select(m => m.Groups[1].Value).ToHashSet();
        var parameters = new Dictionary<string, TemplateValue>();
        foreach (var (key, value) in element.Values) (known.Contains(key) ? parameters : root.Values)[key] = value;

        // A part that marks no place for its user's nodes takes them at the end of its root.
        if (!source.Descendants("children").Any())
            root.Children.Add(new() { Tag = "children", File = file, Line = root.Line, Values = [], Children = [] });
        // Components written inside the element join the root's component of the same tag, where
        // the user's values win. They are filled here with the user's scope, since their
        // placeholders belong to the user's file and not to the part.
        foreach (var component in element.Children.Where(c => !c.IsNode))
        {
            FillAll(component, scope);
            if (root.Children.Find(c => c.Tag == component.Tag) is not { } own) root.Children.Add(component);
            else foreach (var (key, value) in component.Values) own.Values[key] = value;
        }
        // The nodes inside stay unfilled; AddNodes makes them later with the scope they were
        // written in.
        return MakeNode(root, new(parameters, [.. element.Children.Where(c => c.IsNode)], scope, scope.Depth + 1), frame);
    }

    XElement MakePlain(TemplateElement element, Scope scope, TemplateFrame frame)
    {
        var node = new XElement("node", new XAttribute("_file", element.File), new XAttribute("_line", element.Line));
        var components = new List<TemplateComponent>();
        // A tag like label stands for a node with a Label component, which comes first in the list
        // and so has first claim on the element's values.
        if (element.Tag != "node")
            components.Add(TemplateComponent.Make(char.ToUpperInvariant(element.Tag[0]) + element.Tag[1..], element));
        foreach (var child in element.Children)
        {
            if (child.IsNode) continue;
            FillAll(child, scope);
            styles.Apply(child);
            components.Add(TemplateComponent.Make(child.Tag, child));
        }
        // Comes before the placing, so that a size taken from the sprite is there when
        // TemplatePlace.Set runs.
        if (element.Values.TryGetValue("spriteName", out var picture)) ShowPicture(element, picture);
        var inside = TemplatePlace.Set(node, element, components, frame);
        foreach (string key in nodeValues)
            if (element.Take(key) is { } value) node.SetAttributeValue(key, value.Text);
        foreach (var (key, value) in element.Values) Give(components, element.Tag, key, value);
        foreach (var component in components)
        {
            if (component.Source != element)
                foreach (var (key, value) in component.Source.Values) Give([component], component.Source.Tag, key, value);
            node.Add(component.Made);
        }
        AddNodes(node, element.Children, scope, inside);
        return node;
    }

    void AddNodes(XElement node, List<TemplateElement> children, Scope scope, TemplateFrame frame)
    {
        // In place of a children element go the nodes that the part's user put inside, made with
        // the user's scope, so that placeholders and a further children element among them mean
        // the user's. A file compiled by itself has no User, so the place stays empty. For a node
        // left out, MakeNode gives null, which adds nothing.
        foreach (var child in children)
        {
            if (!child.IsNode) continue;
            if (child.Tag != "children") node.Add(MakeNode(child, scope, frame));
            else if (scope.User is { } user) AddNodes(node, scope.Inside, user, frame);
        }
    }

    void Give(List<TemplateComponent> components, string tag, string key, TemplateValue value)
    {
        if (key == "enabled" && components.Count > 0)
        {
            components[0].Made.SetAttributeValue(key, value.Text);
            return;
        }
        // The first component that has the setting gets the value; later ones with the same
        // setting don't.
        foreach (var component in components)
        {
            if (component.Setting(key) is not { } setting) continue;
            bool coloured = setting.Type == typeof(Colour) || setting.Type == typeof(TextLook);
            if (art is not null && value.Text != "") CheckArt(setting, value, art);
            component.Made.SetAttributeValue(setting.Name, coloured ? styles.ColoursIn(value.Text) : value.Text);
            return;
        }
        var settings = components.SelectMany(c => c.Settings).Concat(nodeValues).Concat(["at", "size", "box", "anchor", "style", "if"]);
        throw value.Wrong($"{tag} has no \"{key}\".{Spelling.Guess(key, settings)}");
    }

    /// <summary>A sprite takes its atlas, and its own size unless the file gives it another.</summary>
    void ShowPicture(TemplateElement element, TemplateValue sprite)
    {
        if (art is null || !art.Atlases.TryGetValue(sprite.Text, out string? atlas)) return;
        if (atlas != Atlas.Common) element.Values.TryAdd("atlas", sprite with { Text = atlas });
        bool boxed = element.Values.TryGetValue("box", out var box)
            && box.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length == 4;
        if (boxed || element.Values.ContainsKey("size")) return;
        var size = art.SizeOf(sprite.Text);
        // A side given alone is kept: a sprite of 64 by 32 with a width of 100 gets the size "100
        // 32".
        string Side(string name, float own) => element.Take(name)?.Text ?? own.ToString(CultureInfo.InvariantCulture);
        element.Values["size"] = sprite with { Text = $"{Side("width", size.X)} {Side("height", size.Y)}" };
    }

    static void CheckArt(Setting setting, TemplateValue value, TemplateArt art)
    {
        if (setting.Member.IsDefined(typeof(SpriteNameAttribute), true) && !art.Atlases.ContainsKey(value.Text))
            throw value.Wrong($"There is no sprite {value.Text}.{Spelling.Guess(value.Text, art.Atlases.Keys)}");
        if (setting.Type == typeof(Texture) && !art.Textures.Contains(value.Text))
            throw value.Wrong($"There is no texture {value.Text}.{Spelling.Guess(value.Text, art.Textures)}");
    }

    XElement? Read(string file)
    {
        // A missing file is remembered as null, so that looking for a part behind each plain tag
        // calls read just once per name.
        if (!files.TryGetValue(file, out var root)) files[file] = root = read(file);
        return root;
    }

    /// <summary>
    /// Meant for components, whose elements share their scope. Nodes are filled one at a time by
    /// MakeNode, since those inside a part need another scope.
    /// </summary>
    void FillAll(TemplateElement element, Scope scope)
    {
        Fill(element, scope);
        foreach (var child in element.Children) FillAll(child, scope);
    }

    /// <summary>
    /// Puts parameters in for {name}. Without one, {name=default} takes the default, and a value that is nothing but
    /// {name} isn't there.
    /// </summary>
    static void Fill(TemplateElement element, Scope scope)
    {
        string Part(Match place) => scope.Parameters.TryGetValue(place.Groups[1].Value, out var given) ? given.Text : place.Groups[2].Value;

        // Copied because the loop changes the dictionary.
        foreach (var (key, value) in element.Values.ToArray())
        {
            if (!value.Text.Contains('{')) continue;
            // With no parameters given, "{size}" removes the value, "{size=}" leaves it empty, and
            // "Hi {who=you}" becomes "Hi you". An if is never removed but turns empty, because
            // without it the node would be kept.
            var whole = Placeholders().Match(value.Text);
            bool alone = whole.Success && whole.Length == value.Text.Length;
            // With its own line.
            if (alone && scope.Parameters.TryGetValue(whole.Groups[1].Value, out var given)) element.Values[key] = given;
            else if (alone && !whole.Groups[2].Success && key != "if") element.Values.Remove(key);
            else element.Values[key] = value with { Text = Placeholders().Replace(value.Text, Part) };
        }
    }

    /// <summary>
    /// Group 1 is the name and group 2 the default, which runs to the next closing brace and so
    /// can't hold one.
    /// </summary>
    [GeneratedRegex(@"\{(\w+)(?:=([^}]*))?\}")]
    private static partial Regex Placeholders();
}
