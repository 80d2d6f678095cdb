using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>
/// Locks up the secrets that have to outlast the server. What opens them lies in a file of its own, so that a copy of the
/// database gives none of them away.
/// </summary>
sealed class Safe
{
    const int secretLength = 32, nonceLength = 12, tagLength = 16;

    readonly byte[] secret;

    /// <param name="folder">Without one the secrets end with the server.</param>
    public Safe(string? folder)
    {
        string? file = folder is null ? null : Path.Combine(folder, "secret");
        try
        {
            secret = File.Exists(file) ? File.ReadAllBytes(file) : [];
            if (secret.Length == secretLength) return;
            secret = RandomNumberGenerator.GetBytes(secretLength);
            if (file is not null) File.WriteAllBytes(file, secret);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new UnwritableFolderException(folder!, e); }
    }

    public string Lock(string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text), locked = new byte[nonceLength + tagLength + plain.Length];
        var nonce = locked.AsSpan(0, nonceLength);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(secret, tagLength);
        aes.Encrypt(nonce, plain, locked.AsSpan(nonceLength + tagLength), locked.AsSpan(nonceLength, tagLength));
        return Convert.ToBase64String(locked);
    }

    /// <summary>None for what another secret has locked.</summary>
    public string? Open(string text)
    {
        byte[] locked = Convert.FromBase64String(text), plain = new byte[locked.Length - nonceLength - tagLength];
        using var aes = new AesGcm(secret, tagLength);
        try
        {
            aes.Decrypt(locked.AsSpan(0, nonceLength), locked.AsSpan(nonceLength + tagLength), locked.AsSpan(nonceLength, tagLength), plain);
        }
        catch (AuthenticationTagMismatchException) { return null; }
        return Encoding.UTF8.GetString(plain);
    }
}
