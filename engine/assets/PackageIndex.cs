using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What lies where in a package file. The file: "DUD1", the packed and the unpacked length of the index, the index, the
/// assets, and 20 bytes that change with any of them. Index and assets are zlib streams, whose checksums tell damage.
/// </summary>
public sealed class PackageIndex
{
    public const uint Mark = 0x31445544;
    public const int HeaderLength = 12, SealLength = 20;

    readonly Dictionary<string, int> byName, byPath;

    /// <summary>Reads an index whose assets lie between two places in the file.</summary>
    public PackageIndex(byte[] index, long start, long end)
    {
        using var reader = new BinaryReader(new MemoryStream(index));
        var kinds = new string[reader.ReadByte()];
        for (int i = 0; i < kinds.Length; i++) kinds[i] = reader.ReadString();
        int count = reader.ReadInt32();
        if (count < 0 || count > index.Length) throw new InvalidDataException("its index makes no sense");
        Entries = new Entry[count];
        byName = new(count, StringComparer.OrdinalIgnoreCase);
        byPath = new(count, StringComparer.OrdinalIgnoreCase);
        for (int i = 0; i < count; i++)
        {
            var entry = Entries[i] =
                new(kinds[reader.ReadByte()], reader.ReadString(), reader.ReadString(), start, reader.ReadInt32(), reader.ReadInt32());
            start += entry.PackedLength;
            if (entry.PackedLength < 0 || entry.Length < 0 || start > end) throw new InvalidDataException("its index makes no sense");
            byPath[entry.Path] = i;
        }
        for (int i = count - 1; i >= 0; i--)
        {
            ref int first = ref CollectionsMarshal.GetValueRefOrAddDefault(byName, Entries[i].Name, out bool known);
            if (known) Entries[i].Next = Entries[first];
            first = i;
        }
    }

    /// <summary>In package order.</summary>
    public Entry[] Entries { get; }

    /// <summary>The first asset of that name, whatever the letters' case; others of the name follow in <see cref="Entry.Next"/>.</summary>
    public Entry? Find(string name) => byName.TryGetValue(name, out int place) ? Entries[place] : null;

    public Entry? FindPath(string path) => byPath.TryGetValue(path, out int place) ? Entries[place] : null;

    /// <summary>Where an asset lies, and the object made of it once it was loaded.</summary>
    public sealed record Entry(string Kind, string Name, string Path, long Start, int PackedLength, int Length)
    {
        EngineObject? loaded;
        WeakReference<EngineObject>? released;

        internal Entry? Next;

        internal EngineObject? Loaded
        {
            get
            {
                if (loaded is null && released is not null && released.TryGetTarget(out var used)) loaded = used;
                return loaded is { Destroyed: false } ? loaded : null;
            }
            set => (loaded, released) = (value, null);
        }

        /// <summary>Forgets the object unless somebody uses it; the next garbage collection decides.</summary>
        internal void Release()
        {
            if (loaded is not null) released = new(loaded);
            loaded = null;
        }
    }
}
