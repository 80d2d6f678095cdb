/// <summary>A dungeon: its scene, its script, and who may enter.</summary>
public sealed partial class DungeonPrototype : BasePrototype
{
    const int forTeams = 2;

    [Text] public int FloorId { get; set; }
    [Column("sceneID"), Row<SceneMapPrototype>] public int SceneId { get; set; }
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
    [Column("openTime")] public int OpenSecond { get; set; }
    public string[] TimeLimit { get; set; } = [];
    [Column("showTime")] public bool IsShowTime { get; set; }
    [Column("showExit")] public bool IsShowExit { get; set; }
    [Column("ifOnHook")] public int IsAutoHook { get; set; }
    [Column("actId")] public int ActivityId { get; set; }

    public bool IsTeam => singleOrTeam == forTeams;
    public string Floor => GetString(FloorId);

    protected override void OnLoadData(XmlRow element)
    {
        (MiniNum, MaxNum) = GetPrototypeListInt(element.Text("number")) is [var least, var most, ..]
            ? (least, most) : throw new FormatException("number takes the least and the most members, like \"1,5\".");
    }
}
