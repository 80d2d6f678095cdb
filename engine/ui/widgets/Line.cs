using System.Numerics;
using SkiaSharp;

namespace Engine.UI;

/// <summary>A line through some points of its node's space.</summary>
public sealed class Line : Widget
{
    const float Edge = .2f;     // the part of the thickness over which each side fades

    static readonly SpriteImage stroke = new("", new(8, 16), default, static canvas =>
    {
        using var shader = SKShader.CreateLinearGradient(
            new(0, 0), new(0, 16), [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent],
            [0, Edge, 1 - Edge, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, 8, 16, paint);
    });

    Vector3[] points = [];
    float thickness = 4;

    [Setting] public float Thickness { get => thickness; set => Repaint(ref thickness, value); }

    public int PointCount
    {
        get => points.Length;
        set
        {
            Array.Resize(ref points, value);
            MarkChanged();
        }
    }

    public Vector3 this[int index] { get => points[index]; set => Repaint(ref points[index], value); }

    protected internal override void Draw(Quads quads)
    {
        var place = stroke.Place;
        var middle = (place.UvMin.X + place.UvMax.X) / 2;
        ReadOnlySpan<Vector2> uvs =
            [new(middle, place.UvMax.Y), new(middle, place.UvMax.Y), new(middle, place.UvMin.Y), new(middle, place.UvMin.Y)];
        Span<Vector2> corners = stackalloc Vector2[4];
        for (int i = 1; i < points.Length; i++)
        {
            Vector2 from = new(points[i - 1].X, points[i - 1].Y), to = new(points[i].X, points[i].Y);
            if (from == to) continue;
            var along = Vector2.Normalize(to - from);
            var aside = new Vector2(-along.Y, along.X) * (thickness / 2);
            corners[0] = from - aside;
            corners[1] = to - aside;
            corners[2] = to + aside;
            corners[3] = from + aside;
            quads.Add(place.Texture, corners, uvs, Colour.White);
        }
    }
}
