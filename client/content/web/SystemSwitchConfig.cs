/*
 * Holds the global settings for reading data files and resources, and derives folders, file names
 * and addresses from them. The settings are mutable statics, and the path properties are worked
 * out anew at each access, so a change takes effect at the next read. mDevelopType decides between
 * published and developers' files, and with it whether encryption and compression count at all.
 * GetAssetFullPath brings the folders together for a loader such as WWWLoader, which passes it a
 * path and a path type.
 */
using System.Text;

namespace Karvell.Config;

/// <summary>How a data file is enciphered.</summary>
public enum E_EncryptType { DES, RSA, None }

/// <summary>How a data file is compressed.</summary>
public enum E_ZipType { BZip2, GZip, Zip, None }

/// <summary>The format of a data file.</summary>
public enum E_FileType { TXT = 1, XML, PB, JSON, None }

/// <summary>Whether data files are read as developers write them or as they are published.</summary>
public enum E_DevelopType { Develop, Public }

/// <summary>Where a resource is looked for.</summary>
public enum AssetPathType
{
    Type_Default, Type_StreamingAssets, Type_StreamingAssetsBundle, Type_Local, Type_LocalBundle, Type_RunAssets, Type_LocalNoWWW
}

/// <summary>Whether a resource is built in or comes from a package.</summary>
public enum ELoaderType { LoaderType_Resources, LoaderType_AssetBundle }

/// <summary>Whether a package is opened at once or in the background.</summary>
public enum CreateAssetBundleType { Syn, Asyn }

/// <summary>How single resources and data files are found and kept. The content update has folders of its own (AppConst).</summary>
public static class SystemSwitchConfig
{
    /// <summary>
    /// These must stay constants, because getFileTypeByExtension uses them as patterns of its
    /// switch.
    /// </summary>
    public const string mTxtFileExtension = ".txt", mXmlFileExtension = ".xml", mPBFileExtension = ".pb";

    public static string mDevelopFilePath = "Develop";
    /// <summary>
    /// Used below both the install folder and the data folder, so a new name moves both places
    /// where GetAssetFullPath looks.
    /// </summary>
    public static string PkgBundleFolder = "DataAndroid";
    public static string mTxtFilePath = "TXTFolder", mXmlFilePath = "XMLFolder", mPBFilePath = "PBFolder";
    public static string EXTENSION_BZIP2 = ".bzip2", EXTENSION_GZIP = ".gzip", EXTENSION_ZIP = ".zip";
    public static E_EncryptType mEncryptType = E_EncryptType.DES;
    public static E_ZipType mZipType = E_ZipType.Zip;
    public static E_DevelopType mDevelopType = E_DevelopType.Public;
    public static Encoding mDefaultEncoding = Encoding.UTF8;
    public static E_FileType mDefaultFileType = E_FileType.TXT;

    /// <summary>What the loader queue loads with.</summary>
    public static ELoaderType LoaderType = ELoaderType.LoaderType_Resources;
    public static AssetPathType pathType = AssetPathType.Type_RunAssets;
    public static CreateAssetBundleType CreateABType = CreateAssetBundleType.Asyn;

    /// <summary>
    /// In Develop mode the getter gives None, whatever was set, but the setter still stores the
    /// value: GZip set as ZipType in Develop mode reads as None and comes into force once
    /// mDevelopType is Public.
    /// </summary>
    public static E_EncryptType EncryptType { get => IsPublic ? mEncryptType : E_EncryptType.None; set => mEncryptType = value; }
    public static E_ZipType ZipType { get => IsPublic ? mZipType : E_ZipType.None; set => mZipType = value; }
    public static Encoding DefaultEncoding { get => mDefaultEncoding; set => mDefaultEncoding = value; }
    public static E_FileType DefaultFileType { get => mDefaultFileType; set => mDefaultFileType = value; }

    public static string ApplicationDataPath => Folder(App.InstallFolder);
    public static string ApplicationStreamingAssetsPath => Folder(App.InstallFolder);
    public static string ApplicationResourceDataPath => ApplicationDataPath + "/Resources/";
    public static string streamingAssetPath => ApplicationStreamingAssetsPath + "/";
    public static string streamingAssetBundlePath => $"{streamingAssetPath}{PkgBundleFolder}/";
    /// <summary>
    /// An address for loaders; file calls such as File.Exists need the plain localNoWWWPath.
    /// </summary>
    public static string persistentDataPath => $"file://{localNoWWWPath}";
    public static string persistentBundlePath => PublicFilePath;
    public static string localNoWWWPath => Folder(App.DataFolder) + "/";
    /// <summary>
    /// Leads to a folder beside the install folder, not inside it: C:/Game gives
    /// C:/Game/../DataAndroid/.
    /// </summary>
    public static string PCPath => $"{ApplicationDataPath}/../{PkgBundleFolder}/";
    public static string DefPath => $"{persistentDataPath}/{PkgBundleFolder}/";
    public static string AndroidPath => DefPath;
    public static string IOSPath => DefPath;
    public static string WPPath => DefPath;
    public static string PublicFilePath => AndroidPath;
    public static string DevelopFilePath => $"{ApplicationDataPath}/../{mDevelopFilePath}/";
    public static string FilePath => IsPublic ? PublicFilePath : DevelopFilePath;

    static bool IsPublic => mDevelopType == E_DevelopType.Public;

    /// <summary>
    /// JSON and None have no folder of their own and fall back to the text folder, as they do to
    /// the text extension in GetExtensionByType.
    /// </summary>
    public static string GetFolderPathByType(E_FileType type) =>
        type switch { E_FileType.PB => mPBFilePath, E_FileType.XML => mXmlFilePath, _ => mTxtFilePath };

    public static string GetExtensionByType(E_FileType type) =>
        type switch { E_FileType.PB => mPBFileExtension, E_FileType.XML => mXmlFileExtension, _ => mTxtFileExtension };

    /// <summary>
    /// Not the full reverse of GetExtensionByType: an unknown or missing extension gives None, not
    /// TXT. The match is exact, so ".TXT" gives None as well, and so does ".json".
    /// </summary>
    public static E_FileType getFileTypeByExtension(string? filePath) => Path.GetExtension(filePath) switch
    {
        mTxtFileExtension => E_FileType.TXT,
        mXmlFileExtension => E_FileType.XML,
        mPBFileExtension => E_FileType.PB,
        _ => E_FileType.None,
    };

    /// <summary>
    /// The extension is replaced, not added: "a.txt" becomes "a.zip". It goes by the ZipType
    /// property, so in Develop mode the name stays as it is.
    /// </summary>
    public static string SetFileSuffixByZipType(string filePath) => ZipType switch
    {
        E_ZipType.BZip2 => Path.ChangeExtension(filePath, EXTENSION_BZIP2),
        E_ZipType.GZip => Path.ChangeExtension(filePath, EXTENSION_GZIP),
        E_ZipType.Zip => Path.ChangeExtension(filePath, EXTENSION_ZIP),
        _ => filePath,
    };

    /// <summary>
    /// The parameter hides the static field of the same name, so the global setting plays no part
    /// here.
    /// </summary>
    public static string GetAssetPath(AssetPathType pathType) => pathType switch
    {
        AssetPathType.Type_StreamingAssets => streamingAssetPath,
        AssetPathType.Type_StreamingAssetsBundle => streamingAssetBundlePath,
        AssetPathType.Type_Local => persistentDataPath,
        AssetPathType.Type_LocalBundle => persistentBundlePath,
        AssetPathType.Type_LocalNoWWW => localNoWWWPath,
        _ => "",
    };

    /// <summary>Where a resource is fetched from; a downloaded one comes before the one that the program brought.</summary>
    public static string GetAssetFullPath(string path, AssetPathType pathType)
    {
        if (string.IsNullOrEmpty(path)) return "";
        if (pathType is not (AssetPathType.Type_RunAssets or AssetPathType.Type_Default)) return GetAssetPath(pathType) + path;
        string downloaded = $"{localNoWWWPath}{PkgBundleFolder}/{path}";
        return File.Exists(downloaded) ? "file://" + downloaded : streamingAssetBundlePath + path;
    }

    /// <summary>
    /// Without a slash at the end, callers can add their own: "D:\Save\" becomes "D:/Save".
    /// </summary>
    static string Folder(string folder) => folder.Replace('\\', '/').TrimEnd('/');
}
