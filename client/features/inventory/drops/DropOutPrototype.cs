/// <summary>A list of what may be found. The server rolls it; screens only show its items.</summary>
public sealed partial class DropOutPrototype : BasePrototype
{
    public int dropType { get; private set; }
    public string dropLevel { get; private set; } = "";
    public string rollTime { get; private set; } = "";
    public int sameItem { get; private set; }
    public int profession { get; private set; }
    public string dropGold { get; private set; } = "";
    public string dropStack { get; private set; } = "";

    /// <summary>For <see cref="GameReward.ConvertRewards"/>.</summary>
    public string items { get; private set; } = "";
}
