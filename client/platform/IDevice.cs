/// <summary>What the game asks of the platform that it runs on.</summary>
public interface IDevice
{
    void ExitGame(string json);
    int GetCurrentPlatform();
    int GetServerType();
    bool IsShowLog();
    int GetLanguageType();
    int GetAnalyticsEnvironment();
    string GetLanguageConfig();
    bool GetUseHttps();
}
