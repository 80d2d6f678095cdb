using System.Runtime.CompilerServices;

/// <summary>The keys: none is built in. Whoever starts the game sets those that it uses.</summary>
public static partial class Encryption
{
    static string? key, iv, aesKey, desKey;
    static byte[]? desIv;

    /// <summary>For Encrypto and Decrypto; the first 32 characters count.</summary>
    public static string Key { get => Set(key); set => key = value; }

    /// <summary>Goes with <see cref="Key"/>; the first 16 characters count.</summary>
    public static string IV { get => Set(iv); set => iv = value; }

    /// <summary>For Encrypt and Decrypt: 32 characters.</summary>
    public static string AesKey { get => Set(aesKey); set => aesKey = value; }

    /// <summary>For EncryptDES and DecryptDES: 8 characters.</summary>
    public static string encryptDESKey { get => Set(desKey); set => desKey = value; }

    /// <summary>Goes with <see cref="encryptDESKey"/>: 8 bytes.</summary>
    public static byte[] EncryptDESKeys { get => Set(desIv); set => desIv = value; }

    static T Set<T>(T? value, [CallerMemberName] string name = "") where T : class =>
        value ?? throw new InvalidOperationException($"Encryption.{name} has to be set before this cipher is used.");
}
