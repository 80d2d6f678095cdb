/// <summary>What the rows of fashion, mounts, wings and transformations have in common.</summary>
public abstract partial class AppearancePrototype : BasePrototype
{
    string[] itemCost { get; set; } = [];
    string[] conditionLimit { get; set; } = [];
    List<GameReward>? costList;
    List<ILimitable>? limits;

    /// <summary>The rows of a group share a model, and differ in colour or in how long they last.</summary>
    public int modelGroupId { get; private set; }

    /// <summary>Red, green and blue up to 255; empty leaves it as it is painted.</summary>
    public string color { get; private set; } = "";

    public int colourId { get; private set; }

    /// <summary>The days that unlocking grants; negative for good.</summary>
    public int timeLimit { get; private set; }

    [Text] public int TimeLimitDescId { get; private set; }

    public string timeLimitDesc => GetString(TimeLimitDescId);

    public string NameAndTime => $"{Name} · {timeLimitDesc}";

    /// <summary>What owning it adds.</summary>
    [Column("attrInfo")] public Dictionary<int, int> Attributes { get; private set; } = [];

    /// <summary>None when it is free.</summary>
    public List<GameReward>? GetCostItem() => costList ??= GameReward.ConvertRewardListBind(itemCost);

    public List<ILimitable> GetLimits() => limits ??= LimitLockHelper.ConvertLimitListArray(conditionLimit) ?? [];

    // For the servers and the tables' authors.
    public int charm { get; private set; }
}
