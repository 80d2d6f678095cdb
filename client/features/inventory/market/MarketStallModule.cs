/// <summary>Speaks to the market, and keeps the player's own listings and the pages of the goods that he looks at.</summary>
public sealed class MarketStallModule : BaseObject, IServerMessage
{
    /// <summary>
    /// Keyed by StallID. It is ordered so that the stall keeps the sequence in which the server
    /// sent the listings; a listing that expires or is put up again is changed in place and doesn't
    /// move.
    /// </summary>
    readonly OrderedDictionary<long, StallItemDetailInfo> _mapMyStall = [];
    /// <summary>
    /// Keyed by the page number alone, counted from 1, not by the goods. So SelectCurrentId empties
    /// it before it asks for the first page of other goods, or pages of both would mix.
    /// </summary>
    readonly Dictionary<int, List<StallItemDetailInfo>> _mapPageNum = [];

    static MarketStallManager Market => MarketStallManager.Instance;

    public static MarketStallModule? GetModule() => ModuleManager.Instance.GetModule<MarketStallModule>();

    /// <summary>
    /// The list is new but the listings in it are the stored ones: taking one out leaves the stall
    /// as it is, while changing one changes the stall.
    /// </summary>
    public List<StallItemDetailInfo> GetStallDetailInfoAll() => [.. _mapMyStall.Values];

    public StallItemDetailInfo? GetStallDetailInfo(long stallID) => _mapMyStall.GetValueOrDefault(stallID);

    /// <summary>
    /// Gives the stored list itself, from which HandleGCBuyResult takes sold-out listings; null for
    /// a page that hasn't come.
    /// </summary>
    public List<StallItemDetailInfo>? GetPageData(int page) => _mapPageNum.GetValueOrDefault(page);

    public void ClearPageMap() => _mapPageNum.Clear();

    public static void SendMsgCGGetSaleStatistic(int typeDetail) => Send(new CGGetSaleStatistic { TypeDetail = typeDetail });

    public static void SendMsgCGGetSaleDetail(int typeDetail, int sid, int pageNum) =>
        Send(new CGGetSaleDetail { TypeDetail = typeDetail, Sid = sid, PageNum = pageNum });

    public static void SendMsgCGBuyItem(long stallID, int num) => Send(new CGBuyItem { StallID = stallID, Num = num });

    public static void SendMsgCGUpShelf(int grid, int num, long pid, int price) =>
        Send(new CGUpShelf { Grid = grid, Num = num, Pid = pid, Price = price });

    public static void SendMsgCGOffShelf(long stallID) => Send(new CGOffShelf { StallID = stallID });

    public static void SendMsgCGGetOtherPlayerSale(int bid, int sid) => Send(new CGGetOtherPlayerSale { Bid = bid, Sid = sid });

    public static void SendMsgCGReUpShelf(long stallID) => Send(new CGReUpShelf { StallID = stallID });

    /// <summary>
    /// Both pushes of the player's own stall go to one handler, since each replaces the whole
    /// stall. Two other pushes go straight to the manager, because nothing of them is kept here.
    /// </summary>
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPushSaleStatistic>(push => Market.RefreshDetailType(push.TypeDetail, push.numInfoList));
        net.Register<GCPushSaleDetail>(HandleGCPushSaleDetail);
        net.Register<GCBuyResult>(HandleGCBuyResult);
        net.Register<GCPushSelfStall>(push => InitialMyMarketStall(push.detailInfoList));
        net.Register<GCInitSelfStall>(push => InitialMyMarketStall(push.detailInfoList));
        net.Register<GCPushOtherPlayerSale>(push => Market.ProcessOtherSale(push.priceListList));
        net.Register<GCUpShelf>(HandleGCUpShelf);
        net.Register<GCOffShelf>(HandleGCOffShelf);
        net.Register<GCReUpShelf>(HandleGCReUpShelf);
        net.Register<GCRefreshStall>(HandleGCRefreshStall);
    }

    /// <summary>Nothing of this character's visit is left for the next.</summary>
    protected override void OnRelease() => Market.Destroy();

    void HandleGCPushSaleDetail(GCPushSaleDetail page)
    {
        // The page is stored before the manager hears of it, whose notification makes the view
        // read it back through GetPageData. A page that comes again replaces the older one.
        var listings = _mapPageNum[page.PageNum] = [.. page.detailInfoList];
        Market.ProcessMapPageInfo(page.TotalPage, page.PageNum, listings);
    }

    void HandleGCBuyResult(GCBuyResult reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;

        // A listing may have moved up from a page that was seen earlier, and then stands on both.
        bool known = false;
        // The search goes on after a hit, as each page holds its own copy of a listing. With 5 on
        // offer and 2 bought, both copies must fall to 3. Removing is possible inside the loop
        // because it alters the page's list and not the dictionary that is being walked.
        foreach (var page in _mapPageNum.Values)
        {
            if (page.Find(listing => listing.StallID == reply.StallID) is not { } bought) continue;
            known = true;
            bought.Num -= reply.Num;
            if (bought.Num < 1) page.Remove(bought);
        }
        // The manager takes the number bought off the count of the goods now shown. A listing on
        // none of the kept pages may belong to goods that he has left, and would lower the wrong
        // count.
        if (!known) return;
        Market.RefreshPageNumInfo(reply.Num);
        MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_BuySucceed);
    }

    void HandleGCUpShelf(GCUpShelf reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        // TryAdd leaves a listing that a push of the whole stall has already brought.
        _mapMyStall.TryAdd(reply.DetailInfo.StallID, reply.DetailInfo);
        MarketStallManager.RefreshSelfStall();
        MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_OnSucceed);
    }

    void HandleGCOffShelf(GCOffShelf reply)
    {
        if (NetManager.ResultSuccess(reply.Result)) _mapMyStall.Remove(reply.StallID);
        // Runs after a refusal too; the listing is then still in the stall.
        MarketStallManager.RefreshSelfStall();
    }

    void HandleGCReUpShelf(GCReUpShelf reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        // Clearing IsTimeout is what makes HasExpired false again, so it has to come before the
        // refresh.
        if (GetStallDetailInfo(reply.StallID) is { } listing)
            (listing.IsTimeout, listing.StallTime) = (0, TimeManager.Instance.GetUnix() * 1000);
        MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_OnSucceed);
        MarketStallManager.RefreshSelfStall();
    }

    void HandleGCRefreshStall(GCRefreshStall push)
    {
        if (GetStallDetailInfo(push.StallID) is { } listing) listing.IsTimeout = 1;
        else LogCtrl.Error($"The listing {push.StallID} has expired, but isn't the player's.");
        MarketStallManager.RefreshSelfStall();
    }

    /// <summary>Also after a broken line, with his stall open and something sold meanwhile.</summary>
    void InitialMyMarketStall(IEnumerable<StallItemDetailInfo> detailInfo)
    {
        _mapMyStall.Clear();
        // The indexer lets a repeated StallID overwrite the earlier entry, where Add would throw.
        foreach (var listing in detailInfo) _mapMyStall[listing.StallID] = listing;
        MarketStallManager.RefreshSelfStall();
    }
}
