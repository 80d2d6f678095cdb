using System.Collections;

/// <summary>Puts the packages that came with the program into the data folder, unless it can play with those that lie there.</summary>
public sealed class Extraction(ResourcesManager update, PackageDownloads downloads) : UpdateStep(update)
{
    /// <summary>The game's own server has nothing but what came with the program.</summary>
    static bool AsksElsewhere => Platform.IsUseUpdate() && !DeviceSettings.Current.Till;

    public IEnumerator Run()
    {
        yield return null;
        if (DeviceSettings.Current is { StartTip: not 0 and var tip, StartTipPath: var path })
        {
            if (tip == ResourceStringDefine.CHARACTERS_RESTORED || tip == ResourceStringDefine.CHARACTERS_LOST)
                Send(NotificationNames.UPDATE_NOTICE, string.Format(Tip(tip), Engine.UI.Markup.Literal(path)));
            else showErrorWindow(tip, Engine.UI.Markup.Literal(path));
            yield break;
        }
        string list = PackageFolder.Packaged(AppConst.VERSION_FILE_CONFIG);
        var packaged = VersionInfo.Parse(File.ReadAllText(list));
        packaged.Program = PackageCheck.Hash(list);
        var local = Update.CurrentVersionInfo = PackageFolder.ReadVersion();
        LogCtrl.Debug("The program brought content {0}, the data folder has {1}", packaged.ConfigVersion, local?.ConfigVersion);
        if (local is null || !Fits(local, packaged))
        {
            Update.Run(Extract(packaged));
            yield break;
        }
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, local.ConfigVersion.ToString());
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, 1f);
        Next(EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }

    /// <summary>
    /// Whether this program can play with the data folder's packages. Another copy of the game may have laid its own down, and only
    /// a content server that is asked again replaces what is missing or cut short.
    /// </summary>
    bool Fits(VersionInfo local, VersionInfo packaged)
    {
        if (local.ConfigVersion < packaged.ConfigVersion) return false;
        if (packaged.ItemList.Exists(item => local.FindItem(item.Name) is null)) return false;
        bool isOwn = local.Program == packaged.Program && !(local.Served && DeviceSettings.Current.Till);
        return AsksElsewhere ? isOwn || local.Served : isOwn && local.ItemList.TrueForAll(IsThere);
    }

    bool IsThere(VersionItem item) =>
        downloads.isHotUpdateBlacklistFile(item.Name) || PackageCheck.TailCrc(PackageFolder.Local(item.Name)) == item.CRC;

    /// <summary>The version file goes first and comes back last, so that after a cut the next start extracts again.</summary>
    IEnumerator Extract(VersionInfo packaged)
    {
        var files = packaged.ItemList.Select(item => (From: PackageFolder.Packaged(item.Name), To: PackageFolder.Local(item.Name)))
            .Where(file => File.Exists(file.From)).ToArray();
        if (!AsksElsewhere && !packaged.ItemList.TrueForAll(item => PackageCheck.TailCrc(PackageFolder.Packaged(item.Name)) == item.CRC))
        {
            showErrorWindow(ResourceStringDefine.PACKAGE_DAMAGED);
            yield break;
        }

        var folder = Directory.CreateDirectory(AppConst.GetDataPath());
        File.Delete(PackageFolder.VersionFile);
        foreach (var old in folder.GetFiles()) old.Delete();

        string tip = Tip(ResourceStringDefine.EXTRACT);
        Send(NotificationNames.UPDATE_MESSAGE, tip);
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, .3f);
        Update.CurrentVersionInfo = packaged;
        if (!PackageFolder.Fits(packaged.GetTotalSize()))
        {
            showErrorWindow(ResourceStringDefine.NOT_ENGOUGH_STORAGE);
            yield break;
        }
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, packaged.ConfigVersion.ToString());

        // The copies run on another thread and wait for no frame; the screen shows how many are done.
        int written = 0, shown = 0, all = packaged.ItemList.Count;
        var copying = new Work(() =>
        {
            foreach (var (from, to) in files)
            {
                File.Copy(from, to);
                Interlocked.Increment(ref written);
            }
        });
        while (!copying.Done)
        {
            yield return null;
            if (shown == written) continue;
            shown = written;
            Send(NotificationNames.UPDATE_MESSAGE, $"{tip} {shown}/{all}");
            Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, .3f + .5f * shown / all);
        }
        if (copying.Fault is { } fault) throw fault;
        PackageFolder.WriteVersion(packaged);
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, 1f);
        Platform.AddClientLog(StatsGameInfoType.DecompressResEnd);
        Next(EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }
}
