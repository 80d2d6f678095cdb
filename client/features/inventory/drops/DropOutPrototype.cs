/// <summary>What a box may hold or a foe may leave. The chances are the server's business.</summary>
public sealed class DropOutPrototype : BasePrototype
{
    /// <summary>Rewards, as <see cref="GameReward.ConvertRewards(string?)"/> reads them.</summary>
    public string items { get; private set; } = "";

    protected override void OnLoadData(XmlRow element) => items = XmlUtil.GetAttribute<string>(element, "items");
}
