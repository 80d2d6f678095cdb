/// <summary>The timed offers that reaching a level brings: a single one, and a list.</summary>
public sealed partial class DailyGiftModule
{
    /// <summary>
    /// The enum values are cast to int constants because OfferOf needs constant patterns for its
    /// switch, and SystemOpenLimitManager is called with the same numbers.
    /// </summary>
    const int singleOffer = (int)EnumSystemOpen.LevelPowerPurchase, offerList = (int)EnumSystemOpen.BuyLevelPowerPurchase;

    /// <summary>
    /// One instance that GetLevelPowers empties and refills on each call, so it lags behind
    /// LevelPowers in between, and a caller that keeps the result sees it change at the next call.
    /// </summary>
    readonly Dictionary<int, BuyLevelPower> LevelPowersDict = [];

    /// <summary>The one that ends first comes first.</summary>
    public List<BuyLevelPower> LevelPowers { get; } = [];

    /// <summary>The row of the single offer; 0 for none.</summary>
    public int LevelPowerPurchaseId { get; set; }

    public static void SendBuyLevelPowerPurchase(int id) =>
        Send(new CGGetLevelPowerMsg { Id = id, Platform = Game.Instance.PlatformTools.GetCurrentPlatform() });

    public static void SendCGBuyLevelPower(int id) =>
        Send(new CGBuyLevelPower { Id = id, Platform = Game.Instance.PlatformTools.GetCurrentPlatform() });

    public Dictionary<int, BuyLevelPower> GetLevelPowers()
    {
        LevelPowersDict.Clear();
        // TryAdd keeps the first of two offers with the same id, which is the one that ends
        // earlier, as LevelPowers is sorted by LimitTime.
        foreach (var offer in LevelPowers) LevelPowersDict.TryAdd(offer.Id, offer);
        return LevelPowersDict;
    }

    /// <summary>
    /// Relies on the order of LevelPowers: the first entry is the one whose end the button of the
    /// list follows in FollowEarliest.
    /// </summary>
    public int GetLevelPowersDefaultId() => LevelPowers is [var first, ..] ? first.Id : 0;

    /// <summary>The offer that a function's button counts down for.</summary>
    public LevelPowerPurchaseLimitPrototype? OfferOf(EnumSystemOpen function) => (int)function switch
    {
        singleOffer => LevelPowerPurchaseLimitPrototype.Of(LevelPowerPurchaseId),
        offerList => LevelPowerPurchaseLimitPrototype.Of(GetLevelPowersDefaultId()),
        _ => null,
    };

    void RegisterOfferHandlers()
    {
        var net = NetManager.Instance;
        net.Register<GCLevelPowerInfo>(handleGCLevelPowerInfo);
        net.Register<GCGetLevelPowerResult>(handleGCGetLevelPowerResult);
        net.Register<GCPushTimeOutLevelPower>(handleGCPushTimeOutLevelPower);
        net.Register<GCPushBuyLevelPower>(handleGCBuyLevelPower);
        net.Register<GCBuyLevelPowerResult>(handleGCBuyLevelPowerResult);
        net.Register<GCPushBuyLevelPowerTimeOut>(handleGCPushBuyLevelPowerTimeOut);
    }

    void handleGCLevelPowerInfo(GCLevelPowerInfo offer)
    {
        LevelPowerPurchaseId = offer.Id;
        SystemOpenLimitManager.Instance.Open(singleOffer, offer.LimitTime);
    }

    void handleGCGetLevelPowerResult(GCGetLevelPowerResult answer)
    {
        // A result of 0 leaves the offer, its id and its button as they are.
        if (answer.Result == 0) return;
        EndSingleOffer();
        Tell(NotificationNames.LEVELPOWERPURCHASE_SUCCESS);
    }

    void handleGCPushTimeOutLevelPower(GCPushTimeOutLevelPower push) => EndSingleOffer();

    void handleGCBuyLevelPower(GCPushBuyLevelPower push)
    {
        // The push replaces the whole list. Limits of 300, 100 and 200 become 100, 200, 300, so
        // index 0 is what the button follows; equal limits keep the order of the message.
        LevelPowers.Clear();
        LevelPowers.AddRange(push.infoList.OrderBy(offer => offer.LimitTime));
        FollowEarliest(hasChanged: true);
    }

    void handleGCBuyLevelPowerResult(GCBuyLevelPowerResult answer)
    {
        if (!NetManager.ResultSuccess(answer.Result)) return;
        Tell(NotificationNames.LEVELPOWERPURCHASE_SUCCESS);     // first: the list then shows another offer, as it wouldn't for a time-out
        // RemoveAll keeps the order of the rest, so no new sort is needed. For an id that isn't
        // listed it returns 0: the button is set again, but no refresh is announced.
        FollowEarliest(LevelPowers.RemoveAll(offer => offer.Id == answer.Id) > 0);
    }

    /// <summary>
    /// One push can end several offers; however many go, there is a single refresh.
    /// </summary>
    void handleGCPushBuyLevelPowerTimeOut(GCPushBuyLevelPowerTimeOut push) =>
        FollowEarliest(LevelPowers.RemoveAll(offer => push.timeoutIdsList.Contains(offer.Id)) > 0);

    void EndSingleOffer()
    {
        LevelPowerPurchaseId = 0;
        SystemOpenLimitManager.Instance.Close(singleOffer);
    }

    /// <summary>This also brings back the button, which closes itself when the offer that it counts down for ends.</summary>
    void FollowEarliest(bool hasChanged)
    {
        // Called even when nothing was removed. With offers left, the button gets the end time of
        // the first one; with none, it closes.
        if (LevelPowers is [var first, ..]) SystemOpenLimitManager.Instance.Open(offerList, first.LimitTime);
        else SystemOpenLimitManager.Instance.Close(offerList);
        if (hasChanged) Tell(NotificationNames.REFRESH_BUY_LEVELPOWER);
    }
}
