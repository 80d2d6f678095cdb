namespace Server;

/// <summary>When its run is over, mails a share of what was recharged in it: that of the best tier reached.</summary>
sealed class ChannelRebates : Feature
{
    const string table = "ChannelRebate";
    const int activity = 1104, rebateMail = 65502;

    [Table(table)]
    sealed record ShareRow(int[] VipLimit, [Column("reward")] Stat Currency, int Limit, int Rebate);

    /// <summary>By the number of the run: an amount has to outlast its run until it is mailed.</summary>
    sealed class ChannelAmounts
    {
        public Dictionary<int, int> ByRun = [];
    }

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (deed.Run.Id != activity || player.IsResident) return;
        var rows = new GCPushChannelRebateXml();
        foreach (var row in Tables.Pushed<ChannelRebateXml>(table)) rows.AddXml(row);
        player.Send(rows);
        player.Send(new GCPushChannelRebateData { Money = player.Kept<ChannelAmounts>().ByRun.GetValueOrDefault(deed.Run.Number) });
    }

    [On]
    void Count(Player player, Recharged deed)
    {
        if (Get<Operations>().Counting(player, activity) is not { } run) return;
        var amounts = player.Kept<ChannelAmounts>().ByRun;
        amounts[run.Number] = Jade.Sum(amounts.GetValueOrDefault(run.Number), Jade.Of(deed));
        player.Send(new GCPushChannelRebateData { Money = amounts[run.Number] });
    }

    [On]
    void PayBack(Player player, OperationEnded deed)
    {
        if (deed.Run.Id != activity || !player.Kept<ChannelAmounts>().ByRun.Remove(deed.Run.Number, out int amount)) return;
        var best = Tables.All<ShareRow>().Where(row => amount >= row.Limit && Tier.Admits(row.VipLimit, player)).MaxBy(row => row.Rebate);
        if (best is null) return;
        Get<Mail>().Send(player, rebateMail, Goods.Money(best.Currency, (long)amount * best.Rebate / 100), amount, best.Rebate);
    }
}
