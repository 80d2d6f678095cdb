using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Engine.UI;
using SkiaSharp;
using Svg.Skia;

namespace Builder;

/// <summary>
/// Reads an SVG file. The SVG library draws what it understands and is silent about the rest, so mistakes are looked for here.
/// </summary>
static class SvgFile
{
    static readonly HashSet<string> known =
    [
        "svg", "g", "defs", "path", "circle", "ellipse", "rect", "line", "polyline", "polygon", "use", "symbol", "clipPath", "mask",
        "linearGradient", "radialGradient", "stop", "title", "desc",
    ];

    public static Drawing Read(Source source)
    {
        var root = source.Xml;
        if (root.Name.LocalName != "svg") throw source.Wrong("This is no SVG picture.", root);
        var size = new Vector2(Length(source, root, "width"), Length(source, root, "height"));
        Check(source, root);
        using var svg = new SKSvg();
        var picture = svg.FromSvg(source.Text) ?? throw source.Wrong("The picture can't be drawn.", root);
        return new(source.Name, size, SliceOf(source, root, size), picture.Serialize().ToArray());
    }

    static float Length(Source source, XElement root, string side) =>
        float.TryParse((string?)root.Attribute(side), NumberStyles.Float, CultureInfo.InvariantCulture, out float length) && length > 0
            ? length : throw source.Wrong($"The picture needs its {side} in units, like {side}=\"64\".", root);

    static Vector4 SliceOf(Source source, XElement root, Vector2 size)
    {
        if ((string?)root.Attribute("data-slice") is not { } text) return default;
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[4];
        bool good = parts.Length == 4;
        for (int i = 0; good && i < 4; i++)
            good = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) && numbers[i] >= 0;
        if (!good) throw source.Wrong("data-slice wants four lengths: left, top, right and bottom.", root);
        if (numbers[0] + numbers[2] > size.X || numbers[1] + numbers[3] > size.Y)
            throw source.Wrong("data-slice cuts off more than the picture has.", root);
        return new(numbers);
    }

    static void Check(Source source, XElement root)
    {
        var ids = root.DescendantsAndSelf().Attributes("id").Select(static a => a.Value).ToHashSet();
        foreach (var element in root.DescendantsAndSelf())
        {
            if (!known.Contains(element.Name.LocalName)) throw source.Wrong($"Pictures here have no <{element.Name.LocalName}>.", element);
            if ((string?)element.Attribute("d") is { } path && SKPath.ParseSvgPathData(path) is null)
                throw source.Wrong("The path's d makes no sense.", element);
            foreach (var attribute in element.Attributes()) Check(source, element, attribute, ids);
        }
    }

    static void Check(Source source, XElement element, XAttribute attribute, HashSet<string> ids)
    {
        string name = attribute.Name.LocalName, value = attribute.Value;
        if (value.StartsWith("url(#") && !ids.Contains(value[5..].TrimEnd(')')))
            throw source.Wrong($"{name} asks for {value}, which isn't in this file.", element);
        if (name is "fill" or "stroke" or "stop-color" && value.StartsWith('#') && !SKColor.TryParse(value, out _))
            throw source.Wrong($"{value} is no colour.", element);
    }
}
