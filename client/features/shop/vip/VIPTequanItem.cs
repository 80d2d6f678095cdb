using Engine.UI;

/// <summary>One of a VIP level's privileges.</summary>
public sealed class VIPTequanItem : Component, ICell<(string Name, string Value)>
{
    [Child("lblName")] readonly Label lblName = null!;
    [Child("lblNum")] readonly Label lblNum = null!;

    public void Show((string Name, string Value) privilege) => (lblName.Text, lblNum.Text) = privilege;
}
