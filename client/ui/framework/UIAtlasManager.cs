using Engine.UI;

/// <summary>Shows sprites whose names stand in tables: "icon_bag", or "main|icon_bag" with the atlas.</summary>
public static class UIAtlasManager
{
    /// <summary>None when no package has brought it.</summary>
    public static Atlas? GetAtlas(string name) => Atlas.Named(name) is var atlas && atlas.Images.Any() ? atlas : null;

    public static void SetSpriteName(Sprite? sprite, string? iconName)
    {
        if (sprite == null || string.IsNullOrEmpty(iconName)) return;
        if (iconName.Split('|', 2) is [var atlas, var name]) SetSpriteName(sprite, atlas, name);
        else
        {
            if (sprite.Atlas.Find(iconName) is null && Atlas.With(iconName) is { } other) sprite.Atlas = other;
            sprite.SpriteName = iconName;
        }
    }

    /// <summary>With an unknown atlas the sprite stays as it is.</summary>
    public static void SetSpriteName(Sprite? sprite, string atlasName, string iconName)
    {
        if (sprite != null && GetAtlas(atlasName) is { } atlas) (sprite.Atlas, sprite.SpriteName) = (atlas, iconName);
    }
}
