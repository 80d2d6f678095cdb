/*
 * Packs assets in memory as they are added and writes them as one file. That file holds the mark,
 * the packed and plain lengths of the index, the packed index, the assets' bytes and a seal over
 * all before it. The index gives lengths but no offsets, so the assets must follow in its order.
 * Nothing is locked: one writer is for one thread at a time, and Join brings several together.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Builder;

/// <summary>Collects assets and writes them as one package.</summary>
public sealed class PackageWriter
{
    /// <summary>
    /// Length is the size before packing; the index holds both sizes.
    /// </summary>
    readonly List<(string Kind, string Name, string File, byte[] Packed, int Length)> assets = [];

    /// <summary>Plain files that go beside the packages, by their path.</summary>
    public Dictionary<string, byte[]> Beside { get; } = [];

    /// <summary>Adds an asset and the file below the assets folder that it was made from.</summary>
    public void Add(string kind, string name, string file, byte[] bytes) => Add((kind, name, file, Pack(bytes), bytes.Length));

    /// <summary>Takes all assets of another package over.</summary>
    public void Join(PackageWriter other)
    {
        // Goes through the check for doubles, whereas a file beside the package replaces an
        // earlier one of the same path.
        foreach (var asset in other.assets) Add(asset);
        foreach (var (file, bytes) in other.Beside) Beside[file] = bytes;
    }

    void Add((string Kind, string Name, string File, byte[] Packed, int Length) asset)
    {
        // When nothing is found, Find gives a tuple whose File is null, which the pattern refuses.
        // Names that differ only in case clash, but only within one kind.
        if (assets.Find(a => a.Kind == asset.Kind && a.Name.Equals(asset.Name, StringComparison.OrdinalIgnoreCase)) is { File: { } other })
            throw new SourceException(asset.File, 0, $"The package already has a {asset.Kind} named {asset.Name}, made from {other}.");
        assets.Add(asset);
    }

    public void Write(string file)
    {
        // The 100 bytes for each asset are an estimate for its index entry; the stream grows if
        // they don't suffice.
        using var all = new MemoryStream(assets.Sum(a => a.Packed.Length + 100));
        using var writer = new BinaryWriter(all);
        byte[] index = Index(), packedIndex = Pack(index);
        writer.Write(PackageIndex.Mark);
        writer.Write(packedIndex.Length);
        writer.Write(index.Length);
        writer.Write(packedIndex);
        foreach (var asset in assets) writer.Write(asset.Packed);
        // The buffer may be longer than what was written, so it is cut to the stream's length.
        writer.Write(Seal(all.GetBuffer().AsSpan(0, (int)all.Length)));

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Written under another name and then moved, so that a stop midway leaves no half package
        // under the real one.
        File.WriteAllBytes(file + ".part", all.ToArray());
        File.Move(file + ".part", file, overwrite: true);
    }

    /// <summary>Whether a file is there as it was written.</summary>
    public static bool IsWhole(string file)
    {
        if (!File.Exists(file)) return false;
        byte[] all = File.ReadAllBytes(file);
        int end = all.Length - PackageIndex.SealLength;
        // A file no longer than the seal is not whole, and is refused before it is cut.
        return end > 0 && Seal(all.AsSpan(0, end)).SequenceEqual(all.AsSpan(end));
    }

    static ReadOnlySpan<byte> Seal(ReadOnlySpan<byte> package) => SHA256.HashData(package).AsSpan(0, PackageIndex.SealLength);

    byte[] Index()
    {
        // Each kind is written once and assets name it by its place: kinds A, B, A give the table
        // A, B and the bytes 0, 1, 0. One byte holds the count, so 255 kinds are the limit.
        var kinds = assets.Select(a => a.Kind).Distinct().ToList();
        using var index = new MemoryStream();
        using var writer = new BinaryWriter(index);
        writer.Write((byte)kinds.Count);
        foreach (string kind in kinds) writer.Write(kind);
        writer.Write(assets.Count);
        foreach (var asset in assets)
        {
            writer.Write((byte)kinds.IndexOf(asset.Kind));
            writer.Write(asset.Name);
            writer.Write("Assets/" + asset.File);
            writer.Write(asset.Packed.Length);
            writer.Write(asset.Length);
        }
        return index.ToArray();
    }

    /// <summary>What hardly shrinks, like sounds, is kept as it is and loads the faster for it. A sample from the middle tells.</summary>
    static byte[] Pack(byte[] bytes)
    {
        // Of 300,000 bytes the 100,000 from the middle on are tried, and must pack to less than
        // 80,000. Below 2,000 bytes the sample is under 1000, and the asset is compressed untried.
        var sample = bytes.AsSpan(bytes.Length / 2, Math.Min(bytes.Length / 2, 100_000));
        bool shrinks = sample.Length < 1000 || Pack(sample, CompressionLevel.Fastest).Length < sample.Length * .8;
        return Pack(bytes, shrinks ? CompressionLevel.Optimal : CompressionLevel.NoCompression);
    }

    static byte[] Pack(ReadOnlySpan<byte> bytes, CompressionLevel level)
    {
        // Uncompressed, the result is little longer than the input, so room for it is taken at
        // once.
        using var packed = new MemoryStream(level == CompressionLevel.NoCompression ? bytes.Length + bytes.Length / 1000 + 100 : 0);
        // The stream must be closed before ToArray, as it gives out its last bytes only then.
        using (var stream = new ZLibStream(packed, level)) stream.Write(bytes);
        return packed.ToArray();
    }
}
