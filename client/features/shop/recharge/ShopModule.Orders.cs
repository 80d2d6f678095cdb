/*
 * Takes a purchase from the order to its confirmation. SendCreateOrder asks the server for an
 * order, and handleGCCreateOrderBack chooses by channel whether to pay at once, to ask the store
 * for its price first, or to go to the payment server through sendToBoss, whose answer then starts
 * the platform's payment. Orders that the server reports as unpaid wait in chargeList, and
 * OnUpdate asks about them again until handleGCOrderStateBack takes them out.
 */
using static NotificationNames;

/// <summary>An order's way: made by the server, paid on the platform, and asked about until the server confirms it.</summary>
public sealed partial class ShopModule
{
    const float secondsBetweenQueries = 5;

    /// <summary>Paid, but not confirmed yet.</summary>
    readonly List<long> chargeList = [];

    /// <summary>
    /// Product by order. sendToBoss fills it, and GetCountByOrderId removes an entry once it has
    /// found the product's row, so a second call for that order returns 0.
    /// </summary>
    readonly Dictionary<long, int> OrderDict = [];

    /// <summary>
    /// Negative infinity makes the time since the last query infinite, so the first waiting order
    /// is asked about without a delay.
    /// </summary>
    double queryTime = double.NegativeInfinity;
    /// <summary>
    /// One place for each step that waits for an answer: payOrder for the payment server's trade
    /// data, cur_orderInfo for the store's price. A newer order replaces the one before it.
    /// </summary>
    OrderInfo? payOrder, cur_orderInfo;

    /// <summary>The products that the player has bought before.</summary>
    public HashSet<int> FirstList { get; } = [];

    static GamePlatform Platform => Game.Instance.PlatformTools;
    static EnumPlatFormType Channel => (EnumPlatFormType)Platform.GetCurrentPlatform();
    static UIPanelManager Panels => UIControlCenter.UIPanelManager;

    public static void SendCreateOrder(int id)
    {
        Panels.OpenConnectingUI();
        Send(new CGCreateOrder { Sid = id, PlatForm = (int)Channel });
    }

    public static void SendQueryOrderState(long id) => Send(new CGGetOrderState { OrderID = id });

    public void AddOrderDict(long orderID, int sid) => OrderDict[orderID] = sid;

    /// <summary>What an order has cost; only the first to ask hears it, so that revenue is counted once.</summary>
    public int GetCountByOrderId(long orderId) =>
        OrderDict.TryGetValue(orderId, out int sid) && ChargePrototype.Of(sid) is { } row && OrderDict.Remove(orderId) ? row.Cost : 0;

    /// <summary>
    /// Continues the order that AskStorePrice put aside. An empty price, or one that contains
    /// "null" in any case, is ignored.
    /// </summary>
    public void OnIosQelM_Price(string price)
    {
        if (IsAnswer(price) && cur_orderInfo is { } order) sendToBoss(order, price);
    }

    public void OnUpdate(float ElapsedSeconds)
    {
        // All waiting orders share one timer, so they are asked about together, more than 5
        // seconds after the last round.
        if (chargeList.Count == 0 || Clock.Time - queryTime <= secondsBetweenQueries) return;
        foreach (long order in chargeList) SendQueryOrderState(order);
        queryTime = Clock.Time;
    }

    void handleGCCreateOrderBack(GCCreateOrderBack reply)
    {
        // Closes what SendCreateOrder opened, and does so before the checks, so that a refused
        // order doesn't leave the connecting screen up.
        Panels.CloseConnectingUI();
        if (reply.Result == 0 || !reply.HasOrderInfo) return;
        var order = reply.OrderInfo;
        // The first two routes pay without the payment server. The last one passes an empty price,
        // which can't be parsed and so makes sendToBoss charge the table's cost.
        if (Channel is EnumPlatFormType.Android_Ferlow or EnumPlatFormType.IOS_Ferlow) Platform.Pay(OrderTexts.toFerlowSdkPayJson(order));
        else if (Channel == EnumPlatFormType.Test_CompanyInternal) Platform.Pay(OrderTexts.toChargeJson(order, ""));
        else if (GamePlatform.Qel_m_ios_types.Contains(Channel) && Platform.IsIPhone) AskStorePrice(order);
        else sendToBoss(order, "");
    }

    void AskStorePrice(OrderInfo order)
    {
        if (ChargePrototype.Of(order.Sid) is not { } row) return;
        // Stored before the store is asked, because the answer brings only a price and
        // OnIosQelM_Price takes the order from here.
        cur_orderInfo = order;
        Platform.GetPayPrice(row.ProductIds);
        Panels.OpenConnectingUI();
    }

    /// <summary>Asks the payment server for what the platform needs to know of the trade.</summary>
    void sendToBoss(OrderInfo order, string price)
    {
        if (ChargePrototype.Of(order.Sid) is not { } row) return;
        payOrder = order;
        AddOrderDict(order.OrderID, order.Sid);
        bool regional = GamePlatform.Qel_m_types.Contains(Channel);
        // Only a regional channel on an iPhone with a whole number as price departs from row.Cost.
        // There the listed price comes first and the store's number is the fallback: with "USD
        // 4.99" listed the fee is 499, and with nothing readable listed a price of "600" gives
        // 600.
        int fee = regional && Platform.IsIPhone && int.TryParse(price, out int asked) ? ListedFee(row) ?? asked : row.Cost;
        Panels.OpenConnectingUI();
        HttpTranslateManager.Instance.SendMessage(new(Shop_Boss_Server, this, null)
        {
            ["name"] = row.Name,
            ["count"] = 1,
            ["price"] = fee,
            ["game_user_id"] = Platform.Halsen_SDKUid,
            ["out_trade_no"] = order.OrderID,
            ["total_fee"] = fee,
            ["cpUserInfo"] = OrderTexts.ForPaymentServer(order, withSite: regional),
            ["id"] = row.ProductIds,
        }, regional ? Platform.GetPayAddressNew() : Platform.GetPayAddress(), false);
    }

    /// <summary>The price that the player was shown, in hundredths.</summary>
    int? ListedFee(ChargePrototype row)
    {
        if (!dictPrice.TryGetValue(row.ProductIds, out string? listed) || AmountIn(listed) is not { } amount) return null;
        // Rounds rather than cuts, since a float product may fall just under the whole number:
        // 4.99 must become 499, not 498.
        int fee = (int)MathF.Round(amount * hundredths);
        LogCtrl.Debug($"price:{listed} p:{fee}");
        return fee;
    }

    void handleBossServer(Notification reply)
    {
        Panels.CloseConnectingUI();
        // The reply carries no order of its own that is read here, so the trade data is joined to
        // payOrder. Without "data" no payment starts.
        if (reply.Content is IReadOnlyDictionary<string, object?> trade && trade.Has("data") && payOrder is { } order)
            Platform.Pay(OrderTexts.toChargeJson(order, trade.Text("data")));
    }

    void handleGCOrderStateBack(GCOrderStateBack reply)
    {
        Panels.CloseConnectingUI();
        if (reply.State == 0)
        {
            LogCtrl.Debug($"订单：{reply.OrderID}服务器没有收到支付成功消息，5秒后再查询");
            // The same order is answered with state 0 in every round, so the check keeps it from
            // being listed, and then queried, more than once.
            if (!chargeList.Contains(reply.OrderID)) chargeList.Add(reply.OrderID);
            return;
        }
        chargeList.Remove(reply.OrderID);
        // Comes before the posts, because the charge page refreshes on Shop_Charge_Success and its
        // cells read FirstList for the mark of a first purchase.
        FirstList.Add(reply.Sid);
        Post(Shop_Charge_Success, reply.Sid);
        Post(Shop_Refresh_Red_Point);
    }

    void handleGCLoginPushOrderInfo(GCLoginPushOrderInfo push)
    {
        // The push replaces the set, so products missing from it count as not bought.
        FirstList.Clear();
        FirstList.UnionWith(push.buyListList);
        Tell(Shop_Refresh_Limits);
    }
}
