using System.Numerics;

namespace Builder;

/// <summary>What lies round a body: garments that are open somewhere, and locks of hair.</summary>
public sealed partial class Shape
{
    const float Degree = MathF.PI / 180;

    /// <summary>
    /// Cloth round the upright through rings (height, half width, half depth, middle x, z), from one angle to another; 0 is the
    /// front. The border runs along its sides and its first ring, and that is where the folds are deepest.
    /// </summary>
    public void Shell(Paint paint, Paint? border, int sides, float[][] rings, Vector2 arc, int folds)
    {
        const float borderWidth = .022f, foldDepth = .06f, thickness = .008f;
        if (!IsClose) folds = 0;
        float[] across = Even(Math.Max(folds * 4, Math.Max(2, (int)(sides * Detail)))),
            along = Even((rings.Length - 1) * (IsClose ? 2 : 1));
        float side = borderWidth / ((arc.Y - arc.X) * Degree * rings[0][1]);
        float hem = borderWidth * 1.4f / (MathF.Abs(rings[1][0] - rings[0][0]) * (rings.Length - 1));
        if (!IsClose) side = 0;
        if (border is not null) (across, along) = (Cut(across, side, 1 - side), Cut(along, hem));
        Sheet(Place, (u, v) => border is { } edge && (u < side || u > 1 - side || v < hem) ? edge : paint, across, along, thickness, true);

        static float[] Cut(float[] cells, params float[] cuts) =>
            [.. cells.Concat(cuts.Select(cut => Math.Clamp(cut, 0, 1))).Distinct().Order()];

        Vector3 Place(float u, float v)
        {
            var ring = Spline.At(rings, v * (rings.Length - 1));
            var (sin, cos) = MathF.SinCos(float.Lerp(arc.X, arc.Y, u) * Degree);
            float uneven = MathF.Sin(u * folds * 2.3f) * .9f;
            float fold = 1 - foldDepth * (1 - v) * (1 - MathF.Cos(u * folds * Full + uneven));
            return new(ring[3] + sin * ring[1] * fold, ring[0], ring[4] + cos * ring[2] * fold);
        }
    }

    /// <summary>
    /// A flat strand on a ball round the origin, through rows of: degrees round from the front, degrees up, distance, half width.
    /// Below the ball's middle it hangs straight down.
    /// </summary>
    public void Lock(Paint paint, Paint? tip, float[][] rows)
    {
        const float thickness = .42f;
        int sides = IsClose ? 6 : 4;
        var path = Spline.Through(rows, Steps);
        Skinned(sides, path.Length, paint, tip, (i, colour) =>
        {
            var (point, width) = (Point(path[i]), path[i][3]);
            if (width < 1e-4f) return [Add(point, colour)];
            var along = Point(path[Math.Min(i + 1, path.Length - 1)]) - Point(path[Math.Max(i - 1, 0)]);
            var side = Vector3.Normalize(Vector3.Cross(along, point with { Y = Math.Max(0, point.Y) }));
            var outwards = Vector3.Normalize(Vector3.Cross(side, along));
            return Circle(sides, 0, (cos, sin) =>
                Add(point + (side * cos + outwards * (sin * thickness)) * width, colour * (1 - .3f * cos * cos)));
        });

        static Vector3 Point(float[] row)
        {
            var (round, up) = (row[0] * Degree, row[1] * Degree);
            var (height, flat) = up > 0 ? MathF.SinCos(up) : (up, 1);
            return new Vector3(MathF.Sin(round) * flat, height, MathF.Cos(round) * flat) * row[2];
        }
    }
}
