/// <summary>A desktop computer: there is no store around the game, so <see cref="DeviceSettings"/> and the machine answer.</summary>
public sealed partial class DesktopDevice : IDevice
{
    /// <summary>
    /// Each fact is handed the method and not its result, since asking the machine can mean
    /// starting a tool of the system or reading its files.
    /// </summary>
    static readonly MachineFact battery = new(Machine.Battery), signal = new(Machine.Signal);

    /// <summary>
    /// Looked up anew at each question, so settings that replace Current count from the next call
    /// on.
    /// </summary>
    static DeviceSettings Settings => DeviceSettings.Current;

    /// <summary>
    /// No platform has to confirm it, so the answer is given within this same call; DeviceInteract
    /// still holds it back while a login is in progress.
    /// </summary>
    public void Logout(string json) => DeviceInteract.Instance.logoutSuccess(json);
    public int GetCurrentPlatform() => (int)Settings.Platform;
    public int GetSiteId() => Settings.SiteId;
    public int GetVersionCode() => Settings.VersionCode;
    public int GetServerType() => (int)Settings.ServerType;
    public bool IsShowLog() => Settings.ShowLog;
    /// <summary>
    /// WebAddress falls back to the address of the server type, so leaving that setting empty
    /// doesn't by itself turn updates off.
    /// </summary>
    public bool IsUseUpdate() => Settings is { UseUpdate: true, WebAddress.Length: > 0 };
    public int GetLanguageType() => (int)Settings.Language;
    public int GetAnalyticsEnvironment() => Settings.CountPlayers ? 1 : 0;
    public string GetLanguageConfig() => Settings.Languages;
    public bool GetUseHttps() => Settings.UseHttps;
    public string GetDeviceId() => App.DeviceId;
    /// <summary>
    /// Only null asks the machine: a given 0 is reported as 0 percent.
    /// </summary>
    public int GetBatteryInfo() => Settings.Battery ?? battery.Value;
    public int GetWifiState() => Settings.Signal ?? signal.Value;

    public long GetFreeDiskSpace()
    {
        if (Settings.FreeDiskSpace is { } given) return given;
        // A disk that can't be asked counts as one with endless room, so a failed question isn't
        // taken for a full disk.
        try { return new DriveInfo(App.DataFolder).AvailableFreeSpace; }
        catch (Exception e) when (e is IOException or ArgumentException or UnauthorizedAccessException) { return long.MaxValue; }
    }

    public void OpenMarket(string json)
    {
        if (Settings.MarketAddress.Length > 0) App.OpenUrl(Settings.MarketAddress);
        else Tell("Nobody has set where a newer game is to be had.");
    }

    public void AddClientLog(StatsGameInfoType type) => StatsGameInfo.SendUpInfoJson(type);

    /// <summary>All content comes in packages here; there is no further file to wait for.</summary>
    public void ObbDownLoad() => ResourcesManager.Instance.After(0, ResourcesManager.Instance.ObbDownLoadCallback);

    // A computer's programs need none of these.
    public void Init(string json) { }
    public void ActiveInitializeUI() { }
    public void SetLanguage(int language) { }
    public void CheckPermission() { }
}
