/// <summary>What the game asks of the platform that it runs on.</summary>
public interface IDevice
{
    void Login(string json);
    void Logout(string json);
    void ExitGame(string json);
    int GetCurrentPlatform();
    int GetVersionCode();
    int GetServerType();
    bool IsShowLog();
    bool IsUseUpdate();
    long GetFreeDiskSpace();
    int GetLanguageType();
    int GetAnalyticsEnvironment();
    string GetLanguageConfig();
    bool GetUseHttps();
    void OpenMarket(string json);
    void ObbDownLoad();
    void CheckPermission();
}
