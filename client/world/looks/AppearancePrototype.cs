/// <summary>What the rows of fashion, mounts, wings and transformations have in common.</summary>
public abstract class AppearancePrototype : BasePrototype
{
    string[] itemCost = [], conditionLimit = [];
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

    /// <summary>What owning it adds.</summary>
    public Dictionary<int, int> Attributes { get; private set; } = [];

    /// <summary>None when it is free.</summary>
    public List<GameReward>? GetCostItem() => costList ??= GameReward.ConvertRewardListBind(itemCost);

    public List<ILimitable> GetLimits() => limits ??= LimitLockHelper.ConvertLimitListArray(conditionLimit) ?? [];

    // For the servers and the tables' authors.
    public int charm { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        charm = element.Int("charm");
        colourId = element.Int("colourId");
        timeLimit = element.Int("timeLimit");
        TimeLimitDescId = element.Int("timeLimitDescId");
        Attributes = GetPrototypeIntDictionary(element, "attrInfo");
        itemCost = element.Texts("itemCost", XmlUtil.Bar);
        conditionLimit = element.Texts("conditionLimit", XmlUtil.Bar);
        modelGroupId = element.Int("modelGroupId");
        color = element.Text("color");
    }
}
