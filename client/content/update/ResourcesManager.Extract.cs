/*
 * Decides whether the data folder needs the packages that shipped with the program, and copies
 * them there. CheckPackagedVersion compares the two version lists and either keeps the local one
 * or hands over to Extract. Both leave currentVersionInfo loaded and go on to LOAD_SERVER_SWITCH,
 * since the later steps compare that list with the server's. Lack of space ends the update with a
 * box, and exceptions travel to Run, which does the same.
 */
using System.Collections;

/// <summary>Puts the packages that came with the program into the data folder, where the update keeps them fresh.</summary>
public sealed partial class ResourcesManager
{
    /// <summary>Extracts again only when the program brought newer content than the data folder has.</summary>
    IEnumerator CheckPackagedVersion()
    {
        var request = new WebRequest(PackagedPath(AppConst.VERSION_FILE_CONFIG));
        yield return request;
        if (request.Error is not null) throw new IOException($"The program came without a readable {AppConst.VERSION_FILE_CONFIG}: {request.Error}");
        var packaged = VersionInfo.Parse(request.Text);
        currentVersionInfo = ReadLocalVersion();
        LogCtrl.Info("The program brought content {0}, the data folder has {1}", packaged.ConfigVersion, currentVersionInfo?.ConfigVersion);
        // Equal numbers keep the local content, and so does a higher local number, so packages
        // fetched from the server aren't replaced by older shipped ones. Local 119 against
        // packaged 120 extracts.
        if (currentVersionInfo is null || currentVersionInfo.ConfigVersion < packaged.ConfigVersion)
        {
            // Extract runs as a routine of its own and sets the next status itself, so this one
            // must stop here.
            Run(Extract());
            yield break;
        }
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, currentVersionInfo.ConfigVersion.ToString());
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, 1f);
        setUpdateStatus(EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }

    /// <summary>None when the file is damaged; its packages are then laid down anew.</summary>
    static VersionInfo? ReadLocalVersion()
    {
        // A file that has vanished raises an IOException too and gives null. Exceptions of other
        // kinds pass to the caller.
        try { return VersionInfo.Parse(File.ReadAllText(LocalPath(AppConst.VERSION_FILE_CONFIG))); }
        catch (Exception e) when (e is IOException or System.Text.Json.JsonException)
        {
            Log.Warn($"The list of content packages can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>The version file goes first and comes back last, so that after a cut the next start extracts again.</summary>
    IEnumerator Extract()
    {
        string versionFile = LocalPath(AppConst.VERSION_FILE_CONFIG), packagedVersion = PackagedPath(AppConst.VERSION_FILE_CONFIG);
        // Does nothing when the folder exists. It has to come first, because deleting and listing
        // below fail without the folder.
        Directory.CreateDirectory(AppConst.GetDataPath());
        File.Delete(versionFile);
        // Leftovers of interrupted work: .new from downloads, .part from writing the version file.
        foreach (string rest in Directory.EnumerateFiles(AppConst.GetDataPath()).Where(file => Path.GetExtension(file) is ".new" or ".part")) File.Delete(rest);
        yield return Wait.FrameEnd;

        string tip = GetUpdateTips(ResourceStringDefine.EXTRACT);
        Send(NotificationNames.UPDATE_MESSAGE, tip);
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, .3f);
        currentVersionInfo = VersionInfo.Parse(File.ReadAllText(packagedVersion));
        yield return Wait.FrameEnd;
        // The version file is already gone at this point, so stopping here also makes the next
        // start extract again.
        if (!Fits(currentVersionInfo.GetTotalSize()))
        {
            ShowError(ResourceStringDefine.NOT_ENGOUGH_STORAGE);
            yield break;
        }
        Send(NotificationNames.UPDATE_RESOURCE_VERSION, currentVersionInfo.ConfigVersion.ToString());

        int written = 0, all = currentVersionInfo.ItemList.Count;
        foreach (var item in currentVersionInfo.ItemList)
        {
            // A package may be listed without having been shipped. It stays in the list, and
            // CheckPackages later finds it missing and has it fetched if the server offers it and
            // this edition uses it.
            if (!File.Exists(PackagedPath(item.Name))) continue;
            var copy = new Work(() => File.Copy(PackagedPath(item.Name), LocalPath(item.Name), overwrite: true));
            yield return copy;
            // The copy's exception is kept in Fault; rethrowing it here brings it to Run.
            if (copy.Fault is { } fault) throw fault;
            written++;
            Send(NotificationNames.UPDATE_MESSAGE, $"{tip} {written}/{all}");
            // Runs from .3 to .8. Skipped packages don't count as written, so with three of four
            // copied it stops at .675 until the final 1 is sent.
            Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, .3f + .5f * written / all);
        }
        // Copied under another name and then renamed, so a cut during the copy can't leave half a
        // list under the real name.
        File.Copy(packagedVersion, versionFile + ".part", overwrite: true);
        File.Move(versionFile + ".part", versionFile, overwrite: true);
        Send(NotificationNames.UPDATE_PROGRESS_EXTRACT, 1f);
        Platform.AddClientLog(StatsGameInfoType.DecompressResEnd);
        setUpdateStatus(EnumUpdateStatus.LOAD_SERVER_SWITCH);
    }
}
