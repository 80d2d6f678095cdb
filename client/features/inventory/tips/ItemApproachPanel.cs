/*
 * Lists the functions that bring an item and hangs the list under the open item tip. Refresh runs
 * when the panel opens, and again from ItemTipsPanel when the tip changes while this panel is
 * open.
 */
using Engine.UI;

/// <summary>Where an item is to be had, beneath its tip. Parameters: the rows of the functions, and the item.</summary>
public sealed class ItemApproachPanel : WindowUI
{
    [Child("background")] readonly Sprite frame = null!;
    [Child("approach")] readonly ItemApproachInfo _approachInfo = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams.Length >= 2) Refresh(uiParams[0] as IReadOnlyList<int>, Param<int>(1));
    }

    public void Refresh(IReadOnlyList<int>? itemObtain, int itemId)
    {
        _approachInfo.Refresh(itemId, itemObtain);
        frame.Height = _approachInfo.Height;
        if (Screens.GetUI<ItemTipsPanel>(EnumUIType.ItemTipsUI)?.Frame is not { } tip) return;
        TipPlace.MakeRoomBelow(tip, frame.Height);
        // Read after room was made, in case that moved the tip. A tip at Y 200 with height 300
        // puts this frame at -100.
        frame.Node.LocalPosition = tip.Node.LocalPosition - new Vector3(0, tip.Height, 0);
    }

    protected override void OnCloseClicked() => Screens.CloseMutexUI(EnumUIType.ItemApproachPanel, EnumUIType.ItemTipsUI);
}
