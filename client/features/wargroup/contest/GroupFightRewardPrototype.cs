/// <summary>What some ranks of the groups' contest bring.</summary>
public sealed partial class GroupFightRewardPrototype : BasePrototype
{
    /// <summary>1 players, 2 war groups.</summary>
    [Column("type")] public int RankType { get; private set; }

    public List<GameReward> Reward { get; private set; } = [];

    /// <summary>The first and the last.</summary>
    public List<int> Rank { get; private set; } = [];

    public string GetRankString() => string.Join('~', Rank);

    protected override void OnLoadData(XmlRow element)
    {
        Reward = GameReward.ConvertRewards(element.Text("reward"));
        Rank = [.. GetPrototypeListInt(element, "rank").Distinct()];
    }
}
