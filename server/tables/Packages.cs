using System.IO.Compression;

namespace Server;

/// <summary>Reads from the packages that the server hands to its clients, so that both know the same maps.</summary>
static class Packages
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "dud");

    /// <summary>An asset's bytes; none where the package or the asset isn't there.</summary>
    public static byte[]? Read(string package, string asset)
    {
        string path = Path.Combine(Folder, Path.ChangeExtension(package.ToLowerInvariant(), "dud"));
        if (!File.Exists(path)) return null;
        using var file = new BinaryReader(File.OpenRead(path));
        file.ReadUInt32();      // the format's mark
        using var index = new BinaryReader(new MemoryStream(Unpack(file, packedLength: file.ReadInt32(), length: file.ReadInt32())));
        string[] kinds = [.. Enumerable.Range(0, index.ReadByte()).Select(_ => index.ReadString())];
        for (int left = index.ReadInt32(); left > 0; left--)
        {
            var (kind, name, _) = (kinds[index.ReadByte()], index.ReadString(), index.ReadString());
            var (packedLength, length) = (index.ReadInt32(), index.ReadInt32());
            if (kind == "bytes" && name.Equals(asset, StringComparison.OrdinalIgnoreCase)) return Unpack(file, packedLength, length);
            file.BaseStream.Position += packedLength;
        }
        return null;
    }

    static byte[] Unpack(BinaryReader file, int packedLength, int length)
    {
        using var packed = new ZLibStream(new MemoryStream(file.ReadBytes(packedLength)), CompressionMode.Decompress);
        var bytes = new byte[length];
        packed.ReadExactly(bytes);
        return bytes;
    }
}
