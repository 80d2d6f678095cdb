namespace Engine.UI;

/// <summary>Sprites by name.</summary>
public sealed class Atlas : EngineObject
{
    /// <summary>The atlas of sprites that name none.</summary>
    public const string Common = "common";

    static readonly Dictionary<string, Atlas> known = [];
    static int arrivals;

    Dictionary<string, SpriteImage> images = [];

    public Atlas(string name) => Name = name;

    /// <summary>The atlas of sprites that name none.</summary>
    public static Atlas Default => Named(Common);

    /// <summary>Rises when sprites have come: widgets look for theirs again. What is on the sheet already stays there.</summary>
    internal static int Arrivals => Volatile.Read(ref arrivals);

    public IEnumerable<SpriteImage> Images => images.Values;

    /// <summary>The atlas of that name. It is empty until its package is read, and sprites that wait for it show themselves then.</summary>
    public static Atlas Named(string name)
    {
        lock (known)
            return known.TryGetValue(name, out var atlas) && atlas != null ? atlas : known[name] = new(name);
    }

    /// <summary>The atlas that has a sprite of that name; none if no open one has.</summary>
    public static Atlas? With(string sprite)
    {
        lock (known) return known.Values.FirstOrDefault(atlas => atlas != null && atlas.images.ContainsKey(sprite));
    }

    public void Add(SpriteImage image) => images[image.Name] = image;

    public SpriteImage? Find(string sprite) => images.GetValueOrDefault(sprite);

    internal static Atlas Read(AssetData data)
    {
        var atlas = Named(data.Name);
        using var reader = new BinaryReader(new MemoryStream(data.Bytes));
        var images = new Dictionary<string, SpriteImage>(atlas.images);         // the game may be looking one up
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var image = Drawing.Read(reader).ToImage();
            images[image.Name] = image;
        }
        atlas.images = images;
        Interlocked.Increment(ref arrivals);
        return atlas;
    }

    protected override void End() => images.Clear();
}
