/// <summary>The purchase that the player is about to make.</summary>
public sealed class MarketStallBuyData
{
    /// <summary>Seconds between two purchases.</summary>
    const float interval_time = 1.5f;

    /// <summary>
    /// Starts one interval back, so that a purchase at clock 0 has nothing to wait for: 1.5 - (0 +
    /// 1.5) = 0.
    /// </summary>
    double last_time = -interval_time;

    public StallItemDetailInfo? DetailInfo { get; private set; }
    public int Count { get; private set; }

    public bool IsAvailable() => DetailInfo is not null;

    public int GetMaxCount() => DetailInfo?.Num ?? 0;

    public long GetSumPrice() => (long)(DetailInfo?.Price ?? 0) * Count;

    public void Initial(StallItemDetailInfo? detailInfo)
    {
        DetailInfo = detailInfo;
        // Has to follow the assignment, because the upper limit is read from the new listing.
        SetBuyCount(1);
    }

    public void Clear() => DetailInfo = null;

    /// <summary>
    /// With 5 on offer, 0 becomes 1 and 9 becomes 5. Without a listing the limit is 0, so
    /// Initial(null) leaves a count of 0.
    /// </summary>
    public void SetBuyCount(int count) => Count = count < 1 ? 1 : Math.Min(count, GetMaxCount());

    public void OnBuy() => CostMoneyHelper.Pay(EnumAttributeType.Gold, GetSumPrice(), Send);

    void Send()
    {
        // Pay calls this back, and the choice may have been cleared by then.
        if (DetailInfo is null) return;
        double wait = interval_time - (Clock.Time - last_time);
        if (wait > 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.WaitSeconds, $"{wait:F2}");
            return;
        }
        last_time = Clock.Time;
        MarketStallModule.SendMsgCGBuyItem(DetailInfo.StallID, Count);
    }
}
