/// <summary>What can be done at the wishing tree today: nothing, watering or harvesting.</summary>
public enum WishingTreeState { None, Sow, Receive }

/// <summary>Waters the wishing tree at the weekend and harvests it on Monday.</summary>
public sealed class GiftNodeWishingTreeModule : BaseObject, IServerMessage
{
    /// <summary>On which each state begins.</summary>
    static readonly DayOfWeek[] firstDays = [DayOfWeek.Tuesday, DayOfWeek.Saturday, DayOfWeek.Monday];

    public static GiftNodeWishingTreeModule Instance => ModuleManager.Instance.GetModule<GiftNodeWishingTreeModule>()!;

    /// <summary>By the weekday of UTC, whatever the server's zone.</summary>
    public static WishingTreeState WishState => TimeManager.Instance.currenTime.DayOfWeek switch
    {
        DayOfWeek.Saturday or DayOfWeek.Sunday => WishingTreeState.Sow,
        DayOfWeek.Monday => WishingTreeState.Receive,
        _ => WishingTreeState.None,
    };

    public static int Max_Time => WishTreePrototype.Of(1)?.Time ?? 0;

    public WishTreeData WishData { get; } = new();

    public static void SendMsgCGWaterWishTree() => Send(new CGWaterWishTree());

    public static void SendMsgCGWishTreeReward() => Send(new CGWishTreeReward());

    /// <summary>When a state begins by the player's own clock; one that began today counts.</summary>
    public static DateTime StartOf(WishingTreeState state)
    {
        const int week = 7;
        return TimeManager.Instance.GetDayStart((firstDays[(int)state] - TimeManager.Instance.currenTime.DayOfWeek + week) % week);
    }

    public new bool CheckRedPoint() => WishState switch
    {
        WishingTreeState.Sow => WishData.Num < Max_Time,
        WishingTreeState.Receive => WishData is { Status: false, FruitList.Count: > 0 },
        _ => false,
    };

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushWishData>(HandleData);
        NetManager.Instance.Register<GCWaterWishTreeResult>(HandleWatered);
        NetManager.Instance.Register<GCWishTreeRewardResult>(HandleHarvested);
    }

    void HandleData(GCPushWishData push)
    {
        WishData.Refresh(push);
        TellTree();
    }

    void HandleWatered(GCWaterWishTreeResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        WishData.RefreshFruit(result.fruitList);
        WishData.Num = result.Num;
        TellTree(WishData.FruitList is [.., var newest] ? newest.Name : "");
    }

    void HandleHarvested(GCWishTreeRewardResult result)
    {
        if (!NetManager.ResultSuccess(result.Result)) return;
        WishData.Status = true;
        TellTree();
    }

    void TellTree(string? newFruit = null)
    {
        Tell(NotificationNames.GIFT_WISHTREE_REFRESH, newFruit);
        GiftManager.RefreshPendingWishTree();
    }
}
