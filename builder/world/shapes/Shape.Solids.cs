using System.Numerics;

namespace Builder;

/// <summary>The simple bodies that figures and buildings are made of.</summary>
public sealed partial class Shape
{
    const float Full = MathF.Tau;

    /// <summary>A cross-section of a loft: height, half width, half depth, and where its middle lies.</summary>
    public readonly record struct Ring(float Y, float Width, float Depth, float X = 0, float Z = 0);

    /// <summary>A skin over rings that are stacked upwards; one alone lies flat. A skew turns them by so many sides.</summary>
    public void Loft(Paint paint, int sides, IReadOnlyList<Ring> rings, Paint? end = null, float skew = 0)
    {
        if (skew == 0) sides = Sides(sides);
        float grow = sides == 4 && skew != 0 ? 1.4142f : 1;     // a square by its sides, not by its corners
        if (rings.Count > 1)
        {
            Skinned(sides, rings.Count, paint, end, MakeRing);
            return;
        }
        Begin();
        Cap(MakeRing(0, paint), down: false);
        Turn(new(rings[0].X, rings[0].Y - 1, rings[0].Z));
        End(Skin.Open);

        int[] MakeRing(int i, Paint colour)
        {
            var ring = rings[i];
            if (ring is { Width: < 1e-4f, Depth: < 1e-4f }) return [Add(new(ring.X, ring.Y, ring.Z), colour)];
            return Circle(sides, skew,
                (cos, sin) => Add(new(ring.X + cos * ring.Width * grow, ring.Y, ring.Z + sin * ring.Depth * grow), colour));
        }
    }

    /// <summary>A round rod through points, each with its radius; flat ones are wider to one side.</summary>
    public void Tube(Paint paint, int sides, IReadOnlyList<(Vector3 Point, float Radius, float Flat)> path, Paint? end = null)
    {
        sides = Sides(sides);
        var up = Vector3.Zero;
        Skinned(sides, path.Count, paint, end, (i, colour) =>
        {
            var (point, radius, flat) = path[i];
            var along = Vector3.Normalize(path[Math.Min(i + 1, path.Count - 1)].Point - path[Math.Max(i - 1, 0)].Point);
            up = i == 0
                ? Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.X) < .9f ? Vector3.UnitX : Vector3.UnitZ))
                : Vector3.Normalize(up - along * Vector3.Dot(up, along));
            var (over, side) = (up, Vector3.Cross(along, up));
            if (radius < 1e-4f) return [Add(point, colour)];
            return Circle(sides, 0, (cos, sin) => Add(point + over * (cos * radius) + side * (sin * radius * flat), colour));
        });
    }

    static int[] Circle(int sides, float skew, Func<float, float, int> corner)
    {
        var ring = new int[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + skew) / sides * Full);
            ring[i] = corner(cos, sin);
        }
        return ring;
    }

    /// <summary>Joins rings of corners to a closed body; a ring of one corner is a tip.</summary>
    void Skinned(int sides, int count, Paint paint, Paint? end, Func<int, Paint, int[]> makeRing)
    {
        Begin();
        var rings = new int[count][];
        for (int i = 0; i < count; i++)
            rings[i] = makeRing(i, end is { } last ? Paint.Lerp(paint, last, i / (float)(count - 1)) : paint);
        for (int i = 0; i + 1 < count; i++)
            for (int side = 0; side < sides; side++)
                Quad(On(rings[i], side), On(rings[i], side + 1), On(rings[i + 1], side + 1), On(rings[i + 1], side));
        Cap(rings[0], true);
        Cap(rings[^1], false);
        End();

        int On(int[] ring, int side) => ring[side % ring.Length];
    }

    void Cap(int[] ring, bool down)
    {
        for (int i = 1; i + 1 < ring.Length; i++)
            if (down) Face(ring[0], ring[i + 1], ring[i]);
            else Face(ring[0], ring[i], ring[i + 1]);
    }

    public void Ball(Paint paint, Vector3 centre, Vector3 radius, int sides = 10, int rings = 6, float crease = 80)
    {
        rings = Math.Max(3, (int)MathF.Round(rings * Detail));
        var stack = new Ring[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / rings);
            if (i == 0 || i == rings) sin = 0;
            stack[i] = new(centre.Y - cos * radius.Y, sin * radius.X, sin * radius.Z, centre.X, centre.Z);
        }
        float before = Crease;
        Crease = crease;
        Loft(paint, sides, stack);
        Crease = before;
    }

    /// <summary>A box with bevelled edges; a taper makes its top smaller.</summary>
    public void Box(Paint paint, Vector3 centre, Vector3 size, float taper = 1, float bevel = 0)
    {
        var half = size / 2;
        if (bevel == 0) bevel = MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * .18f;
        float before = Crease;
        Crease = MathF.Min(Crease, 30);
        Begin();
        var corners = new int[8, 3];        // each corner three times: flush with the face across x, y and z
        for (int corner = 0; corner < 8; corner++)
            for (int axis = 0; axis < 3; axis++)
            {
                var sign = new Vector3((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2 & 1) * 2 - 1);
                var inset = half - new Vector3(axis == 0 ? 0 : bevel, axis == 1 ? 0 : bevel, axis == 2 ? 0 : bevel);
                float narrow = sign.Y > 0 ? taper : 1;
                corners[corner, axis] = Add(centre + sign * inset * new Vector3(narrow, 1, narrow), paint);
            }
        for (int axis = 0; axis < 3; axis++)
        {
            int bit = 1 << axis, next = 1 << (axis + 1) % 3, last = 1 << (axis + 2) % 3;
            int b = (axis + 1) % 3, c = (axis + 2) % 3;
            for (int side = 0; side < 2; side++)
            {
                int first = side * bit;
                Quad(corners[first, axis], corners[first | next, axis], corners[first | next | last, axis], corners[first | last, axis]);
            }
            foreach (int edge in (ReadOnlySpan<int>)[0, next, last, next | last])       // the four edges along this axis
                Quad(corners[edge, b], corners[edge | bit, b], corners[edge | bit, c], corners[edge, c]);
        }
        for (int corner = 0; corner < 8; corner++) Face(corners[corner, 0], corners[corner, 1], corners[corner, 2]);
        End(Skin.Convex);
        Crease = before;
    }

    /// <summary>A flat outline with a raised middle: blades, feathers, badges. The tip may have another paint.</summary>
    public void Plate(Paint paint, float thickness, IReadOnlyList<Vector3> outline, Paint? tip = null)
    {
        float low = outline.Min(p => p.Y), high = outline.Max(p => p.Y);
        float middleX = outline.Average(p => p.X), middleY = outline.Average(p => p.Y);
        Begin();
        int front = Add(new(middleX, middleY, thickness), At(middleY)), back = Add(new(middleX, middleY, -thickness), At(middleY));
        int[] rim = [.. outline.Select(p => Add(p, At(p.Y)))];
        for (int i = 0; i < rim.Length; i++)
        {
            int next = rim[(i + 1) % rim.Length];
            Face(front, rim[i], next);
            Face(back, next, rim[i]);
        }
        End();

        Paint At(float y)
        {
            float part = (y - low) / (high - low);
            return tip is { } end ? Paint.Lerp(paint, end, part * part) : paint;
        }
    }
}
