using System.Numerics;

namespace Engine;

/// <summary>Things that hang on bones: a bone gets a node of its own once somebody asks for it.</summary>
public sealed partial class Animator
{
    readonly List<(AttachPoint Point, Node Node)> hung = [];

    /// <summary>The node at an attachment point, by its number; none when the figure has no such point.</summary>
    public Node? Point(int number)
    {
        if (Skeleton is null || (uint)number >= Skeleton.Points.Length || Skeleton.Points[number] is not { Bone: >= 0 } point) return null;
        return Hang(point, Skeleton.Names[point.Bone] + number);
    }

    /// <summary>The node that follows a bone; none when the figure has no bone of that name.</summary>
    public Node? FindBone(string name)
    {
        int bone = Skeleton?.Find(name) ?? -1;
        return bone < 0 ? null : Hang(new(bone, Skeleton!.Joints[bone], Quaternion.Identity), name);
    }

    Node Hang(AttachPoint point, string name)
    {
        foreach (var (known, node) in hung)
            if (known == point && node != null) return node;
        var made = Node.Find(name) ?? new Node(name, Node) { Layer = Node.Layer };     // a copied figure brings its own
        hung.Add((point, made));
        if (!posed) Pose(); else Place(Skeleton!, point, made);
        return made;
    }

    void PlaceHung(Skeleton skeleton)
    {
        for (int i = hung.Count - 1; i >= 0; i--)
            if (hung[i].Node == null) hung.RemoveAt(i);
            else Place(skeleton, hung[i].Point, hung[i].Node);
    }

    void Place(Skeleton skeleton, in AttachPoint point, Node node)
    {
        ref readonly var bone = ref bones[point.Bone];
        node.Place(bone.At(point.Position - skeleton.Joints[point.Bone]), bone.Turn * point.Rotation, new Vector3(bone.Size));
    }
}
