using System.Numerics;
using Engine;

namespace Builder;

/// <summary>What is painted flat on a body: eyes, lips, embroidery. It takes the body's own light, and has no ink line.</summary>
public sealed partial class Shape
{
    // metres: how far the first mark lies above its body, and each further one above the last
    const float CloseLift = .0012f, CoarseLift = .005f, LayerLift = .00025f;

    readonly Dictionary<int, Vector3> backingNormals = [];
    int backingStart, backingEnd = -1, layers;

    /// <summary>When the next marks can be seen: always, or only with open or shut eyes.</summary>
    public Finish Shown { get; set; }

    /// <summary>The parts that follow are what the next marks lie on.</summary>
    public void NewBacking() => (backingStart, backingEnd, layers) = (faces.Count, -1, 0);

    /// <summary>Throws a grid of points from the front onto the backing; the paint changes along each column.</summary>
    public void Mark(Paint paint, Paint end, Vector2[][] columns)
    {
        if (backingEnd < 0) CloseBacking();
        float lift = (IsClose ? CloseLift : CoarseLift) + LayerLift * layers++;
        var towards = Vector3.Normalize(Vector3.TransformNormal(-Vector3.UnitZ, Place));
        Begin();
        int[][] grid = [.. columns.Select(column => column.Select((point, i) => Lay(point, i / (column.Length - 1f))).ToArray())];
        for (int i = 0; i + 1 < grid.Length; i++)
            for (int j = 0; j + 1 < grid[i].Length; j++)
            {
                int a = grid[i][j];
                int b = grid[i + 1][j];
                int c = grid[i + 1][j + 1];
                int d = grid[i][j + 1];
                if (a >= 0 && b >= 0 && c >= 0 && d >= 0) Quad(a, b, c, d);
            }
        Turn(new(0, 0, -1000));
        Keep(shaded: false);

        int Lay(Vector2 point, float part)
        {
            if (Hit(Vector3.Transform(new Vector3(point, 2), Place), towards) is not { } hit) return -1;
            var finish = (hit.Paint.Finish | paint.Finish) & Finish.Skin | Finish.Flat | Shown;
            var colour = Paint.Lerp(paint, end, part) with { Finish = finish };
            corners.Add(hit with { Position = hit.Position - towards * lift, Paint = colour });
            return corners.Count - 1;
        }
    }

    void CloseBacking()
    {
        backingEnd = faces.Count;
        backingNormals.Clear();
        for (int i = backingStart; i < backingEnd; i++)
        {
            int first = i - i % 3;
            var normal = Vector3.Cross(At(first + 1) - At(first), At(first + 2) - At(first));
            backingNormals[faces[i]] = backingNormals.GetValueOrDefault(faces[i]) + normal;
        }
    }

    /// <summary>Where a ray first meets the backing.</summary>
    Corner? Hit(Vector3 from, Vector3 towards)
    {
        const float slack = 1e-4f;      // so that no ray slips between two faces
        var (nearest, hit) = (float.MaxValue, (Corner?)null);
        for (int i = backingStart; i < backingEnd; i += 3)
        {
            var (one, other, offset) = (At(i + 1) - At(i), At(i + 2) - At(i), from - At(i));
            var (across, over) = (Vector3.Cross(towards, other), Vector3.Cross(offset, one));
            float size = Vector3.Dot(one, across);
            if (size < 1e-9f) continue;
            float u = Vector3.Dot(offset, across) / size, v = Vector3.Dot(towards, over) / size, way = Vector3.Dot(other, over) / size;
            if (u < -slack || v < -slack || u + v > 1 + slack || way >= nearest) continue;
            var normal = Normal(i) * (1 - u - v) + Normal(i + 1) * u + Normal(i + 2) * v;
            (nearest, hit) = (way, corners[faces[i]] with { Position = from + towards * way, Normal = Vector3.Normalize(normal) });
        }
        return hit;

        Vector3 Normal(int place) => Vector3.Normalize(backingNormals[faces[place]]);
    }
}
