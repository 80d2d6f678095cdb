namespace Server;

/// <summary>A character's currencies and kinds of experience. Read it freely; change it by <see cref="Player.Trade"/>.</summary>
public sealed class Purse
{
    const int exchangeRates = 2073;

    public Dictionary<Stat, long> Amounts { get; } = [];

    /// <summary>All that a purse can hold.</summary>
    public static Stat[] Currencies { get; } = [.. Enum.GetValues<Stat>().Where(Holds)];

    public long this[Stat currency] => Amounts.GetValueOrDefault(currency);

    public static bool Holds(Stat stat) =>
        stat is Stat.Exp or Stat.SkillExp or Stat.PeakExp || stat is >= Stat.YuanBao and < Stat.HP && Enum.IsDefined(stat);

    /// <summary>What can be paid in a currency, with that which stands in for it.</summary>
    internal long Worth(Tables tables, Stat currency) =>
        this[currency] + (Cover(currency) is { } cover ? this[cover] * Rate(tables, cover, currency) : 0);

    /// <summary>What is missing is changed from the currency that covers it: clients have asked the player.</summary>
    /// <returns>What was changed.</returns>
    internal Goods Take(Player owner, Stat currency, long amount)
    {
        var covered = Goods.None;
        Require(amount <= Worth(owner.Server.Tables, currency), Shortage(currency));
        if (amount > this[currency] && Cover(currency) is { } cover)
        {
            long rate = Rate(owner.Server.Tables, cover, currency);
            long changed = (amount - this[currency] + rate - 1) / rate;
            Amounts[cover] -= changed;
            Amounts[currency] = this[currency] + changed * rate;
            covered = Goods.Money(cover, changed);
        }
        Amounts[currency] -= amount;
        return covered;
    }

    internal void Give(Stat currency, long amount)
    {
        Require(Holds(currency), Refusal.NoClick);
        Require(amount <= Sheet.Most(currency) - this[currency], Texts.PurseFull);
        Amounts[currency] = this[currency] + amount;
    }

    static Stat? Cover(Stat currency) =>
        currency switch { Stat.LockYuanBao or Stat.Gold => Stat.YuanBao, Stat.Coin => Stat.Gold, _ => null };

    static long Rate(Tables tables, Stat paid, Stat got) => ListedRate(tables, paid, got) ?? 1;

    /// <summary>How much one gets for one; none where the two aren't changed.</summary>
    internal static long? ListedRate(Tables tables, Stat paid, Stat got) =>
        tables.Setting<int[][]>(exchangeRates).FirstOrDefault(rate => rate[0] == (int)paid && rate[1] == (int)got)?[2];

    /// <summary>The message for who has too little of it.</summary>
    internal static int Shortage(Stat currency) => currency switch
    {
        Stat.YuanBao => Texts.YuanbaoNotEnough,
        Stat.LockYuanBao => Texts.BindYuanbaoNotEnough,
        Stat.Gold => Texts.GoldNotEnough,
        Stat.Coin => Texts.BinGoldNotEnough,
        Stat.BangGong => Texts.BangGongNotEnough,
        _ => Texts.TooLittleMoney,
    };
}
