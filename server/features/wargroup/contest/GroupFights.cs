/*
 * Runs each fight in a place of the player's own, where Enter begins the first and GoOn any
 * further one. A fight ends by the boss's death, by the clock or by the player's leaving, and all
 * three lead to End, which books the harm in GroupFightRanks. The Bout noted on the place ties
 * this together: its Boss is set just while a fight is on, so whichever ending comes first clears
 * it and the others do nothing. Admit counts the attempt beforehand, and a returned stake takes it
 * off again.
 */
namespace Server;

/// <summary>Lets a war group's member do all the harm he can to the day's boss, a few times a day and against the clock.</summary>
sealed class GroupFights : Feature
{
    const int activity = 38, scene = 15200, fightSeconds = 90, lingerSeconds = 120;
    const float bossAhead = 4.5f;

    /// <param name="Id">The day of the week, from Monday as 1.</param>
    [Table("GroupFight")]
    sealed record BossRow(int Id, int NpcId);

    sealed class Bout
    {
        /// <summary>None between two fights.</summary>
        public Npc? Boss;

        public long Ends;

        /// <summary>Of the last fight.</summary>
        public GCGroupFightEnd? Result;
    }

    [On]
    void Enter(Player player, CGEnterGroupFight wish)
    {
        Require(!player.IsLoading, Refusal.Silent);
        Require(player is { IsAlive: true, Place.IsCopy: false }, Texts.LeaveThisPlaceFirst);
        Admit(player);
        var place = Get<Instances>().Open(this, activity, player.Realm, scene, fightSeconds + lingerSeconds);
        // Boss and end time are in the place before he is, since Remind reads them there when it
        // hears that he has entered.
        Begin(player, place);
        player.Enter(place);
    }

    [On]
    void GoOn(Player player, CGGoOnGroupFight wish)
    {
        // While a boss stands, the last attempt is still running and no other may begin.
        Require(Instances.Of(player.Place, this) is not null && player.Place!.Note<Bout>().Boss is null, Refusal.Silent);
        Admit(player);
        Get<Revivals>().Rise(player, here: false);
        player.Send(new GCGoOnGroupFightResult { Result = 1 });
        Begin(player, player.Place!);
        Places.CloseIn(player.Place!, fightSeconds + lingerSeconds);
    }

    [On]
    void Exit(Player player, CGExitGroupFight wish)
    {
        Require(Instances.Of(player.Place, this) is not null, Refusal.Silent);
        player.GoBack();
    }

    /// <summary>After a broken line his client has forgotten when the fight ends.</summary>
    [On]
    void Remind(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != this) return;
        var bout = deed.Place.Note<Bout>();
        player.Send(new GCEnterGroupFightResult { Result = 1, EndTime = bout.Ends });
        if (bout is { Boss: null, Result: { } missed }) player.Send(missed);
    }

    /// <summary>What he has done counts, however he leaves.</summary>
    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host != this) return;
        // Nobody is sent this result, but it stays in the Bout.
        if (deed.Place.Note<Bout>().Boss is not null) End(player, deed.Place);
        player.Send(new GCExitGroupFightResult { Result = 1 });
    }

    [On]
    void Fall(Npc boss, Died deed)
    {
        if (boss.Place is { } place && Instances.Of(place, this) is not null) Call.Then(() => TimeIsUp(place, boss));
    }

    void Admit(Player player)
    {
        Get<Timetable>().RequireOpen(player, activity);
        var entry = Get<GroupFightRanks>().EntryOf(player, Get<WarGroups>().Own(player));
        // Compares the count before this attempt: with a Number of 3, counts of 0, 1 and 2 pass
        // and 3 is refused.
        Require(entry.Fights++ < Tables.Get<ActivityRow>(activity).Number, Texts.NoAttemptsLeft);
        Get<Stakes>().Note(player, this);
    }

    [On]
    void GiveBack(Player player, StakeReturned deed)
    {
        if (deed.By == this) Get<GroupFightRanks>().Forgive(player);
    }

    void Begin(Player player, Place place)
    {
        // .NET counts Sunday as 0, but the table has it as 7; Monday to Saturday are 1 to 6 in
        // both.
        int day = Clock.Wall.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)Clock.Wall.DayOfWeek;
        var (bout, boss) = (place.Note<Bout>(), new Npc(Server, Tables.Get<NpcRow>(Tables.Get<BossRow>(day).NpcId)));
        Get<Musters>().Arm(boss, Situation.ContestBoss, [player]);
        place.Add(boss, place.Scene.Start + Vector2.UnitY * bossAhead, -Vector2.UnitY);
        (bout.Boss, bout.Ends) = (boss, Clock.In(fightSeconds));
        Clock.At(bout.Ends, () => TimeIsUp(place, boss));
        player.Send(new GCEnterGroupFightResult { Result = 1, EndTime = bout.Ends });
    }

    /// <summary>
    /// The boss tells which fight is meant. If one falls after 30 seconds and the next fight begins
    /// at 40, the first one's timer still fires at 90, finds another boss and leaves the second
    /// fight alone.
    /// </summary>
    void TimeIsUp(Place place, Npc boss)
    {
        if (place.Note<Bout>().Boss == boss && place.Players.FirstOrDefault(player => !player.IsResident) is { } fighter)
            fighter.Send(End(fighter, place));
    }

    GCGroupFightEnd End(Player player, Place place)
    {
        var bout = place.Note<Bout>();
        bout.Boss?.Remove();
        bout.Boss = null;
        // Taking the sum out lets the next fight in this place start from nothing; without a blow
        // it is 0.
        Instances.Of(place)!.Damage.Remove(player.Id, out long damage);
        // If midnight has passed during the fight, this is an entry in the new day's book, and the
        // harm counts there. Fights of 400 and 300 on one day make a Damage of 700 and a Best of
        // 400.
        var entry = Get<GroupFightRanks>().EntryOf(player, Get<WarGroups>().Of(player));
        (entry.Damage, entry.Best) = (entry.Damage + damage, Math.Max(entry.Best, damage));
        Get<Stakes>().Settle(player, this);
        player.Did(new DidActivity(activity));
        return bout.Result = new() { Damage = damage, MaxDamge = entry.Best, TodayDamage = entry.Damage };
    }
}
