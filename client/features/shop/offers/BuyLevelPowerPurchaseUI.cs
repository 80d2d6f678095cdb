/// <summary>The list of timed offers, with a tab for each.</summary>
public sealed class BuyLevelPowerPurchaseUI : LevelOfferUI
{
    [Child("Offers")] readonly CellList LevelPoweItem = null!;

    protected override bool HasEffects => true;

    public override void OnLoad()
    {
        if (DailyGiftModule.Instance.LevelPowers.Count == 0) LogCtrl.Error("没有显示数据,LevelPowers count=0");
        this.Follow(Refresh, NotificationNames.REFRESH_BUY_LEVELPOWER);
    }

    protected override string TimeText(long milliseconds) => Utilities.GetTimeHourString(milliseconds);

    protected override void SendBuy(int id) => DailyGiftModule.SendCGBuyLevelPower(id);

    void Refresh()
    {
        LevelPoweItem.Show(DailyGiftModule.Instance.GetLevelPowers().Values, OnItemSelect);
        if (LevelPoweItem.Count == 0) Close();
        else LevelPoweItem.Choose(0);
    }

    void OnItemSelect(BuyLevelPower offer)
    {
        GiftManager.HideTipsGameReward();
        if (LevelPowerPurchaseLimitPrototype.Of(offer.Id) is { } data) ShowOffer(data, offer.LimitTime);
    }
}
