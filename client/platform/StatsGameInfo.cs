/// <summary>Tells the operator how far this machine gets on its way into the game.</summary>
public static class StatsGameInfo
{
    const string firstStartKey = "FirstStartKey_kw";

    public static void SendUpInfoJson(StatsGameInfoType stage)
    {
        var platform = Game.Instance.PlatformTools;
        if (platform.GetHttpServerInfo().Length == 0) return;       // there is nobody to tell
        int firstStart = Store.GetInt(firstStartKey, 1);
        Store.SetInt(firstStartKey, 0);
        var report = new Notification("up_statsgameinfo", null, null)
        {
            ["adid"] = "-1",
            ["languageType"] = ((EnumLanguageType)platform.GetLanguageType()).ToString(),
            ["version"] = platform.GetVersionCode().ToString(),
            ["resVersion"] = (ResourcesManager.Instance.CurrentVersionInfo?.ConfigVersion ?? -1).ToString(),
            ["rServerId"] = "-1",
            ["sServerId"] = "-1",
            ["deviceId"] = App.DeviceId,
            ["channelId"] = platform.GetCurrentPlatform().ToString(),
            ["actionId"] = (int)stage,
            ["acuntId"] = -1L,
            ["FirstStart"] = firstStart,
            ["Memory"] = App.MemoryBytes / 1024 / 1024,
        };
        HttpTranslateManager.Instance.SendMessage(report, platform.GetAddClientLog(), false);
    }
}
