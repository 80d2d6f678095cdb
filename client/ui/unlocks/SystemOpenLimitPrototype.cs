/// <summary>A function of the game: what opens it, and where its button stands.</summary>
public sealed partial class SystemOpenLimitPrototype : BasePrototype
{
    /// <summary>In table order; those of this edition.</summary>
    static readonly FromTables<List<SystemOpenLimitPrototype>> _configList = new(() =>
        PrototypeManager.Instance.GetTableList<SystemOpenLimitPrototype>().FindAll(row => Game.Instance.IsTestEdition || !row.IsOnTrial));

    static readonly FromTables<Dictionary<int, SystemOpenLimitPrototype>> byFunction = new(() =>
    {
        var rows = new Dictionary<int, SystemOpenLimitPrototype>();
        foreach (var row in All) rows.TryAdd(row.uiId, row);
        return rows;
    });

    static readonly FromTables<Dictionary<int, int>> parents = new(() =>
    {
        var parentOf = new Dictionary<int, int>();
        foreach (var row in All)
            foreach (int child in row.childrenList) parentOf[child] = row.uiId;
        return parentOf;
    });

    static readonly FromTables<List<SystemOpenLimitPrototype>> _sortShowNumList =
        new(() => [.. All.Where(row => row.showNum > 0).OrderBy(row => row.showNum)]);

    public static IReadOnlyList<SystemOpenLimitPrototype> All => _configList.Value;

    public EnumBtnType type { get; private set; }
    public EnumLimitType limitType { get; private set; }

    /// <summary>The quest or the level that opens it, for the first race.</summary>
    public string limitParam { get; private set; } = "";

    /// <summary>The same for the second race.</summary>
    public string limitParam1 { get; private set; } = "";

    /// <summary>An <see cref="EnumSystemOpen"/>.</summary>
    [Column("ui")] public int uiId { get; private set; }

    /// <summary>Says what opens it.</summary>
    [Row<MessagePrototype>] public int messageId { get; private set; }

    /// <summary>Shown when it is used before.</summary>
    [Column("messageId2"), Row<MessagePrototype>] public int messageTipId { get; private set; }

    /// <summary>Its turn among the functions that are announced; 0 for none.</summary>
    public int showNum { get; private set; }

    [Column("location")] public EnumPosition position { get; private set; }
    [Column("locationIndex")] public int positionIndex { get; private set; }

    /// <summary>What an item's link to it does: 1 opens its screen, 2 a shop.</summary>
    [Column("uiType")] public int uitype { get; private set; }

    public string param { get; private set; } = "";
    [Column("children")] public int[] childrenList { get; private set; } = [];
    public EnumShowType ShowType { get; private set; }
    [Row<ParticelPrototype>] public int effect { get; private set; }

    /// <summary>The screen (EnumUIType) that an item's link opens; -1 for none.</summary>
    public int enumUIType { get; private set; } = -1;

    public Vector2 buttonSize { get; private set; } = new(70);

    /// <summary>The function that this one belongs to; 0 for none.</summary>
    public int parentEnumOpen => parents.Value.GetValueOrDefault(uiId);

    /// <summary>The row of a function (EnumSystemOpen).</summary>
    public static SystemOpenLimitPrototype? GetPrototypeByUI(int functionId) => byFunction.Value.GetValueOrDefault(functionId);

    /// <summary>The functions that are announced, in their order.</summary>
    public static List<SystemOpenLimitPrototype> GetSortByShowNumList() => _sortShowNumList.Value;

    /// <summary>The open functions that have a button in a group of the main screen, in their order.</summary>
    public static List<SystemOpenLimitPrototype> GetProtoListByPosition(EnumPosition position) =>
        [.. All.Where(row => row.type == EnumBtnType.MainBtn && row.position == position && SystemOpenLimitManager.Instance.IsOpen(row))
            .OrderBy(row => row.positionIndex)];

    /// <summary>What opens it for a race.</summary>
    public int GetParamByRace(EnumRace race) => XmlUtil.ParseString<int>(race == EnumRace.LuoMa ? limitParam1 : limitParam);

    protected override void OnLoadData(XmlRow element)
    {
        if (element.Text("uiId") is { Length: > 0 } screen) enumUIType = XmlUtil.ParseString<int>(screen);
        if (element.Ints("buttonSize", XmlUtil.Bar) is [var width, var height])
            buttonSize = new(width, height);
    }

    /// <summary>Only the test editions load the tables of these two.</summary>
    bool IsOnTrial => (EnumUIType)enumUIType is EnumUIType.EmblemUI or EnumUIType.WarGroupFightUI;
}
