/*
 * Holds each player's rank of honour and adds the current rank's attributes to his sums. Rise
 * moves him to the next rank if his fighting power suffices and he can pay, while Season sets the
 * rank straight from a level.
 */
namespace Server;

/// <summary>Raises players through the ranks of honour, one at a time.</summary>
public sealed class Honours : Feature
{
    const int levelsPerSeasonedRank = 20;

    [Table("Title")]
    sealed record RankRow(int Id, int NextId, long Power, [Column("itemId")] Goods Cost, Dictionary<Stat, long> Attribute);

    public sealed class Honour
    {
        /// <summary>0 until he first rises.</summary>
        public int Rank;
    }

    /// <summary>How often he has risen.</summary>
    public int StepsOf(Player player) => Tables.All<RankRow>().Count(rank => rank.Id < RankOf(player).Id);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        var rank = RankOf(player);
        sums.Set(Stat.HonorTitle, rank.Id);
        sums.Add(rank.Attribute);
    }

    [On]
    void Rise(Player player, CGUpTitleMsg wish)
    {
        // Ranks can't be skipped, and a repeated request is refused, as NextId has moved on.
        Require(wish.TitleId == RankOf(player).NextId, Refusal.Silent);
        var rank = Tables.Get<RankRow>(wish.TitleId);
        Require(player.Sheet[Stat.Fighting] >= rank.Power, Texts.FightPowerNotEnough);
        player.Trade(pay: rank.Cost);
        player.Kept<Honour>().Rank = rank.Id;
        player.Send(new GCUpTitleResult { Result = 1, TitleId = rank.Id });
    }

    /// <summary>
    /// Level 45 takes 1 + 45 / 20 = 3 rows and so gives the third rank. Levels beyond the table
    /// give the last.
    /// </summary>
    [On]
    void Season(Player player, Seasoned deed) =>
        player.Kept<Honour>().Rank = Tables.All<RankRow>().Take(1 + deed.Level / levelsPerSeasonedRank).Last().Id;

    RankRow RankOf(Player player) => Tables.Find<RankRow>(player.Kept<Honour>().Rank) ?? Tables.All<RankRow>().First();
}
