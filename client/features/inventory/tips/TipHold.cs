using Engine.UI;

/// <summary>Keeps the tip of a list's slot only as long as that stays where it is: scrolled away, it would cover others.</summary>
public sealed class TipHold : Component
{
    Widget? slot;
    Vector3 place;

    Vector3 Corner => slot?.WorldCorners[0] ?? default;

    /// <param name="clicked">None for a tip that stands by itself.</param>
    public void Take(Widget? clicked)
    {
        slot = clicked?.Node.GetAbove<CellList>() is null ? null : clicked;     // the lines of a chat move by themselves
        place = Corner;
    }

    protected override void OnLateStep()
    {
        if (slot is { Destroyed: false } && Vector3.Distance(Corner, place) > slot.Height / 2) TipsManager.Instance.HideTips();
    }
}
