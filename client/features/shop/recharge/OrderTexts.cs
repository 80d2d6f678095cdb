/// <summary>How an order is described to those who take the money. They rely on the order of fields and members.</summary>
public static class OrderTexts
{
    const long smallCoinsInJade = 10;

    static GamePlatform Platform => Game.Instance.PlatformTools;

    /// <summary>The short form of the payment partner; empty for an unknown product.</summary>
    public static string toFerlowSdkPayJson(OrderInfo order)
    {
        if (ChargePrototype.Of(order.Sid) is { } row)
            return Json.Write(new { productID = row.ProductIds, cpUserInfo = ForPlatform(order, row) });
        LogCtrl.Error($"getFerlowSdkPayParam 找不到id:{order.Sid}");
        return "";
    }

    /// <summary>The full form; empty for an unknown product.</summary>
    public static string toChargeJson(OrderInfo order, string tradeInfo)
    {
        if (ChargePrototype.Of(order.Sid) is not { } row) return "";
        var (login, user) = (ModuleHelper.loginModule, EntityManager.User);
        long jade = CostMoneyHelper.Owned(EnumAttributeType.YuanBao);
        return Json.Write(new
        {
            OrderId = order.OrderID,
            OrderType = order.Type,
            OrderCreateTime = order.CreateTime,
            AppOrderId = order.ApppOrderID,
            SDKId = Platform.SDKUid,
            AccountId = Platform.Halsen_SDKUid,
            ServerId = $"{order.ServerID}",
            ServerName = login?.CurrentServerName ?? "",
            PlayerId = $"{EntityManager.UserId}",
            PlayerCreateTime = TimeManager.Instance.GetSDKNeedTime(login?.CurCreateTime ?? 0),
            PlayerName = user?.entityName ?? "",
            PlayerLevel = user?.level ?? 0,
            VipLevel = ShopModule.PlayerVipLevel,
            ItemId = row.PrototypeId,
            row.Cost,
            ItemName = row.Name,
            row.ChargeType,
            WargroupName = user?.warGroupName ?? "",
            WargroupId = $"{user?.warGroupId ?? 0}",
            Balance = $"{jade * smallCoinsInJade}",
            DrovikBalance = $"{jade}",
            TradeInfo = tradeInfo,
            productId = row.ProductIds,
            productDesc = row.Desc,
            cpUserInfo = ForPlatform(order, row),
            Add = ChargePrototype.AmountOf(row.Get),
            ElseAdd = ChargePrototype.AmountOf(row.Bonus),
        });
    }

    public static string ForPaymentServer(OrderInfo order, bool withSite) =>
        $"{Buyer(order)}|{order.Sid}" + (withSite ? $"|{Platform.GetSiteId()}" : "");

    static string ForPlatform(OrderInfo order, ChargePrototype row) => $"{Buyer(order)}|{row.Cost}|{order.OrderID}|{order.Sid}";

    static string Buyer(OrderInfo order) =>
        FormattableString.Invariant($"{Platform.GetCurrentPlatform()}|{order.ServerID}|{EntityManager.UserId}|{Platform.AccountId}");
}
