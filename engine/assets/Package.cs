/*
 * Opens a package file, checks its header, unpacks its index and then fetches single assets as
 * they are asked for. Read does the file work, and Join enters the result in the shared list and
 * in Scenes, so opening takes both, in this order. A load finds an entry, unpacks its bytes, lets
 * the reader of its kind make the object and stores that in the entry through Keep, so that later
 * loads get the same one. Close ends the file access and, unless told otherwise, destroys what was
 * loaded.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>An open file of assets. It gives single ones at random, holds data only and runs nothing.</summary>
public sealed class Package
{
    /// <summary>
    /// Holds a package from Join until Close; ReleaseUnused and CloseAll work through it.
    /// </summary>
    static readonly List<Package> open = [];

    readonly SafeFileHandle file;
    readonly PackageIndex index;
    Node? shelf;

    Package(string path, SafeFileHandle file, PackageIndex index) => (Path, this.file, this.index) = (path, file, index);

    public string Path { get; }

    public bool Closed => file.IsClosed;

    /// <summary>Every asset, in package order.</summary>
    public IReadOnlyList<PackageIndex.Entry> Entries => index.Entries;

    /// <summary>Opens a package; none, and a line in the log, when it is missing or damaged.</summary>
    public static Package? Open(string path)
    {
        try { return Read(path).Join(); }
        catch (Exception e) when (IsFault(e))
        {
            Log.Error(OpenFault(path, e));
            return null;
        }
    }

    public static PackageOpening OpenAsync(string path) => new(path);

    public bool Contains(string name) => index.Find(name) is not null;

    /// <summary>The asset of that name and type; none, and a line in the log, when there is none or it is damaged.</summary>
    public T? Load<T>(string name) where T : EngineObject => Load<T>(Find<T>(name), name);

    /// <summary>The asset that was made from this source file, like "Assets/Tables/Item.xml".</summary>
    public T? LoadPath<T>(string path) where T : EngineObject => Load<T>(index.FindPath(path), path);

    public AssetLoad<T> LoadAsync<T>(string name) where T : EngineObject => new(this, Find<T>(name), name);

    public AssetLoad<T> LoadPathAsync<T>(string path) where T : EngineObject => new(this, index.FindPath(path), path);

    /// <summary>All assets of a type, in package order.</summary>
    public IEnumerable<T> LoadAll<T>() where T : EngineObject =>
        index.Entries.Where(Makes<T>).Select(entry => Load<T>(entry, entry.Name)).OfType<T>();

    /// <summary>Frees the loaded assets, of all packages, that nothing refers to any more.</summary>
    public static Operation ReleaseUnused()
    {
        // Entries must let go of their objects before the collection runs. What is still used
        // elsewhere survives it, and the entry finds it again through its weak reference.
        foreach (var package in open)
            foreach (var entry in package.index.Entries) entry.Release();
        return new Work(GC.Collect);
    }

    /// <summary>Closes the file. What was loaded from it goes too, unless it is to stay.</summary>
    public void Close(bool keepLoaded = false)
    {
        if (Closed) return;
        file.Dispose();
        open.Remove(this);
        Scenes.Sources.Remove(FindScene);
        if (keepLoaded) return;
        // Loaded also finds objects that were released but are still in use, so these are
        // destroyed too.
        foreach (var entry in index.Entries) entry.Loaded?.DestroyNow();
        shelf?.DestroyNow();
    }

    internal static void CloseAll()
    {
        // Goes through a copy, because Close removes the package from the list.
        foreach (var package in open.ToArray()) package.Close();
    }

    internal Node Shelf
    {
        get
        {
            // Made at the first need, so a package without node assets gets no shelf. It has to
            // outlast scene changes, as the loaded nodes below it do.
            if (shelf != null) return shelf;
            shelf = new Node(System.IO.Path.GetFileName(Path)) { Active = false };
            shelf.KeepAcrossScenes();
            return shelf;
        }
    }

    /// <summary>
    /// Touches no shared state, so PackageOpening can run it in a task and leave Join for later.
    /// </summary>
    internal static Package Read(string path)
    {
        var file = File.OpenHandle(path, share: FileShare.Read | FileShare.Delete);
        try
        {
            Span<byte> header = stackalloc byte[PackageIndex.HeaderLength];
            long length = RandomAccess.GetLength(file);
            if (RandomAccess.Read(file, header, 0) < header.Length || BinaryPrimitives.ReadUInt32LittleEndian(header) != PackageIndex.Mark)
                throw new InvalidDataException("it is no package");
            int packed = BinaryPrimitives.ReadInt32LittleEndian(header[4..]),
                unpacked = BinaryPrimitives.ReadInt32LittleEndian(header[8..]);
            // The assets follow the packed index: with 100 packed bytes they start at 12 + 100 =
            // 112. They must end before the seal, which the index checks for each entry.
            long assets = PackageIndex.HeaderLength + (long)packed;
            var index = Unpack(file, PackageIndex.HeaderLength, packed, unpacked);
            return new(path, file, new(index, assets, length - PackageIndex.SealLength));
        }
        catch
        {
            // No package owns the handle yet, so nobody else would close it.
            file.Dispose();
            throw;
        }
    }

    /// <summary>From now on its scenes can be loaded. On the main thread.</summary>
    internal Package Join()
    {
        open.Add(this);
        Scenes.Sources.Add(FindScene);
        return this;
    }

    internal AssetData Fetch(PackageIndex.Entry entry) =>
        new(this, entry.Name, Unpack(file, entry.Start, entry.PackedLength, entry.Length));

    /// <summary>Takes a freshly made asset in; the one that another load brought meanwhile comes first.</summary>
    internal static EngineObject Keep(PackageIndex.Entry entry, EngineObject asset)
    {
        // Two loads of one entry can both make an object. The first to arrive here stays, and the
        // later one is destroyed, so that all callers share one.
        if (entry.Loaded is { } earlier)
        {
            if (earlier != asset) asset.DestroyNow();
            return earlier;
        }
        asset.Name = entry.Name;
        return entry.Loaded = asset;
    }

    internal static AssetKind KindOf(PackageIndex.Entry entry) =>
        AssetKinds.Find(entry.Kind) ?? throw new InvalidDataException($"nothing here reads assets of the kind {entry.Kind}");

    /// <summary>
    /// What a missing or damaged file can raise. Open turns these into a log line and null; any
    /// other exception passes through to its caller.
    /// </summary>
    internal static bool IsFault(Exception e) =>
        e is IOException or UnauthorizedAccessException or InvalidDataException or FormatException
            or ArgumentException or ObjectDisposedException
            or IndexOutOfRangeException or OverflowException or OutOfMemoryException;

    internal static string OpenFault(string path, Exception e) => e is FileNotFoundException or DirectoryNotFoundException
        ? $"There is no package {path}."
        : $"The package {path} can't be read: {e.Message}.";

    internal string LoadFault(string asset, Exception? e) => e is null
        ? $"The package {System.IO.Path.GetFileName(Path)} has no {asset} of the type that is asked for."
        : $"{asset} in the package {System.IO.Path.GetFileName(Path)} can't be read: {e.Message}";

    T? Load<T>(PackageIndex.Entry? entry, string asked) where T : EngineObject
    {
        // An object that is already loaded but of another type gives null without a log line.
        if (entry?.Loaded is { } loaded) return loaded as T;
        Exception? fault = null;
        if (entry is not null)
            try { return Keep(entry, KindOf(entry).Read(Fetch(entry))) as T; }
            catch (Exception e) { fault = e; }
        // With no entry the fault is still null, and LoadFault then says that the asset is missing
        // rather than unreadable.
        Log.Error(LoadFault(asked, fault));
        return null;
    }

    PackageIndex.Entry? Find<T>(string name)
    {
        // Assets of different kinds may share a name, so this follows the chain to the first that
        // fits the type.
        var entry = index.Find(name);
        while (entry is not null && !Makes<T>(entry)) entry = entry.Next;
        return entry;
    }

    /// <summary>
    /// Base types match too: asking for BytesAsset also finds assets of the kind "text". A kind
    /// without a reader matches no type.
    /// </summary>
    static bool Makes<T>(PackageIndex.Entry entry) => AssetKinds.Find(entry.Kind) is { } kind && kind.Type.IsAssignableTo(typeof(T));

    ISceneSource? FindScene(string name)
    {
        for (var entry = index.Find(name); entry is not null; entry = entry.Next)
            if (Makes<ISceneSource>(entry)) return Load<EngineObject>(entry, name) as ISceneSource;
        return null;
    }

    static byte[] Unpack(SafeFileHandle file, long start, int packedLength, int length)
    {
        // Runs before anything is allocated. The L makes the product a long; 10 packed bytes may
        // unpack to 11,000 at most.
        if (packedLength < 0 || length < 0 || start + packedLength > RandomAccess.GetLength(file) || length > packedLength * 1100L)
            throw new InvalidDataException("it is damaged");
        var packed = new byte[packedLength];
        // One read may bring fewer bytes than asked for, so it repeats until all are there; 0
        // means the file has ended. Each read names its own place, so several tasks can share the
        // handle.
        for (int done = 0, count; done < packedLength; done += count)
            if ((count = RandomAccess.Read(file, packed.AsSpan(done), start + done)) == 0)
                throw new EndOfStreamException("it ends too early");
        var bytes = new byte[length];
        using var stream = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);
        try
        {
            stream.ReadExactly(bytes);
            if (stream.ReadByte() < 0) return bytes;        // reading on to the end checks the sum
        }
        catch (InvalidDataException) { }
        // Reached when the stream is corrupt or holds more than the index says. One that is too
        // short leaves earlier, with the EndOfStreamException of ReadExactly.
        throw new InvalidDataException("it is damaged");
    }
}
