using System.Globalization;

/// <summary>A title or an achievement.</summary>
public sealed partial class GloryPrototype : BasePrototype
{
    /// <summary>The two series.</summary>
    public const int Titles = 1, Achievements = 2;

    static readonly FromTables<Dictionary<int, string>> typeNames = new(() => Names(Titles, row => row.Type, row => row.TypeNameId));
    static readonly FromTables<Dictionary<int, string>> gatherNames =
        new(() => Names(Achievements, row => row.Gather, row => row.GatherNameId));

    public int Series { get; private set; }

    /// <summary>The titles' category.</summary>
    public int Type { get; private set; }

    /// <summary>The achievements' category.</summary>
    public int Gather { get; private set; }

    [Text] public int TypeNameId { get; private set; }
    [Text] public int GatherNameId { get; private set; }
    public int SubType { get; private set; }

    /// <summary>What it takes; the last number is the goal.</summary>
    [Column("param")] public string paramStr { get; private set; } = "";

    public int MaxProgress { get; private set; }

    /// <summary>Titles that follow each other.</summary>
    public int GroupId { get; private set; }

    [Row<GloryPrototype>] public int NextId { get; private set; }
    [Column("timeLimitDescId"), Text] public int TimeDescId { get; private set; }

    /// <summary>From when on nobody can get it any more.</summary>
    [Column("timeoutDate")] public string TimeOutData { get; private set; } = "";

    /// <summary>That moment; none when it stays.</summary>
    public DateTime? TimeOut { get; private set; }

    [Column("identityLimit"), Row<IdentityPrototype>] public int[] IdentityList { get; private set; } = [];
    [Column("professionLimit")] public EnumProfession profression { get; private set; }

    /// <summary>Whether it shows before it is reached.</summary>
    public bool Show { get; private set; }

    [Column("progressDesc")] public bool ShowProgressDesc { get; private set; }

    /// <summary>The lucky packet that comes with it.</summary>
    [Column("redPack")] public int redPackId { get; private set; }

    /// <summary>Kind, id and count of each reward.</summary>
    public List<List<int>> Reward { get; private set; } = [];

    /// <summary>The titles' categories, in table order.</summary>
    public static Dictionary<int, string> TypeNameList => typeNames.Value;

    /// <summary>The achievements' categories, in table order.</summary>
    public static Dictionary<int, string> AchieveNameList => gatherNames.Value;

    public IEnumerable<GameReward> Rewards =>
        Reward.Where(entry => entry.Count >= 3).Select(entry => new GameReward(entry[0], entry[1], entry[2]));

    public string TimeDesc => GetString(TimeDescId);

    static Dictionary<int, string> Names(int series, Func<GloryPrototype, int> category, Func<GloryPrototype, int> text)
    {
        var names = new Dictionary<int, string>();
        foreach (var row in GloryPrototype.All)
            if (row.Series == series && text(row) > 0) names[category(row)] = GetString(text(row));
        return names;
    }

    protected override void OnLoadData(XmlRow element)
    {
        MaxProgress = XmlUtil.ParseString<int>(paramStr.Split(XmlUtil.Commas)[^1]);
        TimeOut = TimeOutData == "" ? null : DateTime.Parse(TimeOutData, CultureInfo.InvariantCulture);
    }
}
