using System.Security.Cryptography;
using System.Text;

/// <summary>Ciphers for texts, bytes and files. The game's connection has its own, in <see cref="Packet"/>.</summary>
public static partial class Encryption
{
    static readonly Aes mobjCryptoService = Aes.Create();

    /// <summary>AES without chaining, keyed by <see cref="AesKey"/>; in base64.</summary>
    public static string Encrypt(string toE) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(toE)));

    public static string Decrypt(string toD) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(toD)));

    public static byte[] Encrypt(byte[] toE)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(AesKey);
        return aes.EncryptEcb(toE, PaddingMode.PKCS7);
    }

    public static byte[] Decrypt(byte[] toD)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(AesKey);
        return aes.DecryptEcb(toD, PaddingMode.PKCS7);
    }

    /// <summary>AES with chaining, keyed by <see cref="Key"/>; in base64. From one thread at a time.</summary>
    public static string Encrypto(string Source)
    {
        mobjCryptoService.Key = GetLegalKey();
        return Convert.ToBase64String(mobjCryptoService.EncryptCbc(Encoding.UTF8.GetBytes(Source), GetLegalIV()));
    }

    public static string Decrypto(string Source)
    {
        mobjCryptoService.Key = GetLegalKey();
        using var plain = new StreamReader(new MemoryStream(mobjCryptoService.DecryptCbc(Convert.FromBase64String(Source), GetLegalIV())));
        return plain.ReadToEnd();
    }

    public static byte[] GetLegalKey() => Fit(Key, mobjCryptoService.KeySize / 8);

    public static byte[] GetLegalIV() => Fit(IV, mobjCryptoService.BlockSize / 8);

    /// <summary>DES, in base64. What fails is logged and thrown on, so plain text never passes for cipher text.</summary>
    public static string EncryptDES(string encryptString)
    {
        try
        {
            using var des = Des(Encoding.UTF8.GetBytes(encryptDESKey[..8]));
            return Convert.ToBase64String(des.EncryptCbc(Encoding.UTF8.GetBytes(encryptString), EncryptDESKeys));
        }
        catch (Exception)
        {
            LogCtrl.Error("EncryptDES ERROR!!!!!");
            throw;
        }
    }

    public static string DecryptDES(string decryptString)
    {
        try
        {
            using var des = Des(Encoding.UTF8.GetBytes(encryptDESKey));
            return Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromBase64String(decryptString), EncryptDESKeys));
        }
        catch (Exception)
        {
            LogCtrl.Error("DecryptDES ERROR!!!!!");
            throw;
        }
    }

    /// <summary>Writes a file enciphered into another one.</summary>
    public static void EncryptData(string inName, string outName, byte[] desKey, byte[] desIV)
    {
        using var des = Des(desKey);
        using var cipher = des.CreateEncryptor(desKey, desIV);
        Pass(inName, outName, cipher);
    }

    public static void DecryptData(string inName, string outName, byte[] desKey, byte[] desIV)
    {
        using var des = Des(desKey);
        using var cipher = des.CreateDecryptor(desKey, desIV);
        Pass(inName, outName, cipher);
    }

    /// <summary>DES over the text and a line end; the cipher's bytes two by two as the characters of a string.</summary>
    public static string DESEncrypt(string strPlain, string strDESKey, string strDESIV)
    {
        using var des = Des(Encoding.ASCII.GetBytes(strDESKey));
        var cipher = des.EncryptCbc(Encoding.UTF8.GetBytes(strPlain + "\n"), Encoding.ASCII.GetBytes(strDESIV));
        return string.Create(cipher.Length / 2, cipher, (text, bytes) =>
        {
            for (int i = 0; i < text.Length; i++) text[i] = (char)(bytes[2 * i] | bytes[2 * i + 1] << 8);
        });
    }

    /// <summary>The first line of what <see cref="DESEncrypt"/> was given.</summary>
    public static string DESDecrypt(string strCipher, string strDESKey, string strDESIV)
    {
        var cipher = new byte[strCipher.Length * 2];
        for (int i = 0; i < strCipher.Length; i++) (cipher[2 * i], cipher[2 * i + 1]) = ((byte)strCipher[i], (byte)(strCipher[i] >> 8));
        using var des = Des(Encoding.ASCII.GetBytes(strDESKey));
        using var plain = new StreamReader(new MemoryStream(des.DecryptCbc(cipher, Encoding.ASCII.GetBytes(strDESIV))));
        return plain.ReadLine() ?? "";
    }

    static DES Des(byte[] key)
    {
        var des = DES.Create();
        des.Key = key;
        return des;
    }

    static void Pass(string inName, string outName, ICryptoTransform cipher)
    {
        using var input = File.OpenRead(inName);
        using var output = new CryptoStream(File.Create(outName), cipher, CryptoStreamMode.Write);
        input.CopyTo(output);
    }

    /// <summary>The first so many characters as ASCII, blanks where there are fewer.</summary>
    static byte[] Fit(string text, int length) => Encoding.ASCII.GetBytes(text.PadRight(length)[..length]);
}
