using Engine.UI;
using static EWarGroupMemberPrivilege;

/// <summary>The chosen building: what its next level brings and takes.</summary>
public sealed class WarGroupBuildLevelUpNode : Component
{
    [Child("skillSettingBtn")] readonly Button _skillSettingBtn = null!;
    [Child("levelupBtn")] readonly Button _levelupBtn = null!;
    [Child("level/icon")] readonly Picture _curIcon = null!;
    [Child("level/curLevel")] readonly Label _lbCurLevel = null!;
    [Child("level/name")] readonly Label _lbName = null!;
    [Child("level/desc")] readonly Label _lbDesc = null!;
    [Child("levelEffectGrid")] readonly Grid _levelEffectGrid = null!;
    [Child("levelCondition/conditionGrid")] readonly Grid _conditionGrid = null!;
    [Child("time")] readonly Label _time = null!;
    [Child("money")] readonly Label _money = null!;
    [Child("fullLevel")] readonly Label _lbFullLevel = null!;
    [Child("notfull")] readonly Node _lbNotFullDesc = null!;
    [Child("full")] readonly Node _lbFullDesc = null!;
    [Child("levelCondition")] readonly Node conditonObj = null!;
    [Child("levelCost")] readonly Node costObj = null!;

    WarGroupBuildPrototype? shown;

    static WarGroupManager Group => WarGroupManager.Instance;

    public void Refresh(BuildLevelData data)
    {
        _skillSettingBtn.Node.Active = data.Type == (int)EWarGroupBuildType.SkillBuild && Group.UserMay(Privilege_SetSkill);
        shown = WarGroupBuildPrototype.Of(data.BuildId);
        if (shown is not { } row) return;
        bool rises = row.nextId > 0;
        _levelupBtn.Node.Active = rises && data.SurplusTime < 1 && Group.UserMay(Privilege_UplevelBuild);
        Utilities.SetItemIcon(_curIcon, row, makePix: false);
        (_lbName.Text, _lbDesc.Text) = (row.Name, row.Desc);
        _lbCurLevel.Text = Lang.SomeLevel.With(row.level);
        _lbNotFullDesc.Active = conditonObj.Active = costObj.Active = rises;
        _lbFullDesc.Active = _lbFullLevel.Node.Active = !rises;
        _lbFullLevel.Text = GetFullLevelText(row.type);
        _levelEffectGrid.Show(
            WarGroupBuildPrototype.Of(row.nextId)?.buildEffectList ?? [], (Label line, string effect) => line.Text = effect);
        _conditionGrid.Show(
            row.upLimitList, (WarGroupBuildLevelUpCondition line, WarGroupBuildPrototype.LimitUpParse limit) => line.SetCondition(limit));
        UIUtility.SetLabelText(_money, $"{Math.Max(0, Group.money - (Group.Upkeep ?? 0))}/{row.upCost}", CanPay(row));
        _time.Text = $"{row.upTime}:00:00";
    }

    protected override void OnWake()
    {
        _levelupBtn.OnClick(OnLevelupButtonClick);
        _skillSettingBtn.OnClick(OnSkillSettingButtonClick);
    }

    /// <summary>The texts follow the buildings' numbers, whatever their keys say.</summary>
    static string GetFullLevelText(EWarGroupBuildType type) => type is >= EWarGroupBuildType.Lobby and <= EWarGroupBuildType.SkillBuild
        ? LangStringDefine.GetString(LangStringDefine.WARGROUP_BUILD_HOUSE_FULL + (int)type - 1) : "";

    static bool CanPay(WarGroupBuildPrototype row) => Group.money - row.keepCost >= row.upCost;

    static void OnSkillSettingButtonClick()
    {
        if (Group.UserMay(Privilege_SetSkill)) Screens.OpenMutexUI(EnumUIType.WarGroupBuildSetSkillPanel);
    }

    void OnLevelupButtonClick()
    {
        if (shown is not { } row || !Group.UserMay(Privilege_UplevelBuild)) return;
        if (!row.CanUpLevel()) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_BUILD_LEVELUP_CONDITION_NOT_ENOUGH);
        else if (!CanPay(row)) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_WARGOUPMONEY_NOT_ENOUGH);
        else Question.Ask(Lang.WARGROUP_BUILDING_LEVELUP_CONFIRM.With(row.upCost, row.Name),
            () => WarGroupModule.SendBuildLevelUpRequest(row.type));
    }
}
