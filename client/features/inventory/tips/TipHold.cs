using Engine.UI;

/// <summary>Keeps a tip only as long as the slot that it tells about stays where it is: scrolled away, it would cover others.</summary>
public sealed class TipHold : Component
{
    Widget? slot;
    Vector3 place;

    /// <param name="clicked">None for a tip that stands by itself.</param>
    public void Take(Widget? clicked)
    {
        slot = clicked;
        place = Corner;
    }

    Vector3 Corner => slot?.WorldCorners[0] ?? default;

    protected override void OnLateStep()
    {
        if (slot is { Destroyed: false } && Vector3.Distance(Corner, place) > slot.Height / 2) TipsManager.Instance.HideTips();
    }
}
