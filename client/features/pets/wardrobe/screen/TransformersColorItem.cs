using Engine.UI;

/// <summary>The swatch of one of a look's colours.</summary>
public sealed class TransformersColorItem : Component
{
    [Child("textureIcon")] readonly Sprite textureIcon = null!;
    [Child("objectLock")] readonly Node objectLock = null!;

    public void SetItemContent(SurfaceDataColor colour, ISurfaceUIable surface)
    {
        textureIcon.Colour = Utilities.TryConvertToColor(colour.ColorStr, out var tint) ? tint : Colour.White;
        Node.Get<Toggle>()!.Value = surface.GetSelectColor() == colour.ColorId && surface.GetSelectGroupId() == colour.GroupId;
        objectLock.Active = surface.IsLockColor(colour.GroupId, colour.ColorId);
        this.ShowRedPoint(SurfaceManager.Instance.HasPendingColorId(colour));
    }
}
