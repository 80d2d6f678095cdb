using System.Numerics;

namespace Builder;

/// <summary>A road is broad and sandy, and grass grows over it; a path is trodden bare; a street is paved.</summary>
public enum RoadKind { Road, Path, Street }

/// <summary>A way on the ground, as points every two metres.</summary>
public sealed record Road(float Width, Vector2[] Points, RoadKind Kind);

/// <summary>A wall of rock along a way.</summary>
public sealed record Ridge(float Width, float Height, Vector2[] Points);

/// <summary>A pond; the stretch makes it longer along x.</summary>
public sealed record Pool(Vector2 Middle, float Radius, float Stretch);

/// <summary>A round place: paved, or for meadows grown over.</summary>
public sealed record Patch(Vector2 Middle, float Radius);

/// <summary>A hill that rises smoothly.</summary>
public sealed record Rise(Vector2 Middle, float Radius, float Height);

/// <summary>The text of a map, line by line. See assets/maps for what it can say.</summary>
public sealed class MapRecipe
{
    readonly Dictionary<string, Action<Line>> words;

    public MapRecipe(IEnumerable<Line> lines)
    {
        words = new()
        {
            ["mood"] = line => Mood = line,
            ["size"] = line => (From, To) = (Flat(line, 1), Flat(line, 3)),
            ["dunes"] = line => Dunes = line.Number(1, "Their height"),
            ["hills"] = line => Hills = line.Number(1, "Their height"),
            ["green"] = line => Green = line.Number(1, "How much grass grows"),
            ["road"] = line => AddRoad(line, RoadKind.Road),
            ["path"] = line => AddRoad(line, RoadKind.Path),
            ["street"] = line => AddRoad(line, RoadKind.Street),
            ["ridge"] = line => Ridges.Add(new(line.Number(1, "The width"), line.Number(2, "The height"), Curve(line))),
            ["worn"] = line => Worn = line.Number(1, "How much of the paving is covered"),
            ["rim"] = line => Rim = line.Number(1, "Its height"),
            ["stream"] = line => Stream = line,
            ["picture"] = Pictures.Add,
            ["yard"] = line => Yards.Add(Round(line)),
            ["pool"] = line =>
                Pools.Add(new(Flat(line, 1), line.Number(3, "The radius"), line.Count > 4 ? line.Number(4, "The stretch") : 1)),
            ["plaza"] = line => Plazas.Add(Round(line)),
            ["meadow"] = line => Meadows.Add(Round(line)),
            ["level"] = line => Levels.Add(Round(line)),
            ["rise"] = line => Rises.Add(new(Flat(line, 1), line.Number(3, "The radius"), line.Number(4, "The height"))),
            ["put"] = Puts.Add,
            ["line"] = Puts.Add,
            ["ring"] = Puts.Add,
            ["plants"] = Plants.Add,
            ["marker"] = Things.Add,
            ["effect"] = Things.Add,
            ["figure"] = Things.Add,
            ["prop"] = Things.Add,
            ["board"] = Things.Add,
            ["camera"] = line => Camera = line,
        };
        foreach (var line in lines)
            if (words.TryGetValue(line.First, out var read)) read(line);
            else throw line.Wrong($"A map knows no {line.First}; it knows {string.Join(", ", words.Keys)}.");
    }

    public Line? Mood { get; private set; }
    public Vector2 From { get; private set; } = new(-100);
    public Vector2 To { get; private set; } = new(100);
    public float Dunes { get; private set; }
    public float Hills { get; private set; }
    public float Green { get; private set; }
    /// <summary>The height of the rocks that close the land in.</summary>
    public float Rim { get; private set; }
    /// <summary>The part of streets and squares that sand or snow has blown over.</summary>
    public float Worn { get; private set; }
    public Line? Stream { get; private set; }
    public List<Line> Pictures { get; } = [];
    public List<Ridge> Ridges { get; } = [];
    /// <summary>Trodden earth where nothing grows: camps, dens, places to fight in.</summary>
    public List<Patch> Yards { get; } = [];
    public List<Road> Roads { get; } = [];
    public List<Pool> Pools { get; } = [];
    public List<Patch> Plazas { get; } = [];
    public List<Patch> Meadows { get; } = [];
    /// <summary>Kept flat without being paved: under walls and houses.</summary>
    public List<Patch> Levels { get; } = [];
    public List<Rise> Rises { get; } = [];
    public List<Line> Puts { get; } = [];
    public List<Line> Plants { get; } = [];
    public List<Line> Things { get; } = [];
    public Line? Camera { get; private set; }

    public static Vector2 Flat(Line line, int place) => new(line.Number(place, "x"), line.Number(place + 1, "z"));

    void AddRoad(Line line, RoadKind kind) => Roads.Add(new(line.Number(1, "The width"), Curve(line), kind));

    static Patch Round(Line line) => new(Flat(line, 1), line.Number(3, "The radius"));

    /// <summary>A smooth line through the points after the colon.</summary>
    public static Vector2[] Curve(Line line)
    {
        var ends = Array.ConvertAll(line.Rows(2, "x and z of each point"), r => new Vector2(r[0], r[1]));
        if (ends.Length < 2) throw line.Wrong("A way has two points at least.");
        var points = new List<Vector2>();
        for (int i = 0; i + 1 < ends.Length; i++)
        {
            var a = ends[Math.Max(i - 1, 0)];
            var b = ends[i];
            var c = ends[i + 1];
            var d = ends[Math.Min(i + 2, ends.Length - 1)];
            int steps = Math.Max(1, (int)(Vector2.Distance(b, c) / 2));
            for (int j = 0; j < steps; j++) points.Add(Through(a, b, c, d, j / (float)steps));
        }
        points.Add(ends[^1]);
        return [.. points];

        static Vector2 Through(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
            .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
