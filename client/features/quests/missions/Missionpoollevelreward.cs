/// <summary>What the quests of a round pay to players of some levels.</summary>
public sealed partial class Missionpoollevelreward : BasePrototype
{
    public EnumMissionType type { get; private set; }
    public int levelLower { get; private set; }
    public int levelMax { get; private set; }

    /// <summary>The quests that the server draws from.</summary>
    [Row<MissionPrototype>] public List<int> ordinaryTask { get; private set; } = [];

    [Row<MissionPrototype>] public List<int> specialTask { get; private set; } = [];

    public string ordinary { get; private set; } = "";

    /// <summary>For the round's last quest.</summary>
    public string special { get; private set; } = "";

    public string ordinaryRandom { get; private set; } = "";
    public string specialRandom { get; private set; } = "";
}
