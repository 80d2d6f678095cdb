/// <summary>
/// How this program answers the game's questions about its platform; set before the game starts. README.md beside this
/// file tells how players and testers set them.
/// </summary>
public sealed partial record DeviceSettings
{
    public static DeviceSettings Current { get; set; } = new();

    /// <summary>Ends when they are known to the last: the game's own server starts while the first screen is shown.</summary>
    public static Task Settled { get; set; } = Task.CompletedTask;

    /// <summary>Where the web services begin. Without any the game plays with the content it has.</summary>
    public string WebAddress
    {
        get => field != "" ? field : WebServices.AddressOf(ServerType);
        init => field = value == "" ? "" : value.TrimEnd('/') + "/";
    } = "";

    /// <summary>The web services are the game's own, whose till takes payments without any money.</summary>
    public bool Till { get; init; }

    public EnumServerType ServerType { get; init; } = EnumServerType.Test_CompanyInternet;

    /// <summary>The language edition; Max keeps the one that the first scene sets.</summary>
    public EnumLanguageType Language { get; init; } = EnumLanguageType.Max;

    /// <summary>The languages on offer, by name. Whose system speaks none of them begins in the first.</summary>
    public string Languages { get; init; } = "English,ChineseSimplified";

    /// <summary>The channel through which the player got the game.</summary>
    public EnumPlatFormType Platform { get; init; } = EnumPlatFormType.Test_CompanyInternal;

    /// <summary>The channel's own number for the place where it sells.</summary>
    public int SiteId { get; init; }

    /// <summary>Who plays. Without a name the game asks for one.</summary>
    public string Account { get; init; } = "";

    /// <summary>The program's version code; content can ask for a newer one.</summary>
    public int VersionCode { get; init; } = 1;

    /// <summary>Whether the content server is asked at every start.</summary>
    public bool UseUpdate { get; init; } = true;

    /// <summary>Web services are asked over HTTPS, those on this machine excepted.</summary>
    public bool UseHttps { get; init; } = true;

    /// <summary>Where players get a newer program.</summary>
    public string MarketAddress { get; init; } = "";

    /// <summary>Whether the game tells the console what it does, and shows what only testers need.</summary>
    public bool ShowLog { get; init; }

    /// <summary>Whether testers get the log on the screen, and a button for it.</summary>
    public bool LogDisplay { get; init; }

    /// <summary>Whether a developer's keys work: the path brush, the cell views.</summary>
    public bool Tools { get; init; }

    /// <summary>Whether developers see the cells of a streamed map outlined.</summary>
    public bool StreamingLines { get; init; }

    /// <summary>Whether players are counted as such, and not as testers.</summary>
    public bool CountPlayers { get; init; }

    /// <summary>What signs the reports of each analytics account, like "A=1,2,3,4;default=5,6,7,8".</summary>
    public string AnalyticsSecrets { get; init; } = "";

    /// <summary>The register in which the game's web site is filed.</summary>
    public string FilingAddress { get; init; } = "https://beian.miit.gov.cn/";

    /// <summary>Bytes; none asks the disk.</summary>
    public long? FreeDiskSpace { get; init; }

    /// <summary>What the player has to know before the game begins, as a number of the update's texts; 0 while all is well.</summary>
    public int StartTip { get; init; }

    /// <summary>The folder or file that it names.</summary>
    public string StartTipPath { get; init; } = "";

    /// <summary>Percent; none asks the machine.</summary>
    public int? Battery { get; init; }

    /// <summary>0 to 4; none asks the machine.</summary>
    public int? Signal { get; init; }

    /// <summary>The account of the voice service.</summary>
    public string VoiceAppId { get; init; } = "";
    public string VoiceAppKey { get; init; } = "";

    /// <summary>The service that hears how long people play, and the word that it shares with the game.</summary>
    public string PlayTimeAddress { get; init; } = "";
    public string PlayTimeSalt { get; init; } = "";
}
