/// <summary>What the quests of a round pay to players of some levels.</summary>
public sealed class Missionpoollevelreward : BasePrototype
{
    public EnumMissionType type { get; private set; }
    public int levelLower { get; private set; }
    public int levelMax { get; private set; }

    /// <summary>The quests that the server draws from.</summary>
    [Row<MissionPrototype>] public int[] ordinaryTask { get; private set; } = [];

    [Row<MissionPrototype>] public int[] specialTask { get; private set; } = [];

    public string ordinary { get; private set; } = "";

    /// <summary>For the round's last quest.</summary>
    public string special { get; private set; } = "";

    public string ordinaryRandom { get; private set; } = "";
    public string specialRandom { get; private set; } = "";

    protected override void OnLoadData(XmlRow element)
    {
        type = (EnumMissionType)element.Int("type");
        levelLower = element.Int("levelLower");
        levelMax = element.Int("levelMax");
        ordinaryTask = [.. GetPrototypeListInt(element, "ordinaryTask")];
        specialTask = [.. GetPrototypeListInt(element, "specialTask")];
        ordinary = element.Text("ordinary");
        special = element.Text("special");
        ordinaryRandom = element.Text("ordinaryRandom");
        specialRandom = element.Text("specialRandom");
    }
}
