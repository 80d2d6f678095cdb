using Engine.UI;

/// <summary>A look in the wardrobe's list.</summary>
public sealed class TransformersItem : Component
{
    [Child("icon")] readonly Picture textureIcon = null!;
    [Child("quality")] readonly Sprite frame = null!;
    [Child("name")] readonly Label title = null!;
    [Child("objectLock")] readonly Node objectLock = null!;
    [Child("sprCurrent")] readonly Node sprCurrent = null!;

    public void Show(SurfaceDataGroup group, ISurfaceUIable surface)
    {
        var first = surface.GetPrototype(group.GetFirstTimeData().Key)!;
        Utilities.SetItemIcon(textureIcon, group.Icon, false);
        UIItemFreshUtility.ChangeItemQualityBg(frame, first.Quality);
        title.Text = first.Name;
        objectLock.Active = surface.IsLockGroup(group.GroupId);
        sprCurrent.Active = surface.GetGroupId(surface.GetCurrentId()) == group.GroupId;
        var place = title.Node.LocalPosition;
        // Alone it stands in the middle.
        title.Node.LocalPosition = place with { Y = sprCurrent.Active ? -sprCurrent.LocalPosition.Y : 0 };
        this.ShowRedPoint(SurfaceManager.Instance.HasPendingGroupId(group));
    }
}
