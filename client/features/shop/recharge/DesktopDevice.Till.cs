/// <summary>A computer has no store. With the game's own server a till stands in for one, and no real money moves.</summary>
public sealed partial class DesktopDevice
{
    const string tillAnswered = "till_answered";
    const int orderField = 5, productField = 6, hundredths = 100;

    static DeviceInteract Callbacks => DeviceInteract.Instance;

    public void Pay(string json)
    {
        string orderText = JsonMap.Read(json)?.Text("cpUserInfo") ?? "";
        string[] fields = orderText.Split('|');
        if (!Settings.Till || !int.TryParse(fields.ElementAtOrDefault(productField), out int id)
            || ChargePrototype.Of(id) is not { } product)
        {
            Tell("There is no store that takes this payment.");
            Callbacks.After(0, () => Callbacks.payFail(""));
            return;
        }
        string question = Lang.TillQuestion.With(product.Name, product.PriceText);
        UIControlCenter.UIPanelManager.OpenDoubleMessageBox(question, Lang.TillPay, "",
            Clicks.Handler(() => Ring(orderText, fields[orderField])), needSort: true);
    }

    /// <summary>The till lists every product at the table's price.</summary>
    public string GetPayInfo(string itemId)
    {
        if (!Settings.Till) return "";
        var prices = itemId.Split(',').Distinct().ToDictionary(id => id, id => $"¥ {CostOf(id)}");
        var details = prices.ToDictionary(product => product.Key, product => Json.Write(new { price = product.Value }));
        Callbacks.After(0, () =>
        {
            Callbacks.getItemPrict(Json.Write(details));
            if (Game.Instance.PlatformTools.IsIPhone) Callbacks.iosAreaPrice(Json.Write(prices));
        });
        return "";
    }

    public void GetPayPrice(string ProductId) =>
        Callbacks.After(0, () => Callbacks.payPriceCallBack(Settings.Till ? $"{CostOf(ProductId) * hundredths}" : ""));

    static int CostOf(string productId) => ChargePrototype.All.Find(row => row.ProductIds == productId)?.Cost ?? 0;

    static void Ring(string orderText, string order)
    {
        var platform = Game.Instance.PlatformTools;
        Callbacks.payWait("");
        var wait = Callbacks.Node.Add<TillWait>();
        wait.Listen(NotificationNames.HTTP_MSG_ERROR, failure =>
        {
            if (failure.Content is Notification { Name: tillAnswered }) End(paid: false);
        });
        wait.Listen(tillAnswered, answer => End(answer.Content is IReadOnlyDictionary<string, object?> reply && reply.Int("code") == 1));
        var request = new Notification(tillAnswered, wait, null) { ["cpUserInfo"] = orderText, ["key"] = platform.BossKey };
        HttpTranslateManager.Instance.SendMessage(request, platform.GetHttpServerInfo() + "pay/till", false);

        void End(bool paid)
        {
            wait.Destroy();
            Callbacks.hidePayWait("");
            if (paid) Callbacks.paySuccess(Json.Write(new { OrderId = order }));
            else Callbacks.payFail("");
        }
    }

    /// <summary>Lives, and listens, for as long as one payment waits for the server.</summary>
    sealed class TillWait : Component;
}
