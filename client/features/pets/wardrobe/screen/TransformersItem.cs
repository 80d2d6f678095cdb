using Engine.UI;

/// <summary>A look in the wardrobe's list.</summary>
public sealed class TransformersItem : Component
{
    [Child("icon")] readonly Picture textureIcon = null!;
    [Child("quality")] readonly Sprite frame = null!;
    [Child("name")] readonly Label title = null!;
    [Child("objectLock")] readonly Node objectLock = null!;
    [Child("sprCurrent")] readonly Node sprCurrent = null!;

    public void Show(SurfaceDataGroup group, AppearanceModule module)
    {
        var first = group.Rows.First();
        string icon = first is TransformersPrototype form && EntityManager.User?.sex == (int)EnumSex.Female ? form.Icon1 : first.Icon;
        Utilities.SetItemIcon(textureIcon, icon, false);
        UIItemFreshUtility.ChangeItemQualityBg(frame, first.Quality);
        title.Text = first.Name;
        objectLock.Active = module.IsLockGroup(group.GroupId);
        sprCurrent.Active = module.Row(module.CurrentSelectId)?.modelGroupId == group.GroupId;
        this.ShowRedPoint(SurfaceManager.Instance.HasPending(group.Rows));
    }
}
