/*
 * Rolls a worn piece's base attributes anew for materials and compares the outcome. Selecting a
 * piece runs refreshUI, which shows its costs and present values on the left and leaves the right
 * side waiting. The button checks materials and limits before sending the request. The result
 * notification carries the piece as it was before, while Selected supplies it as it is now, and
 * ShowSides draws the two next to each other.
 */
using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player rolls a piece's own attributes anew, and sees them before and after.</summary>
[Control("EquipOperate_Rebuild")]
public sealed class EquipRebuildUI : EquipPage
{
    [Child("Compare")] readonly PieceCompare compare = null!;
    [Child("ScrollViewCurrent")] readonly ScrollView svPropCurrent = null!;
    [Child("ScrollViewCurrent/Grid")] readonly Grid gdPropCurrent = null!;
    [Child("ScrollViewNew")] readonly ScrollView svPropNew = null!;
    [Child("ScrollViewNew/Grid")] readonly Grid gdPropNew = null!;
    [Child("curFight")] readonly Label curFight = null!;
    [Child("nextFight")] readonly Label nextFight = null!;
    [Child("Waiting")] readonly Node waiting = null!;
    [Child("GridCost")] readonly Grid gdCost = null!;
    [Child("BtnRebuild")] readonly Button btnRebuild = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Rebuild;

    /// <summary>
    /// A piece with nothing left to gain shows the "at most" label in the list instead of its
    /// score.
    /// </summary>
    protected override string NoteOf(EquipInfo piece) =>
        EquipModule.IsAllRebuildMax(piece, piece.Row()!) ? EquipRebuildCell.AtMost : base.NoteOf(piece);

    protected override void OnWake()
    {
        OnClickWithPiece(btnRebuild, btnRebuild_Click);
        OnClickWithPiece(btnInfo, btnInfo_Click);
        ListenWhileShown(NotificationNames.EQUIP_REBUILD_RESULT, notification => handleRebuildResult(notification.Content as EquipInfo));
    }

    protected override void refreshNull() => compare.Show(null, WhyNone);

    protected override void refreshUI(EquipInfo piece)
    {
        compare.Show(piece);
        loadCost(piece);
        // With no result yet, the right side is filled from null and the waiting node shows.
        ShowSides(piece, null);
    }

    void loadCost(EquipInfo piece) => gdCost.Show(Costs(piece), (CommonIcon slot, CostItem cost) => cost.ShowIn(slot));

    static IEnumerable<CostItem> Costs(EquipInfo piece) => piece.Row()!.RebuildCost.Select(CostItem.OfKind);

    void ShowSides(EquipInfo before, EquipInfo? after)
    {
        loadProps(before, null, gdPropCurrent, curFight);
        loadProps(after, before, gdPropNew, nextFight);
        svPropCurrent.ResetPosition();
        svPropNew.ResetPosition();
        waiting.Active = after is null;
    }

    static void loadProps(EquipInfo? piece, EquipInfo? compared, Grid lines, Label fight)
    {
        var before = EquipEx.GetEquipValue(compared);
        int place = 0;
        // Both sides sort by attribute number, highest first, so the same attributes line up
        // across the panes.
        var values = EquipEx.GetEquipValue(piece).OrderByDescending(value => value.Key);
        lines.Show(values, (EquipRebuildCell line, KeyValuePair<int, int> attribute) =>
        {
            var (key, value) = attribute;
            // The second entry of the row's range is the most: with 100 there, 99 isn't marked and
            // 100 is. An attribute with no range, or one shorter than two entries, counts as at
            // its most.
            bool atMost = piece.Row()!.Value.GetValueOrDefault(key) is not [_, var most, ..] || value >= most;
            // An attribute missing from the compared piece is measured against int.MaxValue, so it
            // isn't coloured as risen. Otherwise 120 against 100 is green, and 100 against 100 is
            // not.
            line.Init(key, value, before.GetValueOrDefault(key, int.MaxValue), atMost, place++);
        });
        fight.Text = piece is null ? "" : Lang.Fighting.With(EquipEx.GetEquipBaseFight(piece));
    }

    static void btnInfo_Click(EquipInfo piece) => Screens.OpenUI(EnumUIType.EquipRebuildDetailUI, [piece.Row()]);

    static void btnRebuild_Click(EquipInfo piece)
    {
        // All stops at the first unmet cost, so the player gets one tip, not one for each missing
        // material.
        if (!Costs(piece).All(cost => cost.Check())) return;
        if (EquipModule.IsAllRebuildMax(piece, piece.Row()!)) MessageTipsManager.ShowMessage(LangStringDefine.RebuildAtMost);
        else EquipModule.RebuildEquip((int)piece.Row()!.Part, piece.Pid);
    }

    /// <summary>The player may have chosen another piece while the answer was on its way.</summary>
    void handleRebuildResult(EquipInfo? before)
    {
        // Matching Pids ensure that both panes show the same piece; an answer for another piece,
        // or without one, is dropped.
        if (before is null || Selected is not { } after || after.Pid != before.Pid) return;
        compare.Show(after);
        ShowSides(before, after);
        compare.Shine(SystemPrototype.EquipRebuildSuccess, withFlash: false);
    }
}
