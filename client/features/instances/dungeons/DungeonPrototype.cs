/// <summary>A dungeon: its scene, its script, and who may enter.</summary>
public sealed class DungeonPrototype : BasePrototype
{
    const int forTeams = 2;

    [Text] public int FloorId { get; set; }
    [Row<SceneMapPrototype>] public int SceneId { get; set; }
    [Row<DungeonEventPrototype>] public int EventId { get; set; }
    public int singleOrTeam { get; set; }
    public int NumGroup { get; set; }
    public int Num { get; set; }
    public int RefreshCycle { get; set; }
    public int MiniNum { get; set; }
    public int MaxNum { get; set; }

    /// <summary>The power that it asks for; of a team, the sum.</summary>
    public int Fighting { get; set; }

    public int Level { get; set; }
    public int levelMax { get; set; }
    public int OpenCondition { get; set; }
    public int Param { get; set; }
    public int OpenSecond { get; set; }
    public string[] TimeLimit { get; set; } = [];
    public bool IsShowTime { get; set; }
    public bool IsShowExit { get; set; }
    public int IsAutoHook { get; set; }
    public int ActivityId { get; set; }

    public bool IsTeam => singleOrTeam == forTeams;
    public string Floor => GetString(FloorId);

    protected override void OnLoadData(XmlRow element)
    {
        FloorId = element.Int("floorId");
        SceneId = element.Int("sceneID");
        EventId = element.Int("eventId");
        singleOrTeam = element.Int("singleOrTeam");
        NumGroup = element.Int("numGroup");
        Num = element.Int("num");
        RefreshCycle = element.Int("refreshCycle");
        Fighting = element.Int("fighting");
        Level = element.Int("level");
        levelMax = element.Int("levelMax");
        OpenCondition = element.Int("openCondition");
        Param = element.Int("param");
        OpenSecond = element.Int("openTime");
        IsShowTime = element.Bool("showTime");
        IsShowExit = element.Bool("showExit");
        IsAutoHook = element.Int("ifOnHook");
        ActivityId = element.Int("actId");
        TimeLimit = element.Texts("timeLimit", XmlUtil.Bar);
        (MiniNum, MaxNum) = GetPrototypeListInt(element.Text("number")) is [var least, var most, ..]
            ? (least, most) : throw new FormatException("number takes the least and the most members, like \"1,5\".");
    }
}
