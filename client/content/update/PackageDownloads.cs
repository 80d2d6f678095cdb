/*
 * Brings the data folder's packages in line with the served list. checkUpdate works out what to
 * fetch and asks for leave; startDownload fetches the packages one by one, checks each and records
 * it; checkCRC then verifies the whole folder and sends damaged or failed packages round again,
 * until all are whole or the rounds are used up. The rounds share needDownFiles, failedFiles and
 * crcCheckCount. The served and the local list must both be loaded before checkUpdate.
 */
using System.Collections;

/// <summary>Fetches the packages that changed or are damaged. A package is used and recorded only once it is whole.</summary>
public sealed class PackageDownloads(ResourcesManager update, ContentServers servers) : UpdateStep(update)
{
    const int eachCDNTryTime = 2;

    List<string> needDownFiles = [];
    readonly HashSet<string> failedFiles = [];
    /// <summary>
    /// Null while a download is under way. onThreadCompleted sets it and startDownload looks at it
    /// once a frame, which works because only one download runs at a time.
    /// </summary>
    ThreadNotiData? finishedDownload;
    int crcCheckCount;

    VersionInfo Served => servers.Version!;

    /// <summary>The tables of the other editions aren't kept fresh.</summary>
    public bool isHotUpdateBlacklistFile(string name)
    {
        bool isTables = name.StartsWith("pkg_config", StringComparison.Ordinal);
        return isTables && name != LocalizationConfig.ConfigPackageAmong(servers.Version, Update.CurrentVersionInfo);
    }

    public void checkUpdate()
    {
        var edition = Game.Instance.languageType;
        if (edition is < EnumLanguageType.CN or >= EnumLanguageType.Max) LogCtrl.Error("没有支持的语言版本:{0}", edition);
        needDownFiles = Local.Compare(Served, isHotUpdateBlacklistFile, name => File.Exists(PackageFolder.Local(name)), out bool changed);
        // With nothing to fetch, no package would bring the new number into the local list, so it
        // is written here: local 5 and served 6 become 6. Otherwise an unchanged list waits for
        // the first package that is adopted.
        if (changed || needDownFiles.Count == 0 && Local.ConfigVersion < Served.ConfigVersion) saveCurrentVersionFile();
        if (!PackageFolder.Fits(Served.GetUpdateSize(needDownFiles))) showErrorWindow(ResourceStringDefine.NOT_ENGOUGH_STORAGE);
        else if (needDownFiles.Count == 0) Next(EnumUpdateStatus.CRC_CHECK);
        else AskForDownload();
    }

    /// <summary>
    /// Only announces the size. Nothing in this class calls startDownload, so the update rests here
    /// until it is started from outside.
    /// </summary>
    void AskForDownload() => Send(NotificationNames.UPDATE_NO_WIFI_DOWNLOAD, Served.GetUpdateSizeStr(needDownFiles));

    public IEnumerator startDownload()
    {
        // Keeps only this round's failures, which checkCRC adds to its own findings.
        failedFiles.Clear();
        for (int i = 0; i < needDownFiles.Count; i++)
        {
            // checkCRC may name a package that only the local list knows, hence the second lookup.
            var item = Served.FindItem(needDownFiles[i]) ?? Local.FindItem(needDownFiles[i])!;
            // The package arrives beside the one in use, which stays untouched until the new one
            // has passed its check.
            string arriving = PackageFolder.Local(item.Name) + ".new";
            // The second server's turn comes when packages from the first were damaged again and again.
            string source = servers.AddressOf(item.Name, server: crcCheckCount / (eachCDNTryTime + 1));
            Log.Debug(source);
            // Must be cleared before the job is handed over; clearing it afterwards could wipe out
            // a notice that had already come, and the loop below would wait forever.
            finishedDownload = null;
            var job = new ThreadEvent { Key = EnumThreadEventType.Download, Params = { source, arriving }, MostBytes = item.MostBytes() };
            ThreadManager.Instance.AddEvent(job, onThreadCompleted);
            MessageController.Instance.SendNotification(NotificationNames.UPDATE_DOWNLOAD_PROGRESS, null, $"{i + 1}/{needDownFiles.Count}");
            while (finishedDownload is null) yield return null;

            bool whole = false;
            if (finishedDownload.Error is null)
            {
                // Hashing reads the whole file, so it runs as Work while this routine waits. If
                // the check throws, whole stays false and the package counts as failed.
                var check = new Work(() => whole = PackageCheck.IsWhole(arriving, item));
                yield return check;
            }
            if (whole)
            {
                // The file is moved before it is recorded, so a cut in between leaves the record
                // behind the file, not ahead of it. Saving after each package keeps the finished
                // ones if the download is broken off.
                File.Move(arriving, PackageFolder.Local(item.Name), overwrite: true);
                Local.Adopt(item);
                saveCurrentVersionFile();
            }
            else
            {
                File.Delete(arriving);
                failedFiles.Add(item.Name);
                // The partial file is deleted first, so its space counts as free. If there is
                // still too little room, another round would be no help and the download stops
                // here.
                if (!PackageFolder.Fits(item.Size)) throw new IOException("There is no room for " + item.Name, 28);
            }
            // Runs from .3 to 1: after the second of four packages it shows .65.
            Send(NotificationNames.UPDATE_PROGRESS_DOWNLOAD, .3f + .7f * (i + 1) / needDownFiles.Count);
        }
        yield return Wait.FrameEnd;
        Next(EnumUpdateStatus.CRC_CHECK);
    }

    void onThreadCompleted(ThreadNotiData notice)
    {
        if (notice.Name == EnumThreadEventType.Download) finishedDownload = notice;
    }

    /// <summary>Looks at every package in the data folder, and has the damaged ones fetched again.</summary>
    public IEnumerator checkCRC()
    {
        Send(NotificationNames.UPDATE_PROGRESS_CRC, 0f);
        // Counts checks in a row, each of which may lead to another download. With two servers the
        // limit is 2 * 2 = 4; downloads at counts 0 to 2 use the first server, those at 3 and 4
        // the second.
        if (++crcCheckCount > eachCDNTryTime * servers.Count)
        {
            showErrorWindow(ResourceStringDefine.CRC_ERROR);
            Log.Error("CRC校验失败！");
            yield break;
        }
        Send(NotificationNames.UPDATE_MESSAGE, Tip(ResourceStringDefine.CRC));

        VersionItem[] items = [.. Local.ItemList.Where(item => !isHotUpdateBlacklistFile(item.Name))];
        var isWhole = new bool[items.Length];
        // Each index writes only its own slot of isWhole, so the parallel checks need no lock.
        var check = new Work(() =>
            Parallel.For(0, items.Length, i => isWhole[i] = PackageCheck.IsWhole(PackageFolder.Local(items[i].Name), items[i])));
        yield return check;
        // Without this, slots left false by a broken check would pass for damaged packages and be
        // fetched again.
        if (check.Fault is { } fault) throw fault;
        // The numbers cover only the last 20 bytes. If they are equal, the damage was found by the
        // hash of the whole file.
        foreach (var item in items.Where((_, i) => !isWhole[i]))
            Log.Error($"{item.Name}CRC校验失败！文件：{PackageCheck.TailCrc(PackageFolder.Local(item.Name))} 记录：{item.CRC}");
        // A failed download leaves the old package and its old record, which still match each
        // other, so only failedFiles shows that the new one is missing. Union names a package once
        // even if it is in both.
        needDownFiles = [.. items.Where((_, i) => !isWhole[i]).Select(item => item.Name).Union(failedFiles)];
        if (needDownFiles.Count > 0)
        {
            AskForDownload();
            yield break;
        }
        LogCtrl.Info("CRC校验完成！");
        // A later update starts again with the first server and all its rounds.
        crcCheckCount = 0;
        Send(NotificationNames.UPDATE_PROGRESS_CRC, 1f);
        Platform.AddClientLog(StatsGameInfoType.CRCResEnd);
        Next(EnumUpdateStatus.FINISH);
    }

    /// <summary>The local list carries the server's number from its first change on.</summary>
    void saveCurrentVersionFile()
    {
        (Local.ConfigVersion, Local.Served) = (Served.ConfigVersion, true);
        PackageFolder.WriteVersion(Local);
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, Local.ConfigVersion.ToString());
    }
}
