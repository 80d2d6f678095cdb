/// <summary>How this program answers the game's questions about its platform; set before the game starts.</summary>
public sealed record DeviceSettings
{
    public static DeviceSettings Current { get; set; } = new();

    /// <summary>The language edition; Max keeps the one that the first scene sets.</summary>
    public EnumLanguageType Language { get; init; } = EnumLanguageType.Max;

    public EnumServerType Server { get; init; } = EnumServerType.Test_CompanyInternet;

    public int Platform { get; init; } = -100;

    /// <summary>The program's version code; content can ask for a newer one.</summary>
    public int VersionCode { get; init; } = 1;

    /// <summary>Where the web services begin, with a "/" at its end. Without any the game plays with the content it has.</summary>
    public string WebAddress { get; init; } = "";

    /// <summary>Whether the content server is asked at every start.</summary>
    public bool UseUpdate { get; init; } = true;

    /// <summary>Where players get a newer program.</summary>
    public string MarketAddress { get; init; } = "";

    /// <summary>Bytes; none asks the disk.</summary>
    public long? FreeDiskSpace { get; init; }

    public bool ShowLog { get; init; } = true;

    /// <summary>Whether testers get the log on the screen, and a button for it.</summary>
    public bool LogDisplay { get; init; }

    /// <summary>Web services are asked over HTTPS, those on this machine excepted.</summary>
    public bool UseHttps { get; init; } = true;

    /// <summary>The languages on offer, by name.</summary>
    public string Languages { get; init; } = "ChineseSimplified,English";

    /// <summary>The account of the voice service.</summary>
    public string VoiceAppId { get; init; } = "";
    public string VoiceAppKey { get; init; } = "";
}
