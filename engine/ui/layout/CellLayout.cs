using System.Numerics;

namespace Engine.UI;

/// <summary>The order in which a layout places its cells.</summary>
public enum CellSorting { None, ByName }

/// <summary>Puts its node's children into rows and columns, at once when asked and by itself when it starts.</summary>
public abstract class CellLayout : Component
{
    [Setting] public CellSorting Sorting { get; set; }

    /// <summary>Inactive children take no room.</summary>
    [Setting] public bool HideInactive { get; set; } = true;

    /// <summary>Afterwards moves the scrolled content back into its panel.</summary>
    [Setting] public bool KeepWithinPanel { get; set; }

    public Action? Repositioned { get; set; }

    /// <summary>The nearest panel, the one that clips the cells.</summary>
    public Panel? Panel => Node.GetAbove<Panel>();

    /// <summary>The children that take part, in their order. What is about to be destroyed doesn't.</summary>
    public List<Node> Cells
    {
        get
        {
            var cells = new List<Node>(Node.Children.Count);
            foreach (var child in Node.Children)
                if (!child.Ending && (child.Active || !HideInactive)) cells.Add(child);
            if (Sorting == CellSorting.ByName) cells.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
            return cells;
        }
    }

    public virtual void Reposition()
    {
        Place(Cells);
        var view = Panel?.Node.Get<ScrollView>();
        if (KeepWithinPanel) view?.Restrict(instantly: true);
        view?.UpdateBars();
        Repositioned?.Invoke();
    }

    /// <summary>Lets a cell come or go; the others make room or close up.</summary>
    public static void Show(Node cell, bool show)
    {
        if (cell.Active == show) return;
        cell.Active = show;
        cell.Parent?.Get<CellLayout>()?.Reposition();
    }

    /// <summary>Puts exactly these nodes into place, in this order.</summary>
    public abstract void Place(IReadOnlyList<Node> cells);

    protected override void OnStart() => Reposition();

    protected static void Move(Node cell, float x, float y) => cell.LocalPosition = new Vector3(x, y, cell.LocalPosition.Z);
}
