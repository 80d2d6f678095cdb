/// <summary>Tells the operator how far this machine gets on its way into the game.</summary>
public static class StatsGameInfo
{
    const string firstStartKey = "FirstStartKey_kw", unknown = "-1";

    public static void SendUpInfoJson(StatsGameInfoType stage)
    {
        var platform = Game.Instance.PlatformTools;
        if (platform.GetHttpServerInfo().Length == 0) return;       // there is nobody to tell
        int firstStart = Store.GetInt(firstStartKey, 1);
        Store.SetInt(firstStartKey, 0);
        var login = ModuleHelper.loginModule;
        var report = new Notification("up_statsgameinfo", null, null)
        {
            ["adid"] = platform.AdvertisingId is { Length: > 0 } known ? known : unknown,
            ["languageType"] = ((EnumLanguageType)platform.GetLanguageType()).ToString(),
            ["version"] = platform.GetVersionCode().ToString(),
            ["resVersion"] = ResourcesManager.Instance.CurrentVersionInfo?.ConfigVersion.ToString() ?? unknown,
            ["rServerId"] = login?.GetLastLoginServer()?.ServerId.ToString() ?? unknown,
            ["sServerId"] = login?.CurrentServerId.ToString() ?? unknown,
            ["deviceId"] = platform.GetDeviceId(),
            ["channelId"] = platform.GetCurrentPlatform().ToString(),
            ["actionId"] = (int)stage,
            ["acuntId"] = platform.AccountId == 0 ? -1 : platform.AccountId,
            ["FirstStart"] = firstStart,
            ["Memory"] = App.MemoryBytes / 1024 / 1024,
        };
        HttpTranslateManager.Instance.SendMessage(report, platform.GetAddClientLog(), false);
    }
}
