/// <summary>What the places from <see cref="min"/> to <see cref="max"/> of the team boss's ranking get.</summary>
public sealed class PardelActivityRewardPrototype : BasePrototype
{
    public int min { get; private set; }
    public int max { get; private set; }
    public List<GameReward> rewards { get; private set; } = [];

    protected override void OnLoadData(XmlRow element)
    {
        if (GetPrototypeListInt(element, "rankNum") is not [var first, var last, ..])
            throw new FormatException("rankNum takes two places.");
        (min, max) = (first, last);
        rewards = GameReward.ConvertRewards(element.Text("clientItemParam"));
    }
}
