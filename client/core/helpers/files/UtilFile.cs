/*
 * Hashes strings by their UTF-8 bytes and files by their raw bytes, so a file holding exactly
 * those bytes gets the same digest as the string.
 */
using System.Security.Cryptography;
using System.Text;

/// <summary>The folder of packaged data, and MD5 digests as 32 lower-case hex digits.</summary>
public static class UtilFile
{
    public static string StreamingPath => FileTools.GetDataPath() + "/StreamingAssets/";

    public static string HashToMD5Hex(string sourceStr) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(sourceStr)));

    public static string md5(string source) => HashToMD5Hex(source);

    /// <summary>
    /// Hashes from the open stream, without loading the whole file; a failure reaches the caller as
    /// a plain Exception that keeps only the message.
    /// </summary>
    public static string md5file(string file)
    {
        try
        {
            using var content = File.OpenRead(file);
            return Convert.ToHexStringLower(MD5.HashData(content));
        }
        catch (Exception e) { throw new Exception("md5file() fail, error:" + e.Message); }
    }
}
