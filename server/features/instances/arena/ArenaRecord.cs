namespace Server;

/// <param name="Foes">The strength of the residents whom he meets, in per cent of his own.</param>
/// <param name="Fights">A day.</param>
/// <param name="Ticket">The price of one more.</param>
/// <param name="Win">What a fight brings; the arena's tokens come first.</param>
[Table("ArenaRank")]
sealed record ArenaRankRow(
    int Id, int Min, int Foes, [Column("time")] int Fights, [Column("rankReward")] Goods Weekly, [Column("item")] Goods Ticket,
    Goods Win, Goods Loss);

/// <summary>A character's standing in the arena.</summary>
public sealed class ArenaRecord
{
    public int Points, Streak, BestStreak, Wins, Fights, WinsThisWeek, FightsThisWeek, LastWeeksRank;

    /// <summary>Today's fights, less those that he has bought.</summary>
    public int Used;

    /// <summary>Those that he has bought. They are used last, and outlast the day.</summary>
    public int Bought;

    /// <summary>The oldest first.</summary>
    public List<PastFight> History = [];
}

/// <summary>A fight as the history lists it. Name, title and profession are the opponent's.</summary>
public sealed record PastFight(bool Won, int Rank, int Points, string Name, int Title, int Profession, int Tokens)
{
    internal BattleInfo Record()
    {
        var info = new BattleInfo
        {
            Result = Won ? 0 : 1, RankId = Rank, Point = Points, Name = Name, TitleId = Title, Career = Profession,
        };
        if (Tokens > 0) info.AddReward(new() { Bid = (int)EnumBID.Money, Sid = (int)Stat.ArenaCoin, Num = Tokens });
        return info;
    }
}
