using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Engine.UI;

namespace Engine;

/// <summary>Works out where an element stands, from "at", "box", "size" and "anchor".</summary>
static class TemplatePlace
{
    /// <summary>Sets the node's place and its widget's size; gives the rectangle in which its children's boxes are measured.</summary>
    public static TemplateFrame Set(XElement node, TemplateElement element, List<TemplateComponent> components, TemplateFrame frame)
    {
        var pivot = Read<Pivot>(element, "pivot", Pivot.Center).Part();
        if (element.Take("anchor") is { } anchor) frame = HoldOn(anchor, element, components);
        var box = element.Take("box");
        var at = Vector2.Zero;
        if (box is { } measured)
        {
            at = PlaceOf(measured, element, pivot, frame);
            node.SetAttributeValue("at", Write(at));
        }
        else if (element.Take("at") is { } place)
        {
            at = Numbers(place.Text.Split(' ') is [var x, var y, _] ? place with { Text = $"{x} {y}" } : place);
            node.SetAttributeValue("at", place.Text);
        }
        else if (components.Count > 0 && frame.Middle != default && element.Tag != "node")
        {
            at = frame.Middle;      // the parent has its place in a corner; what says nothing stands in its middle
            node.SetAttributeValue("at", Write(at));
        }
        if (components.Find(c => c.Type == typeof(Anchor)) is { } held && at != default)
        {
            node.SetAttributeValue("at", null);
            held.Made.SetAttributeValue(nameof(Anchor.Offset), Write(at));
        }
        if (!element.Values.TryGetValue("size", out var size)) return box is null ? frame.From(at) : TemplateFrame.Point;
        // a node without anything that has a size only hands it on to its children
        if (!components.Exists(c => c.Setting("size") is not null)) element.Take("size");
        var whole = Numbers(size);
        return new(-pivot * whole, whole);
    }

    /// <summary>Lets the element keep to a corner or side of the window, from which its place is measured then.</summary>
    static TemplateFrame HoldOn(TemplateValue anchor, TemplateElement element, List<TemplateComponent> components)
    {
        if (!Enum.TryParse(anchor.Text, true, out Pivot side))
            throw anchor.Wrong($"An anchor is one of {string.Join(", ", Enum.GetNames<Pivot>())}.");
        var made = TemplateComponent.Make(nameof(Anchor),
            new() { Tag = nameof(Anchor), File = element.File, Line = element.Line, Values = [], Children = [] });
        made.Made.SetAttributeValue(nameof(Anchor.Side), side);
        components.Add(made);
        return TemplateFrame.Window.From(TemplateFrame.Window.Min + side.Part() * TemplateFrame.Window.Size);
    }

    /// <summary>Where the pivot of a box stands. The element takes the box's size.</summary>
    static Vector2 PlaceOf(TemplateValue box, TemplateElement element, Vector2 pivot, TemplateFrame frame)
    {
        if (element.Values.ContainsKey("at")) throw box.Wrong("An element has a box or stands \"at\" a place, not both.");
        var rectangle = frame.Read(box, element.Values.TryGetValue("size", out var own) ? Numbers(own) : default);
        if (rectangle.Size != default) element.Values["size"] = box with { Text = Write(rectangle.Size) };
        return rectangle.Min + pivot * rectangle.Size;
    }

    static Vector2 Numbers(TemplateValue value)
    {
        try { return SettingValues.Numbers(value.Text, 2) is var n ? new(n[0], n[1]) : default; }
        catch (FormatException e) { throw value.Wrong(e.Message); }
    }

    static T Read<T>(TemplateElement element, string key, T otherwise) where T : struct, Enum =>
        element.Values.TryGetValue(key, out var value) && Enum.TryParse(value.Text, true, out T read) ? read : otherwise;

    static string Write(Vector2 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X:0.###} {v.Y:0.###}");
}
