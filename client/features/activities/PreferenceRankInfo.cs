/// <summary>An entry of an activity's ranking.</summary>
/// <param name="Index">From 0, or <see cref="RankLine.Unranked"/>.</param>
public sealed record PreferenceRankInfo(int Index, RankInfo Info, List<GameReward>? ListRewards = null)
{
    /// <summary>The list that the rankings' module holds of a type.</summary>
    public static IEnumerable<PreferenceRankInfo> AllOf(int type) =>
        RankModule.Instance.GetRankList(type).Select((info, index) => new PreferenceRankInfo(index, info));

    /// <summary>The player's own entry, or an unranked one.</summary>
    public static PreferenceRankInfo OwnIn(List<PreferenceRankInfo> ranking) =>
        ranking.Find(entry => entry.Info.PlayerId == EntityManager.UserId) ?? new(RankLine.Unranked, RankLine.OfUser());
}
