namespace Server;

/// <summary>Raises mental methods and adds what they give. The healing one sets in by itself when its master is badly hurt.</summary>
sealed class Methods : Feature
{
    const int done = 1;

    /// <summary>Among a method's gains, what the healing one gives back at each pulse. It is no attribute of a figure.</summary>
    const int healing = 3601;

    /// <summary>A client shows no healing that, by its own clock, hasn't begun yet.</summary>
    const int slackMilliseconds = 1000;

    /// <param name="Below">The healing sets in below so many per cent of health,</param>
    /// <param name="Pulses">works once a second for so long,</param>
    /// <param name="Rest">and not again for so many seconds.</param>
    [Table("XinFa")]
    sealed record MethodRow(
        int Id, int Pos, int Level, int NextId, int RoleLevel, int UpgradeCost, [Column("upgradeitem")] Goods Item, int Power,
        [Column("extendAttr")] Dictionary<int, long> Gains, int Below, int Pulses, int Rest);

    sealed class Practice
    {
        /// <summary>By slot: the row of the level reached.</summary>
        public Dictionary<int, int> Reached = [];
    }

    sealed class Breath
    {
        public long ReadyAt;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (var method in Of(player))
        {
            sums.Add(Stat.Fighting, method.Power);
            foreach (var (stat, gain) in method.Gains.Where(gain => gain.Key != healing)) sums.Add((Stat)stat, gain);
        }
    }

    [Tells(Arrival.Methods)]
    void Tell(Player player)
    {
        var all = new GCPushMental();
        foreach (var method in Of(player)) all.AddMentalInfo(new() { Sid = method.Id });
        player.Send(all);
    }

    [On]
    void Raise(Player player, CGMentalLevelUp wish)
    {
        var (reached, method) = (player.Kept<Practice>().Reached, Tables.Get<MethodRow>(wish.Id));
        Require(reached.TryGetValue(method.Pos, out int own) ? own == method.Id : method.Level == 0, Refusal.Silent);
        Require(method.NextId > 0, Texts.LearnSkillLevelMax);
        Require(player.Level >= method.RoleLevel, Texts.LearnSkillFailed_Level, method.RoleLevel);
        player.Trade(pay: Goods.Money(Stat.SkillExp, method.UpgradeCost) + method.Item);
        reached[method.Pos] = method.NextId;
        player.Send(new GCMentalLevelUpResult { Result = done, OldId = method.Id, Sid = method.NextId });
    }

    [On]
    void Mend(Player player, Hurt deed)
    {
        var (sheet, breath) = (player.Sheet, player.Note<Breath>());
        if (!player.IsAlive || Clock.Now < breath.ReadyAt) return;
        var method = Of(player).FirstOrDefault(method => method.Gains.ContainsKey(healing));
        if (method is null || sheet[Stat.HP] * 100 >= sheet[Stat.MaxHP] * method.Below) return;

        breath.ReadyAt = Clock.In(method.Rest);
        var begun = new GCPushMental();
        begun.AddMentalInfo(new() { Sid = method.Id, StartTime = Clock.Now - slackMilliseconds, EndTime = Clock.In(method.Pulses) });
        player.Send(begun);
        Clock.After(1, () => Pulse(player, method, method.Pulses));
    }

    /// <summary>He has taken the first step in every method but the healing one.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        foreach (var first in Tables.All<MethodRow>().Where(row => row is { Level: 0, Pulses: 0 } && row.RoleLevel <= deed.Level))
            player.Kept<Practice>().Reached[first.Pos] = first.NextId;
    }

    void Pulse(Player player, MethodRow method, int left)
    {
        if (!player.IsPresent) return;
        player.Sheet[Stat.HP] += method.Gains[healing];
        player.Send(new GCTriggerMental { Sid = method.Id });
        if (left > 1) Clock.After(1, () => Pulse(player, method, left - 1));
    }

    IEnumerable<MethodRow> Of(Player player) => player.Kept<Practice>().Reached.Values.Select(Tables.Find<MethodRow>).OfType<MethodRow>();
}
