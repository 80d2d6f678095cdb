using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A mesh as rays meet it: walls, bridges, stairs.</summary>
public sealed class MeshCollider : Collider
{
    static readonly ConditionalWeakTable<Mesh, TriangleTree> trees = [];       // the copies of a house share one

    TriangleTree? tree;
    Matrix4x4 back;
    int moves = -1;

    [Setting]
    public Mesh? Mesh
    {
        get;
        set => (field, tree) = (value, null);
    }

    public override float? Meet(in Ray ray, float length)
    {
        if (Mesh is null) return null;
        if (moves != Node.MoveCount || tree is null) Prepare(Mesh);
        var start = Vector3.Transform(ray.Start, back);
        var direction = Vector3.TransformNormal(ray.Direction, back);
        float scale = direction.Length();       // distances grow and shrink with the node
        return tree!.Meet(new(start, direction / scale), length * scale) / scale;
    }

    void Prepare(Mesh mesh)
    {
        Matrix4x4.Invert(Node.World, out back);
        moves = Node.MoveCount;
        tree ??= trees.GetValue(mesh, static mesh => new(mesh));
    }
}
