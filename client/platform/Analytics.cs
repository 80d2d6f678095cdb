using System.Globalization;
using System.Text.Json;

/// <summary>
/// Where players come from and what they do. A computer has no store that would know, so every installation counts as
/// one that came by itself, and what happens is written to the log.
/// </summary>
public static class Analytics
{
    static readonly Dictionary<string, Account> accounts =
        JsonSerializer.Deserialize<Dictionary<string, Account>>(typeof(Analytics).Assembly.GetManifestResourceStream("analytics.json")!,
            JsonSerializerOptions.Web)!;

    /// <summary>Begins for an account; the callback tells where the player came from.</summary>
    public static void Start(Account account, bool production, Action<Attribution> onAttributionChanged)
    {
        string signed = SecretOf(account) is null ? "unsigned" : "signed";
        LogCtrl.Debug("analytics for {0}, {1}, {2}", account.App, production ? "production" : "test", signed);
        CoroutineDriver.Instance.After(0, () => onAttributionChanged(new("Organic", App.DeviceId)));
    }

    /// <summary>A phone has several ids by which it is known; a computer has one for all of them.</summary>
    public static void ReadDeviceId(string kind) => LogCtrl.Debug("analytics knows the device by its {0}", kind);

    /// <summary>The secret's id and its four numbers, from the settings; none when they have no such set.</summary>
    static uint[]? SecretOf(Account account)
    {
        const uint secretId = 1;
        foreach (string set in DeviceSettings.Current.AnalyticsSecrets.Split(';'))
        {
            if (set.Split('=', ',') is not [var name, _, _, _, _] parts || name != account.SecretSet) continue;
            if (parts[1..].All(part => uint.TryParse(part, out _))) return [secretId, .. parts[1..].Select(uint.Parse)];
        }
        return null;
    }

    /// <summary>Something worth counting, with the money that it brought. Events without a name aren't counted.</summary>
    public static void TrackEvent(string eventToken, double revenue = 0, string currency = "")
    {
        if (eventToken != "")
            LogCtrl.Debug("analytics event {0} {1} {2}", eventToken, revenue.ToString(CultureInfo.InvariantCulture), currency);
    }

    /// <summary>Somebody has a new account.</summary>
    /// <param name="loginType">2 and 3 are ways to log in that are counted on their own.</param>
    public static void TrackRegister(int loginType) =>
        TrackEvent(loginType is 2 or 3 ? accounts["guest"].Register : DeviceInteract.GetADEvent(ADEvent.Register));

    /// <summary>The account of a language edition.</summary>
    public static Account AccountOf(EnumLanguageType edition, int platform) => Find(edition, platform) ?? accounts["other"];

    /// <summary>An event's name in that account; empty when the edition counts none.</summary>
    public static string EventOf(EnumLanguageType edition, int platform, ADEvent kind) => kind switch
    {
        ADEvent.Register => Find(edition, platform)?.Register ?? "",
        ADEvent.Payment => Find(edition, platform)?.Payment ?? "",
        _ => "",
    };

    /// <summary>One in-house channel has its own account in the editions that are still being tested.</summary>
    static Account? Find(EnumLanguageType edition, int platform) =>
        platform == (int)EnumPlatFormType.Android_QEL_Dunmore
            && edition is (EnumLanguageType.DEV or EnumLanguageType.ALPHA or EnumLanguageType.EN)
            ? accounts["other"] with { DeviceIds = accounts[edition.ToString()].DeviceIds }
            : accounts.GetValueOrDefault(edition.ToString());

    /// <summary>An edition's tokens, the name of its secret, and the ids of the device that it reads first.</summary>
    public sealed record Account(string App, string Register, string Payment, string SecretSet, string[] DeviceIds);
}

/// <summary>Where a player came from: the network that brought him, and the id under which it knows the device.</summary>
public sealed record Attribution(string Network, string DeviceId);
