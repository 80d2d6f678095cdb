using System.Drawing;

public delegate QuadtreeNode QuadtreeCreateNode(RectangleF bound);

public delegate void QuadtreeForeachLeaf(QuadtreeLeaf leaf);

/// <summary>Builds and searches the tree of a streamed map.</summary>
public static class QuadtreeAlgo
{
    /// <summary>Leaves are numbered as they are made; the names of their descriptions rely on this order.</summary>
    public static void BuildRecursively(QuadtreeNode node)
    {
        float x = node.Bound.X;
        float y = node.Bound.Y;
        float width = node.Bound.Width / 2;
        float height = node.Bound.Height / 2;
        bool deeper = width >= QuadtreeConfig.CellSizeThreshold && height >= QuadtreeConfig.CellSizeThreshold;
        QuadtreeCreateNode create = deeper ? static bound => new QuadtreeNode(bound) : static bound => new QuadtreeLeaf(bound);
        var children = new QuadtreeNode[QuadtreeNode.SubCount];
        for (int i = 0; i < children.Length; i++) children[i] = create(new(x + i % 2 * width, y + i / 2 * height, width, height));
        node.SetSubNodes(children);
        if (!deeper) return;
        foreach (var child in children) BuildRecursively(child);
    }

    public static QuadtreeLeaf? FindLeafRecursively(QuadtreeNode node, Vector2 point)
    {
        if (!node.Bound.Contains(point.X, point.Y)) return null;
        if (node is QuadtreeLeaf leaf) return leaf;
        foreach (var child in node.SubNodes)
            if (FindLeafRecursively(child, point) is { } found) return found;
        return null;
    }

    /// <summary>Adds the leaves within a distance of the active one's centre; the active one comes first.</summary>
    public static void GenerateLeavesByDist(QuadtreeNode node, QuadtreeLeaf active, float dist, ref List<QuadtreeLeaf> leaves)
    {
        if (!Intersects(node.Bound, active.Centre, dist)) return;
        if (node is QuadtreeLeaf leaf) leaves.Insert(leaf == active ? 0 : leaves.Count, leaf);
        foreach (var child in node.SubNodes) GenerateLeavesByDist(child, active, dist, ref leaves);
    }

    /// <summary>Whether a rectangle reaches the square around a point; touching is enough.</summary>
    public static bool Intersects(RectangleF nodeBound, Vector2 targetCenter, float targetRadius) =>
        nodeBound.Left <= targetCenter.X + targetRadius && nodeBound.Right >= targetCenter.X - targetRadius
        && nodeBound.Top <= targetCenter.Y + targetRadius && nodeBound.Bottom >= targetCenter.Y - targetRadius;

    /// <summary>Whether an object's footprint covers some of a rectangle; touching is not enough.</summary>
    public static bool Intersects(RectangleF nodeBound, IQuadtreeItem userData)
    {
        var (centre, half) = (userData.GetCenter(), userData.GetExtends());
        return nodeBound.IntersectsWith(new(centre.X - half.X, centre.Z - half.Z, 2 * half.X, 2 * half.Z));
    }

    public static void GenerateSwappingLeaves(QuadtreeNode node, QuadtreeLeaf active, List<QuadtreeLeaf> holdingLeaves,
        out List<QuadtreeLeaf> inLeaves, out List<QuadtreeLeaf> outLeaves)
    {
        inLeaves = [];
        GenerateLeavesByDist(node, active, QuadtreeConfig.CellSwapInDist, ref inLeaves);
        inLeaves.RemoveAll(holdingLeaves.Contains);
        outLeaves = holdingLeaves.FindAll(leaf => !Intersects(leaf.Bound, active.Centre, QuadtreeConfig.CellSwapOutDist));
    }

    public static void TraverseAllLeaves(QuadtreeNode node, QuadtreeForeachLeaf func)
    {
        if (node is QuadtreeLeaf leaf) func(leaf);
        foreach (var child in node.SubNodes) TraverseAllLeaves(child, func);
    }
}
