/*
 * Shows an item's tip with a second block hung beneath it: the ways to get the item, or a label
 * when its row lists none. SetUI fills the blocks first, because the frame's height is summed from
 * theirs, and only then lets TipPlace position the frame.
 */
using Engine.UI;

/// <summary>An item that the player lacks, and where it is to be had. Parameter: the item.</summary>
public sealed class ItemTipsWithApproachPanel : WindowUI
{
    const float padding = 16;

    [Child("Container")] readonly Sprite frame = null!;
    [Child("tipsInfo")] readonly ItemTipsInfo _itemInfo = null!;
    [Child("approach")] readonly ItemApproachInfo _approachInfo = null!;
    [Child("noApproach")] readonly Label _noApproachInfo = null!;

    protected override Backdrop Backdrop => Backdrop.Clear;

    protected override bool ClosesOnClickBeside => true;

    public override void SetUI(object?[] uiParams)
    {
        if (uiParams is []) return;
        int id = Param<int>(0);
        _itemInfo.FreshData((int)EnumBID.Item, id);
        int[] sources = ItemPrototype.Of(id)?.itemObtain ?? [];
        _approachInfo.Refresh(id, sources);
        bool listed = sources.Length > 0;
        (_approachInfo.Node.Active, _noApproachInfo.Node.Active) = (listed, !listed);

        var below = listed ? _approachInfo.Node : _noApproachInfo.Node;
        // Only the label is padded: with 200 of item info and a label 30 high, it starts at 216
        // and the frame is 262 high.
        float top = _itemInfo.Height + (listed ? 0 : padding);
        below.LocalPosition = below.LocalPosition with { Y = -top };
        frame.Height = top + (listed ? _approachInfo.Height : _noApproachInfo.Height + padding);
        TipPlace.BesidePointer(frame);
    }
}
