/// <summary>The platform's calls that go on to the shop.</summary>
public sealed partial class DeviceInteract
{
    static ShopModule? Shop => ModuleManager.Instance.GetModule<ShopModule>();

    public void paySuccess(string json)
    {
        long order = long.TryParse(JsonMap.Read(json)?.Text("OrderId"), out long id) ? id : 0;
        ShopModule.SendQueryOrderState(order);
        if (order == 0 || Game.Instance.languageType is not (EnumLanguageType.CN or EnumLanguageType.DROVIK)) return;
        int amount = Shop?.GetCountByOrderId(order) ?? 0;
        if (amount >= 1 && GetADEvent(ADEvent.Payment) is { Length: > 0 } token) Analytics.TrackEvent(token, amount, "CNY");
    }

    public void getItemPrict(string json) => Shop?.OnGetItemPriceCallBack(json);

    public void iosAreaPrice(string json) => Shop?.OnIosAreaPrice(json);

    public void payPriceCallBack(string json)
    {
        Panels.CloseConnectingUI();
        Shop?.OnIosQelM_Price(json);
    }
}
