using Engine.UI;

/// <summary>One of the things in a gift pack.</summary>
public sealed class PurchaseGiftUIItem : Component, ICell<GameReward>
{
    [Child("Gift_PurchaseGiftItem")] readonly CommonIcon _item = null!;
    [Child("des")] readonly Label _NameLab = null!;

    public void Show(GameReward reward)
    {
        _item.Show(reward);
        var info = Utilities.GetItemDataInfo(reward.Type, reward.ID, reward.Count);
        _NameLab.Text = $"{SystemPrototype.GetColorStringByQuality(info?.Quality ?? 0, info?.Name ?? "")}*{reward.Count}";
    }
}
