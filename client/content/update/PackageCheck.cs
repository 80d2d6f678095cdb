using System.Security.Cryptography;

/// <summary>The two marks by which a package file is known: a quick one of its tail, a safe one of the whole.</summary>
public static class PackageCheck
{
    const int TailLength = 20;

    static readonly uint[] crcTable = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        uint register = (uint)i << 24;
        for (int step = 0; step < 8; step++) register = register << 1 ^ (register >> 31) * 0x04C11DB7;
        return register;
    })];

    /// <summary>CRC-32/MPEG-2.</summary>
    public static uint getCRC32(ReadOnlySpan<byte> bytes)
    {
        uint register = uint.MaxValue;
        foreach (byte b in bytes) register = crcTable[register >> 24 ^ b] ^ register << 8;
        return register;
    }

    /// <summary>The check value of a file's last 20 bytes; 0 for a file that is shorter or missing.</summary>
    public static uint TailCrc(string path)
    {
        if (!File.Exists(path)) return 0;
        using var file = File.OpenRead(path);
        if (file.Length < TailLength) return 0;
        Span<byte> tail = stackalloc byte[TailLength];
        file.Seek(-TailLength, SeekOrigin.End);
        file.ReadExactly(tail);
        return getCRC32(tail);
    }

    /// <summary>Whether a file is byte for byte the package that a record names.</summary>
    public static bool IsWhole(string file, VersionItem item) => File.Exists(file) && TailCrc(file) == item.CRC && Hash(file) == item.Hash;

    public static string Hash(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(SHA256.HashData(file));
    }
}
