/*
 * Finds the content servers and reads their package lists, as three steps of the update.
 * loadCDNAddress sends a question whose answer comes to handleCDNAddress, or to handleHttpError
 * when the request failed; a good answer fills the addresses. LoadServerVersion then fetches the
 * first server's list and lays the small hot update's list over it, and CompareAppCode chooses the
 * next step from the result. The addresses must be there before AddressOf or LoadServerVersion is
 * used, and Version before CompareAppCode.
 */
using System.Collections;
using System.Text.Json;

/// <summary>Asks where the content servers are, and what they have.</summary>
public sealed class ContentServers(ResourcesManager update) : UpdateStep(update)
{
    /// <summary>Failures that are followed by another try.</summary>
    const int patience = 6;

    int downloadServerVersionErrorTime, downloadServerSwitchErrorTime;
    /// <summary>
    /// Empty until handleCDNAddress has accepted an answer, then two addresses, each ending in a
    /// slash. AddressOf can't be used before that, since its index would be -1.
    /// </summary>
    string[] cdnAddress = [];
    VersionInfo? smallHotVersionInfo;

    /// <summary>What the servers have, the small hot update included; none before they have told.</summary>
    public VersionInfo? Version { get; private set; }

    public int Count => cdnAddress.Length;

    /// <summary>Where the small hot update lists its packages; empty when there is none.</summary>
    public string smallHotCDNAddress { get; private set; } = "";

    public bool CheckIsSmallHot(string name) => smallHotVersionInfo?.FindItem(name) is not null;

    /// <summary>A package's path below a content server's address.</summary>
    public string GetServerFileName(string name) => CheckIsSmallHot(name) ? $"{smallHotVersionInfo!.ConfigVersion}/{name}" : name;

    /// <summary>Where one of the servers has a package; past the last server it is still the last.</summary>
    public string AddressOf(string package, int server) => cdnAddress[Math.Min(server, Count - 1)] + GetServerFileName(package);

    public void loadCDNAddress()
    {
        Platform.AddClientLog(StatsGameInfoType.GetCDNAddressSatrt);
        AskForAddress();
    }

    void AskForAddress()
    {
        Send(NotificationNames.UPDATE_MESSAGE, Tip(ResourceStringDefine.LOADING_SERVER_SWITCH));
        Send(NotificationNames.UPDATE_PROGRESS_SWITCH, .5f);
        var question = new Notification(NotificationNames.UPDATE_GET_CDN_ADDRESS, Update, null)
        {
            ["platform"] = Platform.GetCurrentPlatform(),
            ["version"] = Platform.GetVersionCode(),
            ["adid"] = Platform.AdvertisingId,
        };
        HttpTranslateManager.Instance.SendMessage(question, Platform.GetCDNAddress(), false);
    }

    public void handleCDNAddress(Notification reply)
    {
        // An answer that comes after the step has moved on is dropped, so it can neither change
        // the addresses nor count as a failure.
        if (Update.CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH) return;
        if (reply.Content is null)
        {
            LogCtrl.Error("handleCDNAddress 获取CDN信息失败！次数：" + downloadServerSwitchErrorTime);
            AskAgain();
            return;
        }
        // Content of another type, or without a text under "res", ends up as "" and goes to the
        // error window. Only a failed request or an answer without content is asked again.
        string res = (reply.Content as IReadOnlyDictionary<string, object?>)?.GetValueOrDefault("res") as string ?? "";
        if (res.Length == 0)
        {
            showErrorWindow(ResourceStringDefine.READING_SWITCH_ERROR, Platform.GetVersionCode(), Platform.GetCurrentPlatform());
            return;
        }
        // The answer is "first;second;smallHot", where the third may be missing or blank: "a;b;"
        // gives two addresses. Anything after the third is ignored.
        string[] addresses = [.. res.Split(';').Take(3).Select(address => address.Trim())];
        if (addresses is [_, _, ""]) addresses = addresses[..2];
        if (addresses.Length < 2 || !Array.TrueForAll(addresses, IsWebAddress))
        {
            LogCtrl.Error("非有效的热更新地址：" + res);
            showErrorWindow(ResourceStringDefine.READING_SWITCH_FORMAT_ERROR, Platform.GetVersionCode(), Platform.GetCurrentPlatform(),
                Engine.UI.Markup.Literal(res));
            return;
        }
        LogCtrl.Info("CDN获取成功：" + res);
        Send(NotificationNames.UPDATE_PROGRESS_SWITCH, 1f);
        // Packages hold scripts, and the list that vouches for them comes from the same place.
        addresses = Array.ConvertAll(addresses, HttpTranslateManager.ChangeHttpHeadURL);
        cdnAddress = addresses[..2];
        smallHotCDNAddress = addresses.ElementAtOrDefault(2) ?? "";
        Platform.AddClientLog(StatsGameInfoType.GetCDNAddressEnd);
        Next(EnumUpdateStatus.LOAD_SERVER_VERSION);
    }

    public void handleHttpError(Notification error)
    {
        // A failure carries the question that failed as its content, so failures of other requests
        // are told apart by that question's name.
        if (error.Content is not Notification { Name: NotificationNames.UPDATE_GET_CDN_ADDRESS }) return;
        if (Update.CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH) return;
        LogCtrl.Error("handleHttpError 获取CDN信息失败！次数：" + downloadServerSwitchErrorTime);
        AskAgain();
    }

    void AskAgain()
    {
        // The count is compared before it grows: failures one to six ask again at once, and the
        // seventh shows the window.
        if (downloadServerSwitchErrorTime++ < patience) AskForAddress();
        else showErrorWindow(ResourceStringDefine.DOWNLOADING_ERROR);
    }

    static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" && address.EndsWith('/');

    public IEnumerator LoadServerVersion()
    {
        // Only the first server is asked for the list. When GiveUp ends the routine, Next isn't
        // called, so the update doesn't go on without a list.
        while (true)
        {
            var request = AskForVersion(cdnAddress[0]);
            yield return request;
            Version = ReadVersion(request);
            if (Version is not null) break;
            if (GiveUp()) yield break;
        }
        LogCtrl.Info("本地文件版本：{0} 本地游戏版本：{1} 服务器文件版本：{2} 服务器允许最小游戏版本:{3}",
            Local.ConfigVersion, Platform.GetVersionCode(), Version.ConfigVersion, Version.MiniCode);
        // Passed over when there is no small hot address. Otherwise its list is required too, and
        // is merged into Version before Next, so that later steps see one list.
        while (smallHotCDNAddress != "" && smallHotVersionInfo is null)
        {
            var request = AskForVersion(smallHotCDNAddress);
            yield return request;
            smallHotVersionInfo = ReadVersion(request);
            if (smallHotVersionInfo is not null) Version.Overlay(smallHotVersionInfo);
            else if (GiveUp()) yield break;
        }
        Next(EnumUpdateStatus.COMPARE_APP_CODE);

        // Both files share one patience.
        bool GiveUp()
        {
            // Counts on across both loops: after four failures with the first list, the second may
            // fail twice and still be asked again, and its third failure gives up.
            if (downloadServerVersionErrorTime++ < patience) return false;
            showErrorWindow(ResourceStringDefine.DOWNLOADING_ERROR);
            return true;
        }
    }

    static WebRequest AskForVersion(string address)
    {
        Log.Debug(address + AppConst.VERSION_FILE_CONFIG);
        return new(address + AppConst.VERSION_FILE_CONFIG);
    }

    VersionInfo? ReadVersion(WebRequest request)
    {
        string? error = request.Error;
        // A list that arrives but isn't valid JSON is handled like a failed request: it is logged
        // and gives null, which makes LoadServerVersion count a failure. Other exceptions pass
        // through.
        if (error is null)
            try
            {
                var version = VersionInfo.Parse(request.Text);
                downloadServerSwitchErrorTime = 0;
                return version;
            }
            catch (JsonException e) { error = e.Message; }
        Log.Warn($"{request.Url}: {error}");
        return null;
    }

    public void CompareAppCode()
    {
        Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .2f);
        // A program older than the servers' minimum gets the window and no next step. A local list
        // newer than the served one skips the download and is only checked. Equal numbers still go
        // to the download step, because packages may be missing.
        if (Version!.MiniCode > Platform.GetVersionCode())
            Send(NotificationNames.UPDATE_ERROR_WINDOW, Tip(ResourceStringDefine.APP_UPDATE_NECESSARY));
        else if (Local.ConfigVersion > Version.ConfigVersion) Next(EnumUpdateStatus.CRC_CHECK);
        else Next(EnumUpdateStatus.DOWNLOAD_UPDATE);
    }
}
