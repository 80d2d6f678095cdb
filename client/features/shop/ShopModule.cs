using static NotificationNames;

/// <summary>Keeps what the server says of the player's purchases and offers, and sends the requests of shop, recharge and VIP.</summary>
public sealed partial class ShopModule : BaseObject, IServerMessage, IUpdate
{
    const int shopTabsSetting = 3031;

    readonly Dictionary<int, int> alreadyBought = [];

    public static ShopModule Instance => ModuleManager.Instance.GetModule<ShopModule>()!;

    public EnumUpdateOrder Order => EnumUpdateOrder.First;

    public static int PlayerVipLevel => EntityManager.User?.VIPLevel ?? 0;

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCShopInfo>(handleGCShopInfo);
        net.Register<GCBuyGoodsResult>(handleGCBuyGoodsResult);
        net.Register<GCCreateOrderBack>(handleGCCreateOrderBack);
        net.Register<GCOrderStateBack>(handleGCOrderStateBack);
        net.Register<GCLoginPushOrderInfo>(handleGCLoginPushOrderInfo);
        net.Register<GCLoginPushVip>(handleGCLoginPushVip);
        net.Register<GCRecvGift>(handleGCRecvGift);
        net.Register<GCOperateLimitBuyAllTableMsg>(handleGCOperateLimitBuyAllTableMsg);
        net.Register<GCOperateLimitBuy>(handleGCOperateLimitBuy);
        net.Register<GCFirstChargeInfo>(handleGCFirstChargeInfo);
        net.Register<GCGetFirstChargeResult>(handleGCGetFirstChargeResult);
        net.Register<GCMustBagInfo>(handleGCMustBagInfo);
        net.Register<GCGetMustBag>(handleGCGetMustBag);
    }

    protected override void OnLoad()
    {
        Listen(Shop_Boss_Server, handleBossServer);
        Listen(Shop_Refresh_Red_Point, handleShopRedPoint);
    }

    /// <summary>The caller has seen to the limit and the money.</summary>
    public static void Buy(int id, int num) => Send(new CGBuyGoods { GoodsId = id, BuyNum = num });

    public int GetAlreadyBuyNum(int id) => alreadyBought.GetValueOrDefault(id);

    void handleGCShopInfo(GCShopInfo info)
    {
        const int complete = 2;         // any other state only updates the goods it names
        if (info.State == complete) alreadyBought.Clear();
        foreach (var goods in info.goodsInfoList) alreadyBought[goods.GoodsId] = goods.BuyNum;
        Tell(Shop_Refresh_Limits);
    }

    void handleGCBuyGoodsResult(GCBuyGoodsResult reply)
    {
        if (reply.Result == 0) return;
        if (reply.BuyNum > 0) alreadyBought[reply.GoodsId] = reply.BuyNum;
        Tell(Shop_Buy_Success, reply);
    }
}
