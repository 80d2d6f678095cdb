namespace Server;

/// <summary>Gives members merit for signing in every day, and silver every week for the merit of the last.</summary>
sealed class GroupWeal : Feature
{
    const int baseMoney = 3021, meritFactor = 3022, meritDivisor = 3023, meritForSigning = 94600;       // settings
    const int longestSign = 15, seasonedMeritPerLevel = 5;

    sealed class WealAccount
    {
        public int Money, SignedDay;
    }

    [On]
    void Sign(Player player, CGWarGroupSignMsg wish)
    {
        Get<WarGroups>().Own(player);
        var (account, words) = (player.Kept<WealAccount>(), wish.Content.ReplaceLineEndings("").Trim());
        Require(account.SignedDay != Clock.Today, Refusal.Silent);      // a double click asks twice
        Require(words.Length <= longestSign, Texts.Chat_Max);
        account.SignedDay = Clock.Today;
        player.Trade(get: Goods.Money(Stat.BangGong, Tables.Setting<int>(meritForSigning)));
        if (words != "") Get<Chat>().Speak(player, ChatChannel.Gang, words);
        player.Send(new GCWarGroupSignResult { Result = 1 });
    }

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

    [On]
    void PayWeek(Player player, MeritWeekEnded deed)
    {
        if (Get<WarGroups>().Of(player) is not null) Credit(player, deed.Merit);
    }

    [On]
    void Season(Player player, Seasoned deed) => Credit(player, deed.Level * seasonedMeritPerLevel);

    [On]
    void Tell(Player player, ToldOfWarGroup deed)
    {
        if (deed.Group is null) return;
        var account = player.Kept<WealAccount>();
        (deed.Push.CanGetMoney, deed.Push.SignState) = (account.Money, account.SignedDay == Clock.Today ? 1 : 0);
    }

    /// <summary>In single precision, so that it is what his client has promised.</summary>
    void Credit(Player player, long merit)
    {
        if (merit < 1) return;
        float money = (Tables.Setting<float>(meritFactor) * merit / Tables.Setting<int>(meritDivisor) + 1) * Tables.Setting<int>(baseMoney);
        player.Kept<WealAccount>().Money = int.CreateSaturating(player.Kept<WealAccount>().Money + (double)money);
    }
}
