/// <summary>What some ranks of the groups' contest bring.</summary>
public sealed class GroupFightRewardPrototype : BasePrototype
{
    /// <summary>1 players, 2 war groups.</summary>
    public int RankType { get; private set; }

    public List<GameReward> Reward { get; private set; } = [];

    /// <summary>The first and the last.</summary>
    public List<int> Rank { get; private set; } = [];

    public string GetRankString() => string.Join('~', Rank);

    protected override void OnLoadData(XmlRow element)
    {
        RankType = element.Int("type");
        Reward = GameReward.ConvertRewards(element.Text("reward"));
        Rank = [.. GetPrototypeListInt(element, "rank").Distinct()];
    }
}
