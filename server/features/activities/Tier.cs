namespace Server;

/// <summary>What the rewarded rows of all activities have.</summary>
/// <param name="Type">The activity.</param>
/// <param name="VipLimit">The lowest and the highest VIP level to which the row is offered, or nothing.</param>
abstract record Tier(int Id, int Type, int[] VipLimit, Rewards Reward)
{
    public static bool Admits(int[] vipLimit, Player player)
    {
        int vip = player.Server.Features.Get<Vips>().LevelOf(player);
        return vipLimit is not [var lowest, var highest] || vip >= lowest && vip <= highest;
    }

    public bool IsOfferedTo(Player player) => Admits(VipLimit, player);

    /// <summary>What somebody had reached of some rows and not fetched.</summary>
    /// <param name="left">How often a row may still be claimed.</param>
    public static Goods Unfetched<T>(IEnumerable<T> rows, Player player, Func<T, int> left) where T : Tier =>
        [.. rows.Where(row => row.IsOfferedTo(player)).SelectMany(row => row.Reward.For(player) * Math.Max(0, left(row)))];

    /// <summary>Hands the reward over, or refuses the request.</summary>
    public void Pay(Player player, bool isNew, bool reached)
    {
        Require(isNew, Texts.Claim_Taken);
        Require(reached && IsOfferedTo(player), Texts.Claim_NotReached);
        player.Trade(get: Reward.For(player), source: GoodsSource.Award);
    }
}
