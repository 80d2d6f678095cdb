using System.Numerics;

namespace Engine;

/// <summary>One of the things in a mesh: the box around it, and which corners of triangles are its own.</summary>
public readonly record struct MeshPart(UprightBox Box, int First, int Count);

/// <summary>Triangles with their paint; a figure's mesh also knows its bones. Destroy it when nothing draws it any more.</summary>
public sealed class Mesh : EngineObject
{
    Vector2? top;

    /// <summary>The corners of a triangle run anticlockwise when seen from outside; a mesh has at most 65,536 of them.</summary>
    public Mesh(MeshVertex[] vertices, ushort[] indices, Skeleton? skeleton = null)
    {
        (Vertices, Indices, Skeleton) = (vertices, indices, skeleton);
        if (vertices.Length == 0) return;
        (Low, High) = (vertices[0].Position, vertices[0].Position);
        foreach (ref readonly var vertex in vertices.AsSpan())
            (Low, High) = (Vector3.Min(Low, vertex.Position), Vector3.Max(High, vertex.Position));
    }

    public MeshVertex[] Vertices { get; }
    public ushort[] Indices { get; }
    public Skeleton? Skeleton { get; }

    /// <summary>The lowest and the highest corner of the box around it.</summary>
    public Vector3 Low { get; }
    public Vector3 High { get; }

    /// <summary>How far it still reaches from its middle near its top, as parts of the whole: battlements may stand on one side.</summary>
    public Vector2 Top => top ??= MeasureTop();

    public Vector3 Centre => (Low + High) / 2;
    public float Radius => (High - Low).Length() / 2;
    public int Triangles => Indices.Length / 3;

    /// <summary>The same thing with fewer triangles, for the distance.</summary>
    public Mesh? Far { get; init; }

    /// <summary>The same thing rounder and with its small parts, for close views.</summary>
    public Mesh? Close { get; init; }

    /// <summary>The same thing as its shadow needs it.</summary>
    public Mesh? Shade { get; init; }

    /// <summary>The things that were joined to it, in the order of its triangles; none if it is one thing.</summary>
    public MeshPart[] Parts { get; init; } = [];

    /// <summary>Parts of it take on the colour that <see cref="Renderer.Dye"/> gives.</summary>
    public bool Dyeable { get; init; }

    /// <summary>One mesh of several that share their bones: what a figure wears, drawn at once.</summary>
    public static Mesh Join(params IReadOnlyList<Mesh> parts)
    {
        var (vertices, indices) = (new List<MeshVertex>(), new List<ushort>());
        foreach (var part in parts)
        {
            int first = vertices.Count;
            vertices.AddRange(part.Vertices);
            foreach (ushort index in part.Indices) indices.Add(checked((ushort)(first + index)));
        }
        return new([.. vertices], [.. indices], parts.FirstOrDefault(p => p.Skeleton is not null)?.Skeleton)
        {
            Dyeable = parts.Any(p => p.Dyeable)
        };
    }

    Vector2 MeasureTop()
    {
        const float highest = .85f;
        var (reach, middle, from) = (Vector3.Zero, Centre, float.Lerp(Low.Y, High.Y, highest));
        foreach (ref readonly var vertex in Vertices.AsSpan())
            if (vertex.Position.Y >= from) reach = Vector3.Max(reach, Vector3.Abs(vertex.Position - middle));
        var part = reach / Vector3.Max((High - Low) / 2, new(.01f));
        return new(part.X, part.Z);
    }

    protected override void End()
    {
        Far?.DestroyNow();
        Close?.DestroyNow();
        Shade?.DestroyNow();
    }
}
