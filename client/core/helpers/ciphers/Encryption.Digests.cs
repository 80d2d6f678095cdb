using System.Security.Cryptography;
using System.Text;

/// <summary>Digests of texts, and a light scramble.</summary>
public static partial class Encryption
{
    const byte scrambleMask = 0x5A;

    static ReadOnlySpan<byte> ScramblePlaces => [1, 2, 3, 5, 7, 11, 13, 17, 19, 23, 29, 31, 37];

    static ReadOnlySpan<byte> CodePlaces => [3, 17, 10, 24];

    /// <summary>Scrambles the array itself; once more restores it. It needs more than 37 bytes.</summary>
    public static byte[] EncryptVerySimple(byte[] toE)
    {
        if (toE.Length <= ScramblePlaces[^1]) throw new ArgumentException($"{toE.Length} bytes are too few to scramble.");
        foreach (byte place in ScramblePlaces)
        {
            toE[place] ^= scrambleMask;
            toE[^place] ^= scrambleMask;
        }
        return toE;
    }

    public static byte[] DecryptVerySimple(byte[] toD) => EncryptVerySimple(toD);

    /// <summary>MD5 as 32 lower-case hex digits.</summary>
    public static string GetMD5Hash(string str) => UtilFile.HashToMD5Hex(str);

    /// <summary>As <see cref="GetMD5Hash"/>, over the text in a character set like "utf-8".</summary>
    public static string GetMD5_32(string s, string input_charset) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.GetEncoding(input_charset).GetBytes(s)));

    /// <summary>The middle half of the MD5, in upper case.</summary>
    public static string GetMd5_16(string ConvertString) => GetMD5Hash(ConvertString)[8..24].ToUpperInvariant();

    /// <summary>Four digits that belong to a text.</summary>
    public static string MakeMesssageCode(string str) => CheckCode.From(GetMD5Hash(str), CodePlaces);
}
