using Engine.UI;

/// <summary>The page on which a worn piece takes over the upgrades of one in the bag.</summary>
[Control("EquipOperate_Inherit")]
public sealed class EquipInheritUI : EquipPage
{
    const int flashEffect = 754;        // a setting
    const EnumAttributeType currency = EnumAttributeType.LockYuanBao;

    [Child("Sides")] readonly Node sides = null!;
    [Child("tips")] readonly Node tips = null!;
    [Child("left")] readonly InheritSide target = null!;
    [Child("right")] readonly InheritSide source = null!;
    [Child("Pick")] readonly Button pick = null!;
    [Child("selectPanel")] readonly Node goSelectPanel = null!;
    [Child("Candidates")] readonly CellList candidates = null!;
    [Child("Price")] readonly MoneyTemplateUI price = null!;
    [Child("BtnInherit")] readonly Button btnInherit = null!;
    [Child("goEffect2")] readonly Node goEffect2 = null!;

    EquipInfo? selectInfo;

    protected override EnumEquipOperateUIType Operation => EnumEquipOperateUIType.Inherit;

    int Cost => selectInfo is null ? 0 : EquipModule.CalculateInheritCost(Selected.Row());

    protected override void OnWake()
    {
        OnClickWithPiece(pick, right_Click);
        OnClickWithPiece(btnInherit, btnInherit_Click);
        goSelectPanel.OnClick(() => goSelectPanel.Active = false);
        ListenWhileShown(NotificationNames.EQUIP_INHERIT_RESULT, _ => handleInheritResult());
        ListenWhileShown(NotificationNames.REFRESH_USER_MONEY, _ => price.Show(currency, Cost));
    }

    protected override void OnDisabled() => UIParticleController.StopAt(goEffect2);

    protected override void RefreshUI()
    {
        (sides.Active, tips.Active) = (Selected is not null, Selected is null);
        target.Show(Selected, withTips: true);
        selectItem_Click(null);
    }

    void right_Click(EquipInfo worn)
    {
        var row = worn.Row()!;
        var pieces = EquipModule.GetEquipsInPackageByPart(row.Part, row.ValueLevel, Operation);
        if (pieces.Count == 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Equip_Extra_None);
            return;
        }
        goSelectPanel.Active = true;
        candidates.Show(pieces, (EquipStrengthenItem cell, EquipInfo piece) =>
            cell.Init(piece, EquipEx.ScoreText(piece), false), selectItem_Click);
        candidates.ScrollTo(0);
    }

    void selectItem_Click(EquipInfo? piece)
    {
        goSelectPanel.Active = false;
        selectInfo = piece;
        source.Show(piece, withTips: false);
        price.Show(currency, Cost);
    }

    void btnInherit_Click(EquipInfo worn)
    {
        if (selectInfo is not { } giver) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Not_Select);
        else if (!EquipModule.IsCanInherit(giver)) MessageTipsManager.ShowMessage(LangStringDefine.Equip_Extra_Not_Have_Prop);
        else CostMoneyHelper.Pay(currency, Cost, () => Inherit(worn, giver));
    }

    static void Inherit(EquipInfo worn, EquipInfo giver)
    {
        var (to, from) = (worn.Row()!, giver.Row()!);
        AskIf(to.AwakeMax < from.AwakeMax || to.StrengthenMax < from.StrengthenMax, LangStringDefine.InheritOntoLower, () =>
        {
            if (ModuleHelper.packageModule?.GetPackItemByPid(giver.Pid) is { } item)
                EquipModule.InheritEquip((int)to.Part, worn.Pid, item.pos, giver.Pid);
            else MessageTipsManager.ShowMessage(LangStringDefine.Equip_Not_Select);
        });
    }

    void handleInheritResult()
    {
        RefreshUI();
        UIParticleController.PlaySetting(goEffect2, flashEffect);
    }
}
