using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A rectangle of one colour: masks, selections, lines.</summary>
public sealed class Solid : Widget
{
    static readonly SpriteImage white = new("", new(4), default, static canvas => canvas.Clear(SKColors.White));

    protected internal override void Draw(Quads quads) => Fill(quads, Min, Max);

    internal static void Fill(Quads quads, Vector2 min, Vector2 max, Colour? colour = null)
    {
        var place = white.Place;
        var middle = (place.UvMin + place.UvMax) / 2;
        quads.Add(place.Texture, quads.Snap(min), quads.Snap(max), middle, middle, colour ?? Colour.White);
    }
}
