/// <summary>How entries come and go, and the cells with them.</summary>
public partial class UIListView
{
    public void AddDataItem<T>(object? entry, bool moveEnd = false) where T : UIListItem, new()
    {
        // Runs before the entry is added, while dataCount is still its index; PlaceFrom comes
        // after, since GetPosition gives zero for an index outside the data.
        AddInstance<T>(1, dataCount);
        m_DataArray.Add(entry);
        PlaceFrom(dataCount - 1);
        if (moveEnd) MoveToEnd(true);
    }

    /// <summary>Appends entries without data.</summary>
    public void AddItem<T>(int count, bool moveEnd = false) where T : UIListItem, new()
    {
        if (count < 1) return;
        int first = dataCount;
        AddInstance<T>(count, first);
        for (int i = 0; i < count; i++) m_DataArray.Add(null);
        PlaceFrom(first);
        if (moveEnd) MoveToEnd(true);
    }

    /// <summary>Puts entries without data in front of another.</summary>
    public void Insert<T>(int index, int count) where T : UIListItem, new()
    {
        // The cast turns a negative index into a huge one. An index equal to dataCount is refused
        // too, so appending goes through AddItem.
        if ((uint)index >= dataCount || count < 1) return;
        AddInstance<T>(count, index);
        m_DataArray.InsertRange(index, new object?[count]);
        PlaceFrom(index);
    }

    public void RemoveItem(int index)
    {
        if ((uint)index >= dataCount) return;
        var (min, max, before) = (GetMinInstanceIndex(), GetMaxInstanceIndex(), dataCount);
        m_DataArray.RemoveAt(index);
        // Backwards, because Retire takes cells out of this list.
        for (int i = mChildren.Count - 1; i >= 0; i--)
        {
            var cell = mChildren[i];
            if (cell.index < index) continue;
            bool removed = cell.index == index;
            // The freed cell takes the entry that moves up behind the others, else the one in
            // front. Of 20 entries with cells on 5 to 14, removing 7 turns 8 to 14 into 7 to 13
            // and the freed cell gets 14; with cells on 10 to 19 it gets 9. At -1 there is no
            // entry left for it.
            int next = !removed ? cell.index - 1 : max < before - 1 ? max : min - 1;
            if (next < 0)
            {
                Retire(cell);
                continue;
            }
            Place(cell, next);
            // The index stays the same when the last cell's own entry goes and the next one moves
            // up, and the setter then rebuilds nothing.
            if (removed) cell.OnInitItem();
        }
        SortByIndex();
        WrapContent();
    }

    public void Clear()
    {
        m_DataArray.Clear();
        foreach (var cell in mChildren) cell.Clear();
        for (int i = mChildren.Count - 1; i >= 0; i--) Retire(mChildren[i]);
        MoveToStart(true);
    }

    /// <summary>Makes room for new entries: with more cells as long as there may be more, else with the last one.</summary>
    void AddInstance<T>(int count, int index) where T : UIListItem, new()
    {
        if (mPrefabTem is null || mItemParent is null) return;
        for (; count > 0; count--, index++)
        {
            if (mChildren.Count < maxInstanceCount)
            {
                ShiftFrom(index, except: null);
                var cell = GetInstance<T>();
                mChildren.Add(cell);
                cell.index = index;
                continue;
            }
            var last = mChildren[^1];
            if (last.index < index) return;         // all cells stand before the new entries
            // With cells on 0 to 9 and a new entry at 4, cells 4 to 8 become 5 to 9 and the last
            // one takes 4.
            ShiftFrom(index, except: last);
            last.index = index;
            SortByIndex();
        }
    }

    void ShiftFrom(int index, UIListItem? except)
    {
        foreach (var cell in mChildren) if (cell != except && cell.index >= index) cell.index++;
    }

    T GetInstance<T>() where T : UIListItem, new()
    {
        if (mCache.Count > 0 && mCache[^1] is T idle)
        {
            mCache.RemoveAt(mCache.Count - 1);
            idle.Node.Active = true;
            return idle;
        }
        var node = mPrefabTem!.Copy(mItemParent);
        (node.LocalPosition, node.LocalRotation, node.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        // The size flag has to be set before any index, because the index setter reads it to
        // choose between rebuilding at once and in the next step.
        var cell = node.Need<T>();
        (cell.isDynamicItemSize, cell.listView) = (dynamicItemSize, this);
        node.Active = true;
        return cell;
    }

    void Retire(UIListItem cell)
    {
        cell.Node.Active = false;
        // Makes the next index count as new, even the one the cell had before. The setter also
        // renames the node, so "cache" is written afterwards.
        cell.index = -1;
        cell.Node.Name = "cache";
        mChildren.Remove(cell);
        mCache.Add(cell);
    }

    void PlaceFrom(int index)
    {
        SortByIndex();
        foreach (var cell in mChildren) if (cell.index >= index) cell.tran.LocalPosition = GetPosition(cell.index);
    }
}
