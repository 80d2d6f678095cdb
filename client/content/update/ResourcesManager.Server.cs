/*
 * Finds the content servers, loads their package lists and decides whether to download.
 * LoadCDNAddress sends a question whose answer arrives later in handleCDNAddress, or in
 * handleHttpError if the request failed. A good answer fills cdnAddress, which getCDNAddress
 * needs, and leads to LoadServerVersion. That step loads the server's list, lays the small hot
 * list over it where there is one, and passes on to CompareAppCode, which picks the next status.
 */
using System.Collections;
using System.Text.Json;

/// <summary>Asks where the content servers are, and what they have.</summary>
public sealed partial class ResourcesManager
{
    /// <summary>Failures that are followed by another try.</summary>
    const int patience = 6;

    /// <summary>
    /// Both are compared before they are raised, so the first try may be followed by six more, and
    /// the seventh failure shows the error.
    /// </summary>
    int downloadServerVersionErrorTime, downloadServerSwitchErrorTime;
    string[] cdnAddress = [];
    string smallHotCDNAddress = "";

    public bool HasSmallHot => smallHotCDNAddress.Length > 0;

    public string getCDNSmallHotAddress() => smallHotCDNAddress;

    /// <summary>
    /// False as long as no small hot list has been loaded.
    /// </summary>
    public bool CheckIsSmallHot(string name) => smallHotVersionInfo?.FindItem(name) is not null;

    /// <summary>A package's path below a content server's address.</summary>
    public string GetServerFileName(string name) => CheckIsSmallHot(name) ? $"{smallHotVersionInfo!.ConfigVersion}/{name}" : name;

    /// <summary>
    /// Retries call AskForAddress directly, so the start is logged once for the step and not for
    /// each try.
    /// </summary>
    void LoadCDNAddress()
    {
        Platform.AddClientLog(StatsGameInfoType.GetCDNAddressSatrt);
        AskForAddress();
    }

    void AskForAddress()
    {
        Send(NotificationNames.UPDATE_MESSAGE, GetUpdateTips(ResourceStringDefine.LOADING_SERVER_SWITCH));
        Send(NotificationNames.UPDATE_PROGRESS_SWITCH, .5f);
        var question = new Notification(NotificationNames.UPDATE_GET_CDN_ADDRESS, this, null)
        {
            ["platform"] = Platform.GetCurrentPlatform(),
            ["version"] = Platform.GetVersionCode(),
            ["adid"] = "",
        };
        HttpTranslateManager.Instance.SendMessage(question, Platform.GetCDNAddress(), false);
    }

    void handleCDNAddress(Notification reply)
    {
        // An answer that comes after the step has ended is dropped; otherwise it would start the
        // following steps a second time.
        if (CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH) return;
        if (reply.Content is null)
        {
            LogCtrl.Error("handleCDNAddress 获取CDN信息失败！次数：" + downloadServerSwitchErrorTime);
            AskAgain();
            return;
        }
        // Content of another type, a missing "res" and a value that isn't a string all become an
        // empty text, which is reported below without a retry.
        string res = (reply.Content as IReadOnlyDictionary<string, object?>)?.GetValueOrDefault("res") as string ?? "";
        if (res.Length == 0)
        {
            ShowError(ResourceStringDefine.READING_SWITCH_ERROR, Platform.GetVersionCode(), Platform.GetCurrentPlatform());
            return;
        }
        // Entries after the third are ignored. "A;B" and "A;B;" both mean two content servers and
        // no small hot server.
        string[] addresses = [.. res.Split(';').Take(3).Select(address => address.Trim())];
        // The first two addresses are required and must be valid; the third is tested only when it
        // isn't empty.
        if (addresses.Length < 2 || !Array.TrueForAll(addresses[..2], IsWebAddress) || addresses is [_, _, { Length: > 0 } hot] && !IsWebAddress(hot))
        {
            LogCtrl.Error("非有效的热更新地址：" + res);
            ShowError(ResourceStringDefine.READING_SWITCH_FORMAT_ERROR, Platform.GetVersionCode(), Platform.GetCurrentPlatform(), res);
            return;
        }
        LogCtrl.Info("CDN获取成功：" + res);
        Send(NotificationNames.UPDATE_PROGRESS_SWITCH, 1f);
        cdnAddress = addresses[..2];
        smallHotCDNAddress = addresses.ElementAtOrDefault(2) ?? "";
        // 2 tries for each of the 2 addresses allow 4 checks.
        crcTotalCount = eachCDNTryTime * cdnAddress.Length;
        Platform.AddClientLog(StatsGameInfoType.GetCDNAddressEnd);
        setUpdateStatus(EnumUpdateStatus.LOAD_SERVER_VERSION);
    }

    void handleHttpError(Notification error)
    {
        // This notification reports failures of other requests too. Only a failed address
        // question, while its answer is still awaited, may cause a retry.
        if (error.Content is not Notification { Name: NotificationNames.UPDATE_GET_CDN_ADDRESS } || CurrentStatus != EnumUpdateStatus.LOAD_SERVER_SWITCH) return;
        LogCtrl.Error("handleHttpError 获取CDN信息失败！次数：" + downloadServerSwitchErrorTime);
        AskAgain();
    }

    void AskAgain()
    {
        if (downloadServerSwitchErrorTime++ < patience) AskForAddress();
        else ShowError(ResourceStringDefine.DOWNLOADING_ERROR);
    }

    /// <summary>
    /// The closing slash is required because file names are appended to the address as they are.
    /// </summary>
    static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" && address.EndsWith('/');

    /// <summary>The address for this try: the second one's turn comes when packages from the first were damaged again and again.</summary>
    string getCDNAddress() => cdnAddress[Math.Min(crcCheckCount / (eachCDNTryTime + 1), cdnAddress.Length - 1)];

    IEnumerator LoadServerVersion()
    {
        while (true)
        {
            // The address depends on crcCheckCount, which failures here don't change, so a retry
            // asks the same server again.
            var request = new WebRequest(getCDNAddress() + AppConst.VERSION_FILE_CONFIG);
            yield return request;
            serverVersionInfo = ReadVersion(request);
            if (serverVersionInfo is not null) break;
            if (GiveUp()) yield break;
        }
        LogCtrl.Info("本地文件版本：{0} 本地游戏版本：{1} 服务器文件版本：{2} 服务器允许最小游戏版本:{3}",
            currentVersionInfo!.ConfigVersion, Platform.GetVersionCode(), serverVersionInfo.ConfigVersion, serverVersionInfo.MiniCode);
        // Laid over the server's list before anything is compared, so small hot packages go
        // through the same comparison and download as the others.
        while (HasSmallHot && smallHotVersionInfo is null)
        {
            var request = new WebRequest(smallHotCDNAddress + AppConst.VERSION_FILE_CONFIG);
            yield return request;
            smallHotVersionInfo = ReadVersion(request);
            if (smallHotVersionInfo is not null) serverVersionInfo.Overlay(smallHotVersionInfo);
            else if (GiveUp()) yield break;
        }
        setUpdateStatus(EnumUpdateStatus.COMPARE_APP_CODE);

        // Both files share one patience.
        bool GiveUp()
        {
            if (downloadServerVersionErrorTime++ < patience) return false;
            ShowError(ResourceStringDefine.DOWNLOADING_ERROR);
            return true;
        }
    }

    /// <summary>
    /// Returns null both for a failed request and for text that isn't valid JSON, so the caller
    /// treats them alike. A list that parses also resets the count of failed address questions.
    /// </summary>
    VersionInfo? ReadVersion(WebRequest request)
    {
        string? error = request.Error;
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

    void CompareAppCode()
    {
        Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .2f);
        // When the program is too old, only the window is sent and no status follows, so the
        // update stops here. A local list newer than the server's skips the download. Equal
        // numbers still go to DOWNLOAD_UPDATE, because the number is saved with the first package
        // that arrives, while others may still be missing.
        if (serverVersionInfo!.MiniCode > Platform.GetVersionCode())
            Send(NotificationNames.UPDATE_ERROR_WINDOW, GetUpdateTips(ResourceStringDefine.APP_UPDATE_NECESSARY));
        else setUpdateStatus(currentVersionInfo!.ConfigVersion > serverVersionInfo.ConfigVersion ? EnumUpdateStatus.CRC_CHECK : EnumUpdateStatus.DOWNLOAD_UPDATE);
    }
}
