namespace Server;

/// <summary>Changes one money into another, where the table has a rate for it.</summary>
sealed class MoneyChanger : Feature
{
    [On]
    void Change(Player player, CGCurrencyExchange wish)
    {
        Require(wish.Num > 0, Texts.ChooseAnAmount);        // no answer, which would close the window where he can
        Call.IfRefused(new GCCurrencyExchange { Result = 0 });
        var (paid, got) = ((Stat)wish.Target, (Stat)wish.MoneyType);
        long rate = Purse.ListedRate(Tables, paid, got) ?? 0;
        Require(rate > 0, Refusal.NoClick);
        Require(wish.Num <= player.Kept<Purse>()[paid], Purse.Shortage(paid));
        player.Trade(pay: Goods.Money(paid, wish.Num), get: Goods.Money(got, wish.Num) * rate);
        player.Send(new GCCurrencyExchange { Result = 1 });
    }
}
