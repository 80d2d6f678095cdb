namespace QuarnZipLib;

/// <summary>
/// Builds zip archives from files that were collected before, and unpacks them. It reports each step as a line of text.
/// </summary>
public sealed partial class ZipControl
{
    static ZipControl? instance;

    List<string> m_FileList = [];
    string ROOT_PATH = "";
    string FILTER_NAME = "";
    Action<string>? m_pLogAction;

    public static ZipControl Instance => instance ??= new();

    public static void AddFileToFileList(string strName) => Instance.AddSFToFileList(strName);
    public static void AddFilePath(string strName) => Instance.AddFileDirPath(strName);
    public static void AddFileListToFileList(List<string> pFileList) => Instance.AddListToFileList(pFileList);
    public static void CompressToFile(string strName, string strFilter, int iLevel) =>
        Instance.CreateCompressFile(strName, strFilter, iLevel);
    public static void FileUpCompress(string strSrcName, string strDestPath, List<string>? listFlag, bool bOverRide) =>
        Instance.UnCompressFile(strSrcName, strDestPath, listFlag, bOverRide);

    /// <summary>Forgets the folder, the collected files and the log; the filter stays.</summary>
    public void Reset()
    {
        ROOT_PATH = "";
        m_FileList.Clear();
        m_pLogAction = null;
    }

    /// <summary>Where archives are unpacked that are given no folder.</summary>
    public void SetRootPath(string strName) => ROOT_PATH = strName;

    public void SetLogAction(Action<string>? pLogAction) => m_pLogAction = pLogAction;

    public void LogoutMessage(string strValue) => m_pLogAction?.Invoke(strValue);

    public void AddSFToFileList(string strFileName)
    {
        if (CheckStringValid(strFileName) && File.Exists(strFileName)) m_FileList.Add(strFileName);
    }

    /// <summary>Collects a folder with all that is in it.</summary>
    public void AddFileDirPath(string strName)
    {
        if (CheckStringValid(strName) && Directory.Exists(strName)) CreateFileList(strName, m_FileList);
    }

    public void AddListToFileList(List<string>? pFileList)
    {
        foreach (string? name in pFileList ?? [])
            if (name is not null) AddToFileList(name, m_FileList);
    }

    /// <summary>Notes a file, with forward slashes; descriptions that an editor left beside the files are passed over.</summary>
    public void AddToFileList(string strName, List<string>? fileList)
    {
        if (!CheckStringValid(strName)) return;
        strName = strName.Replace('\\', '/');
        if (!strName.Contains(".meta") && File.Exists(strName)) (fileList ?? m_FileList).Add(strName);
    }

    /// <summary>Notes the files of a folder, those of its subfolders first.</summary>
    public void CreateFileList(string strName, List<string>? fileList)
    {
        if (!CheckStringValid(strName)) return;
        strName = strName.Replace('\\', '/');
        if (!Directory.Exists(strName)) return;
        foreach (string folder in Directory.GetDirectories(strName)) CreateFileList(folder, fileList);
        foreach (string file in Directory.GetFiles(strName)) AddToFileList(file, fileList);
    }

    /// <summary>The folder part of a path: empty when it names none, the root when there is no path.</summary>
    public string GetFilePath(string strName) =>
        !CheckStringValid(strName) ? ROOT_PATH : strName.LastIndexOf('/') is >= 0 and var end ? strName[..end] : "";

    public static bool CheckStringValid(string? strValue) => !string.IsNullOrEmpty(strValue);

    public static bool CheckArrayValid<T>(T[]? array) => array is { Length: > 0 };

    /// <summary>Calls with each element that is there.</summary>
    public static void RepeatProcess<T, TParam>(T[]? array, TParam? param, Action<T, TParam>? pAction)
    {
        if (!CheckArrayValid(array) || param is null || pAction is null) return;
        foreach (var element in array!)
            if (element is not null) pAction(element, param);
    }
}
