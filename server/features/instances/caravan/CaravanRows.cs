namespace Server;

/// <param name="Drop">The per cent that robbers can take.</param>
/// <param name="Exp">Of the identity, for each that is sold.</param>
[Table("Commodity")]
sealed record CommodityRow(int Id, int OpenLevel, int Space, int Price, int Drop, int Exp, int MaxNum);

/// <summary>A leg begins at its NPC. One without a way is a station: legs end there, and others may begin.</summary>
/// <param name="Way">Scene, x and z of each point.</param>
/// <param name="Ambushes">The points, counted from 0, at which a raider waits.</param>
/// <param name="Rests">The points at which residents rest their carts. They drive such a leg when a raider is about.</param>
[Table("Path")]
sealed record LegRow(
    int Id, int SceneId, int NpcId, int OpenLevel, int NextId, float PathPrice, [Column("choiceId")] int[] Choices,
    [Column("pos")] float[][] Way, int[] Ambushes, int[] Rests)
{
    public (int Scene, Vector2 At) Point(int step) => ((int)Way[step][0], new(Way[step][1], Way[step][2]));
}

/// <summary>The terms of all runs; there is one row.</summary>
/// <param name="Tally">The item that leads back to the trader.</param>
/// <param name="CarGains">For each of the company.</param>
/// <param name="GuardGains">For each guard, to all of the company; so are his shield and his rate.</param>
/// <param name="GuardRate">So many per cent more of the goods are safe.</param>
[Table("Caravan")]
sealed record CaravanTerms(
    int FirstLeg, int Seconds, int Activity, int Fence, int Tally, int Shield, Dictionary<Stat, long> CarGains,
    int GuardShield, int GuardRate, Dictionary<Stat, long> GuardGains);

/// <param name="NpcId">A merchant's car.</param>
/// <param name="Limits">Kind, currency and the most that a day pays in it.</param>
[Table("IdentityLevelGrow")]
sealed record TraderRow(int NpcId, int Capacity, int ExtraReward, [Column("dailyGoldLimit")] int[][] Limits);

/// <summary>Identities, and their attack modes.</summary>
static class Camps
{
    public const int Merchant = 11, Guard = 12, Raider = 13;

    public static bool Trades(Player player) => player.Sheet[Stat.PKMode] is Merchant or Guard;

    /// <summary>By his identity, whatever his mode.</summary>
    public static bool IsRaider(Player player) => player.Kept<Identity>().Camp == Raider;

    public static bool Raids(Player player) => player.Sheet[Stat.PKMode] == Raider;
}
