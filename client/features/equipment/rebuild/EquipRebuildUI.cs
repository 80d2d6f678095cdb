using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player rolls a piece's own attributes anew, and sees them before and after.</summary>
[Control("EquipOperate_Rebuild")]
public sealed class EquipRebuildUI : EquipPage
{
    const int atMostLabel = 1207;
    const string risen = "7BE08A";

    [Child("Compare")] readonly PieceCompare compare = null!;
    [Child("Current")] readonly Grid currentLines = null!;
    [Child("New")] readonly Grid newLines = null!;
    [Child("curFight")] readonly Label curFight = null!;
    [Child("nextFight")] readonly Label nextFight = null!;
    [Child("Waiting")] readonly Node waiting = null!;
    [Child("GridCost")] readonly Grid materials = null!;
    [Child("BtnRebuild")] readonly Button rebuild = null!;
    [Child("tanhao")] readonly Button info = null!;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Rebuild;

    protected override string NoteOf(EquipInfo piece) =>
        EquipModule.IsAllRebuildMax(piece, piece.Row()!) ? Game.GetL18NString(atMostLabel) : base.NoteOf(piece);

    protected override void OnWake()
    {
        OnClickWithPiece(rebuild, btnRebuild_Click);
        OnClickWithPiece(info, piece => UIControlCenter.UIManager.OpenUI(EnumUIType.EquipRebuildDetailUI, false, [piece.Row()]));
        ListenWhileShown(NotificationNames.EQUIP_REBUILD_RESULT, notification => handleRebuildResult(notification.Content as EquipInfo));
    }

    protected override void RefreshUI()
    {
        compare.Show(Selected);
        if (Selected is not { } piece) return;
        materials.Show(Costs(piece), (CommonIcon slot, CostItem cost) => cost.ShowIn(slot));
        ShowSides(piece, null);
    }

    static IEnumerable<CostItem> Costs(EquipInfo piece) => piece.Row()!.RebuildCost.Select(CostItem.OfKind);

    void ShowSides(EquipInfo before, EquipInfo? after)
    {
        loadProps(before, null, currentLines, curFight);
        loadProps(after, before, newLines, nextFight);
        waiting.Active = after is null;
    }

    static void loadProps(EquipInfo? piece, EquipInfo? compared, Grid lines, Label fight)
    {
        var before = EquipEx.GetEquipValue(compared);
        int place = 0;
        lines.Show(EquipEx.GetEquipValue(piece).OrderByDescending(value => value.Key), (ValueLine line, KeyValuePair<int, int> attribute) =>
        {
            var (key, value) = attribute;
            bool atMost = piece.Row()!.Value.GetValueOrDefault(key) is not [_, var most, ..] || value >= most;
            string number = atMost ? $"{value} {Game.GetL18NString(atMostLabel)}" : $"{value}";
            line.Show(place++, CharacterHelp.GetAttributeName(key), number,
                value > before.GetValueOrDefault(key, int.MaxValue) ? risen : null);
        });
        fight.Text = piece is null ? "" : LangStringDefine.GetString(LangStringDefine.Fighting, EquipEx.GetEquipBaseFight(piece));
    }

    static void btnRebuild_Click(EquipInfo piece)
    {
        if (!Costs(piece).All(cost => cost.Check())) return;
        if (EquipModule.IsAllRebuildMax(piece, piece.Row()!)) MessageTipsManager.ShowMessage(LangStringDefine.RebuildAtMost);
        else EquipModule.RebuildEquip((int)piece.Row()!.Part, piece.Pid);
    }

    /// <summary>The player may have chosen another piece while the answer was on its way.</summary>
    void handleRebuildResult(EquipInfo? before)
    {
        if (before is null || Selected is not { } after || after.Pid != before.Pid) return;
        compare.Show(after);
        ShowSides(before, after);
        compare.Shine(SystemPrototype.EquipRebuildSuccess, withFlash: false);
    }
}
