public sealed partial class DesktopDevice
{
    /// <summary>There is no platform to ask: the settings or the player say who he is.</summary>
    public void Login(string json)
    {
        if (Settings.Account == "") UIControlCenter.UIManager.OpenMutexUI(EnumUIType.LoginTempUI);
        else
        {
            string account = Json.Write(new Dictionary<string, string> { ["uid"] = Settings.Account, ["token"] = Settings.Account });
            DeviceInteract.Instance.After(0, () => DeviceInteract.Instance.loginSuccess(account));
        }
    }
}
