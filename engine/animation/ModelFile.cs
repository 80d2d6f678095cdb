namespace Engine;

/// <summary>What a model asset holds.</summary>
/// <param name="Mesh">A figure's mesh has a skeleton.</param>
/// <param name="Clips">The clip set in the same package that it moves by; empty for things that only stand or hang.</param>
/// <param name="Radius">Of the capsule for picking it; 0 for things that can't be picked.</param>
/// <param name="Height">Of that capsule.</param>
public sealed record ModelFile(Mesh Mesh, string Clips = "", float Radius = 0, float Height = 0)
{
    public void Write(BinaryWriter writer)
    {
        writer.Write(Mesh.Skeleton is not null);
        if (Mesh.Skeleton is not null) FigureFile.Write(writer, Mesh.Skeleton);
        MeshFile.Write(writer, Mesh);
        writer.Write(Clips);
        writer.Write(Radius);
        writer.Write(Height);
    }

    public static ModelFile Read(BinaryReader reader)
    {
        var skeleton = reader.ReadBoolean() ? FigureFile.ReadSkeleton(reader) : null;
        return new(MeshFile.Read(reader, skeleton), reader.ReadString(), reader.ReadSingle(), reader.ReadSingle());
    }

    /// <summary>
    /// Makes the node that the game copies. A figure's mesh hangs below its root, so that the root stays free for what else
    /// belongs to it; a thing that is carried is one node.
    /// </summary>
    public Node Make(string name, Node? parent, Func<string, ClipSet?> findClips)
    {
        var root = new Node(name, parent);
        bool moves = Clips != "";
        if (Mesh.Skeleton is { } skeleton)
        {
            var animator = root.Add<Animator>();
            animator.Skeleton = skeleton;
            if (moves) animator.Clips = findClips(Clips);
        }
        if (Radius > 0)
        {
            var capsule = root.Add<Capsule>();
            (capsule.Radius, capsule.Height, capsule.Centre) = (Radius, Height, new(0, Height / 2, 0));
        }
        var shown = moves ? new Node("mesh", root) : root;
        Renderer renderer = Mesh.Skeleton is null ? shown.Add<MeshRenderer>() : shown.Add<FigureRenderer>();
        renderer.Mesh = Mesh;
        return root;
    }
}
