/*
 * Drives the update as a chain of statuses: setUpdateStatus records the status and starts its
 * step, and the step sets the next status when it is done. Finding the servers and fetching
 * packages are left to servers and downloads, which get this object to report back to. Steps that
 * take time are enumerators started through Run, which turns an exception into an error box. The
 * chain also pauses for outside calls: ObbDownLoadCallback after the platform's work, and
 * StartDownloadUpdate after the player's consent.
 */
using System.Collections;

/// <summary>The door to the update, which brings the packages into step with the content servers at every start.</summary>
public sealed partial class ResourcesManager
{
    readonly ContentServers servers;
    readonly PackageDownloads downloads;
    /// <summary>
    /// Null until InitUpdateTips is called; until then GetUpdateTips returns an empty text.
    /// </summary>
    UpdateTips? tips;

    public ResourcesManager()
    {
        // Must be created before downloads, which receives it.
        servers = new(this);
        downloads = new(this, servers);
    }

    /// <summary>What lies in the data folder; none before the update has read it.</summary>
    public VersionInfo? CurrentVersionInfo { get; internal set; }

    public VersionInfo? ServerVersionInfo => servers.Version;

    public bool HasSmallHot => servers.smallHotCDNAddress != "";

    public EnumUpdateStatus CurrentStatus { get; private set; }

    static GamePlatform Platform => Game.Instance.PlatformTools;

    public override void OnInit()
    {
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_GET_CDN_ADDRESS, servers.handleCDNAddress);
        MessageController.Instance.AddNotification(NotificationNames.HTTP_MSG_ERROR, servers.handleHttpError);
    }

    public override void OnRelease()
    {
        // Names the same methods of the same servers object as OnInit; the field is readonly, so
        // the two can't drift apart.
        MessageController.Instance.RemoveNotification(NotificationNames.UPDATE_GET_CDN_ADDRESS, servers.handleCDNAddress);
        MessageController.Instance.RemoveNotification(NotificationNames.HTTP_MSG_ERROR, servers.handleHttpError);
    }

    public void StartCheck()
    {
        // Starts at once when the settings have settled; otherwise AwaitSettings looks again each
        // frame and then takes the same way.
        if (DeviceSettings.Settled.IsCompleted) setUpdateStatus(EnumUpdateStatus.START);
        else Run(AwaitSettings());
    }

    /// <summary>
    /// Enters the chain at the platform's step, which is also where START leads.
    /// </summary>
    public void checkMemory() => setUpdateStatus(EnumUpdateStatus.OBB_DOWNLOAD);

    /// <summary>The player has read what came before the update.</summary>
    public void GoOn()
    {
        // The tip is cleared before the chain moves on. The with expression makes a changed copy,
        // so the other settings keep their values.
        DeviceSettings.Current = DeviceSettings.Current with { StartTip = 0 };
        setUpdateStatus(EnumUpdateStatus.EXTRACT);
    }

    /// <summary>The player agreed to the download.</summary>
    public void StartDownloadUpdate() => Run(downloads.startDownload());

    public void InitUpdateTips() => tips = new();

    public string GetUpdateTips(int id) => tips?[id] ?? "";

    public string getCDNSmallHotAddress() => servers.smallHotCDNAddress;

    public bool CheckIsSmallHot(string name) => servers.CheckIsSmallHot(name);

    public string GetServerFileName(string name) => servers.GetServerFileName(name);

    public void setUpdateStatus(EnumUpdateStatus status)
    {
        // Set before the step starts, because a step can change the status again before this call
        // returns. After START, for instance, the status is already OBB_DOWNLOAD or later. A
        // status without a case below is only recorded.
        CurrentStatus = status;
        switch (status)
        {
            case EnumUpdateStatus.START:
                setUpdateStatus(EnumUpdateStatus.OBB_DOWNLOAD);
                break;
            case EnumUpdateStatus.OBB_DOWNLOAD:
                Platform.AddClientLog(StatsGameInfoType.ObbDownLoadStart);
                // Nothing follows here; the chain goes on when ObbDownLoadCallback is called.
                Platform.ObbDownLoad();
                break;
            case EnumUpdateStatus.EXTRACT:
                Platform.AddClientLog(StatsGameInfoType.DecompressResSatrt);
                Run(new Extraction(this, downloads).Run());
                break;
            case EnumUpdateStatus.LOAD_SERVER_SWITCH:
                // Without the platform's update no server is asked, and the steps after this one
                // are skipped.
                if (Platform.IsUseUpdate()) servers.loadCDNAddress();
                else Run(loadSimulation());
                break;
            case EnumUpdateStatus.LOAD_SERVER_VERSION:
                Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .1f);
                Run(servers.LoadServerVersion());
                break;
            case EnumUpdateStatus.COMPARE_APP_CODE:
                servers.CompareAppCode();
                break;
            case EnumUpdateStatus.DOWNLOAD_UPDATE:
                Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .3f);
                downloads.checkUpdate();
                break;
            case EnumUpdateStatus.CRC_CHECK:
                Platform.AddClientLog(StatsGameInfoType.CRCResStart);
                Run(downloads.checkCRC());
                break;
            case EnumUpdateStatus.FINISH:
                Send(NotificationNames.UPDATE_MESSAGE, GetUpdateTips(ResourceStringDefine.RESOURCE_LOAD));
                Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, 1f);
                Send(NotificationNames.UPDATE_PROGRESS_LOAD, 1f);
                break;
        }
    }

    /// <summary>The platform has seen to its further files, if it has any.</summary>
    public void ObbDownLoadCallback()
    {
        Platform.AddClientLog(StatsGameInfoType.ObbDownLoadEnd);
        setUpdateStatus(EnumUpdateStatus.EXTRACT);
    }

    /// <summary>Runs a step. What it throws ends the update with a box instead of leaving the player waiting.</summary>
    internal void Run(IEnumerator step)
    {
        StartRoutine(Guarded());

        // Advances the step by hand, because C# allows no yield return inside a try block that has
        // a catch. Only MoveNext is guarded, and the step's value is handed on outside the try.
        IEnumerator Guarded()
        {
            while (true)
            {
                try
                {
                    if (!step.MoveNext()) yield break;
                }
                catch (Exception e)
                {
                    // Logged before the box is shown, since showErrorWindow overwrites
                    // CurrentStatus with UPDATE_ERROR.
                    Log.Error($"The update stopped in {CurrentStatus}: {e}");
                    if (SmallFile.IsDiskFull(e)) showErrorWindow(ResourceStringDefine.NOT_ENGOUGH_STORAGE);
                    else if (e is UnauthorizedAccessException)
                        showErrorWindow(ResourceStringDefine.CANT_WRITE, Engine.UI.Markup.Literal(App.DataFolder));
                    else showErrorWindow(ResourceStringDefine.DOWNLOADING_ERROR);
                    // Drops the step for good; it isn't resumed after an exception.
                    yield break;
                }
                yield return step.Current;
            }
        }
    }

    IEnumerator AwaitSettings()
    {
        while (!DeviceSettings.Settled.IsCompleted) yield return null;
        setUpdateStatus(EnumUpdateStatus.START);
    }

    /// <summary>Plays the update through where the platform wants none.</summary>
    IEnumerator loadSimulation()
    {
        // One pause before and one after each of the five stages, about 1.8 seconds in all. The
        // status stays LOAD_SERVER_SWITCH, as FINISH isn't set here; the last stage sends the same
        // full UPDATE_PROGRESS_LOAD that FINISH does.
        const float pause = .3f;
        yield return Wait.Seconds(pause);
        Send(NotificationNames.UPDATE_MESSAGE, GetUpdateTips(ResourceStringDefine.RESOURCE_LOAD));
        foreach (string stage in (string[])
        [
            NotificationNames.UPDATE_PROGRESS_EXTRACT, NotificationNames.UPDATE_PROGRESS_SWITCH, NotificationNames.UPDATE_PROGRESS_DOWNLOAD,
            NotificationNames.UPDATE_PROGRESS_CRC, NotificationNames.UPDATE_PROGRESS_LOAD,
        ])
        {
            Send(stage, 1f);
            yield return Wait.Seconds(pause);
        }
    }

    /// <summary>Ends the update: the box's button quits the game.</summary>
    internal void showErrorWindow(int tip, params object[] values)
    {
        // Set directly, as no step belongs to this status. Handlers that test CurrentStatus then
        // ignore late answers.
        CurrentStatus = EnumUpdateStatus.UPDATE_ERROR;
        // The values fill the placeholders {0}, {1} and so on in the tip. A text with more
        // placeholders than values passed makes string.Format throw, so texts and callers must be
        // changed together.
        Send(NotificationNames.UPDATE_ERROR_WINDOW, string.Format(GetUpdateTips(tip), values));
    }

    internal void Send(string notification, object content) => MessageController.Instance.SendNotification(notification, this, content);
}
