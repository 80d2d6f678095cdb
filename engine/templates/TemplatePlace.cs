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
        if (element.Take("anchor") is { } anchor)
        {
            if (!Enum.TryParse(anchor.Text, true, out Pivot side))
                throw anchor.Wrong($"An anchor is one of {string.Join(", ", Enum.GetNames<Pivot>())}.");
            frame = TemplateFrame.Window.From(TemplateFrame.Window.Min + side.Part() * TemplateFrame.Window.Size);
            var made = TemplateComponent.Make(nameof(Anchor),
                new() { Tag = nameof(Anchor), File = element.File, Line = element.Line, Values = [], Children = [] });
            made.Made.SetAttributeValue(nameof(Anchor.Side), side);
            components.Add(made);
        }
        var at = Vector2.Zero;
        bool boxed = false;
        if (element.Take("box") is { } box)
        {
            if (element.Values.ContainsKey("at")) throw box.Wrong("An element has a box or stands \"at\" a place, not both.");
            var rectangle = frame.Read(box, element.Values.TryGetValue("size", out var own) ? Numbers(own) : default);
            at = rectangle.Min + pivot * rectangle.Size;
            if (rectangle.Size != default) element.Values["size"] = box with { Text = Write(rectangle.Size) };
            node.SetAttributeValue("at", Write(at));
            boxed = true;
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
        if (!element.Values.TryGetValue("size", out var size)) return boxed ? TemplateFrame.Point : frame.From(at);
        // a node without anything that has a size only hands it on to its children
        if (!components.Exists(c => c.Setting("size") is not null)) element.Take("size");
        var whole = Numbers(size);
        return new(-pivot * whole, whole);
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
