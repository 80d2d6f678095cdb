using System.Numerics;

namespace Builder;

/// <summary>The shape of the land: high and low, and how far from roads and water each place is.</summary>
public sealed class Landscape(MapRecipe map)
{
    /// <summary>Where water stands.</summary>
    public const float WaterLevel = -.42f;

    const float RimFoot = 15, RimTop = 7, Ledge = .4f;

    readonly Ways roads = new(map.Roads.Select(road => road.Points)), ridges = new(map.Ridges.Select(ridge => ridge.Points));
    readonly Road[] streets = [.. map.Roads.Where(road => road.Kind == RoadKind.Street)];
    readonly Ways paved = new(map.Roads.Where(road => road.Kind == RoadKind.Street).Select(road => road.Points));

    /// <summary>The distance to the middle of the nearest road, and on which side of it: to the left is negative.</summary>
    public (float Distance, float Side, Road? Way) Road(float x, float z) =>
        roads.Nearest(new(x, z)) is var (way, distance, side) ? (distance, side, map.Roads[way]) : (float.MaxValue, 0, null);

    /// <summary>The distance to the nearest street or square; negative on it.</summary>
    public float Paving(float x, float z)
    {
        float square = Edge(map.Plazas, x, z);
        return paved.Nearest(new(x, z)) is var (way, distance, _) ? Math.Min(square, distance - streets[way].Width / 2) : square;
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
        float square = Math.Min(Edge(map.Plazas, x, z), Edge(map.Yards, x, z));
        float tame = Math.Min(Math.Min(road, square + 6), Edge(map.Levels, x, z) + 10);
        float wild = Dice.Step(14, 56, tame);
        float height = wild * (Dune(x, z) + Dice.Noise(x * .015f, z * .015f, 5) * map.Hills - map.Hills * .3f);
        height += (Dice.Noise(x * .12f, z * .12f, 8) - .5f) * .5f + Mountains(x, z);
        height *= .25f + .75f * Dice.Step(2, 9, Math.Min(road, square + 3));
        height *= streets.Length > 0 ? Dice.Step(0, 5, Paving(x, z)) : 1;
        height += Rocks(x, z);
        foreach (var rise in map.Rises)
            height += rise.Height * Dice.Step(rise.Radius, rise.Radius * .35f, Vector2.Distance(rise.Middle, new(x, z)));
        return height * Dice.Step(-1, 9, shore) - 1.9f * Dice.Step(2.5f, -6, shore);
    }

    /// <summary>Nobody gets up here, not even where noise has made the cliff less steep.</summary>
    public bool IsOnRim(float x, float z) => map.Rim > 0 && UpRim(x, z) > Ledge;

    /// <summary>How far up the rim's cliff: 0 at its foot, 1 at its top.</summary>
    float UpRim(float x, float z)
    {
        float inside = Math.Min(Math.Min(x - map.From.X, map.To.X - x), Math.Min(z - map.From.Y, map.To.Y - z));
        return (RimFoot - inside - Ragged(x, z)) / (RimFoot - RimTop);
    }

    static float Ragged(float x, float z) => (Dice.Layers(x * .11f, z * .11f, 2, 60) - .5f) * 7;

    /// <summary>Ridges and the rim: too steep to climb, with a ragged foot and a ledge half way up.</summary>
    float Rocks(float x, float z)
    {
        float ragged = Ragged(x, z), tall = .7f + .6f * Dice.Noise(x * .06f, z * .06f, 63);
        float height = map.Rim * Cliff(UpRim(x, z));
        if (ridges.Nearest(new(x, z)) is var (way, distance, _) && map.Ridges[way] is var ridge)
            height = Math.Max(height, ridge.Height * Cliff((ridge.Width / 2 - distance - ragged) / (ridge.Height * .6f)));
        return height * tall;

        static float Cliff(float part) => .5f * Dice.Step(0, Ledge, part) + .5f * Dice.Step(.6f, 1, part);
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
