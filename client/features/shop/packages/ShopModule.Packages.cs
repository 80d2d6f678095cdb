/// <summary>The limited packages that the server offers.</summary>
public sealed partial class ShopModule
{
    /// <summary>
    /// Sorted by package id, which is therefore the order on the page.
    /// </summary>
    readonly SortedList<int, RewardPackagePrototype> rewardPackageList = [];

    /// <summary>There are packages, and the player hasn't looked at them.</summary>
    public bool IsShowRewardPackage { get; set; }

    /// <summary>
    /// A live view of the list, not a copy: it changes with the next message from the server.
    /// </summary>
    public IList<RewardPackagePrototype> GetRewardPackageList() => rewardPackageList.Values;

    public RewardPackagePrototype? GetRPPById(int id) => rewardPackageList.GetValueOrDefault(id);

    public static void SendBuyPackage(int id) => Send(new CGOperateLimitBuy { Id = id });

    void handleGCOperateLimitBuyAllTableMsg(GCOperateLimitBuyAllTableMsg push)
    {
        // The message carries the full set, so packages that it leaves out disappear.
        rewardPackageList.Clear();
        foreach (var info in push.operateLimitBuyList) Keep(info);
        IsShowRewardPackage = rewardPackageList.Count > 0;
        Post(NotificationNames.Shop_Refresh_Red_Point);
    }

    void handleGCOperateLimitBuy(GCOperateLimitBuy reply)
    {
        // The reply must both succeed and carry the package, whose new count replaces the stored
        // one.
        if (reply.Result == 0 || !reply.HasOperateLimitBuy) return;
        Keep(reply.OperateLimitBuy);
        Post(NotificationNames.Shop_Reward_Package_Buy_Success);
    }

    /// <summary>
    /// The indexer adds an unknown id and replaces a known one, so a window that still holds the
    /// old object keeps showing its old counts.
    /// </summary>
    void Keep(OperateLimitBuyInfo info) => rewardPackageList[info.Id] = new RewardPackagePrototype().OnLoadDataFromPBC(info);
}
