namespace Engine.UI;

/// <summary>Pictures by name that share few textures.</summary>
public sealed class Atlas(string name)
{
    readonly Dictionary<string, SpriteImage> images = [];

    public string Name { get; } = name;

    /// <summary>The atlas of sprites that name none.</summary>
    public static Atlas? Default { get; set; }

    public void Add(SpriteImage image) => images[image.Name] = image;

    public SpriteImage? Find(string sprite) => images.GetValueOrDefault(sprite);
}
