using Engine.UI;

/// <summary>A war group, and the harm that it has done to a fort's heart: the part "besieger".</summary>
public sealed class FortressFightItem : Component
{
    [Child("name")] readonly Label lblWarGroupName = null!;
    [Child("hurt")] readonly Label lblAttack = null!;

    /// <summary>Without a group the row is empty.</summary>
    public void Refresh(WarGroupHurtInfo? data) => (lblWarGroupName.Text, lblAttack.Text) = (data?.WarGroupName ?? "", $"{data?.Hurt}");
}
