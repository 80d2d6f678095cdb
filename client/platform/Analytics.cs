using System.Globalization;
using System.Text.Json;

/// <summary>
/// Where players come from and what they do. A computer has no store that would know, so every installation counts as
/// one that came by itself, and what happens is written to the log.
/// </summary>
public static class Analytics
{
    /// <summary>One in-house channel has its own account in the editions that are still being tested.</summary>
    const int ownAccount = 20010;

    static readonly Dictionary<string, string> tokens =
        JsonSerializer.Deserialize<Dictionary<string, string>>(typeof(Analytics).Assembly.GetManifestResourceStream("analytics.json")!)!;

    /// <summary>Begins for an account; the callback tells where the player came from.</summary>
    public static void Start(string appToken, bool production, Action<Attribution> onAttributionChanged)
    {
        LogCtrl.Debug("analytics for {0}, {1}", appToken, production ? "production" : "test");
        CoroutineDriver.Instance.After(0, () => onAttributionChanged(new("Organic", App.DeviceId)));
    }

    /// <summary>Something worth counting, with the money that it brought.</summary>
    public static void TrackEvent(string eventToken, double revenue = 0, string currency = "") =>
        LogCtrl.Debug("analytics event {0} {1} {2}", eventToken, revenue.ToString(CultureInfo.InvariantCulture), currency);

    /// <summary>The account of a language edition.</summary>
    public static string TokenOf(EnumLanguageType edition, int platform) =>
        platform == ownAccount && edition is (EnumLanguageType.DEV or EnumLanguageType.ALPHA or EnumLanguageType.EN)
            ? tokens["other"]
            : tokens.GetValueOrDefault(edition.ToString(), tokens["other"]);
}

/// <summary>Where a player came from: the network that brought him, and the id under which it knows the device.</summary>
public sealed record Attribution(string Network, string DeviceId);
