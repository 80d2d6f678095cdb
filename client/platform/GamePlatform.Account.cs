/// <summary>The player's account, as the platform and the account service have told it.</summary>
public sealed partial class GamePlatform
{
    public static readonly IReadOnlyList<EnumPlatFormType> Qel_m_ios_types =
    [
        EnumPlatFormType.IOS_QEL_M, EnumPlatFormType.IOS_QEL_M_Korean, EnumPlatFormType.IOS_QEL_M_SEA, EnumPlatFormType.IOS_QEL_M_US,
        EnumPlatFormType.IOS_QEL_M_VT, EnumPlatFormType.IOS_QEL_M_VT_BD, EnumPlatFormType.IOS_QEL_M_LA,
    ];

    /// <summary>The channels of one publisher, whose own pages log the player out.</summary>
    public static readonly IReadOnlyList<EnumPlatFormType> Qel_m_types =
    [
        EnumPlatFormType.Android_QEL_M, EnumPlatFormType.Android_QEL_M_Korean, EnumPlatFormType.Android_QEL_M_Korean_Google_Play,
        EnumPlatFormType.Android_QEL_M_SEA, EnumPlatFormType.Android_QEL_Dunmore, EnumPlatFormType.Android_QEL_M_US,
        EnumPlatFormType.Android_QEL_M_VT, EnumPlatFormType.Android_QEL_M_VT_BD, EnumPlatFormType.Android_QEL_M_LA, .. Qel_m_ios_types,
    ];

    /// <summary>A computer passes for what its channel runs on.</summary>
    public bool IsIPhone => (EnumPlatFormType)GetCurrentPlatform()
        is EnumPlatFormType.IOS_Drovik or (>= EnumPlatFormType.IOS_HalsenvardInternal and <= EnumPlatFormType.IOS_QEL_M_LA);

    /// <summary>Who the player is on the platform; empty before the login.</summary>
    public string SDKUid { get; set; } = "";

    /// <summary>The same, as the platform itself has told it; its reports carry this one.</summary>
    public string Halsen_SDKUid { get; set; } = "";

    /// <summary>Proves it. No log line carries it.</summary>
    public string SDKToken { get; set; } = "";

    /// <summary>The way in which the player has logged in to the platform; 0 for the usual one.</summary>
    public int LoginType { get; set; }

    public long AccountId { get; set; }

    /// <summary>The key that opens the login server. No log line carries it.</summary>
    public string BossKey { get; set; } = "";

    /// <summary>1 for a suspended account.</summary>
    public int SuspendFlag { get; set; }

    /// <summary>0 when the suspension ends by itself.</summary>
    public int SuspendType { get; set; }

    /// <summary>Milliseconds since 1970.</summary>
    public long SuspendEndTime { get; set; }

    /// <summary>Where the player came from.</summary>
    public string AttributionNetwork { get; set; } = "";

    public string AdvertisingId { get; set; } = "";
}
