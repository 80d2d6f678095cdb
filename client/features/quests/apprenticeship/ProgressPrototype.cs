/// <summary>A goal for an apprentice, which rewards him and his master.</summary>
public sealed class ProgressPrototype : BasePrototype
{
    /// <summary>What is counted.</summary>
    public int type { get; private set; }

    /// <summary>How much of it is needed.</summary>
    public int param { get; private set; }

    public int process { get; private set; }
    public List<int> teacherReward { get; private set; } = [];
    public List<int> apprenticeReward { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        type = element.Int("type");
        param = element.Int("param");
        process = element.Int("process");
        teacherReward = GetPrototypeListInt(element, "teacherReward");
        apprenticeReward = GetPrototypeListInt(element, "apprenticeReward");
    }
}
