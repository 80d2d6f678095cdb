/*
 * Turns entry indices into places and keeps the cells around the middle of the view. When the
 * panel's clip moves, OnMove first lets FollowJump catch up with a long jump; WrapContent then
 * sends cells that are too far away to the other side, where ChangeToFront or ChangeToBack finds
 * them an entry. Positions need the entry to be in m_DataArray already, and several steps count on
 * mChildren being sorted by index.
 */
using Engine.UI;

/// <summary>Where entries stand, and how cells follow what can be seen.</summary>
public partial class UIListView
{
    public virtual Vector3 GetPosition(int index)
    {
        if ((uint)index >= dataCount || mScrollView is null) return default;
        if (dynamicItemSize && (Horizontal || Vertical))
        {
            // Without onGetItemSize, sizes come from the cells, so entries far beyond them can't
            // be placed.
            if (onGetItemSize is null && index > mChildren.Count)
            {
                LogCtrl.Warn(
                    "!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!! some logic error(maybe maxInstanceCount not enough)!!!!!!!!!!!!!!!!!!!!!!!!!!!");
                return default;
            }
            int before = 0;
            for (int i = 0; i < index; i++) before += SizeOf(i);
            return Horizontal ? new(before, 0, 0) : new(0, -before, 0);
        }
        int lines = Math.Max(mRowCount, 1);
        // With two rows of cells 100 wide and 50 high, entry 5 falls in column 2, row 1: (200,
        // -50).
        return Horizontal ? new(index / lines * itemWidth, -(index % lines) * itemHeight, 0)
            : Vertical ? new(index % lines * itemWidth, -(index / lines) * itemHeight, 0)
            : default;
    }

    /// <summary>From the start of an entry to the end of a run of them; to the end of the list for length 0.</summary>
    public Vector3 GetTotalSize(int index, int length)
    {
        int last = length > 0 && index + length < dataCount ? index + length - 1 : dataCount - 1;
        if (last < 0) return default;
        // GetPosition gives only the start of the last entry, so its own size is added.
        int size = dynamicItemSize ? SizeOf(last) : mRowCount < 1 ? 0 : Horizontal ? itemWidth : itemHeight;
        return GetPosition(last) - GetPosition(index) + Along(size);
    }

    /// <summary>How far from the middle of what can be seen a cell may stand before it goes to the other side.</summary>
    public virtual float GetExtents()
    {
        if (!Horizontal && !Vertical) return 0;
        if (!dynamicItemSize)
        {
            // Rounds up: 10 cells in 3 rows make 4 lines, which at 100 each reach 200 either way.
            int lines = (mChildren.Count + Math.Max(mRowCount, 1) - 1) / Math.Max(mRowCount, 1);
            return lines * (Horizontal ? itemWidth : itemHeight) * .5f;
        }
        int all = 0;
        foreach (var cell in mChildren) all += cell.GetWidthOrHeight();
        return all * .5f;
    }

    protected virtual void ChangeToFront(UIListItem cell, ref bool allWithinRange)
    {
        // When entry 0 has a cell, only a gap before this cell's own entry can take it. Without
        // one the cell stays, and allWithinRange turns false to report that this end is reached.
        int min = GetMinInstanceIndex(), next = min >= 1 ? min - 1 : Math.Min(GapAfter(min), cell.index);
        if (min < 1 && next >= cell.index) allWithinRange = false;
        else Show(cell, next);
    }

    protected virtual void ChangeToBack(UIListItem cell, ref bool allWithinRange)
    {
        // The same at the other end; GapBefore stops at -1 at the latest, an index that cells in
        // use don't have.
        int max = GetMaxInstanceIndex(), next = max + 1 < dataCount ? max + 1 : Math.Max(GapBefore(max), cell.index);
        if (max + 1 >= dataCount && next <= cell.index) allWithinRange = false;
        else Show(cell, next);
    }

    /// <summary>Around all entries, those without a cell too, for the scroll view.</summary>
    Bounds MeasureAll()
    {
        if (mChildren.Count == 0 || mItemParent is null) return Bounds.None;
        var cell = Bounds.Of(mChildren[0].Node);
        // The first entry, the last of the first line and the last of all span the grid: 0, 2 and
        // 9 for ten entries in 3 rows.
        var all = Around(0).With(Around(Math.Min(mRowCount, dataCount) - 1)).With(Around(dataCount - 1));
        if (!dynamicItemSize) return all;
        var end = mItemParent.LocalPosition + GetTotalSize(0, 0);
        return all.With(Horizontal ? new(end.X, all.Min.Y) : new Vector2(all.Min.X, end.Y));

        Bounds Around(int index)
        {
            var place = mItemParent.LocalPosition + GetPosition(index);
            var by = new Vector2(place.X, place.Y);
            return new(cell.Min + by, cell.Max + by);
        }
    }

    void OnMove(Panel panel)
    {
        FollowJump();
        WrapContent();
    }

    void WrapContent()
    {
        if (mPanel is null) return;
        bool allWithinRange = true;
        float reach = GetExtents(), centre = SeenCentre();
        for (int i = 0; i < mChildren.Count; i++)
        {
            var cell = mChildren[i];
            float from = (Horizontal ? cell.tran.LocalPosition.X : cell.tran.LocalPosition.Y) - centre;
            if (MathF.Abs(from) <= reach) continue;
            // Vertical lists run towards negative Y, so a cell too far below has from < 0 and goes
            // to the front, just like one too far right in a horizontal list.
            if (from > 0 == Horizontal) ChangeToFront(cell, ref allWithinRange);
            else ChangeToBack(cell, ref allWithinRange);
        }
        // The view is held within the panel only once a cell has found no entry to move to, which
        // happens at an end of the data.
        if (mScrollView is not null) mScrollView.RestrictWithinPanel = mChildren.Count > 0 && !allWithinRange;
        // Sorted only now, since sorting inside the loop would move cells under i.
        SortByIndex();
    }

    /// <summary>A scroll bar can leave all cells far behind: they then go straight to what can be seen now.</summary>
    void FollowJump()
    {
        if (dynamicItemSize || mChildren.Count == 0 || !Horizontal && !Vertical) return;
        int lines = Math.Max(mRowCount, 1), pitch = Horizontal ? itemWidth : itemHeight;
        float middle = Horizontal ? SeenCentre() : -SeenCentre(), first = mChildren[0].index / lines * pitch;
        float length = 2 * GetExtents();
        // Ten cells of 100 from entry 0 are left to WrapContent while the middle is below 2000. At
        // 5000, start becomes (5000 - 500) / 100 = 45 and the cells take 45 to 54.
        if (pitch <= 0 || middle > first - length && middle < first + 2 * length) return;
        int start = (int)((middle - length / 2) / pitch) * lines;
        Reassign(Math.Clamp(start, 0, Math.Max(0, dataCount - mChildren.Count)));
    }

    /// <summary>The middle of what can be seen, in the cells' space, along the direction of scrolling.</summary>
    float SeenCentre()
    {
        var region = mPanel!.FinalClip;
        var centre = mPanel.Node == Node
            ? new Vector3(region.X, region.Y, 0)
            : Node.ToLocal(mPanel.Node.ToWorld(new(region.X, region.Y, 0)));
        if (mItemParent is not null) centre -= mItemParent.LocalPosition;
        return Horizontal ? centre.X : centre.Y;
    }

    void Show(UIListItem cell, int index)
    {
        Place(cell, index);
        // With fixed sizes the setter rebuilds only in the next step, and until then the old
        // content would stand at the new place.
        cell.OnInitItem();
    }

    /// <summary>
    /// The fallback reads mChildren by entry index, which fits while the sorted cells start at
    /// entry 0; beyond the cells the size is 0.
    /// </summary>
    int SizeOf(int index) => onGetItemSize?.Invoke(index) ?? (index < mChildren.Count ? mChildren[index].GetWidthOrHeight() : 0);

    Vector3 Along(float distance) => Horizontal ? new(distance, 0, 0) : Vertical ? new(0, -distance, 0) : default;

    int GetMinInstanceIndex()
    {
        int min = mChildren.Count == 0 ? -1 : dataCount;
        foreach (var cell in mChildren) min = Math.Min(min, cell.index);
        return min;
    }

    int GetMaxInstanceIndex()
    {
        int max = -1;
        foreach (var cell in mChildren) max = Math.Max(max, cell.index);
        return max;
    }

    int GapAfter(int index)
    {
        while (CellOf(index) is not null) index++;
        return index;
    }

    int GapBefore(int index)
    {
        while (CellOf(index) is not null) index--;
        return index;
    }
}
