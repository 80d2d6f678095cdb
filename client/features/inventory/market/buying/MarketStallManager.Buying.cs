/// <summary>Browsing: a sub-category brings the counts of its goods, goods bring their first page, a page its first listing.</summary>
public sealed partial class MarketStallManager
{
    /// <summary>How many are on sale of each of the sub-category's goods.</summary>
    readonly Dictionary<int, int> _mapTypeDetail = [];

    /// <summary>It outlasts the window.</summary>
    public MarketStallSubData? CurrentSubData { get; private set; }

    /// <summary>The goods whose listings are shown.</summary>
    public SalesPrototype? CurrentData { get; private set; }

    /// <summary>The page that he has turned to has yet to come.</summary>
    bool turnsPage;

    public int CurrentPageNum { get; private set; }
    public int MaxPageNum { get; private set; }
    public MarketStallBuyData BuyData { get; } = new();

    public int GetItemCount(int sid) => _mapTypeDetail.GetValueOrDefault(sid);

    public List<StallItemDetailInfo> GetPageData() => MarketStallModule.GetModule()?.GetPageData(CurrentPageNum) ?? [];

    public void SetCurrentData(SalesPrototype? row) => CurrentData = row;

    /// <summary>Chooses goods without asking for anything: the menu does that when it has come in.</summary>
    public void SetDefaultType(SalesPrototype? row)
    {
        if (row is null) return;
        (CurrentData, CurrentSubData) = (row, GetDatas().First(category => category.Key == row.type).GetData(row.typeDetail));
        BuyData.Clear();
    }

    public void SelectFirstSubType() => SelectSubType(GetDatas().SelectMany(category => category.GetDatas()).FirstOrDefault());

    public void SelectSubType(MarketStallSubData? sub)
    {
        if (sub is null)
        {
            LogCtrl.Error("The market has no such goods.");
            return;
        }
        BuyData.Clear();
        CurrentSubData = sub;
        MarketStallModule.SendMsgCGGetSaleStatistic(sub.Key);
    }

    public void RefreshDetailType(int typeDetail, IEnumerable<StallItemNumInfo> numInfo)
    {
        if (CurrentSubData?.Key != typeDetail) return;
        _mapTypeDetail.Clear();
        foreach (var goods in numInfo) _mapTypeDetail[goods.Sid] = goods.Num;
        if (CurrentData is { } row) SelectCurrentId(row);
        Notify(NotificationNames.MARKET_SELECT_MENU_ITEM);
    }

    public void SelectCurrentId(SalesPrototype row)
    {
        if (GetItemCount(row.sid) < 1)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_None_Data);
            return;
        }
        CurrentData = row;
        MarketStallModule.GetModule()?.ClearPageMap();
        SetPageNumber(1);
    }

    /// <summary>Asks for a page, counted from 1. The first may be asked for before it is known how many there are.</summary>
    public void SetPageNumber(int page)
    {
        bool exists = page == 1 || page > 1 && page <= MaxPageNum;
        if (!exists) return;
        turnsPage = true;
        AskForPage(page);
    }

    /// <summary>
    /// One that he has turned to begins with its first listing. One that comes because something was sold leaves him his choice.
    /// </summary>
    public void ProcessMapPageInfo(int totalPage, int pageNum, List<StallItemDetailInfo> detailInfo)
    {
        if (turnsPage) SelectBuyData(detailInfo.FirstOrDefault());
        else KeepChoice(detailInfo);
        (turnsPage, CurrentPageNum, MaxPageNum) = (false, pageNum, totalPage);
        Notify(NotificationNames.MARKET_SELECT_SUB_ITEM);
    }

    public void SelectBuyData(StallItemDetailInfo? detailInfo) => BuyData.Initial(detailInfo);

    /// <summary>After a purchase. Who has bought out a page sees the next.</summary>
    public void RefreshPageNumInfo(int bought)
    {
        if (CurrentData is { } row) _mapTypeDetail[row.sid] = Math.Max(0, GetItemCount(row.sid) - bought);
        KeepChoice(GetPageData());
        if (GetPageData().Count == 0) AskForPage(CurrentPageNum);
        else Notify(NotificationNames.MARKET_SELECT_SUB_ITEM);
    }

    void AskForPage(int page)
    {
        if (CurrentData is { } row) MarketStallModule.SendMsgCGGetSaleDetail(row.typeDetail, row.sid, page);
    }

    /// <summary>The count keeps within what is left, and of a listing that is sold out no other takes the place.</summary>
    void KeepChoice(List<StallItemDetailInfo> page)
    {
        int count = BuyData.Count;
        SelectBuyData(page.Find(listing => listing.StallID == BuyData.DetailInfo?.StallID));
        BuyData.SetBuyCount(count);
    }
}
