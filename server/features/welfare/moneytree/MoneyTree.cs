/*
 * Walks a table of shakes row by row through the day: Next names the row of the coming shake,
 * which gives its price, its silver and its chance of luck, and the turn of the day sets it back
 * to 1.
 */
namespace Server;

/// <summary>Gives silver for each of a day's shakes, and twice as much for a lucky one.</summary>
sealed class MoneyTree : Feature
{
    const int luckyFactor = 2;

    /// <param name="Crit">The chance of luck, in per cent.</param>
    [Table("MoneyTree")]
    sealed record ShakeRow(int Cost, int Money, int Crit);

    sealed class TreeShakes
    {
        public int Next = 1;
    }

    [On]
    void Shake(Player player, CGGetMoneyTreeMsg wish)
    {
        var shakes = player.Kept<TreeShakes>();
        Call.IfRefused(new GCGetMoneyTreeResult { Result = 0, TreeId = shakes.Next });
        // Past the last row there is nothing to find, which ends the day's shakes.
        var row = Need(Tables.Find<ShakeRow>(shakes.Next), Texts.MoneyTree_Bare);
        bool lucky = Dice.Chance(row.Crit, of: 100);
        int money = lucky ? row.Money * luckyFactor : row.Money;
        player.Trade(pay: Goods.Money(Stat.LockYuanBao, row.Cost), get: Goods.Money(Stat.Coin, money), source: GoodsSource.Award);
        // Next moves on only after the trade, and the client is told the new one.
        player.Send(new GCGetMoneyTreeResult { Result = 1, Money = money, TreeId = ++shakes.Next, Crit = lucky ? luckyFactor : 0 });
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        player.Kept<TreeShakes>().Next = 1;
        Tell(player);
    }

    [Tells(Arrival.Welfare)] void Tell(Player player) => player.Send(new GCMoneyTreeInfo { TreeId = player.Kept<TreeShakes>().Next });
}
