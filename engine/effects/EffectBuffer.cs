using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The pictures that effects consist of; each is a formula of the shader.</summary>
public enum EffectLook { Disc, Ring, Streak, Smoke, Trail, Rune, Star, Shard, Line }

/// <summary>A corner of an effect: place in the world, place in its picture, number of the picture, colour.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct EffectVertex(Vector3 position, float u, float v, EffectLook look, uint colour)
{
    public readonly Vector3 Position = position;
    public readonly float U = u, V = v, Look = (float)look;
    public readonly uint Colour = colour;
}

/// <summary>
/// All effects of a view as triangles, drawn at once. Colours are multiplied by alpha already: alpha 0 adds light,
/// alpha 1 covers what is behind.
/// </summary>
public sealed partial class EffectBuffer
{
    EffectVertex[] vertices = new EffectVertex[4096];

    public int Count { get; private set; }
    public ReadOnlySpan<EffectVertex> Vertices => vertices.AsSpan(0, Count);

    /// <summary>The viewer, to whom flat pictures turn.</summary>
    public Vector3 Eye { get; private set; }
    Vector3 right, up;
    HeightField? land;

    /// <param name="land">What lies on the ground follows it; none inside screens.</param>
    public void Begin(Vector3 eye, Vector3 right, Vector3 up, HeightField? land)
    {
        Eye = eye;
        this.right = right;
        this.up = up;
        this.land = land;
        Count = 0;
    }

    /// <summary>A picture that faces the viewer.</summary>
    public void Sprite(Vector3 centre, float size, float turn, EffectLook look, Vector4 colour, float stretch = 1)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var (across, along) = ((right * cos + up * sin) * size, (up * cos - right * sin) * (size * stretch));
        Quad(centre - across - along, centre + across - along, centre + across + along, centre - across + along, look, colour);
    }

    /// <summary>A picture along a line, as wide towards the viewer as it can be.</summary>
    public void Along(Vector3 from, Vector3 to, float width, EffectLook look, Vector4 colour)
    {
        var side = Vector3.Cross(to - from, Eye - from);
        side = side.LengthSquared() < 1e-10f ? right * width : Vector3.Normalize(side) * width;
        Quad(from - side, from + side, to + side, to - side, look, colour);
    }

    public void Line(Vector3 from, Vector3 to, float width, Colour colour) =>
        Along(from, to, width / 2, EffectLook.Line, new(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A));

    /// <summary>A picture that lies at the height of its centre and follows the bumps of the land.</summary>
    public void Floor(Vector3 centre, float size, float turn, EffectLook look, Vector4 colour, int cells = 6)
    {
        var (sin, cos) = MathF.SinCos(turn);
        float above = Above(centre);
        uint packed = Pack(colour);
        var corners = Take(cells * cells * 6);
        int next = 0;
        for (int i = 0; i < cells; i++)
            for (int j = 0; j < cells; j++)
            {
                EffectVertex a = Corner(i, j), b = Corner(i + 1, j), c = Corner(i + 1, j + 1), d = Corner(i, j + 1);
                (corners[next], corners[next + 1], corners[next + 2]) = (a, b, c);
                (corners[next + 3], corners[next + 4], corners[next + 5]) = (a, c, d);
                next += 6;
            }

        EffectVertex Corner(int i, int j)
        {
            float u = i * 2f / cells - 1, v = j * 2f / cells - 1;
            float x = centre.X + (u * cos - v * sin) * size, z = centre.Z + (u * sin + v * cos) * size;
            return new(new(x, (land?.HeightAt(x, z) ?? centre.Y) + above, z), u, v, look, packed);
        }
    }

    /// <summary>
    /// A ribbon between two edges, newest end first: what a blade leaves in the air. Seen from its side it would be a hairline, so it
    /// fades there.
    /// </summary>
    public void Ribbon(ReadOnlySpan<(Vector3 Inner, Vector3 Outer)> edge, Vector4 colour)
    {
        uint packed = Pack(colour * Openness(edge, 0));
        for (int i = 0; i + 1 < edge.Length; i++)
        {
            float u = i / (edge.Length - 1f), next = (i + 1) / (edge.Length - 1f);
            EffectVertex a = new(edge[i].Inner, u, 0, EffectLook.Trail, packed), b = new(edge[i].Outer, u, 1, EffectLook.Trail, packed);
            packed = Pack(colour * Openness(edge, i + 1));
            EffectVertex c = new(edge[i + 1].Outer, next, 1, EffectLook.Trail, packed),
                d = new(edge[i + 1].Inner, next, 0, EffectLook.Trail, packed);
            var corners = Take(6);
            corners[0] = a;
            corners[1] = b;
            corners[2] = c;
            corners[3] = a;
            corners[4] = c;
            corners[5] = d;
        }
    }

    /// <summary>How far a place of a ribbon turns its face to the viewer: from 0, when he sees only its side, to 1.</summary>
    float Openness(ReadOnlySpan<(Vector3 Inner, Vector3 Outer)> edge, int place)
    {
        const float closed = .06f, open = .2f;
        var (inner, outer) = edge[place];
        var along = edge[Math.Min(place + 1, edge.Length - 1)].Outer - edge[Math.Max(place - 1, 0)].Outer;
        var face = Vector3.Cross(outer - inner, along);
        float size = face.Length() * Vector3.Distance(Eye, outer);
        return size < 1e-10f ? 1 : Math.Clamp((MathF.Abs(Vector3.Dot(face, Eye - outer)) / size - closed) / (open - closed), 0, 1);
    }

    /// <summary>A plain box along the axes, for a developer's views: its top, and the sides that face the viewer if it has any.</summary>
    public void Box(Vector3 centre, Vector3 size, Colour colour)
    {
        const float shade = .6f;
        var half = Vector3.CopySign(size / 2, Eye - centre);
        Vector3 x = new(half.X, 0, 0), y = new(0, half.Y, 0), z = new(0, 0, half.Z);
        Face(centre + y, x, z, 1);
        if (size.Y == 0) return;
        Face(centre + x, y, z, shade);
        Face(centre + z, x, y, shade * shade);

        void Face(Vector3 middle, Vector3 u, Vector3 v, float light)
        {
            uint packed = Pack(new(new Vector3(colour.R, colour.G, colour.B) * (light * colour.A), colour.A));
            ReadOnlySpan<Vector3> places = [middle - u - v, middle + u - v, middle + u + v, middle - u - v, middle + u + v, middle - u + v];
            var corners = Take(places.Length);
            for (int i = 0; i < places.Length; i++) corners[i] = new(places[i], 0, 0, EffectLook.Line, packed);
        }
    }

    void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, EffectLook look, Vector4 colour)
    {
        uint packed = Pack(colour);
        var corners = Take(6);
        corners[0] = corners[3] = new(a, -1, -1, look, packed);
        corners[1] = new(b, 1, -1, look, packed);
        corners[2] = corners[4] = new(c, 1, 1, look, packed);
        corners[5] = new(d, -1, 1, look, packed);
    }

    Span<EffectVertex> Take(int count)
    {
        if (Count + count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, Count + count));
        Count += count;
        return vertices.AsSpan(Count - count, count);
    }

    static uint Pack(Vector4 colour) => Canvas.Pack(colour.X, colour.Y, colour.Z, colour.W);
}
