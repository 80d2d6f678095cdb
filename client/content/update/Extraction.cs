using System.Collections;

/// <summary>Puts the packages that came with the program into the data folder, unless that has the same or newer ones.</summary>
public sealed class Extraction(ResourcesManager update) : UpdateStep(update)
{
    public IEnumerator Run()
    {
        yield return null;
        if (DeviceSettings.Current.UnwritableFolder is { Length: > 0 } folder)
        {
            showErrorWindow(ResourceStringDefine.CANT_WRITE, Engine.UI.Markup.Literal(folder));
            yield break;
        }
        var packaged = VersionInfo.Parse(File.ReadAllText(PackageFolder.Packaged(AppConst.VERSION_FILE_CONFIG)));
        var local = PackageFolder.ReadVersion();
        LogCtrl.Debug("The program brought content {0}, the data folder has {1}", packaged.ConfigVersion, local?.ConfigVersion);
        if (local is null || local.ConfigVersion < packaged.ConfigVersion)
        {
            Update.Run(Extract(packaged));
            yield break;
        }
        Update.CurrentVersionInfo = local;
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, local.ConfigVersion.ToString());
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, 1f);
        Next(EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }

    /// <summary>The version file goes first and comes back last, so that after a cut the next start extracts again.</summary>
    IEnumerator Extract(VersionInfo packaged)
    {
        var folder = Directory.CreateDirectory(AppConst.GetDataPath());
        File.Delete(PackageFolder.VersionFile);
        foreach (var rest in folder.GetFiles().Where(file => file.Extension is ".new" or ".part")) rest.Delete();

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
        var files = packaged.ItemList.Select(item => (From: PackageFolder.Packaged(item.Name), To: PackageFolder.Local(item.Name)))
            .ToArray();
        var copying = new Work(() =>
        {
            foreach (var (from, to) in files.Where(file => File.Exists(file.From)))
            {
                File.Copy(from, to, overwrite: true);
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
