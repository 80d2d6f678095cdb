/*
 * Builds nodes from an XML tree in two passes. Fill first makes all nodes and components and notes
 * each component with its element; then Set gives them their settings, because a path in one
 * component may lead to a node that comes later in the file. Read chooses how a setting's text is
 * understood: as a reference, a single value or a list. Mistakes leave as a TemplateException with
 * the file and line that the elements carry in _file and _line.
 */
using System.Collections;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A tree of nodes with their components and settings, ready to be built. Written out it holds everything itself:
/// no parts, no styles.
/// </summary>
public sealed class Template
{
    /// <summary>
    /// Build only reads it, so one template can be built many times.
    /// </summary>
    readonly XElement root;

    internal Template(XElement root) => this.root = root;

    /// <summary>Reads what <see cref="ToString"/> wrote.</summary>
    public static Template Parse(string text) => new(XElement.Parse(text));

    /// <summary>
    /// Builds the tree. It wakes when it is whole, at once below an active parent. Throws a
    /// <see cref="TemplateException"/> when a value makes no sense.
    /// </summary>
    public Node Build(Node? parent = null)
    {
        var top = new Node(Text(root, "name") ?? "Node") { Active = false };
        try
        {
            var components = new List<(object Owner, XElement Source)>();
            Fill(top, root, components);
            foreach (var (owner, source) in components) Set(owner, source, (Component)owner, top);
        }
        catch
        {
            // Otherwise the half-built tree would stay behind with nobody holding it.
            top.DestroyNow();
            throw;
        }
        if (parent is not null) top.SetParent(parent, keepWorld: false);
        top.Active = Text(root, "active") != "false";
        return top;
    }

    /// <summary>
    /// The attributes _file and _line are written too, so a template read back by Parse still
    /// reports mistakes with their place.
    /// </summary>
    public override string ToString() => root.ToString(SaveOptions.DisableFormatting);

    static void Fill(Node node, XElement source, List<(object, XElement)> components)
    {
        if (Text(source, "at") is { } at) node.LocalPosition = Place(source, "at", at, 0);
        // One number turns about z: "90" gives 0 0 90. With two numbers, z is 0.
        if (Text(source, "angles") is { } angles) node.LocalAngles = angles.Contains(' ')
            ? Place(source, "angles", angles, 0)
            : new(0, 0, (float)Value(source, "angles", typeof(float), angles)!);
        if (Text(source, "scale") is { } scale) node.LocalScale = Place(source, "scale", scale, 1);
        if (Text(source, "tag") is { } tag) node.Tag = tag;
        // A node's layer is settled before its children are filled, so a child that names none can
        // take its parent's.
        if (Text(source, "layer") is { } layer)
            node.Layer = Layers.Of(layer) is >= 0 and var known ? known : throw Wrong(source, $"There is no layer {layer}.");
        else if (node.Parent is { } above) node.Layer = above.Layer;
        foreach (var element in source.Elements())
        {
            // A capital letter marks a component. Its own elements are list items, which Set reads
            // later, so Fill doesn't go into them.
            if (char.IsUpper(element.Name.LocalName[0]))
            {
                var type = ComponentTypes.Find(element.Name.LocalName) ?? throw Wrong(element, $"There is no component {element.Name}.");
                components.Add((node.Add(type), element));
            }
            else Fill(new Node(Text(element, "name") ?? "Node", node) { Active = Text(element, "active") != "false" }, element, components);
        }
    }

    /// <summary>
    /// The owner is the component itself or an item of one of its lists. The component is passed
    /// along so that paths in an item still start from the component's node.
    /// </summary>
    static void Set(object owner, XElement source, Component component, Node top)
    {
        foreach (var attribute in source.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (name is "_file" or "_line") continue;
            // In a list item, enabled is a setting like others.
            if (name == "enabled" && ReferenceEquals(owner, component))
            {
                component.Enabled = (bool)Value(source, name, typeof(bool), attribute.Value)!;
                continue;
            }
            var setting = TemplateComponent.FindSetting(owner.GetType(), name) ?? throw Wrong(source,
                $"{owner.GetType().Name} has no \"{name}\".{Spelling.Guess(name, Settings.Of(owner.GetType()).Select(s => s.Name))}");
            setting.Set(owner, Read(source, name, setting.Type, attribute.Value, component, top));
        }
        // Elements of one name together make one list, in the order of the file; through the
        // recursion, items can hold lists of their own.
        foreach (var items in source.Elements().GroupBy(e => e.Name.LocalName))
        {
            var setting = TemplateComponent.FindSetting(owner.GetType(), items.Key)
                ?? throw Wrong(items.First(), $"{owner.GetType().Name} has no \"{items.Key}\".");
            var type = ItemType(setting.Type) ?? throw Wrong(items.First(), $"{items.Key} is no list; write it as an attribute.");
            var made = items.Select(item =>
            {
                object thing = Activator.CreateInstance(type)!;
                Set(thing, item, component, top);
                return thing;
            }).ToList();
            setting.Set(owner, List(setting.Type, type, made));
        }
    }

    static object? Read(XElement source, string name, Type type, string text, Component component, Node top)
    {
        if (type == typeof(Node) || type.IsSubclassOf(typeof(Component))) return Refer(source, name, type, text, component, top);
        // A type that can be read whole is never split. For lists, commas part the items and
        // blanks the numbers: "1 2 3, 4 5 6" gives two Vector3.
        if (SettingValues.CanRead(type) || ItemType(type) is not { } item) return Value(source, name, type, text);
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return List(type, item, [.. parts.Select(part => Read(source, name, item, part, component, top))]);
    }

    /// <summary>A path from the component's own node: "icon/frame", "../bar", "." for itself, "/window" from the template's root.</summary>
    static object? Refer(XElement source, string name, Type type, string path, Component component, Node top)
    {
        if (path == "") return null;
        var node = path.StartsWith('/') ? top : component.Node;
        foreach (string part in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (part == ".") continue;
            // A step up from the template's root counts as missing, so a path can't leave the
            // template.
            node = part == ".." ? ReferenceEquals(node, top) ? null : node.Parent : node.Find(part);
            if (node is null) throw Wrong(source, $"{name} refers to {path}, but there is no {part} there.");
        }
        if (type == typeof(Node)) return node;
        return node.Components.FirstOrDefault(type.IsInstanceOfType)
            ?? throw Wrong(source, $"{name} refers to {path}, which has no {type.Name}.");
    }

    /// <summary>
    /// Generic sequence types get a List of the item type. Its constructor needs an array of
    /// exactly that type, and because the variable is declared as Array, it is passed as one
    /// argument and not spread over several.
    /// </summary>
    static object List(Type type, Type item, IReadOnlyList<object?> values)
    {
        var array = Array.CreateInstance(item, values.Count);
        for (int i = 0; i < values.Count; i++) array.SetValue(values[i], i);
        return type.IsArray ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(item), array)!;
    }

    static Type? ItemType(Type type) => type.IsArray ? type.GetElementType()
        : type.IsGenericType && typeof(IEnumerable).IsAssignableFrom(type) ? type.GetGenericArguments()[0] : null;

    static object? Value(XElement source, string name, Type type, string text)
    {
        // A byte of "300", for one, ends in an OverflowException. These three kinds get a file and
        // line; others pass through.
        try { return SettingValues.Read(type, text); }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            throw Wrong(source, $"{name}=\"{text}\": {e.Message}");
        }
    }

    /// <summary>
    /// z completes two numbers: a scale of "2 3" becomes 2 3 1. One number alone is left to stand
    /// for all three.
    /// </summary>
    static Vector3 Place(XElement source, string name, string text, float z)
    {
        string full = text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var y] ? $"{x} {y} {z}" : text;
        return (Vector3)Value(source, name, typeof(Vector3), full)!;
    }

    static string? Text(XElement source, string name) => (string?)source.Attribute(name);

    static TemplateException Wrong(XElement source, string message) =>
        new(Text(source, "_file") ?? "", (int?)source.Attribute("_line") ?? 0, message);
}
