using Engine.UI;

/// <summary>Children in columns that run down, each column to the left of the one before.</summary>
public sealed class FunctionGrid : Component
{
    [Setting] public float cellWidth = 200;
    [Setting] public float cellHeight = 200;

    /// <summary>Cells in a column; 1 or less makes one row.</summary>
    [Setting] public int RowLimit;

    [Setting] public CellSorting sorting;

    /// <summary>Hidden ones too. What is about to be destroyed takes no room.</summary>
    public List<Node> GetChildList()
    {
        var children = Node.Children.Where(static child => !child.Ending);
        return [.. sorting == CellSorting.ByName ? children.OrderBy(static child => child.Name, StringComparer.CurrentCulture) : children];
    }

    public void Reposition()
    {
        var children = GetChildList();
        int rows = Math.Max(RowLimit, 1);
        for (int i = 0; i < children.Count; i++) children[i].LocalPosition = new(-cellWidth * (i / rows), -cellHeight * (i % rows), 0);
    }
}
