using Engine.UI;

/// <summary>One mark on the map's picture.</summary>
public sealed class MapCurrentPathItem : Component
{
    [Child("sprFlag")] public readonly Sprite sprFlag = null!;

    public void SetItemData(MapPathPointData point) => SetItemIcon(point.Type switch
    {
        EnumMapPointDataType.GrateWall => SystemPrototype.GetStringParam(point.IntParam),
        EnumMapPointDataType.WorldBoss => "vq_icon_shijieboss",
        EnumMapPointDataType.TeamMember or EnumMapPointDataType.Fortress => "ditu-duiyoudian",
        _ => "",
    });

    /// <summary>In the sprite's own size. Without a name the mark stays as it is.</summary>
    public void SetItemIcon(string spriteName)
    {
        if (spriteName.Length == 0 || spriteName == sprFlag.SpriteName) return;
        UIAtlasManager.SetSpriteName(sprFlag, spriteName);
        sprFlag.FitToPicture();
    }
}
