namespace Maps;

/// <summary>Something that stands in the way on the ground; x and y here are the world's x and z.</summary>
public class Block2D
{
    public int id;
    public Vector2 position;
    /// <summary>The cells it covers; none before they are set.</summary>
    public List<SimpleWorld.CellCoordinate>? listCell;

    /// <summary>Becomes like another block, without its cells.</summary>
    public virtual void Init(Block2D? rhs) => (id, position) = rhs is null ? (0, Vector2.Zero) : (rhs.id, rhs.position);

    public virtual bool IsEqual(Block2D? rhs) => rhs is not null && id == rhs.id && IsEqual(position, rhs.position);

    public bool IsEqual(Vector2 lhs, Vector2 rhs) => Math.Abs(lhs.X - rhs.X) < 1e-4f && Math.Abs(lhs.Y - rhs.Y) < 1e-4f;

    /// <summary>Copies the cells; null leaves it with none.</summary>
    public void SetCellList(List<SimpleWorld.CellCoordinate>? list)
    {
        listCell?.Clear();
        if (list is not null) (listCell ??= []).AddRange(list);
    }
}
