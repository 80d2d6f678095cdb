using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh that bends with the bones of the animator at or above its node.</summary>
public sealed class FigureRenderer : Renderer
{
    Animator? animator;
    Vector4[] rows = [];
    int rowsFrame = -1;

    public override Sphere Bounds
    {
        get
        {
            var still = base.Bounds;
            return still with { Radius = still.Radius * 1.25f };     // an arm or a blade may reach further than at rest
        }
    }

    public bool EyesShut => animator is { EyesShut: true };

    /// <summary>It has bones, but is only a thing in somebody's hand.</summary>
    public bool IsCarried => animator is { Leader: not null };

    /// <summary>For each bone the three rows that lead from the mesh at rest to the world.</summary>
    public ReadOnlySpan<Vector4> BoneRows
    {
        get
        {
            if (rowsFrame != Clock.Frame) FillRows(Node.World);
            rowsFrame = Clock.Frame;
            return rows;
        }
    }

    /// <summary>A rigid mesh of this moment's pose, in the node's own space; the caller destroys it.</summary>
    public Mesh Bake()
    {
        if (Mesh is null) return new([], []);
        FillRows(Matrix4x4.Identity);
        rowsFrame = -1;
        var vertices = (MeshVertex[])Mesh.Vertices.Clone();
        foreach (ref var vertex in vertices.AsSpan()) Bend(ref vertex);
        return new(vertices, Mesh.Indices);
    }

    void Bend(ref MeshVertex vertex)
    {
        float second = vertex.C / 255f;
        var (position, normal) = (new Vector4(vertex.Position, 1), new Vector4(vertex.Normal, 0));
        vertex.Position = Vector3.Lerp(Turn(vertex.A, position), Turn(vertex.B, position), second);
        vertex.SetNormal(Vector3.Normalize(Vector3.Lerp(Turn(vertex.A, normal), Turn(vertex.B, normal), second)));
        (vertex.A, vertex.B, vertex.C) = (0, 0, 0);

        Vector3 Turn(int bone, Vector4 v) =>
            new(Vector4.Dot(rows[bone * 3], v), Vector4.Dot(rows[bone * 3 + 1], v), Vector4.Dot(rows[bone * 3 + 2], v));
    }

    void FillRows(in Matrix4x4 world)
    {
        if (Mesh?.Skeleton is not { } skeleton) return;
        if (rows.Length != skeleton.Count * 3) rows = new Vector4[skeleton.Count * 3];
        var bones = animator is null ? default : animator.Bones;
        for (int i = 0; i < skeleton.Count; i++)
        {
            var matrix = world;
            if (i < bones.Length)
            {
                ref readonly var bone = ref bones[i];
                matrix = Matrix4x4.CreateFromQuaternion(bone.Turn) * Matrix4x4.CreateScale(bone.Size);
                matrix.Translation = bone.At(-skeleton.Joints[i]);
                matrix *= world;
            }
            rows[i * 3] = new(matrix.M11, matrix.M21, matrix.M31, matrix.M41);
            rows[i * 3 + 1] = new(matrix.M12, matrix.M22, matrix.M32, matrix.M42);
            rows[i * 3 + 2] = new(matrix.M13, matrix.M23, matrix.M33, matrix.M43);
        }
    }

    protected override void OnEnabled()
    {
        animator = Node.GetAbove<Animator>();
        base.OnEnabled();
    }
}
