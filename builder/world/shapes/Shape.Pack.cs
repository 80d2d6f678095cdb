using System.Numerics;
using Engine;

namespace Builder;

/// <summary>From corners and faces to a mesh: normals by crease, equal corners joined.</summary>
public sealed partial class Shape
{
    const int MostVertices = ushort.MaxValue + 1;

    /// <summary>By bone: how much wider and deeper than drawn its part of a figure is.</summary>
    public Dictionary<int, Vector3> Girths { get; } = [];

    /// <summary>The finished mesh. A figure that is larger than its recipe grows together with its skeleton.</summary>
    public Mesh Build(Skeleton? skeleton = null, float scale = 1, Mesh? far = null, Mesh? shade = null, Mesh? close = null)
    {
        var (vertices, indices) = Pack();
        if (skeleton is not null && Girths.Count > 0)
            foreach (ref var vertex in vertices.AsSpan()) vertex.Position = WithGirth(vertex, skeleton);
        if (scale != 1)
            foreach (ref var vertex in vertices.AsSpan()) vertex.Position *= scale;
        return new(vertices, indices, skeleton is null || scale == 1 ? skeleton : skeleton.Grown(scale))
        {
            Far = far, Shade = shade, Close = close, Dyeable = corners.Exists(static c => c.Paint.Dye),
        };
    }

    Vector3 WithGirth(MeshVertex vertex, Skeleton skeleton)
    {
        return Vector3.Lerp(Around(vertex.A), Around(vertex.B), vertex.C / 255f);

        Vector3 Around(int bone) =>
            skeleton.Joints[bone] + (vertex.Position - skeleton.Joints[bone]) * Girths.GetValueOrDefault(bone, Vector3.One);
    }

    (MeshVertex[], ushort[]) Pack()
    {
        var normals = new Vector3[faces.Count / 3];     // as long as the face is large
        var around = new Dictionary<(int, int, int), List<int>>();
        for (int face = 0; face < normals.Length; face++)
        {
            normals[face] = Vector3.Cross(At(face * 3 + 1) - At(face * 3), At(face * 3 + 2) - At(face * 3));
            for (int i = 0; i < 3; i++)
            {
                var key = Cell(At(face * 3 + i));
                if (!around.TryGetValue(key, out var neighbours)) around[key] = neighbours = [];
                neighbours.Add(face);
            }
        }

        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        var known = new Dictionary<(int, sbyte, sbyte, sbyte), ushort>();
        for (int face = 0; face < normals.Length; face++)
        {
            if (normals[face].LengthSquared() < 1e-14f) continue;
            // in a left-handed world these faces run clockwise; the graphics card wants the other way: the one place that sees to it
            indices.Add(Vertex(face, 0));
            indices.Add(Vertex(face, 2));
            indices.Add(Vertex(face, 1));
        }
        return ([.. vertices], [.. indices]);

        ushort Vertex(int face, int i)
        {
            int number = faces[face * 3 + i];
            var corner = corners[number];
            var vertex = new MeshVertex { Position = corner.Position, Finish = corner.Paint.Finish };
            vertex.SetNormal(corner.Normal != default ? corner.Normal : Smooth(face, normals, around[Cell(corner.Position)]));
            var key = (number, vertex.NormalX, vertex.NormalY, vertex.NormalZ);
            if (known.TryGetValue(key, out ushort place)) return place;
            var colour = corner.Paint.Colour * 255;
            (vertex.Red, vertex.Green, vertex.Blue) = ((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
            vertex.Shine = (byte)(Math.Clamp(corner.Paint.Shine, 0, 1) * 255);
            vertex.A = corner.Extra.A;
            vertex.B = corner.Extra.B;
            vertex.C = corner.Extra.C;
            vertex.D = corner.Extra.Dye ? (byte)255 : (byte)0;
            if (vertices.Count == MostVertices) throw new InvalidOperationException($"A mesh has at most {MostVertices} corners.");
            vertices.Add(vertex);
            return known[key] = (ushort)(vertices.Count - 1);
        }
    }

    /// <summary>The mean of the faces around a corner that bend away by no more than the crease.</summary>
    Vector3 Smooth(int face, Vector3[] normals, List<int> neighbours)
    {
        var own = Vector3.Normalize(normals[face]);
        float least = MathF.Cos(creases[face] * MathF.PI / 180) - 1e-4f;
        var sum = Vector3.Zero;
        foreach (int other in neighbours)
        {
            float size = normals[other].Length();
            if (size > 1e-9f && Vector3.Dot(normals[other] / size, own) >= least) sum += normals[other];
        }
        return Vector3.Normalize(sum);
    }

    /// <summary>Corners within half a millimetre count as one place.</summary>
    static (int, int, int) Cell(Vector3 p) => ((int)MathF.Round(p.X * 2000), (int)MathF.Round(p.Y * 2000), (int)MathF.Round(p.Z * 2000));
}
