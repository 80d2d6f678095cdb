/*
 * Lets the player choose a bag piece whose upgrades go to the worn piece selected in the base
 * page's list. Each change of worn piece runs refreshUI, which drops the giver; right_Click then
 * lists candidates, and selectItem_Click stores the pick in selectInfo and redraws the right side
 * and the price. The inherit button reads the giver from the bag again, takes payment through
 * CostMoneyHelper.Pay, may ask a question, and sends the request. Bag notifications redraw the
 * giver, and the result notification refills the page.
 */
using Engine.UI;

/// <summary>The page on which a worn piece takes over the upgrades of one in the bag.</summary>
[Control("EquipOperate_Inherit")]
public sealed class EquipInheritUI : EquipPage
{
    const EnumAttributeType currency = EnumAttributeType.LockYuanBao;

    [Child("Sides")] readonly Node sides = null!;
    [Child("tips")] readonly Node tips = null!;
    [Child("left")] readonly InheritSide trLeft = null!;
    [Child("right")] readonly InheritSide trRight = null!;
    [Child("Pick")] readonly Button pick = null!;
    [Child("selectPanel")] readonly Node goSelectPanel = null!;
    [Child("candidates/ScrollView")] readonly CellList svSelect = null!;
    [Child("cost/cost")] readonly MoneyTemplateUI price = null!;
    [Child("cost/btn")] readonly Button btnInherit = null!;
    [Child("goEffect2")] readonly Node goEffect2 = null!;

    /// <summary>
    /// The giver as it was when picked, or null for none. Giver uses its Pid to find the present
    /// state, so values read from this object may be out of date.
    /// </summary>
    EquipInfo? selectInfo;

    /// <summary>As it is now: it may have changed since it was listed, or have left the bag.</summary>
    EquipInfo? Giver =>
        selectInfo is null ? null : ModuleHelper.packageModule?.GetPackItemByPid(selectInfo.Pid)?.info?.EquipInfo;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Inherit;

    protected override void OnWake()
    {
        OnClickWithPiece(pick, right_Click);
        OnClickWithPiece(btnInherit, btnInherit_Click);
        goSelectPanel.OnClick(goSelectPanel_Click);
        ListenWhileShown(NotificationNames.EQUIP_INHERIT_RESULT, _ => handleInheritResult());
        ListenWhileShown(NotificationNames.REFRESH_PACKAGE_ITEM, _ => FollowBag());
        ListenWhileShown(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, _ => FollowBag());
    }

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect2);

    protected override void refreshNull() => (sides.Active, tips.Active, goSelectPanel.Active) = (false, true, false);

    protected override void refreshUI(EquipInfo piece)
    {
        (sides.Active, tips.Active) = (true, false);
        trLeft.Show(piece, withTips: true);
        // Drops the giver chosen for the previous worn piece, which also closes the panel and sets
        // the price to 0.
        selectItem_Click(null);
    }

    /// <summary>The price follows from the worn piece alone, but shows only once there is a giver.</summary>
    int calculateCost() => selectInfo is null ? 0 : EquipModule.CalculateInheritCost(Selected.Row());

    void right_Click(EquipInfo worn)
    {
        var leftEp = worn.Row()!;
        var pieces = EquipModule.GetEquipsInPackageByPart(leftEp.Part, leftEp.ValueLevel, Operation);
        if (pieces.Count == 0) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Extra_None);
        else
        {
            loadSelectEquips(pieces);
            svSelect.ScrollTo(0);
        }
    }

    void loadSelectEquips(List<EquipInfo> pieces)
    {
        goSelectPanel.Active = pieces.Count > 0;
        svSelect.Show(pieces, (EquipStrengthenItem cell, EquipInfo piece) =>
            cell.Init(piece, EquipEx.ScoreText(piece), withStars: false), selectItem_Click);
    }

    void FollowBag()
    {
        if (Selected?.Row() is not { } worn) return;
        // Read before selectItem_Click, which closes the panel; otherwise an open list would never
        // be refilled. If no candidates are left, loadSelectEquips keeps it closed.
        bool isChoosing = goSelectPanel.Active;
        selectItem_Click(Giver);
        if (isChoosing) loadSelectEquips(EquipModule.GetEquipsInPackageByPart(worn.Part, worn.ValueLevel, Operation));
    }

    void goSelectPanel_Click() => goSelectPanel.Active = false;

    void selectItem_Click(EquipInfo? piece)
    {
        goSelectPanel.Active = false;
        // Must come before the price is shown, because calculateCost reads selectInfo.
        selectInfo = piece;
        trRight.Show(piece, withTips: false);
        price.Show(currency, calculateCost());
    }

    void btnInherit_Click(EquipInfo worn)
    {
        if (Giver is not { } giver) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Not_Select);
        else if (!EquipModule.IsCanInherit(giver)) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Extra_Not_Have_Prop);
        else CostMoneyHelper.Pay(currency, calculateCost(), () => Inherit(worn, giver));
    }

    static void Inherit(EquipInfo worn, EquipInfo giver)
    {
        var (to, from) = (worn.Row()!, giver.Row()!);
        // Asks when either limit of the receiver is lower: a StrengthenMax of 40 against 50 asks,
        // while equal or higher limits go on at once.
        AskIf(to.AwakeMax < from.AwakeMax || to.StrengthenMax < from.StrengthenMax, LangStringDefine.InheritOntoLower, () =>
        {
            // Looked up again because the question may have stood open while the bag changed; the
            // request needs the giver's position as it is now.
            if (ModuleHelper.packageModule?.GetPackItemByPid(giver.Pid) is { } item)
                EquipModule.InheritEquip((int)to.Part, worn.Pid, item.pos, giver.Pid);
            else MessageTipsManager.ShowMessage(LangStringDefine.Equip_Not_Select);
        });
    }

    void handleInheritResult()
    {
        // Goes through refreshUI, so the giver is cleared and the worn piece is drawn with its new
        // values.
        Refresh();
        UIParticleController.PlaySetting(goEffect2, PieceLight.Flash);
    }
}
