namespace Server;

/// <summary>Keeps the trial's daily counts and its ranking, and mails what a place has earned when a run of the activity ends.</summary>
sealed class TrialRecords : Feature
{
    /// <summary>Of the function, the operational activity and the ranking.</summary>
    public const int Id = 1115;

    const int done = 1;
    const int bestRival = 95803;        // a setting
    const int rankMail = 19503;

    [Table("ActDungeon")]
    sealed record TierRow(int Amount, int RankStart, int RankEnd, [Column("itemId")] Rewards Rewards);

    sealed class TrialDay
    {
        public int Attempts;
        public bool TeamPaid;
    }

    sealed class TrialBests
    {
        /// <summary>His team's damage, by the number of the activity's run.</summary>
        public Dictionary<int, long> Damage = [];
    }

    public void UseAttempt(Player player)
    {
        Require(player.Kept<TrialDay>().Attempts < Tables.All<TierRow>()[0].Amount, Texts.LimitDungeon_NoAttempts);
        player.Kept<TrialDay>().Attempts++;
        Get<Stakes>().Note(player, this);
        Tell(player);
    }

    [On]
    void GiveBack(Player player, StakeReturned deed)
    {
        if (deed.By == this && player.Kept<TrialDay>().Attempts > 0) player.Kept<TrialDay>().Attempts--;
    }

    /// <summary>True for the day's first.</summary>
    public bool BookTeamRun(Player player, long damage)
    {
        if (Get<Operations>().Find(player.Realm, Id) is { } run && damage > BestOf(player, run))
            player.Kept<TrialBests>().Damage[run.Number] = damage;
        bool isFirst = !player.Kept<TrialDay>().TeamPaid;
        player.Kept<TrialDay>().TeamPaid = true;
        Tell(player);
        return isFirst;
    }

    protected internal override void Start() => Get<Rankings>().Add(Id,
        player => Get<Operations>().Find(player.Realm, Id) is { } run ? BestOf(player, run) : 0, (row, _, damage) => row.Param5 = damage);

    [On]
    void Open(Player player, OperationOpened deed)
    {
        if (deed.Run.Id != Id) return;
        var push = new GCPushActDungeonConfigData { Result = done };
        foreach (var tier in Tables.Pushed<ActDungeonConfig>("ActDungeon")) push.AddConfigs(tier);
        player.Send(push);
        Tell(player);
    }

    [On]
    void Close(Player player, OperationEnded deed)
    {
        if (deed.Run.Id != Id || player.IsResident || BestOf(player, deed.Run) == 0) return;
        int place = Get<Rankings>().PlaceOf(player, other => BestOf(other, deed.Run));
        if (Tables.All<TierRow>().FirstOrDefault(tier => tier.RankStart <= place && place <= tier.RankEnd) is { } tier)
            Get<Mail>().Send(player, rankMail, tier.Rewards.For(player), place);
    }

    [On]
    void Renew(Player player, DayTurned deed)
    {
        var day = player.Kept<TrialDay>();
        (day.Attempts, day.TeamPaid) = (0, false);
        if (!player.IsArriving) Tell(player);
    }

    /// <summary>Only the residents who walk the world are rivals: they leave room in the list for every player's line.</summary>
    long BestOf(Player player, OperationRun run) => Residents.RowOf(player) is not null
        ? Rankings.Rival(player, Id + run.Number, Tables.Setting<long>(bestRival))
        : player.Kept<TrialBests>().Damage.GetValueOrDefault(run.Number);

    void Tell(Player player)
    {
        if (Get<Operations>().Find(player.Realm, Id) is not { } run) return;
        var day = player.Kept<TrialDay>();
        player.Send(new GCActDungeonData
        {
            Result = done, TeamDamage = BestOf(player, run), DailyReward = day.TeamPaid ? 1 : 0, SingleNum = day.Attempts,
        });
    }
}
