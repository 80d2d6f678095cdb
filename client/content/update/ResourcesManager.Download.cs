/*
 * Compares the local package list with the server's, fetches what differs and then checks the
 * packages on disk. CheckUpdate fills needDownFiles and asks the player; the answer comes back
 * through StartDownloadUpdate, which runs Download. That ends in CRC_CHECK, where CheckPackages
 * either finishes the update or refills needDownFiles and asks again. crcCheckCount limits these
 * rounds and also picks the server address. Both version lists must be loaded before CheckUpdate
 * runs.
 */
using System.Collections;

/// <summary>Fetches the packages that changed or are damaged. A package is used and recorded only once it is whole.</summary>
public sealed partial class ResourcesManager
{
    /// <summary>
    /// With two addresses crcTotalCount becomes 4. Downloads made while crcCheckCount is 0, 1 or 2
    /// use the first address (2 / 3 = 0), those at 3 and 4 the second (3 / 3 = 1), and the fifth
    /// check gives up.
    /// </summary>
    const int eachCDNTryTime = 2;

    /// <summary>The configuration packages of all editions; each edition keeps only its own fresh.</summary>
    static readonly string[] editionPackages =
    [
        "pkg_config.dud", "pkg_config_na.dud", "pkg_config_en.dud", "pkg_config_vt.dud", "pkg_config_kr.dud", "pkg_config_dev.dud",
        "pkg_config_alpha.dud", "pkg_config_sea.dud", "pkg_config_pt.dud", "pkg_config_es.dud", "pkg_config_drovik.dud",
    ];

    List<string> needDownFiles = [];
    /// <summary>
    /// Packages whose last download failed. An older copy may still match its own local record, so
    /// the check on disk alone wouldn't notice them.
    /// </summary>
    readonly HashSet<string> failedFiles = [];
    HashSet<string>? hotBlacklist;
    /// <summary>
    /// Null while a download is running; onThreadCompleted sets it, which ends the wait in
    /// Download.
    /// </summary>
    ThreadNotiData? finishedDownload;
    int crcCheckCount, crcTotalCount = 2;

    /// <summary>The player agreed to the download.</summary>
    public void StartDownloadUpdate() => Run(Download());

    bool isHotUpdateBlacklistFile(string name)
    {
        if (hotBlacklist is null)
        {
            int edition = (int)Game.Instance.languageType;
            // The cast to uint turns a negative number into a huge one, so one comparison covers
            // both ends. An unknown edition is only logged: no index equals it, and all the
            // configuration packages are then left out.
            if ((uint)edition >= editionPackages.Length) LogCtrl.Error("没有支持的语言版本:{0}", edition);
            // The position in editionPackages is the language number: edition 2 keeps
            // pkg_config_en.dud and excludes the rest. The set is built once, so a later language
            // change has no effect on it.
            hotBlacklist = [.. editionPackages.Where((_, i) => i != edition)];
        }
        return hotBlacklist.Contains(name);
    }

    void CheckUpdate()
    {
        needDownFiles = currentVersionInfo!.Compare(serverVersionInfo!, isHotUpdateBlacklistFile, name => File.Exists(LocalPath(name)), out bool changed);
        // With nothing to download, the local number is still raised to the server's. Otherwise
        // Download saves the list after each package that arrives.
        if (changed || needDownFiles.Count == 0 && currentVersionInfo.ConfigVersion < serverVersionInfo!.ConfigVersion) SaveCurrentVersionFile();
        if (!Fits(serverVersionInfo!.GetUpdateSize(needDownFiles))) ShowError(ResourceStringDefine.NOT_ENGOUGH_STORAGE);
        else if (needDownFiles.Count == 0) setUpdateStatus(EnumUpdateStatus.CRC_CHECK);
        else AskForDownload();
    }

    void AskForDownload() => Send(NotificationNames.UPDATE_NO_WIFI_DOWNLOAD, serverVersionInfo!.GetUpdateSizeStr(needDownFiles));

    IEnumerator Download()
    {
        failedFiles.Clear();
        for (int i = 0; i < needDownFiles.Count; i++)
        {
            // Names get into needDownFiles only if the server's list has them, which is why the
            // result is taken as not null.
            var item = serverVersionInfo!.FindItem(needDownFiles[i])!;
            string arriving = LocalPath(item.Name) + ".new";
            string source = getCDNAddress() + GetServerFileName(item.Name);
            Log.Debug(source);
            // Must be cleared before the event is added, or the previous package's notice would
            // end the wait at once.
            finishedDownload = null;
            ThreadManager.Instance.AddEvent(new() { Key = EnumThreadEventType.Download, Params = { source, arriving } }, onThreadCompleted);
            MessageController.Instance.SendNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS, null, $"{i + 1}/{needDownFiles.Count}");
            while (finishedDownload is null) yield return null;

            bool whole = false;
            if (finishedDownload.Error is null)
            {
                // A fault during the check isn't rethrown here: whole stays false and the package
                // counts as failed.
                var check = new Work(() => whole = IsWhole(arriving, item));
                yield return check;
            }
            if (whole)
            {
                // The file is put in place before the list names it. A cut in between leaves an
                // outdated record, not a record of a package that isn't there.
                File.Move(arriving, LocalPath(item.Name), overwrite: true);
                currentVersionInfo!.Adopt(item);
                SaveCurrentVersionFile();
            }
            else
            {
                File.Delete(arriving);
                failedFiles.Add(item.Name);
                // The partial file is already deleted, so this measures the room a new try would
                // have. Code 28 is one that IsDiskFull recognises, so Run shows the storage
                // message. For other failures the loop goes on with the next package.
                if (!Fits(item.Size)) throw new IOException("There is no room for " + item.Name, 28);
            }
            // Fills the bar from .3 to 1: after the first of four packages it stands at .3 + .7 /
            // 4 = .475.
            Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .3f + .7f * (i + 1) / needDownFiles.Count);
        }
        yield return Wait.FrameEnd;
        setUpdateStatus(EnumUpdateStatus.CRC_CHECK);
    }

    void onThreadCompleted(ThreadNotiData notice)
    {
        if (notice.Name == EnumThreadEventType.Download) finishedDownload = notice;
    }

    /// <summary>Looks at every package in the data folder, and has the damaged ones fetched again.</summary>
    IEnumerator CheckPackages()
    {
        Send(NotificationNames.UPDATE_PROGRESS_CRC, 0f);
        if (++crcCheckCount > crcTotalCount)
        {
            ShowError(ResourceStringDefine.CRC_ERROR);
            LogCtrl.Error("CRC校验失败！");
            yield break;
        }
        Send(NotificationNames.UPDATE_MESSAGE, GetUpdateTips(ResourceStringDefine.CRC));

        // What the server no longer has can't be fetched again, and nothing uses it.
        VersionItem[] items = [.. currentVersionInfo!.ItemList.Where(item => !isHotUpdateBlacklistFile(item.Name) && serverVersionInfo!.FindItem(item.Name) is not null)];
        var isWhole = new bool[items.Length];
        // Each index writes only its own slot of isWhole, so the parallel loop needs no lock.
        var check = new Work(() => Parallel.For(0, items.Length, i => isWhole[i] = IsWhole(LocalPath(items[i].Name), items[i])));
        yield return check;
        if (check.Fault is { } fault) throw fault;
        foreach (var item in items.Where((_, i) => !isWhole[i]))
            LogCtrl.Error("{0}CRC校验失败！文件：{1} 记录：{2}", item.Name, PackageCheck.TailCrc(LocalPath(item.Name)), item.CRC);
        // Union drops duplicates, so a package that is both damaged and failed is fetched once.
        needDownFiles = [.. items.Where((_, i) => !isWhole[i]).Select(item => item.Name).Union(failedFiles)];
        if (needDownFiles.Count > 0)
        {
            AskForDownload();
            yield break;
        }
        LogCtrl.Info("CRC校验完成！");
        // Gives a later round its full number of tries, beginning with the first address again.
        crcCheckCount = 0;
        Send(NotificationNames.UPDATE_PROGRESS_CRC, 1f);
        Platform.AddClientLog(StatsGameInfoType.CRCResEnd);
        setUpdateStatus(EnumUpdateStatus.FINISH);
    }

    /// <summary>
    /// Stops at the first test that fails, so the hash of the file is computed only when the tail
    /// CRC matches and the file exists. Download passes the server's record, CheckPackages the
    /// local one.
    /// </summary>
    static bool IsWhole(string file, VersionItem item) =>
        PackageCheck.TailCrc(file) == item.CRC && File.Exists(file) && PackageCheck.Hash(file) == item.Hash;
}
