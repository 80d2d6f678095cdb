/*
 * Turns an SVG kept beside the pages into a texture of the drawing's own size, holding the
 * serialized drawing rather than pixels. Throws if no picture comes of it.
 */
using System.Numerics;
using Engine;
using Engine.UI;
using Svg.Skia;

namespace Tests.Pages;

/// <summary>Pictures that stand in for the world and its people.</summary>
static class PageArt
{
    public static Texture Load(string name)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(Path.Combine(Pictures.Root(), "tests", "pages", name + ".svg")) ?? throw new FileNotFoundException(name);
        return new DrawnTexture(
            new(name, new Vector2(picture.CullRect.Width, picture.CullRect.Height), default, picture.Serialize().ToArray()));
    }
}
