namespace Server;

/// <summary>Gives members merit for signing in every day, and silver every week for the merit of the last.</summary>
sealed class GroupWeal : Feature
{
    const int baseMoney = 3021, meritFactor = 3022, meritDivisor = 3023, meritForSigning = 94600;       // settings
    const int widestSign = 30;

    sealed class WealAccount
    {
        public int Money;
        public bool HasSigned;
    }

    [On]
    void Sign(Player player, CGWarGroupSignMsg wish)
    {
        Get<WarGroups>().Own(player);
        var account = player.Kept<WealAccount>();
        Require(!account.HasSigned, Refusal.Silent);      // a double click asks twice
        account.HasSigned = true;
        player.Trade(get: Goods.Money(Stat.BangGong, Tables.Setting<int>(meritForSigning)));
        Get<Chat>().Speak(player, ChatChannel.Gang, wish.Content, widestSign);
        Call.Then(() => player.Send(new GCWarGroupSignResult { Result = 1 }));      // the page then tells what his new merit will bring
    }

    [On] static void Renew(Player player, DayTurned deed) => player.Kept<WealAccount>().HasSigned = false;

    [On]
    void Claim(Player player, CGGetAwardMoneyMsg wish)
    {
        Get<WarGroups>().Own(player);
        var account = player.Kept<WealAccount>();
        Require(account.Money > 0, Refusal.Silent);
        player.Trade(get: Goods.Money(Stat.Coin, account.Money));
        account.Money = 0;
        player.Send(new GCGetAwardMoneyResult { Result = 1 });
    }

    /// <summary>Who is in no group on Monday has earned it all the same, and claims it in his next.</summary>
    [On] void PayWeek(Player player, MeritWeekEnded deed) => Credit(player, deed.Merit);

    [On]
    void Tell(Player player, ToldOfWarGroup deed)
    {
        if (deed.Group is null) return;
        var account = player.Kept<WealAccount>();
        (deed.Push.CanGetMoney, deed.Push.SignState) = (account.Money, account.HasSigned ? 1 : 0);
    }

    /// <summary>In single precision, so that it is what his client has promised.</summary>
    void Credit(Player player, long merit)
    {
        if (merit < 1) return;
        float money = (Tables.Setting<float>(meritFactor) * merit / Tables.Setting<int>(meritDivisor) + 1) * Tables.Setting<int>(baseMoney);
        player.Kept<WealAccount>().Money = int.CreateSaturating(player.Kept<WealAccount>().Money + (double)money);
    }
}
