/// <summary>What a daily pack holds beside its product's jade.</summary>
public sealed partial class DailyGiftPrototype : BasePrototype
{
    GameReward? reward;

    /// <summary>Its worth in jade.</summary>
    public int Message { get; private set; }

    [Row<ChargePrototype>] public int chargeId { get; private set; }

    public GameReward? GetReward() => reward;

    protected override void OnLoadData(XmlRow element) => reward = GameReward.ConvertReward(element.Text("reward"));
}
