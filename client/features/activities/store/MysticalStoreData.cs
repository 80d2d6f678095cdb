/// <summary>A ware of the wandering trader, and whether the player can still buy it.</summary>
public sealed class MysticalStoreData(MysticalStorePrototype row)
{
    GameReward? mReward;

    public MysticalStorePrototype TempletInfo => row;

    /// <summary>In this offer, or for good.</summary>
    public bool IsSoldOut => row.Times != 0 && GetRemainingNum() == 0 || PreferenceModule.Instance.CheckIsBuy(row.Id);

    /// <summary>As the badge shows it, which may have two lines.</summary>
    public string DiscountText => Utilities.FormatFailReturnOrigin(row.Discount, $"{row.PerCentOff}%");

    public GameReward? GetReward() => mReward ??= GameReward.ConvertReward(row.ItemId);

    public string GetDissCount() => DiscountText.Replace(@"\n", "");

    public int GetRemainingNum() => Math.Max(0, row.Times - PreferenceModule.Instance.GetTimesBought(row.Id));

    public void ExecuteSomething()
    {
        if (!PreferenceModule.Instance.CheckIsBuy(row.Id)) PreferenceModule.SendCGMysterShopBuy(row.Type, row.Id);
    }
}
