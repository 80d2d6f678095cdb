using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Text;
using Engine.UI;

namespace Engine;

/// <summary>One asset as it lies in its package, on its way to becoming an object.</summary>
public sealed record AssetData(Package Package, string Name, byte[] Bytes)
{
    /// <summary>The parent for nodes that an asset consists of: below it nothing wakes. Copies of them do.</summary>
    public Node Shelf => Package.Shelf;

    public BinaryReader Reader => new(new MemoryStream(Bytes));
}

/// <summary>Turns the bytes of one kind of asset into an object.</summary>
/// <param name="MakesNodes">Such assets are read on the main thread; all others on any.</param>
public sealed record AssetKind(Type Type, Func<AssetData, EngineObject> Read, bool MakesNodes);

/// <summary>The kinds of assets that packages can hold, each with its reader.</summary>
public static class AssetKinds
{
    static readonly ConcurrentDictionary<string, AssetKind> kinds = new();

    static AssetKinds()
    {
        Register("text", static data => new TextAsset(data.Bytes));
        Register("bytes", static data => new BytesAsset(data.Bytes));
        Register("texture", ReadTexture);
        Register("drawing", DrawnTexture.Read);
        Register("atlas", Atlas.Read);
        Register("node", static data => Template.Parse(Encoding.UTF8.GetString(data.Bytes)).Build(data.Shelf), makesNodes: true);
        Register("sound", AudioClip.Read);
        Register("music", static data => new AudioClip(PackedSound.Read(data.Reader)));
        Register("clips", static data => FigureFile.ReadClips(data.Reader));
        Register("model", static data => ModelFile.Read(data.Reader).Make(data.Name, data.Shelf, data.Package.Load<ClipSet>),
            makesNodes: true);
        Register("effect", static data => Emitter.Make(data.Name, data.Shelf, data.Reader.ReadList(EffectLayer.Read)), makesNodes: true);
        Register("map", static data => new SceneMap(MapFile.Read(data.Reader), data.Package));
        Register("piece", static data => PieceFile.Read(data.Reader).Make(data.Name, data.Shelf), makesNodes: true);
    }

    /// <summary>Call it once at start-up. A reader throws when the bytes make no sense; the load then reports it.</summary>
    public static void Register<T>(string kind, Func<AssetData, T> read, bool makesNodes = false) where T : EngineObject =>
        kinds[kind] = new(typeof(T), read, makesNodes);

    public static AssetKind? Find(string kind) => kinds.GetValueOrDefault(kind);

    /// <summary>Width and height as 32-bit numbers, then the pixels as <see cref="Texture"/> wants them.</summary>
    static Texture ReadTexture(AssetData data) =>
        new(BinaryPrimitives.ReadInt32LittleEndian(data.Bytes),
            BinaryPrimitives.ReadInt32LittleEndian(data.Bytes.AsSpan(4)), data.Bytes[8..]);
}
