using Engine.UI;

/// <summary>The settings screen. What was changed is in force at once; it is stored when the screen closes, whoever closes it.</summary>
public sealed class SettingUI : BaseUI
{
    [Child("closeButton")] readonly Button button_Close = null!;

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetUIToMessageBlock(Node);
        UIExtraManager.SetButtonEventHandler(button_Close, EnumButtonEvent.OnClick, ButtonOnClick_Close);
        base.OnLoad();
    }

    public override void OnRelease()
    {
        SystemSettingManager.Instance.Save();
        base.OnRelease();
    }

    static void ButtonOnClick_Close(ButtonScript button, object? args, object? param1, object? param2)
    {
        LogCtrl.Debug("ButtonOnClick_Close");
        SystemSettingManager.Instance.SendCGViewSetting();
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.theSettingUI);
    }
}
