namespace Server;

/// <summary>The activities measure recharges and spending in jade; bonuses and bound jade don't count.</summary>
static class Jade
{
    public static int Of(Recharged deed) => deed.Product.Reward.Sum(Of);

    public static int Of(Good good) => good is { Kind: EnumBID.Money, Id: (int)Stat.YuanBao } ? int.CreateSaturating(good.Count) : 0;

    public static int Sum(int some, int more) => int.CreateSaturating((long)some + more);
}
