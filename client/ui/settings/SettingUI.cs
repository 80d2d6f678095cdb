using Engine.UI;

/// <summary>The pages of the settings.</summary>
public enum EnumSettingTabType { SystemSetting, HangUp }

/// <summary>The settings screen. What was changed is in force at once; it is stored when the screen closes, whoever closes it.</summary>
/// <remarks>Its parameter, if any, is the number of the first page.</remarks>
public sealed class SettingUI : WindowUI
{
    [Child("Pages")] readonly TabPages tabGroup = null!;
    [Child("tableGroupTemplate/Grid/systemTab")] readonly Toggle systemTab = null!;
    [Child("tableGroupTemplate/Grid/hangTab")] readonly Toggle hangTab = null!;

    public override void OnLoad()
    {
        tabGroup.Add<SystemSettingPanel>(systemTab);
        tabGroup.Add<HangUpPanel>(hangTab, EnumSystemOpen.Skill_hangUp, locksOnlyTab: true);
        tabGroup.Show(Param(0, otherwise: (int)EnumSettingTabType.SystemSetting));
    }

    public bool OnDebug() => false;

    public void OpenDebug() => Screens.OpenMutexUI(EnumUIType.DebugPanel);

    public override void OnRelease() => SystemSettingManager.Instance.Save();

    protected override void OnCloseClicked()
    {
        LogCtrl.Debug("ButtonOnClick_Close");
        SystemSettingManager.Instance.SendCGViewSetting();
        Close();
    }
}
