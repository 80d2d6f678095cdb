/// <summary>An object that stands in the scene already, for tools that sort such objects into cells.</summary>
public sealed class ExportObjectUserData(Node? parentTrans, Node? trans) : IQuadtreeItem
{
    public Node? parentTrans { get; } = parentTrans;
    public Node? trans { get; } = trans;

    /// <summary>The cell that owns it.</summary>
    public int rootId { get; private set; }

    public Vector3 GetCenter() => IQuadtreeItem.CentreOf(trans);
    public Vector3 GetExtends() => IQuadtreeItem.ExtentsOf(trans);
    public bool IsSwapInCompleted() => true;
    public bool IsSwapOutCompleted() => true;
    public void SwapIn() { }
    public void SwapOut() { }
    public void SetId(int id) => rootId = id;
}
