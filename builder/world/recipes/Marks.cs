using System.Numerics;

namespace Builder;

/// <summary>The shapes that are painted on the shape above them, as seen from the front.</summary>
public static class Marks
{
    /// <summary>Metres between points, so that a mark follows the curve of what it lies on instead of sinking into it.</summary>
    const float CloseGrain = .012f, CoarseGrain = .05f;

    /// <summary>An area between a lower and an upper curve; a second paint is that of its lower edge.</summary>
    public static void Patch(Shape shape, ShapeLine line)
    {
        var rows = Curve(shape, line, "x, lower y, upper y");
        Band(shape, line, [.. rows.Select(r => (new Vector2(r[0], r[2]), new Vector2(r[0], r[1])))]);
    }

    /// <summary>A line of the brush.</summary>
    public static void Stroke(Shape shape, ShapeLine line)
    {
        var rows = Curve(shape, line, "x, y, half width");
        Band(shape, line, [.. rows.Select((row, i) =>
        {
            var along = Vector2.Normalize(Point(i + 1) - Point(i - 1));
            var side = new Vector2(-along.Y, along.X) * row[2];
            return (Point(i) + side, Point(i) - side);
        })]);

        Vector2 Point(int i) => new(rows[Math.Clamp(i, 0, rows.Length - 1)]);
    }

    /// <summary>An oval, or with a number a flower of so many petals; a second paint is that of its rim.</summary>
    public static void Spot(Shape shape, ShapeLine line)
    {
        int petals = (int)line.Number, rays = shape.IsClose ? Math.Max(16, petals * 6) : 6;
        foreach (var row in line.Line.Rows(4, "x, y, half width, half height"))
        {
            var (middle, size) = (new Vector2(row[0], row[1]), new Vector2(row[2], row[3]));
            Band(shape, line, [.. Enumerable.Range(0, rays + 1).Select(ray =>
            {
                float angle = MathF.Tau * ray / rays, reach = .75f + .25f * MathF.Cos(angle * petals);
                return (middle, middle + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * size * reach);
            })]);
        }
    }

    static float[][] Curve(Shape shape, ShapeLine line, string what)
    {
        var rows = line.Several([.. line.Line.Rows(3, what).Select(row => row[..3])]);
        float longest = rows.Zip(rows.Skip(1), (a, b) => Vector2.Distance(new(a), new(b))).Max();
        return Spline.Through(rows, shape.IsClose ? 5 : 1 + (int)(longest / CoarseGrain));
    }

    static void Band(Shape shape, ShapeLine line, (Vector2 From, Vector2 To)[] ribs)
    {
        int steps = 1 + (int)(ribs.Max(rib => Vector2.Distance(rib.From, rib.To)) / (shape.IsClose ? CloseGrain : CoarseGrain));
        shape.Mark(line.Paint, line.Third,
            [.. ribs.Select(rib =>
                Enumerable.Range(0, steps + 1).Select(i => Vector2.Lerp(rib.From, rib.To, i / (float)steps)).ToArray())]);
    }
}
