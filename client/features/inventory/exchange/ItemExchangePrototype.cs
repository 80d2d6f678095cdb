/// <summary>What an NPC gives for materials and money.</summary>
public sealed partial class ItemExchangePrototype : BasePrototype
{
    /// <summary>
    /// Filled at the first call of their getters and then shared by all callers, so the list must
    /// not be changed; a null result is worked out again next time.
    /// </summary>
    List<GameReward>? materials;
    GameReward? money, target;

    /// <summary>Each "item,bound item,count" or "item,count".</summary>
    public string[] itemCost { get; private set; } = [];

    public string moneyCost { get; private set; } = "";

    /// <summary>What it gives.</summary>
    public string itemId { get; private set; } = "";

    public List<GameReward>? GetCostItem() => materials ??= GameReward.ConvertRewardListBind(itemCost);

    public GameReward? GetCostMoney() => money ??= GameReward.ConvertReward(moneyCost);

    public GameReward? GetTargetItem() => target ??= GameReward.ConvertReward(itemId);

    /// <summary>
    /// Empty parts are dropped: 11,2||12,5 gives two entries, and an empty text gives none.
    /// </summary>
    protected override void OnLoadData(XmlRow element) =>
        itemCost = element.Text("itemCost").Split('|', StringSplitOptions.RemoveEmptyEntries);
}
