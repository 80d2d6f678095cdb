using System.Collections.Concurrent;
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>Puts pieces on the ground and joins neighbours to large meshes, so that a street is a few draws.</summary>
public sealed class Buildings(Library library, Ground ground)
{
    const float Block = 40;
    const int MostVertices = 60000;

    readonly ConcurrentDictionary<(string, string), (Shape Shape, Mesh Mesh)> pieces = [];
    readonly Dictionary<(int, int, bool Floor), List<(Mesh Mesh, Matrix4x4 Place)>> blocks = [];
    readonly List<(Vector2 Middle, float Radius)> taken = [];

    public List<MapLamp> Lamps { get; } = [];

    /// <summary>How far a place is from the nearest thing that was put down.</summary>
    public float Distance(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var (middle, radius) in taken) nearest = Math.Min(nearest, Vector2.Distance(middle, new(x, z)) - radius);
        return nearest;
    }

    /// <summary>Puts everything down that the lines say, in their order.</summary>
    public void Put(IReadOnlyList<Line> lines)
    {
        Parallel.ForEach(lines, line => Piece(line, line.First == "line" ? [] : new Placement(line, 2).Paints));
        foreach (var line in lines)
            if (line.First == "line") Row(line);
            else
            {
                var place = new Placement(line, 2);
                Put(line, place.Matrix(ground), place.Paints, place.Floor);
            }
    }

    (Shape Shape, Mesh Mesh) Piece(Line line, Dictionary<string, Paint> paints)
    {
        string name = line.Word(1, "The piece");
        return pieces.GetOrAdd((name, string.Join(' ', paints)), _ =>
        {
            var shape = library.Draw(name, line, paints);
            return (shape, shape.Build());
        });
    }

    /// <summary>"line PIECE LENGTH : X Z, X Z ...": pieces of so many metres in a row along a way.</summary>
    void Row(Line line)
    {
        float length = line.Number(2, "The length of a piece");
        var ends = Array.ConvertAll(line.Rows(2, "x and z of each corner"), r => new Vector2(r[0], r[1]));
        for (int i = 0; i + 1 < ends.Length; i++)
        {
            var way = ends[i + 1] - ends[i];
            int count = Math.Max(1, (int)MathF.Round(way.Length() / length));
            var turn = Matrix4x4.CreateScale(way.Length() / count / length, 1, 1) * Matrix4x4.CreateRotationY(MathF.Atan2(-way.Y, way.X));
            for (int j = 0; j < count; j++)
            {
                var at = ends[i] + way * ((j + .5f) / count);
                Put(line, turn * Matrix4x4.CreateTranslation(at.X, ground.At(at.X, at.Y), at.Y), [], false);
            }
        }
    }

    void Put(Line line, Matrix4x4 place, Dictionary<string, Paint> paints, bool floor)
    {
        var (shape, mesh) = Piece(line, paints);
        var middle = Vector3.Transform(mesh.Centre, place);
        var block = ((int)MathF.Floor(middle.X / Block), (int)MathF.Floor(middle.Z / Block), floor);
        if (!blocks.TryGetValue(block, out var neighbours)) blocks[block] = neighbours = [];
        neighbours.Add((mesh, place));
        var size = (mesh.High - mesh.Low) / 2;
        taken.Add((new(middle.X, middle.Z), MathF.Max(size.X, size.Z)));
        foreach (var (lamp, range, colour) in shape.Lamps) Lamps.Add(new(Vector3.Transform(lamp, place), range, colour));
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan()) ground.Cover(Vector3.Transform(vertex.Position, place));
    }

    public IEnumerable<MapPart> Parts()
    {
        foreach (var (key, block) in blocks)
        {
            var (vertices, indices) = (new List<MeshVertex>(), new List<ushort>());
            foreach (var (mesh, place) in block)
            {
                if (vertices.Count + mesh.Vertices.Length > MostVertices)
                {
                    yield return Part();
                    (vertices, indices) = ([], []);
                }
                foreach (ushort index in mesh.Indices) indices.Add((ushort)(index + vertices.Count));
                foreach (var vertex in mesh.Vertices) vertices.Add(Moved(vertex, place));
            }
            yield return Part();

            MapPart Part() => new(Surface.Building, Vector3.Zero, new([.. vertices], [.. indices]), Solid: true, key.Floor);
        }
    }

    static MeshVertex Moved(MeshVertex vertex, in Matrix4x4 place)
    {
        vertex.Position = Vector3.Transform(vertex.Position, place);
        vertex.SetNormal(Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)));
        return vertex;
    }
}
