using Engine.UI;

/// <summary>A cell of a <see cref="GridView"/>: it shows whichever entry the grid gives it at the moment.</summary>
public class ListItemBase : Component
{
    public virtual object? Data { get; set; }

    /// <summary>Which entry it shows; -1 before the first.</summary>
    public virtual int ItemIndex { get; set; } = -1;

    public virtual Vector3 Position { get => Node.LocalPosition; set => Node.LocalPosition = value; }
    public virtual bool Visible { get => Node.ActiveInTree; set => Node.Active = value; }
    public virtual float Width => Bounds.Of(Node, inactiveToo: true).Size.X;
    public virtual float Height => Bounds.Of(Node, inactiveToo: true).Size.Y;

    /// <summary>Shows an entry.</summary>
    /// <param name="manager">What the screen wants its cells to know.</param>
    public virtual void SetItemCellData(object? data, Component? manager) => Data = data;
}
