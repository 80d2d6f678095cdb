/*
 * Turns the lines of a map into standing pieces, and those into meshes by the block. Put reads a
 * line as one piece, a row or a ring, gathers the results in All, then tells the ground what they
 * cover. Distance answers from the boxes that Put has noted, so it is of use only after Put.
 * PieceOf runs on several threads at once and shares one drawn piece among all its places. LampsOf
 * and Join work on whatever buildings they are handed and touch no state here.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Puts pieces on the ground and joins neighbours to large meshes, so that a street is a few draws.</summary>
public sealed class Buildings(Library library, Ground ground)
{
    const float Block = 16;
    const int MostVertices = 60000;

    /// <summary>
    /// GetOrAdd may run its factory twice for one key when threads meet, but that makes only a
    /// spare Lazy. The stored one draws the piece, and the other threads wait for its Value.
    /// </summary>
    readonly ConcurrentDictionary<string, Lazy<Piece>> pieces = [];
    readonly List<(Vector2 Middle, Vector2 Half, Vector2 Across)> taken = [];

    public List<Building> All { get; } = [];

    /// <summary>How far a place is from the nearest thing that was put down; negative inside it.</summary>
    public float Distance(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var (middle, half, across) in taken)
        {
            var away = new Vector2(x, z) - middle;
            // Across is the box's own x axis, so the two products are the offsets along its width
            // and its depth. The larger excess counts: 3 and 4 outside give 4, not the straight 5.
            var outside = Vector2.Abs(new(Vector2.Dot(away, across), away.Y * across.X - away.X * across.Y)) - half;
            nearest = Math.Min(nearest, Math.Max(outside.X, outside.Y));
        }
        return nearest;
    }

    /// <summary>Puts everything down that the lines say, in their order.</summary>
    public void Put(IReadOnlyList<Line> lines)
    {
        // AddRange drains the query before the loop below starts, so the workers read the ground's
        // heights while nothing writes to it; Cover is then called from this thread alone.
        All.AddRange(lines.AsParallel().AsOrdered().SelectMany(line => line.First switch
        {
            "line" => Row(line),
            "ring" => Ring(line),
            _ => [One(line)],
        }));
        foreach (var building in All)
        {
            var middle = Vector3.Transform(building.Mesh.Centre, building.Place);
            var half = (building.Mesh.High - building.Mesh.Low) * building.Scale / 2;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(building.Yaw));
            // A turn about Y takes the x axis to (cos, -sin) in x and z, so the box lies exactly
            // as Place turns the mesh.
            taken.Add((new(middle.X, middle.Z), new(half.X, half.Z), new(cos, -sin)));
            if (building.Mesh.High.Y < .2f) continue;     // a carpet hides no sky
            foreach (ref readonly var vertex in building.Mesh.Vertices.AsSpan())
                ground.Cover(Vector3.Transform(vertex.Position, building.Place));
        }
    }

    /// <summary>"a/b/c" are pieces that take turns.</summary>
    Piece PieceOf(Line line, int number, Dictionary<string, Paint> paints)
    {
        string[] names = line.Word(1, "The piece").Split('/');
        string name = names[number % names.Length];
        // The name holds a hash of the paints, so other paints make another entry.
        return pieces.GetOrAdd(Piece.NameOf(name, paints), _ => new(() => Piece.Draw(name, line, paints, library))).Value;
    }

    Vector3 On(Vector2 at) => new(at.X, ground.At(at.X, at.Y), at.Y);

    Building One(Line line)
    {
        var place = new Placement(line, 2);
        return new(PieceOf(line, 0, place.Paints), place.On(ground), place.Yaw, place.Scale, place.Floor, place.Far);
    }

    /// <summary>
    /// "line PIECE LENGTH [loose] : X Z, X Z ...": pieces along a way, their fronts to its right; they fill it unless they are loose.
    /// </summary>
    IEnumerable<Building> Row(Line line)
    {
        float length = line.Number(2, "The length of a piece");
        if (length <= 0) throw line.Wrong("A piece in a line is longer than nothing.");
        var ends = Array.ConvertAll(line.Rows(2, "x and z of each corner"), r => new Vector2(r[0], r[1]));
        for (int i = 0, number = 0; i + 1 < ends.Length; i++)
        {
            var way = ends[i + 1] - ends[i];
            // A way of 11 with pieces of 4 gets round(2.75) = 3 pieces, each scaled to 11 / 3 / 4
            // = .92 of its length. A way shorter than half a piece still gets one.
            int count = Math.Max(1, (int)MathF.Round(way.Length() / length));
            var scale = new Vector3(line.Is(3, "loose") ? 1 : way.Length() / count / length, 1, 1);
            float yaw = float.RadiansToDegrees(MathF.Atan2(-way.Y, way.X));
            for (int j = 0; j < count; j++)
                yield return new(PieceOf(line, number++, []), On(ends[i] + way * ((j + .5f) / count)), yaw, scale);
        }
    }

    /// <summary>"ring PIECE COUNT X Z RADIUS [FROM TO]": pieces that face the middle, between two bearings in degrees.</summary>
    IEnumerable<Building> Ring(Line line)
    {
        int count = line.Whole(2, "How many");
        var (middle, radius) = (MapRecipe.Flat(line, 3), line.Number(5, "The radius"));
        var (from, to) = line.Count > 6 ? (line.Number(6, "The first bearing"), line.Number(7, "The last bearing")) : (0, 360);
        for (int i = 0; i < count; i++)
        {
            // The half step centres each piece in its share: four in a full ring stand at 45, 135,
            // 225 and 315, and none falls on the seam. Bearing 0 is towards +z, 90 towards +x.
            float bearing = float.Lerp(from, to, (i + .5f) / count);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bearing));
            yield return new(PieceOf(line, i, []), On(middle + new Vector2(sin, cos) * radius), bearing, Vector3.One);
        }
    }

    public static IEnumerable<MapLamp> LampsOf(IEnumerable<Building> buildings) =>
        buildings.SelectMany(building =>
            building.Piece.Lamps.Select(lamp => lamp with { Place = Vector3.Transform(lamp.Place, building.Place) }));

    public static IEnumerable<MapPart> Join(IEnumerable<Building> buildings)
    {
        // Floor rounds down below zero too, so -3 falls in block -1 and not in block 0. Walkable
        // pieces are kept apart because a part has one Floor flag for its whole mesh.
        foreach (var block in buildings.GroupBy(b => (X: MathF.Floor(b.Position.X / Block), Z: MathF.Floor(b.Position.Z / Block), b.Floor)))
        {
            var (vertices, indices, parts) = (new List<MeshVertex>(), new List<ushort>(), new List<MeshPart>());
            foreach (var building in block)
            {
                // Indices are ushort, so a mesh must stay below 65536 vertices. The first test
                // keeps an empty part from being handed out when a single building is over the
                // limit.
                if (vertices.Count > 0 && vertices.Count + building.Mesh.Vertices.Length > MostVertices)
                {
                    yield return Part();
                    (vertices, indices, parts) = ([], [], []);
                }
                parts.Add(new(UprightBox.Around(building.Mesh, building.Place), indices.Count, building.Mesh.Indices.Length));
                // Indices go in before this building's vertices, while vertices.Count is still its
                // first vertex: after 24 vertices, index 5 becomes 29.
                foreach (ushort index in building.Mesh.Indices) indices.Add((ushort)(index + vertices.Count));
                foreach (var vertex in building.Mesh.Vertices) vertices.Add(Moved(vertex, building.Place));
            }
            yield return Part();

            MapPart Part() =>
                new(Surface.Building, Vector3.Zero, new([.. vertices], [.. indices]) { Parts = [.. parts] }, Solid: true, block.Key.Floor);
        }
    }

    static MeshVertex Moved(MeshVertex vertex, in Matrix4x4 place)
    {
        vertex.Position = Vector3.Transform(vertex.Position, place);
        vertex.SetNormal(Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)));
        return vertex;
    }
}
