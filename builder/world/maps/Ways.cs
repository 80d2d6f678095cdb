using System.Numerics;

namespace Builder;

/// <summary>Lines on the ground, in stretches, so that the nearest is found without looking at every step of each.</summary>
public sealed class Ways(IEnumerable<Vector2[]> ways)
{
    const int Steps = 8;

    readonly record struct Stretch(int Way, Vector2[] Points, Vector2 Middle, float Radius);

    readonly Stretch[] stretches = [.. ways.SelectMany(Cut)];

    /// <summary>Which way is the nearest, how far, and on which side of it the place is: to the left is negative.</summary>
    public (int Way, float Distance, float Side)? Nearest(Vector2 place)
    {
        float atMost = float.MaxValue;
        foreach (ref readonly var stretch in stretches.AsSpan()) atMost = Math.Min(atMost, Vector2.DistanceSquared(place, stretch.Middle));
        atMost = MathF.Sqrt(atMost);
        var (found, nearest, side) = (-1, float.MaxValue, 0f);
        foreach (var (number, points, middle, radius) in stretches)
        {
            if (Vector2.DistanceSquared(place, middle) > (atMost + radius) * (atMost + radius)) continue;
            for (int i = 0; i + 1 < points.Length; i++)
            {
                var (from, way) = (points[i], points[i + 1] - points[i]);
                var away = place - from - way * Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
                float distance = away.LengthSquared();
                if (distance < nearest) (found, nearest, side) = (number, distance, MathF.Sign(way.Y * away.X - way.X * away.Y));
            }
        }
        return found < 0 ? null : (found, MathF.Sqrt(nearest), side);
    }

    static IEnumerable<Stretch> Cut(Vector2[] way, int number)
    {
        for (int first = 0; first + 1 < way.Length; first += Steps)
        {
            var points = way[first..Math.Min(first + Steps + 1, way.Length)];
            var middle = points[points.Length / 2];
            yield return new(number, points, middle, points.Max(point => Vector2.Distance(point, middle)));
        }
    }
}
