using System.Numerics;

namespace Builder;

/// <summary>Thin things with two sides: capes, awnings, banners, carpets.</summary>
public sealed partial class Shape
{
    /// <summary>
    /// A cloth over a grid of cells; place and paint are given for u and v from 0 to 1, the cells' borders as such numbers.
    /// Each cell has one paint, so stripes stay sharp.
    /// </summary>
    public void Sheet(Func<float, float, Vector3> place, Func<float, float, Paint> paint, float[] across,
        float[] along, float thickness = .012f, bool shaded = false)
    {
        var points = SheetPoints(place, across, along, thickness);
        int columns = across.Length - 1, rows = along.Length - 1;
        float before = Crease;
        Crease = 60;
        Begin();
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
            {
                var colour = Paint(i, j);
                Quad(On(0, i, j, colour), On(0, i + 1, j, colour), On(0, i + 1, j + 1, colour), On(0, i, j + 1, colour));
                Quad(On(1, i, j + 1, colour), On(1, i + 1, j + 1, colour), On(1, i + 1, j, colour), On(1, i, j, colour));
            }
        for (int i = 0; i < columns; i++)
        {
            Rim(i, 0, i + 1, 0, Paint(i, 0));
            Rim(i + 1, rows, i, rows, Paint(i, rows - 1));
        }
        for (int j = 0; j < rows; j++)
        {
            Rim(0, j + 1, 0, j, Paint(0, j));
            Rim(columns, j, columns, j + 1, Paint(columns - 1, j));
        }
        End(shaded: shaded);
        Crease = before;

        Paint Paint(int i, int j) => paint((across[i] + across[i + 1]) / 2, (along[j] + along[j + 1]) / 2);
        int On(int side, int i, int j, Paint colour) => Add(points[side, i, j], colour);
        void Rim(int i, int j, int k, int l, Paint colour) =>
            Quad(On(0, i, j, colour), On(1, i, j, colour), On(1, k, l, colour), On(0, k, l, colour));
    }

    static Vector3[,,] SheetPoints(Func<float, float, Vector3> place, float[] across, float[] along, float thickness)
    {
        const float step = .01f;
        var points = new Vector3[2, across.Length, along.Length];
        for (int i = 0; i < across.Length; i++)
            for (int j = 0; j < along.Length; j++)
            {
                float u = across[i], v = along[j];
                var over = place(MathF.Min(u + step, 1), v) - place(MathF.Max(u - step, 0), v);
                var down = place(u, MathF.Min(v + step, 1)) - place(u, MathF.Max(v - step, 0));
                var normal = Vector3.Cross(over, down);
                normal = normal.LengthSquared() > 1e-18f ? Vector3.Normalize(normal) : Vector3.UnitY;
                points[0, i, j] = place(u, v) + normal * (thickness / 2);
                points[1, i, j] = place(u, v) - normal * (thickness / 2);
            }
        return points;
    }

    static float[] Even(int cells) => [.. Enumerable.Range(0, cells + 1).Select(i => i / (float)cells)];

    /// <summary>A row of a hanging cloth: its middle, half its width, and how far the middle bulges backwards.</summary>
    public readonly record struct Fold(Vector3 Middle, float Width, float Bulge);

    /// <summary>A cloth that hangs through rows, from the top down; a border paint goes round its sides and its lower edge.</summary>
    public void Hanging(Paint paint, IReadOnlyList<Fold> rows, Paint? border = null)
    {
        float[] along = Even((rows.Count - 1) * (Detail < 1 ? 1 : 2));
        if (border is null) Sheet(Place, (_, _) => paint, [0, .5f, 1], along, .016f, true);
        else Sheet(Place, (u, v) => u is < .125f or > .875f || v > .93f
            ? border.Value
            : paint, [0, .125f, .5f, .875f, 1], [.. along[..^1], .93f, 1], .016f, true);

        Vector3 Place(float u, float v)
        {
            float at = v * (rows.Count - 1);
            int row = Math.Min((int)at, rows.Count - 2);
            float part = at - row, x = u * 2 - 1;
            var (upper, lower) = (rows[row], rows[row + 1]);
            var middle = Vector3.Lerp(upper.Middle, lower.Middle, part);
            float width = upper.Width + (lower.Width - upper.Width) * part, bulge = upper.Bulge + (lower.Bulge - upper.Bulge) * part;
            return middle + new Vector3(x * width, 0, -(1 - x * x) * bulge);
        }
    }

    /// <summary>A striped roof of cloth that falls to the front, with a scalloped hem.</summary>
    public void Awning(Paint one, Paint other, float width, float height, float depth, float fall)
    {
        const int stripes = 8;
        Sheet(
            (u, v) => new((u - .5f) * width,
                height - fall * v - .16f * MathF.Sin(v * MathF.PI) - Math.Max(0, v - .86f) * 1.6f + .05f * MathF.Cos(u * MathF.PI * 6) * v,
                depth * (.46f - v)),
            (u, _) => (int)(u * stripes) % 2 == 0 ? one : other, Even(stripes), Even(6), .03f);
    }

    /// <summary>A woven carpet on the ground: two borders round a field of lozenges.</summary>
    public void Carpet(Paint field, Paint border, Paint edge, float width, float depth)
    {
        Sheet((u, v) => new((u - .5f) * width, .05f, (v - .5f) * depth), Pattern, Even(30), Even(20), .05f);

        Paint Pattern(float u, float v)
        {
            float x = MathF.Abs(u - .5f) * 2, z = MathF.Abs(v - .5f) * 2;
            float outwards = MathF.Max((x - 1) * width / depth + 1, z);
            if (outwards > .88f) return edge;
            if (outwards > .72f) return border;
            return ((x * width / depth + z) % .55f) switch { < .2f => edge, < .3f => border, _ => field };
        }
    }
}
