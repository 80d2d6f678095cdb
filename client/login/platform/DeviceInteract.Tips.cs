/// <summary>How the player hears of what the platform says.</summary>
public sealed partial class DeviceInteract
{
    static UIPanelManager Panels => UIControlCenter.UIPanelManager;

    public void lowMem(string json) => MessageTipsManager.ShowMessage(LangStringDefine.AndoridMemLow);

    static void ShowTip(string text) => MessageTipsManager.Instance.ShowMessageForType(EnumMessageTipsChannel.AchieveReward, text);
}
