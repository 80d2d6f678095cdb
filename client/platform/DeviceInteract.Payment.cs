using System.Globalization;

/// <summary>What the platform tells of payments, and what is counted about them.</summary>
public sealed partial class DeviceInteract
{
    const float longestPayment = 180;

    /// <summary>The event's name in the statistics of the running edition; empty when it has none.</summary>
    public static string GetADEvent(ADEvent kind) => Analytics.EventOf(Game.Instance.languageType, Platform.GetCurrentPlatform(), kind);

    public void payWait(string json) => Panels.OpenConnectingUI(showTime: longestPayment, msg: Lang.PaymentAwaited);

    public void hidePayWait(string json) => Panels.CloseConnectingUI();

    public void payFail(string why) => ShowTip(Lang.PaymentFailed + (why == "" ? "" : ":" + why));

    public void payAnalyze(string json)
    {
        if (JsonMap.Read(json) is not { } payment) return;
        if (!double.TryParse(payment.Text("priceAmount"), NumberStyles.Float, CultureInfo.InvariantCulture, out double amount)) return;
        Analytics.TrackEvent(GetADEvent(ADEvent.Payment), amount, payment.Text("priceCurrencyCode"));
    }
}
