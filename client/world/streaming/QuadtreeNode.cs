using System.Drawing;

/// <summary>A rectangle of the ground that is cut in four; its y is the world's z.</summary>
public class QuadtreeNode(RectangleF bound)
{
    public const int SubCount = 4;

    public RectangleF Bound { get; } = bound;

    /// <summary>South-west, south-east, north-west, north-east; none in a leaf.</summary>
    public QuadtreeNode[] SubNodes { get; private set; } = [];

    public virtual void Receive(IQuadtreeItem item)
    {
        if (!QuadtreeAlgo.Intersects(Bound, item)) return;
        foreach (var node in SubNodes) node.Receive(item);
    }

    public virtual void SetSubNodes(QuadtreeNode[] subNodes) => SubNodes = subNodes;

    public virtual void LoadXML()
    {
        foreach (var node in SubNodes) node.LoadXML();
    }
}
