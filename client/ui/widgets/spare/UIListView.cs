using Engine.UI;

/// <summary>
/// A list of any length with a handful of cells: those that scroll out of sight come back on the other side with
/// another entry. It stands on the node of the scroll view and its panel.
/// </summary>
public partial class UIListView : Component
{
    /// <summary>Tells the size of one entry in the direction of scrolling.</summary>
    public delegate int ItemSizeDelegate(int index);

    public delegate void SelectIndexDelegate(int index);

    [Setting] public bool dynamicItemSize;
    [Setting] public int itemHeight = 100;
    [Setting] public int itemWidth = 100;

    /// <summary>Cells side by side across the direction of scrolling.</summary>
    [Setting] public int mRowCount = 1;

    [Setting] public Node? mPrefabTem;
    [Setting] public Node? mItemParent;
    [Setting] public int maxInstanceCount = 10;

    /// <summary>Puts the cells of a vertical list at the upper edge of what can be seen.</summary>
    [Setting] public bool resetParentPos;

    public ItemSizeDelegate? onGetItemSize;
    public SelectIndexDelegate? onSelectIndexHandler;

    protected readonly List<object?> m_DataArray = [];
    protected readonly List<UIListItem> mChildren = [];     // cells in use
    protected readonly List<UIListItem> mCache = [];        // idle ones
    protected Vector3 mOrcPos;                              // where the list stands while it shows its start
    protected ScrollView? mScrollView;
    protected Panel? mPanel;
    bool woken;
    int shownCount = -1;        // what the scroll bar knows

    public int dataCount => m_DataArray.Count;

    public object? GetData(int index) => (uint)index < m_DataArray.Count ? m_DataArray[index] : null;

    /// <summary>The cell that shows an entry, if it is one of this kind.</summary>
    public T? GetInstance<T>(int index) where T : UIListItem => CellOf(index) as T;

    public List<T?> GetInstanceList<T>() where T : UIListItem => mChildren.ConvertAll(cell => cell as T);

    public int GetChildInstanceCount() => mChildren.Count;

    public void ChangeItem(int index) => CellOf(index)?.OnInitItem();

    public void ChangeItem(int index, object? entry)
    {
        if ((uint)index < m_DataArray.Count) m_DataArray[index] = entry;
        ChangeItem(index);
    }

    public void ChangeAllItem()
    {
        foreach (var cell in mChildren) cell.OnInitItem();
    }

    public void SetSelectByIndex(int index)
    {
        foreach (var cell in mChildren)
        {
            cell.mSelectIndex = index;
            cell.SetSelect(index == cell.index);
        }
        onSelectIndexHandler?.Invoke(index);
    }

    protected override void OnWake()
    {
        woken = true;
        mOrcPos = Node.LocalPosition;
        mScrollView ??= Node.Get<ScrollView>();
        mPanel ??= Node.Get<Panel>();
    }

    protected override void OnStart()
    {
        WrapContent();
        if (mPanel is not null) mPanel.ClipMoved = OnMove;
        if (mScrollView is not null) mScrollView.Measure = MeasureAll;
        if (mPrefabTem is not null) mPrefabTem.Active = false;
        if (!resetParentPos || mItemParent is null || mPanel is null || !Vertical) return;
        var region = mPanel.FinalClip;
        mItemParent.LocalPosition = mItemParent.LocalPosition with { Y = region.Y + region.W / 2 };
    }

    protected override void OnLateStep()
    {
        if (shownCount == dataCount) return;
        shownCount = dataCount;
        mScrollView?.UpdateBars();
    }

    bool Horizontal => mScrollView is { Movement: Movement.Horizontal };

    bool Vertical => mScrollView is { Movement: Movement.Vertical };

    UIListItem? CellOf(int index)
    {
        foreach (var cell in mChildren) if (cell.index == index) return cell;
        return null;
    }

    void SortByIndex() => mChildren.Sort(static (a, b) => a.index.CompareTo(b.index));

    void Place(UIListItem cell, int index)
    {
        cell.index = index;
        cell.tran.LocalPosition = GetPosition(index);
    }
}
