using System.Numerics;

namespace Engine.UI;

/// <summary>Takes up what a widget shows: places in its node's own space, colours before tint and fading.</summary>
public sealed class Quads
{
    internal readonly record struct Run(Texture Texture, CanvasLook Look, int VertexCount);

    internal CanvasVertex[] Vertices = new CanvasVertex[1024];
    internal int VertexCount;
    internal readonly List<Run> Runs = [];

    Vector2 right, up, origin;
    Colour tint;
    CanvasLook look;
    Vector4 seen;
    int firstRun;       // of this widget; runs of two widgets stay apart

    internal void Begin(in Matrix4x4 world, float pixelsPerUnit, Vector2 centre, Vector4 seenPixels, Colour tint, CanvasLook look)
    {
        this.tint = tint;
        this.look = look;
        seen = seenPixels;
        firstRun = Runs.Count;
        right = new Vector2(world.M11, world.M12) * pixelsPerUnit;
        up = new Vector2(world.M21, world.M22) * pixelsPerUnit;
        origin = new Vector2(world.M41, world.M42) * pixelsPerUnit + centre;
    }

    /// <summary>Lets what comes next of this widget shine through.</summary>
    internal void Fade(float part) => tint *= new Colour(1, 1, 1, part);

    /// <summary>A rectangle with a part of a texture; the picture's top is at <paramref name="uvMin"/>.</summary>
    public void Add(Texture texture, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Colour colour) =>
        Add(texture, min, max, uvMin, uvMax, colour, colour);

    /// <summary>The same with a colour that runs from top to bottom.</summary>
    public void Add(Texture texture, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Colour top, Colour bottom)
    {
        if (!Sees(min, max)) return;
        if (texture is DrawnTexture drawn)
        {
            var part = uvMax - uvMin;
            (texture, var first, var last) = drawn.Image.At(Vector2.Abs((max - min) / part));
            (uvMin, uvMax) = (first + (last - first) * uvMin, first + (last - first) * uvMax);
        }
        var corners = Take(texture);
        uint high = (top * tint).Packed, low = top == bottom ? high : (bottom * tint).Packed;
        corners[0] = new(Pixel(min), new(uvMin.X, uvMax.Y), low);
        corners[1] = new(Pixel(new(max.X, min.Y)), uvMax, low);
        corners[2] = new(Pixel(max), new(uvMax.X, uvMin.Y), high);
        corners[3] = new(Pixel(new(min.X, max.Y)), uvMin, high);
    }

    /// <summary>Four corners, anticlockwise from the lower left, each with its place in the texture.</summary>
    public void Add(Texture texture, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> uvs, Colour colour)
    {
        var corners = Take(texture);
        uint packed = (colour * tint).Packed;
        for (int i = 0; i < 4; i++) corners[i] = new(Pixel(places[i]), uvs[i], packed);
    }

    /// <summary>Whether any of a rectangle can be seen through the clips of its panels.</summary>
    public bool Sees(Vector2 min, Vector2 max)
    {
        var centre = Pixel((min + max) / 2);
        var half = (Vector2.Abs(right) * (max.X - min.X) + Vector2.Abs(up) * (max.Y - min.Y)) / 2;
        return centre.X + half.X > seen.X && centre.Y + half.Y > seen.Y && centre.X - half.X < seen.Z && centre.Y - half.Y < seen.W;
    }

    /// <summary>
    /// A point of the node's own space that lies between pixels, moved to the nearest edge of one; from the middle to the right and down.
    /// </summary>
    public Vector2 Snap(Vector2 point)
    {
        if (right.Y != 0 || up.X != 0 || right.X == 0 || up.Y == 0) return point;
        var pixel = Pixel(point);
        return new((MathF.Floor(pixel.X + .5f) - origin.X) / right.X, (MathF.Ceiling(pixel.Y - .5f) - origin.Y) / up.Y);
    }

    Vector2 Pixel(Vector2 point) => origin + right * point.X + up * point.Y;

    Span<CanvasVertex> Take(Texture texture)
    {
        if (VertexCount + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        if (Runs.Count > firstRun && ReferenceEquals(Runs[^1].Texture, texture))
            Runs[^1] = Runs[^1] with { VertexCount = Runs[^1].VertexCount + 4 };
        else
            Runs.Add(new(texture, look, 4));
        VertexCount += 4;
        return Vertices.AsSpan(VertexCount - 4, 4);
    }

    internal void CutBack(int vertexCount, int runCount)
    {
        VertexCount = vertexCount;
        Runs.RemoveRange(runCount, Runs.Count - runCount);
    }
}
