using Engine.UI;

/// <summary>The button of one of a look's durations.</summary>
public sealed class TransformersTimeItem : Component
{
    [Child("labelContent")] readonly Label labelContent = null!;

    public void SetItemContent(SurfaceDataTime option, ISurfaceUIable surface)
    {
        labelContent.Text = option.TimeDes;
        Node.Get<Toggle>()!.Value = surface.GetSelectId() == option.Key;
        this.ShowRedPoint(SurfaceManager.Instance.HaPendingId(option.Key));
    }
}
