/// <summary>The single timed offer.</summary>
public sealed class LevelPowerPurchaseUI : LevelOfferUI
{
    protected override bool HasEffects => false;

    public override void OnLoad()
    {
        // Without a row for the current id nothing is filled in, and the window doesn't listen for
        // a purchase either.
        if (DailyGiftModule.Instance.OfferOf(EnumSystemOpen.LevelPowerPurchase) is not { } data)
        {
            LogCtrl.Error("错误的LevelPowerPurchaseId!!!");
            return;
        }
        ShowOffer(data, SystemOpenLimitManager.Instance.GetEndTime((int)EnumSystemOpen.LevelPowerPurchase));
        this.Listen(NotificationNames.LEVELPOWERPURCHASE_SUCCESS, ShowBought);
    }

    /// <summary>
    /// Whole-number division drops the rest: 1999 milliseconds count as 1 second.
    /// </summary>
    protected override string TimeText(long milliseconds) => Utilities.GetTimeString2(milliseconds / TimeSpan.MillisecondsPerSecond);

    protected override void SendBuy(int id) => DailyGiftModule.SendBuyLevelPowerPurchase(id);
}
