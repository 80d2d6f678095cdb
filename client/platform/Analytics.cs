using System.Globalization;
using System.Text.Json;

/// <summary>
/// Where players come from and what they do. A computer has no store that would know, so every installation counts as
/// one that came by itself, and what happens is written to the log.
/// </summary>
public static class Analytics
{
    static readonly Dictionary<string, Account> accounts =
        JsonSerializer.Deserialize<Dictionary<string, Account>>(typeof(Analytics).Assembly.GetManifestResourceStream("analytics.json")!, JsonSerializerOptions.Web)!;

    /// <summary>Begins for an account; the callback tells where the player came from.</summary>
    public static void Start(string appToken, bool production, Action<Attribution> onAttributionChanged)
    {
        LogCtrl.Debug("analytics for {0}, {1}", appToken, production ? "production" : "test");
        CoroutineDriver.Instance.After(0, () => onAttributionChanged(new("Organic", App.DeviceId)));
    }

    /// <summary>Something worth counting, with the money that it brought. Events without a name aren't counted.</summary>
    public static void TrackEvent(string eventToken, double revenue = 0, string currency = "")
    {
        if (eventToken != "") LogCtrl.Debug("analytics event {0} {1} {2}", eventToken, revenue.ToString(CultureInfo.InvariantCulture), currency);
    }

    /// <summary>Somebody has a new account.</summary>
    /// <param name="loginType">2 and 3 are ways to log in that are counted on their own.</param>
    public static void TrackRegister(int loginType) =>
        TrackEvent(loginType is 2 or 3 ? accounts["guest"].Register : DeviceInteract.GetADEvent(ADEvent.Register));

    /// <summary>The account of a language edition.</summary>
    public static string TokenOf(EnumLanguageType edition, int platform) => (Find(edition, platform) ?? accounts["other"]).App;

    /// <summary>An event's name in that account; empty when the edition counts none.</summary>
    public static string EventOf(EnumLanguageType edition, int platform, ADEvent kind) => kind switch
    {
        ADEvent.Register => Find(edition, platform)?.Register ?? "",
        ADEvent.Payment => Find(edition, platform)?.Payment ?? "",
        _ => "",
    };

    /// <summary>One in-house channel has its own account in the editions that are still being tested.</summary>
    static Account? Find(EnumLanguageType edition, int platform) =>
        platform == (int)EnumPlatFormType.Android_QEL_Dunmore && edition is (EnumLanguageType.DEV or EnumLanguageType.ALPHA or EnumLanguageType.EN)
            ? accounts["other"]
            : accounts.GetValueOrDefault(edition.ToString());

    sealed record Account(string App, string Register, string Payment);
}

/// <summary>Where a player came from: the network that brought him, and the id under which it knows the device.</summary>
public sealed record Attribution(string Network, string DeviceId);
