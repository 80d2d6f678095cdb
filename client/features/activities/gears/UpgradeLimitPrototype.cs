/// <summary>A prize of a rush, of which a realm has only so many; see <see cref="RechargeOperateInfoClient"/> for the columns.</summary>
public sealed partial class UpgradeLimitPrototype : BasePrototype
{
    /// <summary>
    /// The ids refer to entries of the string table and stay private; the properties of the same
    /// name without Id give the texts.
    /// </summary>
    int message1Id { get; set; }
    int message2Id { get; set; }
    int message3Id { get; set; }
    int message4Id { get; set; }
    int state1Id { get; set; }
    int state3Id { get; set; }
    int state4Id { get; set; }
    int button2Id { get; set; }

    /// <summary>
    /// The rush that the prize belongs to. PreferenceModule selects its gears by this column.
    /// </summary>
    public int type { get; private set; }
    public int gearType { get; private set; }
    public int paramType { get; private set; }
    public int gearParam { get; private set; }
    public int rewardNum { get; private set; }
    public int times { get; private set; }
    public int bannerButtonType { get; private set; }
    public int state3ButtonType { get; private set; }
    public int state3ButtonParam { get; private set; }
    [Icon] public string banner { get; private set; } = "";
    public string bannerButton { get; private set; } = "";
    public string bannerButtonParam { get; private set; } = "";
    public string bannerMessage1 { get; private set; } = "";
    public string reward { get; private set; } = "";
    /// <summary>
    /// Stored as text in the row itself, whereas button2 is looked up by id.
    /// </summary>
    public string button3 { get; private set; } = "";
    public string info { get; private set; } = "";
    public string vipLimit { get; private set; } = "";
    /// <summary>
    /// This column, reset, cycle and message4 are not carried over by ConvertData, so a gear made
    /// from this row has the defaults there.
    /// </summary>
    public string nextId { get; private set; } = "";
    public string reset { get; private set; } = "";
    public string cycle { get; private set; } = "";
    /// <summary>
    /// These texts are looked up at each read. The converted record holds the result of one read,
    /// so it keeps the words of the moment of conversion.
    /// </summary>
    public string message1 => TextOf(message1Id);
    public string message2 => TextOf(message2Id);
    public string message3 => TextOf(message3Id);
    public string message4 => TextOf(message4Id);
    public string state1 => TextOf(state1Id);
    public string state3 => TextOf(state3Id);
    public string state4 => TextOf(state4Id);
    public string button2 => TextOf(button2Id);

    /// <summary>
    /// An id of 0 or less means no text and gives an empty string without a lookup. For a button,
    /// empty text is what hides it.
    /// </summary>
    static string TextOf(int id) => id > 0 ? GetString(id) : "";
}
