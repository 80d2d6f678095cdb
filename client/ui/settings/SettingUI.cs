/// <summary>The settings screen. What was changed is in force at once; it is stored when the screen closes, whoever closes it.</summary>
public sealed class SettingUI : WindowUI
{
    public override void OnRelease() => SystemSettingManager.Instance.Save();

    protected override void OnCloseClicked()
    {
        LogCtrl.Debug("ButtonOnClick_Close");
        SystemSettingManager.Instance.SendCGViewSetting();
        Close();
    }
}
