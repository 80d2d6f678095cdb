/// <summary>A cell of a <see cref="UIListView"/>: it shows whichever entry the list gives it at the moment.</summary>
public class UIListItem : Component
{
    internal int mIndex = -1, mOldIndex = -1, mSelectIndex = -1;
    internal bool mChanged;
    internal bool isDynamicItemSize;
    UIListView? mListView;

    /// <summary>
    /// Which entry the cell shows, -1 for none. A new one rebuilds the cell in the next frame, at once where sizes differ.
    /// </summary>
    public int index
    {
        get => mIndex;
        set
        {
            if (value == mIndex) return;
            (mOldIndex, mIndex) = (mIndex, value);
            Node.Name = value.ToString();
            mChanged = !isDynamicItemSize;
            if (isDynamicItemSize) Rebuild();
            SetSelect(mSelectIndex != -1 && mSelectIndex == mIndex);
        }
    }

    public object? data => listView?.GetData(mIndex);

    public UIListView? listView { get => mListView; set { if (mListView != value) mListView = value; } }

    public Node tran => Node;

    /// <summary>Builds the content for the current entry.</summary>
    public virtual void OnInitItem() { }

    public virtual void OnInitItem(object? data) { }

    public virtual void Clear() { }

    public virtual void SetSelect(bool select) { }

    /// <summary>The cell's size in the direction of scrolling, where sizes differ.</summary>
    public virtual int GetWidthOrHeight() => 0;

    public virtual void OnUpdate() { }

    protected override void OnStep()
    {
        if (mChanged)
        {
            mChanged = false;
            Rebuild();
        }
        OnUpdate();
    }

    void Rebuild()
    {
        Clear();
        OnInitItem();
    }
}
