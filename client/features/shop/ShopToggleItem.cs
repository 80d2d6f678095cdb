using Engine.UI;

/// <summary>A tab of the shop screen.</summary>
public sealed class ShopToggleItem : Component
{
    [Child("Label")] readonly Label title = null!;

    public void Init(string name, bool isSelect, bool redPoint)
    {
        (title.Text, Node.Get<Toggle>()!.Value) = (name, isSelect);
        this.ShowRedPoint(redPoint);
    }
}
