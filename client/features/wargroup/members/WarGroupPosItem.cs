using Engine.UI;

/// <summary>A seat and its holder: the part "seat".</summary>
public sealed class WarGroupPosItem : Component
{
    [Child("posName")] readonly Label posName = null!;
    [Child("playerName")] readonly Label playerName = null!;
    [Child("select")] readonly Node select = null!;

    /// <param name="vacant">What stands there without a holder.</param>
    public void Show(WarGroupPowerPrototype seat, string vacant, bool chosen = false)
    {
        (posName.Text, select.Active) = (seat.Name, chosen);
        playerName.Text = WarGroupManager.Instance.GetMemberByPosId(seat.PrototypeId)?.Name ?? vacant;
        posName.Node.LocalPosition = playerName.Text == "" ? default : -playerName.Node.LocalPosition;     // alone it stands in the middle
    }
}
