/// <summary>The list of timed offers, with a tab for each.</summary>
public sealed class BuyLevelPowerPurchaseUI : LevelOfferUI
{
    [Child("Offers")] readonly CellList LevelPoweItem = null!;

    int chosen;

    protected override bool HasEffects => true;

    public override void OnLoad()
    {
        if (DailyGiftModule.Instance.LevelPowers.Count == 0) LogCtrl.Error("没有显示数据,LevelPowers count=0");
        this.Follow(Refresh, NotificationNames.REFRESH_BUY_LEVELPOWER);
        this.Listen(NotificationNames.LEVELPOWERPURCHASE_SUCCESS, () => chosen = 0);
    }

    protected override string TimeText(long milliseconds) => Utilities.GetTimeHourString(milliseconds);

    protected override void SendBuy(int id) => DailyGiftModule.SendCGBuyLevelPower(id);

    /// <summary>The chosen offer stays until he has bought one. When it is over, he buys no other before he has chosen one.</summary>
    void Refresh()
    {
        var offers = DailyGiftModule.Instance.GetLevelPowers();
        LevelPoweItem.Show(offers.Values, OnItemSelect);
        if (offers.Count == 0) Close();
        else if (chosen == 0 || offers.ContainsKey(chosen)) LevelPoweItem.Choose(Math.Max(0, offers.Keys.ToList().IndexOf(chosen)));
        else btnBuy.Interactive = false;
    }

    void OnItemSelect(BuyLevelPower offer)
    {
        GiftManager.HideTipsGameReward();
        chosen = offer.Id;
        if (LevelPowerPurchaseLimitPrototype.Of(offer.Id) is { } data) ShowOffer(data, offer.LimitTime);
    }
}
