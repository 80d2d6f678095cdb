using static EnumSystemIntParam;

/// <summary>The listing that the player is making from a stack in his bag, or one of his own that he looks at.</summary>
public sealed class MarketStallOnSaleData
{
    /// <summary>The rate of the usual price, in percent.</summary>
    public const int UsualRate = 100;

    /// <summary>So that a new listing shows its whole time, not an hour less.</summary>
    const long spareMilliseconds = 600_000;

    public StallItemDetailInfo? StallItemDetail { get; private set; }
    public PackageItem? OnSalePackItem { get; private set; }

    /// <summary>None while nothing is prepared.</summary>
    public SalesPrototype? OnSalePrototype { get; private set; }

    public int OnSaleCount { get; private set; }

    /// <summary>Gold for one.</summary>
    public int Money { get; private set; }

    /// <summary>The price in percent of the usual one.</summary>
    public int CurrentChangeRate { get; private set; }

    public int RecommendMoney => Math.Max(1, OnSalePrototype?.price ?? 0);

    public bool HasRecommendMoney() => OnSalePrototype?.price > 0;

    public int GetOnSaleMaxCount() => OnSalePackItem?.num ?? 0;

    public long GetSumPrice() => (long)OnSaleCount * Money;

    /// <summary>What the player gets for all of it, after the tax.</summary>
    public long GetProceeds() => GetSumPrice() - GetSumPrice() * SystemPrototype.GetIntConfig(MarketStallOnSaleRate) / UsualRate;

    /// <summary>What the market takes for one: for goods with a usual price, so much around it.</summary>
    public (int Min, int Max) GetPriceBounds()
    {
        var (min, max) = (MarketStallManager.GetPriceMin(), MarketStallManager.GetPriceMax());
        if (!HasRecommendMoney()) return (min, max);
        long region = SystemPrototype.GetIntConfig(MarketStallRegion);
        return (Math.Max(min, (int)(RecommendMoney * (UsualRate - region) / UsualRate)),
            Math.Min(max, (int)(RecommendMoney * (UsualRate + region) / UsualRate)));
    }

    public EnumOnSaleType GetState() =>
        OnSalePackItem is not null ? EnumOnSaleType.On
        : StallItemDetail is null ? EnumOnSaleType.None
        : MarketStallManager.HasExpired(StallItemDetail) ? EnumOnSaleType.ReOn
        : EnumOnSaleType.Off;

    public void InitialOn(PackageItem item, int count)
    {
        if (!Begin(item.prototypeId)) return;
        (OnSalePackItem, CurrentChangeRate) = (item, UsualRate);
        Money = Math.Max(RecommendMoney, MarketStallManager.GetPriceMin());
        SetOnSaleCount(count);
    }

    public void InitialOff(StallItemDetailInfo detailInfo)
    {
        if (!Begin(detailInfo.Sid)) return;
        (StallItemDetail, Money, OnSaleCount) = (detailInfo, detailInfo.Price, Math.Max(1, detailInfo.Num));
        CurrentChangeRate = (int)Math.Round((double)UsualRate * Money / RecommendMoney);
    }

    /// <summary>Only until the goods are on the stall.</summary>
    public bool CanModifyPrice(bool showTips)
    {
        if (GetState() == EnumOnSaleType.On) return true;
        if (showTips) MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_CanNotModify);
        return false;
    }

    public void SetOnSaleCount(int count)
    {
        if (CanModifyPrice(showTips: true)) OnSaleCount = Math.Min(Math.Max(1, count), GetOnSaleMaxCount());
    }

    public void SetMoney(int money)
    {
        if (CanModifyPrice(showTips: false)) Money = money;
    }

    public void AutoPriceAdd() => StepPrice(1, LangStringDefine.MarketStall_AddPriceMax);

    public void AutoPriceSub() => StepPrice(-1, LangStringDefine.MarketStall_SubPriceMin);

    /// <summary>
    /// Asks the server to put the goods on sale, or on again. False, with a tip, when the player has to change something first.
    /// </summary>
    public bool On()
    {
        if (GetState() == EnumOnSaleType.ReOn) MarketStallModule.SendMsgCGReUpShelf(StallItemDetail!.StallID);
        if (OnSalePackItem is not { } item || OnSaleCount == 0) return true;
        if (Money < MarketStallManager.GetPriceMin())
        {
            MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_Min_Price, MarketStallManager.GetPriceMin());
            return false;
        }
        if (MarketStallManager.GetStallDetialList().Count >= SystemPrototype.GetIntConfig(MarketStallCount))
        {
            MessageTipsManager.ShowMessage(LangStringDefine.MarketStall_MaxCount);
            return false;
        }
        MarketStallModule.SendMsgCGUpShelf(item.pos, OnSaleCount, item.pid, Money);
        return true;
    }

    public void Off()
    {
        if (StallItemDetail is { } listing) MarketStallModule.SendMsgCGOffShelf(listing.StallID);
    }

    /// <summary>How long the goods will be on sale, in words; nothing once they have expired.</summary>
    public string GetLeftTime()
    {
        return GetState() switch
        {
            EnumOnSaleType.On => Say(LangStringDefine.MarketStall_OnSaleTime, TimeManager.Instance.GetUnix() * 1000 + spareMilliseconds),
            EnumOnSaleType.Off => Say(LangStringDefine.Transform_Left_Time, StallItemDetail!.StallTime),
            _ => "",
        };

        static string Say(int text, long since)
        {
            long end = since + SystemPrototype.GetIntConfig(MarketStallOnSaleTime) * TimeSpan.MillisecondsPerHour;
            return LangStringDefine.GetString(text) + TimeManager.Instance.GetLeftTime(end, showMinutes: false, hasSeconds: false);
        }
    }

    bool Begin(int sid)
    {
        StallItemDetail = null;
        OnSalePackItem = null;
        OnSaleCount = Money = 0;
        OnSalePrototype = MarketStallManager.GetSalesPrototype(sid);
        if (OnSalePrototype is null) LogCtrl.Error($"The market doesn't take {sid}.");
        return OnSalePrototype is not null;
    }

    void StepPrice(int direction, int tipAtTheEnd)
    {
        if (!CanModifyPrice(showTips: true)) return;
        int region = SystemPrototype.GetIntConfig(MarketStallRegion);
        int wanted = CurrentChangeRate + direction * SystemPrototype.GetIntConfig(MarketStallAddPrice);
        CurrentChangeRate = Math.Clamp(wanted, UsualRate - region, UsualRate + region);
        if (CurrentChangeRate != wanted) MessageTipsManager.ShowMessage(tipAtTheEnd);
        Money = (int)((long)RecommendMoney * CurrentChangeRate / UsualRate);
    }
}
