/// <summary>A gear as a row of a table, its texts in all languages. It is loaded, but the gears that run come from the server.</summary>
public sealed partial class RechargeConsumptionPrototype : BasePrototype, IGearRow
{
    public int Id { get; private set; }
    public int Type { get; private set; }
    /// <summary>
    /// Must match a value of EnumPreferenceOperateType that has a condition; RechargeOperateData
    /// logs any other kind and reports the gear as unusable.
    /// </summary>
    public int GearType { get; private set; }
    public int GearParam { get; private set; }
    public int Times { get; private set; }
    public int backNum { get; private set; }
    public int BannerButtonType { get; private set; }
    public int State3ButtonType { get; private set; }
    public int State3ButtonParam { get; private set; }
    [Icon] public string Banner { get; private set; } = "";
    /// <summary>
    /// This text and the messages still hold all languages. ConvertData picks the player's, so show
    /// the converted record and not this row.
    /// </summary>
    public string BannerButton { get; private set; } = "";
    /// <summary>
    /// A parameter and no text for the player: it is copied as it stands, without going through
    /// GetLanguageStr.
    /// </summary>
    public string BannerButtonParam { get; private set; } = "";
    public string BannerMessage1 { get; private set; } = "";
    public string Message1 { get; private set; } = "";
    public string Message2 { get; private set; } = "";
    public string Message3 { get; private set; } = "";
    /// <summary>
    /// Kept as raw text; it becomes a list of rewards only once race and profession are known.
    /// </summary>
    public string Reward { get; private set; } = "";
    public string backReward { get; private set; } = "";
    public string State1 { get; private set; } = "";
    public string State3 { get; private set; } = "";
    public string Button2 { get; private set; } = "";
    public string Button3 { get; private set; } = "";
    public string Info { get; private set; } = "";
    public string VipLimit { get; private set; } = "";
}
