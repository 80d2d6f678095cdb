using System.Text;

namespace Karvell.Daved.FileAPI;

/// <summary>Loads whole files.</summary>
public static class FileHelper
{
    /// <summary>Gives a code of <see cref="CErrCode"/>; the bytes come as they are, whatever the encoding.</summary>
    public static int LoadByteFile(string path, out byte[]? content, Encoding? encoding = null)
    {
        content = null;
        if (!File.Exists(path)) return CErrCode.ERR_ASSET_FILE_NOT_FOUND;
        try
        {
            content = File.ReadAllBytes(path);
            return CErrCode.ERR_CommonSuccess;
        }
        catch (Exception) { return CErrCode.ERR_ASSET_FILE_RW_ERROR; }
    }
}
