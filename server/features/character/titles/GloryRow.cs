using System.Globalization;

namespace Server;

/// <summary>What a title or an achievement counts.</summary>
public enum GloryCounter { Level = 1, Kills, Power, Bosses, IdentityLevel, HonourRank, Gatherings }

/// <summary>The player has reached a title or an achievement while he played.</summary>
public sealed record EarnedGlory(int Id) : Deed;

/// <param name="Param">Its last number is the goal.</param>
/// <param name="TimeoutDate">From when on nobody gets it any more.</param>
/// <param name="Lasts">Seconds; 0 for ever.</param>
[Table("Glory")]
sealed record GloryRow(
    int Id, int Series, [Column("subType")] GloryCounter Counter, long[] Param, int GroupId, int[] IdentityLimit, int ProfessionLimit,
    string TimeoutDate, int Lasts, Goods Reward, int NameId, int RedPack)
{
    public bool IsTitle => Series == 1;

    public bool IsOffered(long now) => TimeoutDate == ""
        || now <= DateTimeOffset.Parse(TimeoutDate, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeMilliseconds();
}
