using System.Security.Cryptography;
using System.Text;

/// <summary>Keeps a secret in a file that only this user may read, and that makes no sense on another machine.</summary>
public static class ProtectedStore
{
    const int nonceLength = 12, tagLength = 16;

    static byte[] Key => SHA256.HashData(Encoding.UTF8.GetBytes($"{App.DeviceId}/{Environment.UserName}"));

    public static void Set(string name, string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret), hidden = new byte[plain.Length];
        byte[] nonce = RandomNumberGenerator.GetBytes(nonceLength), tag = new byte[tagLength];
        using (var cipher = new AesGcm(Key, tagLength)) cipher.Encrypt(nonce, plain, hidden, tag);
        SmallFile.Write(FileOf(name), [.. nonce, .. tag, .. hidden]);
    }

    /// <summary>Empty when there is none, or none that can be read here.</summary>
    public static string Get(string name)
    {
        const int start = nonceLength + tagLength;
        if (!SmallFile.TryRead(FileOf(name), static bytes => bytes, out var kept) || kept is not { Length: >= start }) return "";
        var plain = new byte[kept.Length - start];
        using var cipher = new AesGcm(Key, tagLength);
        try { cipher.Decrypt(kept[..nonceLength], kept[start..], kept[nonceLength..start], plain); }
        catch (CryptographicException) { return ""; }
        return Encoding.UTF8.GetString(plain);
    }

    static string FileOf(string name) => Path.Combine(App.DataFolder, name + ".secret");
}
