using Engine.UI;

/// <summary>A term of an exchange: the target, an item that is grey while it is missing, or the sign between two.</summary>
[Control("Gift_PropExchangeItem")]
public sealed class PropExchangeRewardItem : Component
{
    [Child("objectGetReward")] readonly GiftLevelRewardItem item = null!;
    [Child("InfoLabel")] readonly Label sign = null!;

    /// <param name="place">In its row, from 0.</param>
    public void SetContent(GameReward? reward, int place)
    {
        (item.Node.Active, sign.Node.Active) = (reward is not null, reward is null);
        if (reward is null) sign.Text = place == 1 ? "=" : "+";
        else item.Show(reward, claimed: place > 0 && !PropExchangeData.IsInBag(reward));
    }
}
