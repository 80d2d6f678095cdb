using System.Numerics;

namespace Builder;

/// <summary>The shape of the land: high and low, and how far from roads and water each place is.</summary>
public sealed class Landscape(MapRecipe map)
{
    /// <summary>Where water stands.</summary>
    public const float WaterLevel = -.42f;

    /// <summary>The distance to the middle of the nearest road, and on which side of it: to the left is negative.</summary>
    public (float Distance, float Side, float Width) Road(float x, float z)
    {
        var place = new Vector2(x, z);
        var (nearest, side, width) = (float.MaxValue, 0f, 4f);
        foreach (var road in map.Roads)
            for (int i = 0; i + 1 < road.Points.Length; i++)
            {
                var (from, way) = (road.Points[i], road.Points[i + 1] - road.Points[i]);
                float along = Math.Clamp(Vector2.Dot(place - from, way) / way.LengthSquared(), 0, 1);
                var away = place - from - way * along;
                float distance = away.LengthSquared();
                if (distance < nearest) (nearest, side, width) = (distance, MathF.Sign(way.Y * away.X - way.X * away.Y), road.Width);
            }
        return (MathF.Sqrt(nearest), side, width);
    }

    /// <summary>The distance to the shore of the nearest pool; negative in the water.</summary>
    public float Shore(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var pool in map.Pools)
        {
            float dx = (x - pool.Middle.X) / pool.Stretch, dz = z - pool.Middle.Y, around = MathF.Atan2(dz, dx);
            float bays = pool.Radius * (.19f * MathF.Sin(around * 2 + 1) + .09f * MathF.Sin(around * 3));
            nearest = Math.Min(nearest, MathF.Sqrt(dx * dx + dz * dz) - pool.Radius - bays);
        }
        return nearest;
    }

    /// <summary>The distance to the edge of the nearest patch of a list.</summary>
    public static float Edge(List<Patch> patches, float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var patch in patches) nearest = Math.Min(nearest, Vector2.Distance(patch.Middle, new(x, z)) - patch.Radius);
        return nearest;
    }

    public float Height(float x, float z)
    {
        float road = Road(x, z).Distance, shore = Shore(x, z);
        float tame = Math.Min(Math.Min(road, Edge(map.Plazas, x, z) + 6), Edge(map.Levels, x, z) + 10);
        float wild = Dice.Step(14, 56, tame);
        float height = wild * (Dune(x, z) + Dice.Noise(x * .015f, z * .015f, 5) * map.Hills - map.Hills * .3f);
        height += (Dice.Noise(x * .12f, z * .12f, 8) - .5f) * .5f + Mountains(x, z);
        height *= .25f + .75f * Dice.Step(2, 9, Math.Min(road, Edge(map.Plazas, x, z) + 3));
        foreach (var rise in map.Rises)
            height += rise.Height * Dice.Step(rise.Radius, rise.Radius * .35f, Vector2.Distance(rise.Middle, new(x, z)));
        return height * Dice.Step(-1, 9, shore) - 1.9f * Dice.Step(2.5f, -6, shore);
    }

    /// <summary>Sand waves with a long slope to the wind and a steep one behind.</summary>
    float Dune(float x, float z)
    {
        float wave = x * .030f + z * .012f + Dice.Noise(x * .02f, z * .02f, 3) * 1.6f, part = wave - MathF.Floor(wave);
        return map.Dunes * (part < .7f ? Dice.Step(0, .7f, part) : 1 - Dice.Step(.7f, 1, part));
    }

    /// <summary>Beyond the map the land rises to the mountains that the sky has painted.</summary>
    float Mountains(float x, float z)
    {
        var middle = (map.From + map.To) / 2;
        float away = Vector2.Distance(new(x, z), middle) - (map.To - map.From).Length() * .3f;
        return Dice.Step(20, 130, away) * (22 * Dice.Layers(x * .012f, z * .012f, 4, 21) - 4);
    }
}
