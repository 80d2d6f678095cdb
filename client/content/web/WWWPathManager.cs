/*
 * Keeps a table from relative asset path to origin and turns it into full paths. An asset has to
 * be registered with RigisterLoadPath first; SetFileLocalcation can then change its origin, and
 * GetWWWLoadPath puts the matching root folder before the path.
 */
using System.Text;

namespace Karvell.Common.Load;

/// <summary>Remembers for each asset path whether the file was downloaded or came with the program.</summary>
[Unlisted]
public sealed class WWWPathManager : Singleton<WWWPathManager>
{
    /// <summary>
    /// Has a slash at both ends, since the folder before it and the relative path after it are
    /// joined without one.
    /// </summary>
    public const string AssetPath = "/MeData/";

    public enum EAssetPathType { None, DownLoad, StreamAssets }

    public sealed class AssetPathTraceInfo
    {
        public string FileName = "";
        public string ReleativePath = "";
        public EAssetPathType AssetPathType;
    }

    readonly Dictionary<string, AssetPathTraceInfo> allAssetPathTraceInfos = [];

    /// <summary>
    /// Creates the folder too, when the class's static members are set up; StreamPath is only put
    /// together as text.
    /// </summary>
    public static string DownLoadPath { get; } =
        Directory.CreateDirectory(App.DataFolder.Replace('\\', '/') + AssetPath).FullName.Replace('\\', '/');

    public static string StreamPath { get; } = App.InstallFolder.Replace('\\', '/').TrimEnd('/') + AssetPath;

    public string GetDownLoadDiretory() => DownLoadPath;

    public string GetStreamDirectoryName() => StreamPath;

    public void RigisterLoadPath(string fileName, string releativePath, EAssetPathType type) =>
        allAssetPathTraceInfos[releativePath] = new() { FileName = fileName, ReleativePath = releativePath, AssetPathType = type };

    /// <summary>
    /// A path that was not registered is passed over silently.
    /// </summary>
    public void SetFileLocalcation(string releativePath, EAssetPathType type)
    {
        if (allAssetPathTraceInfos.TryGetValue(releativePath, out var info)) info.AssetPathType = type;
    }

    public string? GetWWWLoadPath(string releativePath)
    {
        // Every origin but DownLoad, None included, leads to StreamPath; whether the file exists
        // is not checked.
        if (allAssetPathTraceInfos.TryGetValue(releativePath, out var info))
            return (info.AssetPathType == EAssetPathType.DownLoad ? DownLoadPath : StreamPath) + releativePath;
        LogCtrl.Error("资源底层没有找到资源的确切路径：" + releativePath);
        return null;
    }

    public string GetAllTracePath()
    {
        var text = new StringBuilder("\n");
        foreach (var (path, info) in allAssetPathTraceInfos) text.Append($"{path}\n{info.ReleativePath}\n{info.FileName}\n");
        return text.ToString();
    }
}
