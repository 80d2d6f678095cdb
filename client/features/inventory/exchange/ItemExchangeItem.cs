/*
 * Fills one slot of the exchange window from a reward: the count type decides between a plain item
 * and a cost display, and a null reward hides the whole node.
 */
using Engine.UI;

/// <summary>One thing of an exchange, with its name beneath it.</summary>
public sealed class ItemExchangeItem : Component
{
    [Child("name")] readonly Label title = null!;

    public void SetContent(GameReward? reward, EFreshCountType type)
    {
        Node.Active = reward is not null;
        if (reward is null) return;
        var slot = Node.Get<UIItemNormalScr>();
        if (type == EFreshCountType.Normal) UIItemFreshUtility.FreshUIItemWithName(slot, reward);
        else UIItemFreshUtility.FreshUICostGameReward(slot, reward, type);
        title.Text = Utilities.GetItemDataInfo(reward.Type, reward.ID, reward.Count)?.Name ?? "";
    }
}
