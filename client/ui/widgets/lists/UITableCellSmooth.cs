using Engine.UI;

/// <summary>A table whose cells come in from below, one after the other, until they fill the view; then it has all in place.</summary>
public class UITableCellSmooth : Table
{
    [Setting] public bool UICellSmoothly = true;

    /// <summary>Seconds that each cell takes, and between two.</summary>
    [Setting] public float CellSmoothTime = .5f;
    [Setting] public float CellSnoothDelayTime = .1f;

    [Setting] public Curve moveType = Curve.In;

    /// <summary>How far the cells come: as far as the view is high, else <see cref="AutoHeight"/>.</summary>
    [Setting] public bool isUsePanelHeight = true;
    [Setting] public float AutoHeight = 200;

    /// <summary>Runs whenever all cells have come in.</summary>
    public ActionQueue OnSmoothFinished { get; } = new();

    float Way => isUsePanelHeight ? Panel?.Height ?? AutoHeight : AutoHeight;

    /// <summary>A copy of a cell that can't be seen yet.</summary>
    public Node AddChildOutScreen(Node parent, Node template)
    {
        var cell = parent.AddChild(template);
        cell.LocalPosition = new(Panel?.FinalClip.X ?? 0, Way, 0);
        return cell;
    }

    /// <summary>Puts all cells below the view.</summary>
    public void SetCellOutScreen()
    {
        Reposition();
        foreach (var cell in Cells) cell.LocalPosition -= new Vector3(0, Way, 0);
    }

    /// <summary>Lets them come in.</summary>
    public virtual void BeginUiCellSmooth()
    {
        var cells = Cells;
        int count = CellSmoothIndex(cells);
        if (count < 1) return;
        Place(cells);
        if (!UICellSmoothly) return;
        var below = new Vector3(0, Way, 0);
        for (int i = 0; i < cells.Count; i++)
        {
            var place = cells[i].LocalPosition;
            cells[i].LocalPosition = place - below;
            if (i >= count) continue;
            var coming = TweenPosition.Begin(cells[i], CellSmoothTime, place);
            (coming.Delay, coming.Curve) = (CellSnoothDelayTime * (i + 1), moveType);
            if (i == count - 1) coming.SetFinished(_ => OnCompleteMove());
        }
    }

    /// <summary>It lays itself out when it is told to, not every time that it appears.</summary>
    protected override void OnStart()
    {
        if (UICellSmoothly) SetCellOutScreen();
        else Reposition();
    }

    void OnCompleteMove()
    {
        Reposition();
        OnSmoothFinished.CallAllFun();
    }

    /// <summary>How many cells fill the view.</summary>
    int CellSmoothIndex(List<Node> cells)
    {
        if (cells.Count == 0) return 0;
        float height = 2 * Padding.Y + Bounds.Of(cells[0], inactiveToo: !HideInactive).Size.Y;
        return height > 0 ? Math.Min(cells.Count, (int)MathF.Ceiling(Way / height)) : cells.Count;
    }
}
