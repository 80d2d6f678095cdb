/*
 * Moves the list's node relative to mOrcPos, where the start of the list is shown. An immediate
 * move shifts the node through ShiftBy and then deals entries to the cells with Reassign; a smooth
 * one starts a spring and leaves the cells to OnMove as the panel's clip moves. Distances are
 * measured along the scrolling direction and grow towards the end of the list.
 */
using Engine.UI;

/// <summary>How the list scrolls by itself.</summary>
public partial class UIListView
{
    const float SpringStrength = 8;

    public void MoveToStart(bool immediately)
    {
        // mOrcPos is not known before OnWake.
        if (!woken) return;
        if (!immediately)
        {
            SpringMove.Begin(Node, mOrcPos, SpringStrength);
            return;
        }
        ShiftBy(-Offset);
        Reassign(0);
    }

    /// <summary>Scrolls an entry into view, no further than needed.</summary>
    public void MoveTo(int index, bool immediately)
    {
        if (index <= 0) MoveToStart(immediately);
        else if (index >= dataCount - 1) MoveToEnd(immediately);
        else if (!immediately) SpringMove.Begin(Node, mOrcPos - GetPosition(index), SpringStrength);
        else
        {
            // With a view of 400 and unscrolled entries of 100, entry 6 runs from 600 to 700, so
            // the list moves by 300 and the entry ends at the view's edge.
            float start = Length(GetPosition(index) - Offset), end = Length(GetTotalSize(0, index + 1) - Offset), view = ViewLength;
            float by = start < 0 ? start : end > view ? end - view : 0;
            if (by == 0) return;
            ShiftBy(Along(by));
            // Scrolling back, the entry gets the first cell; scrolling on, the last.
            int first = start < 0 ? index : index - mChildren.Count + 1;
            Reassign(Math.Clamp(first, 0, Math.Max(0, dataCount - mChildren.Count)));
        }
    }

    public void MoveToEnd(bool immediately)
    {
        // Ten entries of 100, scrolled by 100 in a view of 400, leave 1000 - 100 - 400 = 500.
        float beyond = Length(GetTotalSize(0, 0) - Offset) - ViewLength;
        if (beyond <= 0 && Length(Offset) <= 0) return;         // all of it fits
        if (!immediately)
        {
            SpringMove.Begin(Node, Node.LocalPosition - Along(beyond), SpringStrength);
            return;
        }
        ShiftBy(Along(beyond));
        Reassign(Math.Max(0, dataCount - mChildren.Count));
    }

    /// <summary>Scrolls on by so many cells, back for less than 0.</summary>
    public void Move(int num)
    {
        int min = GetMinInstanceIndex(), max = GetMaxInstanceIndex();
        if (min + num <= 0) MoveToStart(true);
        else if (max >= dataCount - num) MoveToEnd(true);
        else
        {
            ShiftBy(Along(num * (Horizontal ? itemWidth : itemHeight)));
            Reassign(min + num);
        }
    }

    public bool IsMoveEnd() => Length(GetTotalSize(0, 0) - Offset) <= ViewLength;

    public float ToRightDistance(Vector3 position)
    {
        if (mPanel is null) return 0;
        return MathF.Floor(Node.ToLocal(mPanel.WorldCorners[2]).X - Node.ToLocal(position).X);
    }

    /// <summary>How far the content has been scrolled.</summary>
    Vector3 Offset => mOrcPos - Node.LocalPosition;

    float ViewLength => mPanel is null ? 0 : Horizontal ? mPanel.BaseClip.Z : mPanel.BaseClip.W;

    float Length(Vector3 run) => Horizontal ? run.X : -run.Y;

    void ShiftBy(Vector3 scrolled)
    {
        // Aims a running spring at the present place with no strength, or it would pull the list
        // away again after the shift.
        SpringMove.Begin(Node, Node.LocalPosition, 0);
        ScrollView.Shift(Node, -scrolled);
    }

    /// <summary>Gives the cells the entries from one on; cells that show one of them already keep it.</summary>
    void Reassign(int first)
    {
        // With cells on 0 to 4 and first at 3, cells 3 and 4 stay and the other three take 5, 6
        // and 7.
        int end = first + mChildren.Count, free = first;
        foreach (var cell in mChildren)
        {
            if (cell.index >= first && cell.index < end) continue;
            while (CellOf(free) is not null) free++;
            Place(cell, free);
        }
        SortByIndex();
    }
}
