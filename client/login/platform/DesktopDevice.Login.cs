using System.Collections;

public sealed partial class DesktopDevice
{
    /// <summary>There is no platform to ask: the settings or the player say who he is.</summary>
    public void Login(string json)
    {
        if (Settings.Account == "") Game.Instance.StartRoutine(AskForName());
        else
        {
            string account = Json.Write(new Dictionary<string, string> { ["uid"] = Settings.Account, ["token"] = Settings.Account });
            DeviceInteract.Instance.After(0, () => DeviceInteract.Instance.loginSuccess(account));
        }
    }

    /// <summary>The question waits for the place behind it: on the update's picture one title would cover the other.</summary>
    static IEnumerator AskForName()
    {
        const float patience = 10;      // seconds
        double end = Clock.RealTime + patience;
        yield return Wait.Until(() => SDKLoginState.Update == null || Clock.RealTime > end);
        Screens.OpenMutexUI(EnumUIType.LoginTempUI);
    }
}
