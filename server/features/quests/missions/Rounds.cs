namespace Server;

/// <summary>The daily rounds: so many quests in a row, drawn for the player's level, of which the last pays more.</summary>
sealed class Rounds : Feature
{
    const int leastTeam = 1206;     // a setting

    /// <param name="Function">What must be open.</param>
    [Table("MissionPoolLevelReward")]
    sealed record PoolRow(
        [Column("type")] QuestKind Kind, int LevelLower, int LevelMax, int Total, int Function,
        int[] FirstTask, int[] OrdinaryTask, int[] SpecialTask, Goods Ordinary, Goods Special);

    public void TellCounts(Player player)
    {
        var (counts, taken) = (new GCTaskInforBack { Type = Quests.Counters }, player.Kept<QuestBook>().Taken);
        foreach (var pool in Tables.All<PoolRow>().DistinctBy(pool => pool.Kind))
            counts.AddTaskStatus(new() { Type = (int)pool.Kind, Stage = taken.GetValueOrDefault(pool.Kind), Total = pool.Total });
        player.Send(counts);
    }

    public Goods RewardFor(Player player, QuestRow row, HeldQuest held) =>
        PoolOf(player, row.Kind) is not { } pool ? Goods.None : held.Stage < held.Total ? pool.Ordinary : pool.Special;

    /// <summary>None after the last.</summary>
    public HeldQuest? Next(Player player, QuestRow row, HeldQuest held) =>
        held.Stage < held.Total && PoolOf(player, row.Kind) is { } pool ? Draw(player, pool, previous: row.Id) : null;

    [On]
    void Take(Player player, CGReciveTask wish)
    {
        var kind = (QuestKind)wish.Type;
        if (kind == QuestKind.Team)
            Require(Get<Teams>().LedBy(player).Members.Count >= Tables.Setting<int>(leastTeam), Texts.Mission_Team_Need_Count);
        Require(kind != QuestKind.WarGroup || Get<WarGroups>().Of(player) is not null, Texts.NoWarGroupYet);
        var pool = PoolOf(player, kind);
        Require(pool is not null && Get<Functions>().IsOpen(player, pool.Function), Texts.RoundNotYet);
        Require(Get<Quests>().Of(player).All(quest => quest.Row.Kind != kind), Refusal.Silent);
        Require(player.Kept<QuestBook>().Taken.GetValueOrDefault(kind) < pool!.Total, Texts.RoundOver);
        var first = Draw(player, pool, previous: 0);
        Get<Quests>().Give(player, first.Id, first.Stage, first.Total);
    }

    /// <summary>
    /// The captain holds a team's quest; those who are with him are paid as for one of their own round. Without a round of today he
    /// has ended yesterday's.
    /// </summary>
    [On]
    void Share(Player captain, FinishedQuest deed)
    {
        if (deed.Quest.Kind != QuestKind.Team) return;
        bool isOfToday = captain.Kept<QuestBook>().Taken.ContainsKey(QuestKind.Team);
        foreach (var mate in Get<Teams>().Party(captain).Where(mate => mate != captain && !mate.IsResident && mate.Place == captain.Place))
            Call.Then(() => PayShare(mate, isOfToday));
    }

    void PayShare(Player mate, bool isOfToday)
    {
        var book = mate.Kept<QuestBook>();
        var taken = isOfToday ? book.Taken : book.TakenBefore;
        int stage = taken.GetValueOrDefault(QuestKind.Team) + 1;
        if (PoolOf(mate, QuestKind.Team) is not { } pool || stage > pool.Total) return;
        taken[QuestKind.Team] = stage;
        Get<Quests>().Pay(mate, stage < pool.Total ? pool.Ordinary : pool.Special);
        Get<Liveness>().CountRound(mate, QuestKind.Team);
        TellCounts(mate);
    }

    /// <summary>
    /// A quest that is held over midnight is the first of the new day's round. Only the last still ends the old one, and pays so.
    /// </summary>
    [On]
    void Renew(Player player, DayTurned deed)
    {
        var book = player.Kept<QuestBook>();
        (book.TakenBefore, book.Taken) = (book.Taken, []);
        if (book.TakenBefore.Count == 0) return;
        bool listens = !player.IsArriving;
        foreach (var (held, row) in Get<Quests>().Of(player).Where(quest => quest.Row.IsOfRound && quest.Held.Stage < quest.Held.Total))
        {
            book.Taken[row.Kind] = held.Stage = 1;
            if (listens) Get<Quests>().Tell(player, held, Quests.Changed);
        }
        if (listens) TellCounts(player);
    }

    PoolRow? PoolOf(Player player, QuestKind kind) =>
        Tables.All<PoolRow>().FirstOrDefault(pool => pool.Kind == kind && pool.LevelLower <= player.Level && player.Level <= pool.LevelMax);

    /// <summary>They take turns, so that nobody is sent to a place again before he has seen the others.</summary>
    HeldQuest Draw(Player player, PoolRow pool, int previous)
    {
        var taken = player.Kept<QuestBook>().Taken;
        int stage = taken[pool.Kind] = taken.GetValueOrDefault(pool.Kind) + 1;
        int[] ids = stage < pool.Total ? pool.OrdinaryTask : pool.SpecialTask;
        int last = Array.IndexOf(ids, previous);
        int id = last >= 0 ? ids[(last + 1) % ids.Length] : Dice.Pick(stage == 1 && pool.FirstTask is not [] ? pool.FirstTask : ids);
        TellCounts(player);
        return Quests.Begin(player, Tables.Get<QuestRow>(id), stage, pool.Total);
    }
}
