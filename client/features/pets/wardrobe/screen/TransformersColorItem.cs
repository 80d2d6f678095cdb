using Engine.UI;

/// <summary>The swatch of one of a look's colours.</summary>
public sealed class TransformersColorItem : Component
{
    [Child("textureIcon")] readonly Sprite swatch = null!;
    [Child("objectLock")] readonly Node objectLock = null!;

    public void Show(SurfaceDataColor colour, AppearanceModule module, bool picked)
    {
        swatch.Colour = Utilities.TryConvertToColor(colour.ColorStr, out var tint) ? tint : Colour.White;
        Node.Get<Toggle>()!.Value = picked;
        objectLock.Active = module.IsLockColor(colour.GroupId, colour.ColorId);
        this.ShowRedPoint(SurfaceManager.Instance.HasPending(colour.ListTimes));
    }
}
