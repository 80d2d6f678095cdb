using System.Collections;
using Engine.UI;

/// <summary>
/// A grid of any number of entries with a handful of cells: lines that scroll out of sight come back on the other side
/// with other entries. It stands below the panel that scrolls it.
/// </summary>
public class GridView : Grid
{
    /// <summary>Says how many cells the screen wants; the grid takes no more than it can show.</summary>
    public delegate int NumOfRows(GridView grid);

    /// <summary>Makes a cell, with <see cref="CreateNewItem"/>.</summary>
    public delegate ListItemBase? GetItem(GridView grid, int index);

    readonly List<ListItemBase> itemList = [];
    IReadOnlyList<object?> allItemDatalist = [];
    Component? superManager;

    public NumOfRows? numOfRows { get; set; }
    public GetItem? itemForRowAtIndexPath { get; set; }

    /// <summary>The part of a cell's width and height that is the room to the next one; the last line doesn't need it.</summary>
    [Setting] public float Gap { get; set; }

    /// <summary>What stays free around all cells, for marks that reach beyond them.</summary>
    [Setting] public float Padding { get; set; }

    public IReadOnlyList<ListItemBase> Items => itemList;

    // Rows and columns of all entries, of those that fit into the view, and of the cells.
    public int allRow { get; private set; } = 1;
    public int allCol { get; private set; } = 1;
    public int viewRow { get; private set; } = 1;
    public int viewCol { get; private set; } = 1;
    public int loadRow { get; private set; } = 1;
    public int loadCol { get; private set; } = 1;

    bool Down => Arrangement == Arrangement.Horizontal;     // lines follow each other downwards, else to the right

    int PerLine => Math.Max(CellsPerLine, 1);

    float Pitch => Down ? CellHeight : CellWidth;

    /// <summary>Builds the grid for a list. Start it as a routine; it takes two frames.</summary>
    /// <param name="manager">Handed to every cell with its entry.</param>
    /// <param name="action">Called at the end, with <paramref name="o"/>.</param>
    public IEnumerator InitViewList(IReadOnlyList<object?> itemDataList, Movement movement,
        Component? manager = null, Action<object?>? action = null, object? o = null)
    {
        (superManager, allItemDatalist) = (manager, itemDataList);
        itemList.Clear();
        Utilities.DestroyChildren(Node);
        yield return Wait.FrameEnd;
        if (Panel is { } panel)
        {
            var view = Join(panel);
            (view.Movement, view.DisableDragIfFits) = (movement, true);
            view.ResetPosition();
        }
        int cells = Math.Min(numOfRows?.Invoke(this) ?? 0, loadRow * loadCol);
        for (int i = 0; i < cells; i++) if (itemForRowAtIndexPath?.Invoke(this, i) is { } cell) itemList.Add(cell);
        yield return null;
        Reposition();
        action?.Invoke(o);
    }

    /// <summary>Shows other entries at once and stays where it is scrolled to; cells that are missing are made.</summary>
    public void Show(IReadOnlyList<object?> entries, Func<ListItemBase> makeCell)
    {
        if (Panel is not { } panel) return;
        allItemDatalist = entries;
        var view = Join(panel);
        int cells = Math.Min(allRow * allCol, loadRow * loadCol);
        while (itemList.Count < cells) itemList.Add(makeCell());
        view.Restrict(instantly: true);
        view.UpdateBars();
        UpdateData(anew: true);
    }

    /// <summary>A copy of a cell in this grid.</summary>
    public ListItemBase? CreateNewItem(Node template)
    {
        var node = template.Copy(Node);
        node.Active = true;
        return node.Get<ListItemBase>();
    }

    /// <summary>Shows the entries as they are now.</summary>
    public void UpdateListData()
    {
        if (Panel is { } panel) Count(panel);
        UpdateData(anew: true);
    }

    /// <summary>Scrolls an entry to the middle of the view, as far as the grid reaches.</summary>
    public void MoveToIndex(int destIndex)
    {
        if ((uint)destIndex >= allItemDatalist.Count || Panel is not { } panel || panel.Node.Get<ScrollView>() is not { } view) return;
        float seen = Down ? panel.FinalClip.W : panel.FinalClip.Z, whole = (Down ? allRow : allCol) * Pitch - Gap;
        float to = Math.Clamp(destIndex / PerLine * Pitch - (seen - Pitch) / 2, -Padding, Math.Max(-Padding, whole + Padding - seen));
        float by = to - Scrolled(panel);
        view.MoveRelative(Down ? new(0, by, 0) : new(-by, 0, 0));
        UpdateData(anew: false);
    }

    public override void Reposition()
    {
        if (itemList.Count == 0) return;
        UpdateData(anew: true);
        if (KeepWithinPanel) Panel?.Node.Get<ScrollView>()?.Restrict(instantly: true);
        Panel?.Node.Get<ScrollView>()?.UpdateBars();
        Repositioned?.Invoke();
    }

    ScrollView Join(Panel panel)
    {
        var view = panel.Node.Need<ScrollView>();
        view.Measure = MeasureAll;
        panel.ClipMoved = Follow;
        Count(panel);
        return view;
    }

    /// <summary>The panel outlives the list while a closed window fades, and may still tell of its last move.</summary>
    void Follow(Panel moved)
    {
        if (this != null) UpdateData(anew: false);
    }

    void Count(Panel panel)
    {
        int lines = (allItemDatalist.Count + PerLine - 1) / PerLine;
        int seen = Pitch > 0 ? (int)MathF.Ceiling((Down ? panel.FinalClip.W : panel.FinalClip.Z) / Pitch) : 1;
        if (Down)
        {
            allRow = lines;
            viewRow = seen;
            loadRow = seen + 1;
            allCol = viewCol = loadCol = PerLine;
        }
        else
        {
            allCol = lines;
            viewCol = seen;
            loadCol = seen + 1;
            allRow = viewRow = loadRow = PerLine;
        }
    }

    /// <summary>Gives the cells the lines that can be seen. Each cell has its own place in the turn, so most of them stay.</summary>
    void UpdateData(bool anew)
    {
        int cells = itemList.Count;
        if (cells == 0 || Pitch <= 0) return;
        int line = Panel is { } panel ? (int)MathF.Floor(Scrolled(panel) / Pitch) : 0;
        int first = Math.Clamp(line, 0, Math.Max(0, (Down ? allRow : allCol) - cells / PerLine)) * PerLine;
        for (int i = 0; i < cells; i++)
        {
            int index = first + ((i - first) % cells + cells) % cells;
            if (anew || itemList[i].ItemIndex != index) Show(itemList[i], index);
        }
    }

    void Show(ListItemBase cell, int index)
    {
        bool there = index < allItemDatalist.Count;
        cell.ItemIndex = index;
        cell.Visible = there;
        var (line, place) = (index / PerLine, index % PerLine);
        cell.Position = Down ? new(place * CellWidth, -line * CellHeight, 0) : new(line * CellWidth, -place * CellHeight, 0);
        if (!there) return;
        cell.Node.Name = index.ToString();      // the runtime keeps the texts of small numbers
        cell.SetItemCellData(allItemDatalist[index], superManager);
    }

    /// <summary>From the grid's start to the edge of what can be seen, in the direction of scrolling.</summary>
    float Scrolled(Panel panel)
    {
        var clip = panel.FinalClip;
        var corner = Node.ToLocal(panel.Node.ToWorld(new(clip.X - clip.Z / 2, clip.Y + clip.W / 2, 0)));
        return Down ? -corner.Y : corner.X;
    }

    /// <summary>Around all entries, those without a cell too, in the panel's space.</summary>
    Bounds MeasureAll()
    {
        if (allItemDatalist.Count == 0 || Panel is not { } panel) return Bounds.None;
        var corner = new Vector3(allCol * CellWidth - Gap, Gap - allRow * CellHeight, 0);
        Vector3 start = panel.Node.ToLocal(Node.Position), end = panel.Node.ToLocal(Node.ToWorld(corner));
        return Bounds.None.With(new Vector2(start.X - Padding, start.Y + Padding)).With(new Vector2(end.X + Padding, end.Y - Padding));
    }
}
