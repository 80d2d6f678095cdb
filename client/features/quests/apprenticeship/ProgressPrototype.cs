/// <summary>A goal for an apprentice, which rewards him and his master.</summary>
public sealed partial class ProgressPrototype : BasePrototype
{
    /// <summary>What is counted.</summary>
    public int type { get; private set; }

    /// <summary>How much of it is needed.</summary>
    public int param { get; private set; }

    public int process { get; private set; }
    public List<int> teacherReward { get; private set; } = [];
    public List<int> apprenticeReward { get; private set; } = [];
}
