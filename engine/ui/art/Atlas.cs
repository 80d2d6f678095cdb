namespace Engine.UI;

/// <summary>Sprites by name.</summary>
public sealed class Atlas : EngineObject
{
    readonly Dictionary<string, SpriteImage> images = [];

    public Atlas(string name) => Name = name;

    /// <summary>The atlas of sprites that name none.</summary>
    public static Atlas? Default { get; set; }

    public IEnumerable<SpriteImage> Images => images.Values;

    public void Add(SpriteImage image) => images[image.Name] = image;

    public SpriteImage? Find(string sprite) => images.GetValueOrDefault(sprite);

    internal static Atlas Read(AssetData data)
    {
        var atlas = new Atlas(data.Name);
        using var reader = new BinaryReader(new MemoryStream(data.Bytes));
        for (int left = reader.ReadInt32(); left > 0; left--) atlas.Add(Drawing.Read(reader).ToImage());
        return atlas;
    }

    protected override void End() => images.Clear();
}
