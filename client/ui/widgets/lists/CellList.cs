using Engine.UI;

/// <summary>
/// A list or grid that scrolls, filled in one call: the part "list". It has cells only for what can be seen, and as many
/// side by side as there is room for. A cell's node is named after its entry's place: "0", "1" …
/// </summary>
public sealed class CellList : Component
{
    object?[] entries = [];
    Action<Node, object?>? fill;
    Action<object?>? clicked;

    /// <summary>Its first child is the cell that the others are copies of.</summary>
    [Setting] public GridView Grid { get; set; } = null!;

    /// <summary>A click selects its cell: the cell's toggle is on then, or its child "Select" is shown.</summary>
    [Setting] public bool Selects { get; set; }

    public int Count => entries.Length;

    /// <summary>-1 for none. It follows its entry when the list is shown anew.</summary>
    public int SelectedIndex { get; private set; } = -1;

    ScrollView View => Grid.Node.GetAbove<ScrollView>()!;

    /// <summary>
    /// For cells with an <see cref="ICell{T}"/>. Call it again whenever something has changed; the list stays where it is.
    /// </summary>
    public void Show<T>(IEnumerable<T> all, Action<T>? clicked = null) => Fill(all, Cells.ShowInCell, clicked);

    /// <param name="fill">Gets a component of the cell: the first of that type in it, or a new one.</param>
    public void Show<TCell, T>(IEnumerable<T> all, Action<TCell, T> fill, Action<T>? clicked = null) where TCell : Component, new() =>
        Fill(all, (cell, entry) => fill(Cells.PartOf<TCell>(cell), entry), clicked);

    /// <summary>Marks an entry, or none for a place without one, and tells nobody.</summary>
    public void Select(int index)
    {
        SelectedIndex = (uint)index < Count ? index : -1;
        foreach (var cell in Grid.Items) ShowSelection(cell);
    }

    /// <summary>Does what a click on that entry does.</summary>
    public void Choose(int index)
    {
        if ((uint)index >= Count) return;
        if (Selects) Select(index);
        clicked?.Invoke(entries[index]);
    }

    /// <summary>Brings an entry to the middle, as far as the list reaches.</summary>
    public void ScrollTo(int index) => Grid.MoveToIndex(index);

    /// <summary>None while the entry is out of sight.</summary>
    public Node? CellAt(int index) => Grid.Items.FirstOrDefault(cell => cell.ItemIndex == index && cell.Node.Active)?.Node;

    void Fill<T>(IEnumerable<T> all, Action<Node, T> fillCell, Action<T>? clickedCell)
    {
        if (fill is null) Measure();
        object?[] before = entries;
        entries = [.. all];
        fill = (cell, entry) => fillCell(cell, (T)entry!);
        clicked = clickedCell is null ? null : entry => clickedCell((T)entry!);
        if (SelectedIndex >= 0 && !Equals(before[SelectedIndex], entries.ElementAtOrDefault(SelectedIndex)))
            SelectedIndex = Array.IndexOf(entries, before[SelectedIndex]);
        if (SelectedIndex >= Count) SelectedIndex = -1;
        foreach (var cell in Grid.Items)
            if (Cells.HasMoved(before, entries, cell.ItemIndex)) Intent.Renewed(cell.Node);
        Utilities.SetActive(Node.Find("Empty"), Count == 0);
        Cells.Rearrange(Grid.Node, () => Grid.Show(entries, MakeCell));
    }

    Node Template => Grid.Node.Children[0];

    Bounds CellBounds => Template.Get<Widget>() is { } widget ? new(widget.Min, widget.Max) : Bounds.Of(Template, inactiveToo: true);

    void Measure()
    {
        Template.Active = false;
        var gap = new Vector2(Grid.Gap);
        var pitch = CellBounds.Size + gap;
        var fitting = (Grid.Panel!.Size - new Vector2(2 * Grid.Padding) + gap) / pitch;
        bool sideways = View.Movement == Movement.Horizontal;
        (Grid.CellWidth, Grid.CellHeight) = (pitch.X, pitch.Y);
        (Grid.Arrangement, Grid.CellsPerLine) = sideways
            ? (Arrangement.Vertical, (int)fitting.Y)
            : (Arrangement.Horizontal, (int)fitting.X);
    }

    ListItemBase MakeCell()
    {
        var cell = Grid.Node.AddChild(Template).Add<Cell>();
        Cells.BindHidden(cell.Node);
        (cell.List, cell.Corner) = (this, new(CellBounds.Min.X, CellBounds.Max.Y, 0));
        return cell;
    }

    void ShowSelection(ListItemBase cell)
    {
        if (!Selects) return;
        bool selected = cell.ItemIndex == SelectedIndex;
        if (cell.Node.Get<Toggle>() is { } toggle) toggle.Value = selected;
        else Utilities.SetActive(cell.Node.Find("Select"), selected);
    }

    protected override void OnWake() => Template.Active = false;

    sealed class Cell : ListItemBase
    {
        public CellList List = null!;

        /// <summary>Its upper left corner, which the grid puts in place, from its pivot.</summary>
        public Vector3 Corner;

        bool wired;

        public override Vector3 Position { get => base.Position + Corner; set => base.Position = value - Corner; }

        public override void SetItemCellData(object? data, Component? manager)
        {
            if (!wired && (List.Selects || List.clicked is not null))       // first: a new handler wipes the sign that filling gives
            {
                wired = true;
                Node.OnClick(() => List.Choose(ItemIndex));
            }
            List.fill!(Node, data);
            List.ShowSelection(this);
        }
    }
}
