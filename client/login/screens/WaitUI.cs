/*
 * Shows the place in line anew at each Login_RefreshWait, until the player gives up.
 */
using Engine.UI;

/// <summary>The player's place in the line before a full server.</summary>
public sealed class WaitUI : WindowUI
{
    [Child("order")] readonly Label order = null!;
    [Child("closeBtn")] readonly Node closeBtn = null!;

    public override void OnLoad()
    {
        closeBtn.OnClick(StopWaiting);
        this.Follow(ShowOrder, NotificationNames.Login_RefreshWait);
    }

    void ShowOrder() => order.Text = Lang.Server_Login_Wait.With(ModuleHelper.loginModule!.CurrentWaitOrder);

    void StopWaiting()
    {
        Close();
        // Giving up also ends the connection, and only then does the login state begin again.
        NetManager.Instance.DisConnect();
        GameStateManager.Instance.SetActiveState(GameStateManager.LoginState);
    }
}
