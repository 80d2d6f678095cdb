/*
 * Turns a finished run into money and experience. Caravans.Settle has ExpFor value the load once
 * and calls Pay for each mate entitled to a share. Pay asks LeftToday for the currency and the
 * rest of the day's limit, books the sum in the kept CaravanEarnings and shows the new totals
 * through Tell; when the day turns, Renew empties that tally.
 */
namespace Server;

/// <summary>Pays merchants, guards and raiders, each in the currency of his level and up to his day's limit.</summary>
sealed class CaravanWages : Feature
{
    const int currencyByLevel = 3056;       // a setting

    sealed class CaravanEarnings
    {
        public Dictionary<Stat, int> Today = [];
    }

    public int ExpFor(IEnumerable<Bale> bales) => bales.Sum(bale => Tables.Get<CommodityRow>(bale.Goods).Exp * bale.Count);

    public void Pay(Player player, int profit, int exp)
    {
        // Returns before anything is booked, so a resident gets no experience or activity either.
        if (player.IsResident) return;
        var (currency, left) = LeftToday(player);
        // With 300 left and a profit of 500 he gets 300; if the limit has sunk below what he has
        // earned, left is negative and he gets 0.
        int paid = Math.Clamp(left, 0, profit);
        var today = player.Kept<CaravanEarnings>().Today;
        today[currency] = today.GetValueOrDefault(currency) + paid;
        player.Trade(get: Goods.Money(currency, paid));
        player.Send(new GCRunBusinessEnd { Result = 1, Money = paid, IdendityExp = exp });
        player.Tip(paid < profit ? Texts.Caravan_PaidToLimit : Texts.Caravan_Paid, paid, left - paid);
        Tell(player);
        Get<Identities>().Give(player, exp);
        player.Did(new DidActivity(Get<Caravans>().Terms.Activity));
    }

    /// <summary>The currency of his level, and how much of it he may still earn.</summary>
    public (Stat Currency, int Amount) LeftToday(Player player)
    {
        // Each range is first level, last level and currency, both levels included. A level
        // outside them falls back to Coin, and a currency without an entry in Limits has a limit
        // of 0.
        var range = Array.Find(Tables.Setting<int[][]>(currencyByLevel), range => range[0] <= player.Level && player.Level <= range[1]);
        var currency = range is null ? Stat.Coin : (Stat)range[2];
        int limit = Array.Find(Get<Caravans>().RowOf(player).Limits, entry => entry[1] == (int)currency)?[2] ?? 0;
        return (currency, limit - player.Kept<CaravanEarnings>().Today.GetValueOrDefault(currency));
    }

    [On]
    static void Renew(Player player, DayTurned deed)
    {
        player.Kept<CaravanEarnings>().Today.Clear();
        Tell(player);
    }

    [Tells(Arrival.Instances)]
    static void Tell(Player player)
    {
        var today = player.Kept<CaravanEarnings>().Today;
        var (silver, gold) = (today.GetValueOrDefault(Stat.Coin), today.GetValueOrDefault(Stat.Gold));
        player.Send(new GCPushTotalReward { TotalCopper = silver, TotalGold = gold });
    }
}
