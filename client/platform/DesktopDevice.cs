/// <summary>A desktop computer: there is no store around the game, so <see cref="DeviceSettings"/> answers.</summary>
public sealed class DesktopDevice : IDevice
{
    static DeviceSettings Settings => DeviceSettings.Current;

    public void ExitGame(string json) => Game.Instance.Exit();
    public int GetCurrentPlatform() => Settings.Platform;
    public int GetServerType() => (int)Settings.Server;
    public bool IsShowLog() => Settings.ShowLog;
    public int GetLanguageType() => (int)Settings.Language;
    public int GetAnalyticsEnvironment() => 0;
    public string GetLanguageConfig() => Settings.Languages;
    public bool GetUseHttps() => Settings.UseHttps;
}
