/// <summary>An activity whose missed runs can be made up for: what one costs, and the experience that it brings.</summary>
public sealed class RewardRecoveryPrototype : BasePrototype
{
    [Row<ActivityPrototype>] public int activityId { get; private set; }

    /// <summary>The price of a normal recovery, and of a perfect one.</summary>
    public string currencyCost { get; private set; } = "";
    public string itemCost { get; private set; } = "";

    /// <summary>Their shares of a run's experience, in per cent.</summary>
    public int exp { get; private set; }
    public int expAll { get; private set; }

    public int expRatio { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        activityId = XmlUtil.GetAttribute<int>(element, "activityId");
        currencyCost = XmlUtil.GetAttribute<string>(element, "currencyCost");
        itemCost = XmlUtil.GetAttribute<string>(element, "itemCost");
        exp = XmlUtil.GetAttribute<int>(element, "exp");
        expAll = XmlUtil.GetAttribute<int>(element, "expAll");
        expRatio = XmlUtil.GetAttribute<int>(element, "expRatio");
    }
}
