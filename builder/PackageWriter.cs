using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Builder;

/// <summary>Collects assets and writes them as one package.</summary>
public sealed class PackageWriter
{
    readonly List<(string Kind, string Name, string File, byte[] Packed, int Length)> assets = [];

    public int Count => assets.Count;

    /// <summary>Adds an asset and the file below the assets folder that it was made from.</summary>
    public void Add(string kind, string name, string file, byte[] bytes)
    {
        if (assets.Find(a => a.Kind == kind && a.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { File: { } other })
            throw new SourceException(file, 0, $"The package already has a {kind} named {name}, made from {other}.");
        assets.Add((kind, name, file, Pack(bytes), bytes.Length));
    }

    public void Write(string file)
    {
        using var all = new MemoryStream();
        using var writer = new BinaryWriter(all);
        byte[] index = Index(), packedIndex = Pack(index);
        writer.Write(PackageIndex.Mark);
        writer.Write(packedIndex.Length);
        writer.Write(index.Length);
        writer.Write(packedIndex);
        foreach (var asset in assets) writer.Write(asset.Packed);
        writer.Write(SHA256.HashData(all.GetBuffer().AsSpan(0, (int)all.Length)).AsSpan(0, PackageIndex.SealLength));

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file + ".part", all.ToArray());
        File.Move(file + ".part", file, overwrite: true);
    }

    byte[] Index()
    {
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

    static byte[] Pack(byte[] bytes)
    {
        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Optimal)) stream.Write(bytes);
        return packed.ToArray();
    }
}
