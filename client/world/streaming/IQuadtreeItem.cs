/// <summary>Something that comes and goes with the cell of the map that it stands in.</summary>
public interface IQuadtreeItem
{
    /// <summary>The height of every centre; only x and z count.</summary>
    const float CentreHeight = 10;

    Vector3 GetCenter();

    /// <summary>Half its size.</summary>
    Vector3 GetExtends();

    bool IsSwapInCompleted();
    bool IsSwapOutCompleted();
    void SwapIn();
    void SwapOut();

    /// <summary>Tells it the number of the cell that owns it.</summary>
    void SetId(int id);

    static Vector3 CentreOf(Node? node) => node == null ? Vector3.Zero : node.Position with { Y = CentreHeight };

    static Vector3 ExtentsOf(Node? node) =>
        node != null && node.Get<MeshRenderer>()?.Mesh is { } mesh ? (mesh.High - mesh.Low) / 2 : Vector3.Zero;
}
