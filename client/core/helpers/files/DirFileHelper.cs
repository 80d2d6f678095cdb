namespace Karvell.Daved.FileAPI;

/// <summary>Lists the files of a folder.</summary>
public static class DirFileHelper
{
    /// <summary>Gives a code of <see cref="CErrCode"/>; with isSearchChild the folders within count, too.</summary>
    public static int GetFileNames(string? directoryPath, string searchPattern, bool isSearchChild, out string[]? fileList)
    {
        fileList = null;
        if (string.IsNullOrEmpty(directoryPath)) return CErrCode.ERR_ASSET_FILE_ARGUMENT_ERROR;
        if (!Directory.Exists(directoryPath)) return CErrCode.ERR_ASSET_FOLDER_NOTEXIST;
        try
        {
            fileList = Directory.GetFiles(directoryPath, searchPattern, isSearchChild
                ? SearchOption.AllDirectories
                : SearchOption.TopDirectoryOnly);
            return CErrCode.ERR_CommonSuccess;
        }
        catch (Exception) { return CErrCode.ERR_ASSET_PATH_RW_ERROR; }
    }
}
