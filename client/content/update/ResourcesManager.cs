using System.Collections;

/// <summary>
/// Brings the content packages into step with the content server at every start, and loads what features show. The steps
/// of the update run one after the other; each reports to the update screen.
/// </summary>
public sealed partial class ResourcesManager : ComponentSingleton<ResourcesManager>
{
    VersionInfo? currentVersionInfo, serverVersionInfo, smallHotVersionInfo;

    /// <summary>What lies in the data folder; none before the update has read it.</summary>
    public VersionInfo? CurrentVersionInfo => currentVersionInfo;

    public VersionInfo? ServerVersionInfo => serverVersionInfo;

    public EnumUpdateStatus CurrentStatus { get; private set; }

    static GamePlatform Platform => Game.Instance.PlatformTools;

    public override void OnInit()
    {
        MessageController.Instance.AddNotification(NotificationNames.UPDATE_GET_CDN_ADDRESS, handleCDNAddress);
        MessageController.Instance.AddNotification(NotificationNames.HTTP_MSG_ERROR, handleHttpError);
    }

    public override void OnRelease()
    {
        MessageController.Instance.RemoveNotification(NotificationNames.UPDATE_GET_CDN_ADDRESS, handleCDNAddress);
        MessageController.Instance.RemoveNotification(NotificationNames.HTTP_MSG_ERROR, handleHttpError);
    }

    public void StartCheck() => setUpdateStatus(EnumUpdateStatus.START);

    public void checkMemory() => setUpdateStatus(EnumUpdateStatus.OBB_DOWNLOAD);

    public void setUpdateStatus(EnumUpdateStatus status)
    {
        CurrentStatus = status;
        switch (status)
        {
            case EnumUpdateStatus.START:
                setUpdateStatus(EnumUpdateStatus.OBB_DOWNLOAD);
                break;
            case EnumUpdateStatus.OBB_DOWNLOAD:
                Platform.AddClientLog(StatsGameInfoType.ObbDownLoadStart);
                Platform.ObbDownLoad();
                break;
            case EnumUpdateStatus.EXTRACT:
                Platform.AddClientLog(StatsGameInfoType.DecompressResSatrt);
                Run(File.Exists(LocalPath(AppConst.VERSION_FILE_CONFIG)) ? CheckPackagedVersion() : Extract());
                break;
            case EnumUpdateStatus.LOAD_SERVER_SWITCH:
                if (Platform.IsUseUpdate()) LoadCDNAddress();
                else Run(Simulate());
                break;
            case EnumUpdateStatus.LOAD_SERVER_VERSION:
                Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .1f);
                Run(LoadServerVersion());
                break;
            case EnumUpdateStatus.COMPARE_APP_CODE:
                CompareAppCode();
                break;
            case EnumUpdateStatus.DOWNLOAD_UPDATE:
                Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .3f);
                CheckUpdate();
                break;
            case EnumUpdateStatus.CRC_CHECK:
                Platform.AddClientLog(StatsGameInfoType.CRCResStart);
                Run(CheckPackages());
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
    void Run(IEnumerator step)
    {
        StartRoutine(Guarded());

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
                    Log.Error($"The update stopped in {CurrentStatus}: {e}");
                    ShowError(IsDiskFull(e) ? ResourceStringDefine.NOT_ENGOUGH_STORAGE : ResourceStringDefine.DOWNLOADING_ERROR);
                    yield break;
                }
                yield return step.Current;
            }
        }
    }

    /// <summary>Plays the update through where the platform wants none.</summary>
    IEnumerator Simulate()
    {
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
    void ShowError(int tip, params object[] values)
    {
        CurrentStatus = EnumUpdateStatus.UPDATE_ERROR;
        Send(NotificationNames.UPDATE_ERROR_WINDOW, string.Format(GetUpdateTips(tip), values));
    }

    void Send(string notification, object content) => MessageController.Instance.SendNotification(notification, this, content);

    static string LocalPath(string name) => Path.Combine(AppConst.GetDataPath(), name);

    static string PackagedPath(string name) => Path.Combine(AppConst.GetStreamingAssetsPath(false), name);

    /// <summary>Writes the local version file in one go: it is always whole, and carries the server's number.</summary>
    void SaveCurrentVersionFile()
    {
        currentVersionInfo!.ConfigVersion = serverVersionInfo!.ConfigVersion;
        string file = LocalPath(AppConst.VERSION_FILE_CONFIG);
        File.WriteAllText(file + ".part", currentVersionInfo.ToString());
        File.Move(file + ".part", file, overwrite: true);
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, currentVersionInfo.ConfigVersion.ToString());
    }

    /// <summary>Whether so many megabytes fit on the disk.</summary>
    static bool Fits(float size)
    {
        float free = Platform.GetFreeDiskSpace() / 1024f / 1024;
        LogCtrl.Debug($"磁盘可用容量:{free} MB");
        return size <= free;
    }

    /// <summary>What the systems answer when nothing more fits: 28 and 122 on Unix, 39 and 112 on Windows.</summary>
    static bool IsDiskFull(Exception e) => e is IOException && (e.HResult & 0xFFFF) is 28 or 122 or 39 or 112;
}
