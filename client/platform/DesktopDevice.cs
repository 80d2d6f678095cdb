/// <summary>A desktop computer: there is no store around the game, so <see cref="DeviceSettings"/> answers.</summary>
public sealed class DesktopDevice : IDevice
{
    static DeviceSettings Settings => DeviceSettings.Current;

    /// <summary>There is no platform to ask, so the player says who he is.</summary>
    public void Login(string json) => UIControlCenter.UIManager.OpenMutexUI(EnumUIType.LoginTempUI);

    public void Logout(string json)
    {
        (Game.Instance.PlatformTools.SDKUid, Game.Instance.PlatformTools.SDKToken) = ("", "");
        GameStateManager.Instance.SetActiveState(GameStateManager.ReLoginState);
    }

    public void ExitGame(string json) => Game.Instance.exitGame();
    public int GetCurrentPlatform() => (int)Settings.Platform;
    public int GetVersionCode() => Settings.VersionCode;
    public int GetServerType() => (int)Settings.ServerType;
    public bool IsShowLog() => Settings.ShowLog;
    public bool IsUseUpdate() => Settings is { UseUpdate: true, WebAddress.Length: > 0 };
    public int GetLanguageType() => (int)Settings.Language;
    public int GetAnalyticsEnvironment() => 0;
    public string GetLanguageConfig() => Settings.Languages;
    public bool GetUseHttps() => Settings.UseHttps;

    public long GetFreeDiskSpace()
    {
        if (Settings.FreeDiskSpace is { } given) return given;
        try { return new DriveInfo(App.DataFolder).AvailableFreeSpace; }
        catch (Exception e) when (e is IOException or ArgumentException or UnauthorizedAccessException) { return long.MaxValue; }
    }

    public void OpenMarket(string json)
    {
        if (Settings.MarketAddress.Length > 0) App.OpenUrl(Settings.MarketAddress);
    }

    /// <summary>A computer's programs need none.</summary>
    public void CheckPermission() { }

    /// <summary>All content comes in packages here; there is no further file to wait for.</summary>
    public void ObbDownLoad() => ResourcesManager.Instance.After(0, ResourcesManager.Instance.ObbDownLoadCallback);
}
