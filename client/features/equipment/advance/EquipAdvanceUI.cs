/*
 * Compares the chosen piece with the row that its AdvanceId leads to, shows what the step costs,
 * and asks for it. For each piece refreshUI either fills the right panel or, through refreshNull,
 * hides it and gives the reason. A click has to pass the level and the items before the money is
 * paid and AdvanceEquip is called. The page doesn't alter the piece itself: it reloads the list
 * when EQUIP_ADVANCE_RESULT arrives.
 */
using Engine.UI;
using CostItem = CostItemHelper.CostItem;

/// <summary>The page on which the player turns a piece into one of the next rank.</summary>
[Control("EquipOperate_Advance")]
public sealed class EquipAdvanceUI : EquipPage
{
    const int advancedEffect = 774;     // a setting
    const string outOfReach = "e6372e", inReach = "D9ECC3";

    [Child("rightPanel")] readonly Node rightPanel = null!;
    [Child("tips")] readonly Label lbTips = null!;
    [Child("current/Piece")] readonly CommonIcon cur_commonIcon = null!;
    [Child("target/Piece")] readonly CommonIcon target_commonIcon = null!;
    [Child("current/PieceName")] readonly Label curLabelName = null!;
    [Child("target/PieceName")] readonly Label targetLabelName = null!;
    [Child("current/PieceNote")] readonly Label lblCurLv = null!;
    [Child("target/PieceNote")] readonly Label lblNextLv = null!;
    [Child("ScrollViewNum")] readonly ScrollView svProp = null!;
    [Child("ScrollViewNum/Grid")] readonly Grid gdProp = null!;
    [Child("GridCost")] readonly Grid gdCost = null!;
    [Child("Price")] readonly MoneyTemplateUI objCostMoney = null!;
    [Child("BtnAdvance")] readonly Button btnAdvance = null!;
    [Child("tanhao")] readonly Button btnInfo = null!;
    [Child("effect")] readonly Node goEffect = null!;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Advance;

    /// <summary>True when the player's level is too low for what that row becomes.</summary>
    public static bool CheckLevel(int sid) =>
        EntityManager.User is not { } user
        || !(user.GetIntAttribute((int)EnumAttributeType.Level) >= EquipPrototype.Of(EquipPrototype.Of(sid)?.AdvanceId ?? 0)?.Level);

    /// <summary>True when the player lacks the money to advance that row.</summary>
    public static bool CheckMoney(int sid) =>
        EntityManager.User is null || (Money(EquipPrototype.Of(sid)) is var (currency, amount) && CostMoneyHelper.Owned(currency) < amount);

    protected override string NoteOf(EquipInfo piece) => LevelText(piece.Row()!);

    protected override void OnWake()
    {
        OnClickWithPiece(btnAdvance, btnAdvance_Click);
        btnInfo.OnClick(btnInfo_Click);
        ListenWhileShown(NotificationNames.EQUIP_ADVANCE_RESULT, handleAdvanceResult);
        ListenWhileShown(NotificationNames.PLAYER_ATTRIBUTE_LEVEL_CHANGE, _ => Refresh());
    }

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect);

    protected override void refreshNull()
    {
        (rightPanel.Active, lbTips.Node.Active) = (false, true);
        lbTips.Text = LangStringDefine.GetString(WhyNone);
    }

    protected override void refreshUI(EquipInfo piece)
    {
        // Either lookup can come back empty, the piece's own row or the row of the next rank. Both
        // cases end in the panel without a target.
        if (piece.Row() is { } row && EquipPrototype.Of(row.AdvanceId) is { } next) RefreshRightInfo(piece, row, next);
        else refreshNull();
    }

    void RefreshRightInfo(EquipInfo piece, EquipPrototype row, EquipPrototype next)
    {
        (rightPanel.Active, lbTips.Node.Active) = (true, false);
        cur_commonIcon.Init(piece);
        // A bare piece with only the Sid, so the icon is drawn without the upgrades of the present
        // piece.
        target_commonIcon.Init(new EquipInfo { Sid = next.PrototypeId });
        (curLabelName.Text, targetLabelName.Text) = (row.ColouredName(), next.ColouredName());
        lblCurLv.Text = LevelText(row);
        lblNextLv.Text = $"[{(CheckLevel(piece.Sid) ? outOfReach : inReach)}]{LevelText(next)}[-]";
        // The callback below counts this up line by line. SetContent draws a background at even
        // places, so the stripes begin with the first line.
        int place = 0;
        gdProp.Show(DecodeAdvanceNum(piece, row, next), (EquipAdvancedNumItem line, EquipAdvancedNum values) =>
            line.SetContent(values, place++));
        svProp.ResetPosition();
        gdCost.Show(row.AdvanceCost, (CommonIcon slot, List<int> cost) => CostItem.OfKind(cost).ShowIn(slot));
        objCostMoney.Node.Active = Money(row) is not null;
        if (Money(row) is var (currency, amount)) objCostMoney.Show(currency, amount);
    }

    static string LevelText(EquipPrototype row) => Lang.SomeLevel.With(row.Level);

    /// <summary>
    /// Needs at least three entries and skips the first: [1, 4, 5000] gives currency 4 and amount
    /// 5000. A shorter list gives null, and then no price is shown.
    /// </summary>
    static (EnumAttributeType Currency, int Amount)? Money(EquipPrototype? row) =>
        row?.AdvanceCostMoney is [_, var currency, var amount, ..] ? ((EnumAttributeType)currency, amount) : null;

    static IEnumerable<EquipAdvancedNum> DecodeAdvanceNum(EquipInfo piece, EquipPrototype row, EquipPrototype next)
    {
        // Stands for the piece after the step. It keeps Slevel and Rlevel, so that Upgraded works
        // out both sides from equal levels.
        var advanced = new EquipInfo { Sid = next.PrototypeId, Slevel = piece.Slevel, Rlevel = piece.Rlevel };
        foreach (var (key, value) in EquipEx.GetEquipValue(piece))
            if (next.Value.GetValueOrDefault(key) is [var least, ..])
                advanced.AddCharAttr(new() { Key = key, Value = Math.Max(value, least) });
        var before = EquipModule.Upgraded(piece);
        // The lookup before[key] throws on a missing key, so an attribute that comes out here must
        // also be in Upgraded(piece). That is why advanced takes its keys from the piece and not
        // from the next row.
        foreach (var (key, value) in EquipModule.Upgraded(advanced))
            yield return new(CharacterHelp.GetAttributeName(key), before[key], value);
        yield return new(Lang.StrengthenLimit, row.StrengthenMax, next.StrengthenMax);
        yield return new(Lang.RefineLimit, row.AwakeMax, next.AwakeMax);
    }

    static void btnInfo_Click() => CharacterHelp.ShowHelpNote(LangStringDefine.AdvanceHelpTitle, LangStringDefine.AdvanceHelp);

    /// <summary>The answer to an exchange offer is for the piece that was chosen at the click, so the list needn't be held.</summary>
    static void btnAdvance_Click(EquipInfo piece)
    {
        var row = piece.Row()!;
        // True means blocked: level 60 against 70 gives true, 70 against 70 false. A missing user
        // or next row blocks as well, since comparing with a null level is false and the result is
        // negated. A plain "less than" would let a missing row through.
        if (CheckLevel(piece.Sid))
        {
            MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_LEVEL_NOT_ENOUGH, EquipPrototype.Of(row.AdvanceId)?.Level);
            return;
        }
        if (!row.AdvanceCost.TrueForAll(cost => CostItem.OfKind(cost).Check())) return;
        // A row without a price still goes through Pay, with 0 coins, so the request is sent from
        // one place.
        var (currency, amount) = Money(row) ?? (EnumAttributeType.Coin, 0);
        CostMoneyHelper.Pay(currency, amount, () => EquipModule.AdvanceEquip((int)row.Part, piece.Pid));
    }

    void handleAdvanceResult(Notification result)
    {
        var (before, after) = (result.Content as EquipInfo, result.GetParam<EquipInfo>(0));
        UIParticleController.PlaySetting(goEffect, advancedEffect);
        MessageTipsManager.ShowChatMessage(LangStringDefine.EquipAdvanced, CommonUtils.ToEquipString(before),
            CommonUtils.ToEquipString(after));
        ReloadList();
    }
}
