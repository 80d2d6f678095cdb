using Engine.UI;
using static HangUpPrototype;

/// <summary>The settings' page of the auto-battle. Changes hold at once, and go to the server together when the page is left.</summary>
public sealed class HangUpPanel : Component
{
    [Child("skillGrid")] readonly Grid _skillGrid = null!;
    [Child("drugGrid")] readonly Grid _drugGrid = null!;
    [Child("rangeGrid")] readonly Grid _rangeGrid = null!;
    [Child("pickGrid")] readonly Grid _pickGrid = null!;
    [Child("otherSettingGrid")] readonly Grid _otherGrid = null!;

    static HangUpManager Manager => HangUpManager.Instance;

    protected override void OnStart()
    {
        this.Follow(RefreshSkills, NotificationNames.HANGUP_REFRESH_SKILL, NotificationNames.REFRESH_ALL_SKILL_ICON);
        this.Follow(RefreshDrugs, NotificationNames.HANGUP_REFRESH_DRUG, NotificationNames.REFRESH_PACKAGE_ALL_ITEM);
        this.Follow(RefreshOptions, NotificationNames.HANGUP_REFRESH_SETTING);
    }

    protected override void OnEnabled() => Manager.BeginChanges();

    /// <summary>Not only when the window closes: its other page logs out, and then the line is gone first.</summary>
    protected override void OnDisabled() => Manager.SaveToServer();

    void RefreshSkills() => _skillGrid.Show(
        Manager.GetEquipSkillIdList().Select(SkillLogicPrototype.Of).OfType<SkillLogicPrototype>());

    void RefreshDrugs() => _drugGrid.Show(HangUpManager.drugUIOrder);

    void RefreshOptions()
    {
        ShowOptions(_rangeGrid, SettingType.Range);
        ShowOptions(_pickGrid, SettingType.Pick);
        ShowOptions(_otherGrid, SettingType.Other);
    }

    static void ShowOptions(Grid grid, SettingType kind)
    {
        grid.Show<HangUpToggleTemplate, HangUpPrototype>(GetProtoListByType(kind), static (cell, row) => cell.Refresh(row), _ => Save());

        void Save()
        {
            var ticked = grid.Node.GetAllBelow<HangUpToggleTemplate>().Where(static cell => cell.IsToggleSelect());
            Manager.SetTypeParams(kind, ticked.Select(static cell => cell.param));
            MessageTipsManager.ShowMessage(LangStringDefine.HangUp_Setting_Success);
        }
    }
}
