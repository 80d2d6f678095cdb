using Engine.UI;

/// <summary>The player's place in the line before a full server.</summary>
public sealed class WaitUI : BaseUI
{
    [Child("order")] readonly Label order = null!;
    [Child("closeBtn")] readonly Node closeBtn = null!;

    public override void OnLoad()
    {
        UIControlCenter.UIManager.Set2Top(Node);
        UIExtraManager.SetUIToMessageBlock(Node);
        UIExtraManager.SetButtonEventHandler(closeBtn, EnumButtonEvent.OnClick, (_, _, _, _) => StopWaiting());
        MessageController.Instance.AddNotification(NotificationNames.Login_RefreshWait, handleWaitOrder);
        ShowOrder();
        base.OnLoad();
    }

    public override void OnRelease()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.Login_RefreshWait, handleWaitOrder);
        base.OnRelease();
    }

    void handleWaitOrder(Notification notification) => ShowOrder();

    void ShowOrder() => order.Text = LangStringDefine.GetString(LangStringDefine.Server_Login_Wait, ModuleHelper.loginModule!.CurrentWaitOrder);

    static void StopWaiting()
    {
        UIControlCenter.UIManager.CloseMutexUI(EnumUIType.WaitUI);
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }
}
