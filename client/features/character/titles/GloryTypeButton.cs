/*
 * One category's toggle, whose number must be set by SetName before GloryPage compares it with the
 * selection and calls Show.
 */
using Engine.UI;

/// <summary>A category of titles or achievements.</summary>
public sealed class GloryTypeButton : Component
{
    [Child("Label_Name")] readonly Label title = null!;

    public int type { get; private set; }

    public void SetName(int category, string name) => (type, title.Text) = (category, name);

    public void Show(bool chosen, bool redPoint)
    {
        Node.Get<Toggle>()!.Value = chosen;
        this.ShowRedPoint(redPoint);
    }
}
