using System.Numerics;

namespace Engine;

/// <summary>The land: heights on a square grid. Its node may be moved, not turned.</summary>
public sealed class HeightField : Collider
{
    /// <summary>Row by row along x, from the lower left corner.</summary>
    [Setting] public float[] Heights { get; set; } = [];
    /// <summary>How many heights a row has.</summary>
    [Setting] public int Width { get; set; }
    /// <summary>Metres between two heights.</summary>
    [Setting] public float Spacing { get; set; } = 1;

    int Depth => Width == 0 ? 0 : Heights.Length / Width;

    /// <summary>The height at a place in the world; none outside the field.</summary>
    public float? HeightAt(float x, float z)
    {
        var start = Node.Position;
        float u = (x - start.X) / Spacing, v = (z - start.Z) / Spacing;
        if (!(u >= 0 && v >= 0 && u <= Width - 1 && v <= Depth - 1)) return null;
        int i = Math.Min((int)u, Width - 2), j = Math.Min((int)v, Depth - 2), at = j * Width + i;
        return start.Y + InCell(at, i + j, u - i, v - j);
    }

    /// <summary>On the two triangles of a cell; the diagonal changes from cell to cell, as the ground's mesh has it.</summary>
    float InCell(int at, int sum, float u, float v)
    {
        float a = Heights[at], b = Heights[at + 1], c = Heights[at + Width], d = Heights[at + Width + 1];
        if (sum % 2 == 0) return u + v <= 1 ? a + (b - a) * u + (c - a) * v : d + (c - d) * (1 - u) + (b - d) * (1 - v);
        return u >= v ? a + (b - a) * u + (d - b) * v : a + (c - a) * v + (d - c) * u;
    }

    public override float? Meet(in Ray ray, float length)
    {
        if (ray.Direction is { X: 0, Z: 0 }) return MeetUpright(ray, length);
        // Walk in steps of half a cell while above the ground, then close in on the place where the ray passes through it.
        float flat = new Vector2(ray.Direction.X, ray.Direction.Z).Length(), step = Spacing / 2 / flat, before = 0;
        var (from, to) = Cross(ray, length);
        for (float at = from; at <= to; at += step)
        {
            if (!Below(ray.At(at)))
            {
                before = at;
                continue;
            }
            if (at == from) return null;        // it starts below
            float above = before, below = at;
            for (int i = 0; i < 12; i++)
            {
                float middle = (above + below) / 2;
                if (Below(ray.At(middle))) below = middle; else above = middle;
            }
            return below;
        }
        return null;
    }

    float? MeetUpright(in Ray ray, float length)
    {
        if (ray.Direction.Y >= 0 || HeightAt(ray.Start.X, ray.Start.Z) is not { } ground) return null;
        float distance = ray.Start.Y - ground;
        return distance >= 0 && distance <= length ? distance : null;
    }

    bool Below(Vector3 point) => HeightAt(point.X, point.Z) is { } ground && point.Y <= ground;

    /// <summary>The part of a ray that lies over the field.</summary>
    (float From, float To) Cross(in Ray ray, float length)
    {
        var (from, to, start) = (0f, length, Node.Position);
        Clip(ray.Start.X - start.X, ray.Direction.X, (Width - 1) * Spacing);
        Clip(ray.Start.Z - start.Z, ray.Direction.Z, (Depth - 1) * Spacing);
        return (from, to);

        void Clip(float at, float speed, float size)
        {
            if (MathF.Abs(speed) < 1e-7f)
            {
                if (at < 0 || at > size) to = -1;
                return;
            }
            float enter = (speed > 0 ? -at : size - at) / speed, leave = (speed > 0 ? size - at : -at) / speed;
            (from, to) = (Math.Max(from, enter), Math.Min(to, leave));
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Land = this;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (ReferenceEquals(Stage.Land, this)) Stage.Land = null;
    }
}
