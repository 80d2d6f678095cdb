/*
 * Keeps each character's titles and achievements in Renown and tests their goals against its
 * counters and the player's current figures. Kills, gatherings, changes of power and rises in
 * identity lead to Announce, which lets Earn record what is reached and then tells the client and
 * other features. At login Earn runs alone, without messages. Titles with an end get an alarm;
 * Expire removes them and moves their starting point in CountsFrom, so that progress begins at
 * zero again.
 */
namespace Server;

/// <summary>Gives titles and achievements when their goals are reached, pays for achievements, and takes titles that run out.</summary>
sealed class Glories : Feature
{
    /// <summary>So many residents share one who wears his title.</summary>
    const int residentsPerTitle = 3;

    sealed class Watch
    {
        public long Power;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is Player player) sums.Set(Stat.Glory, player.Kept<Renown>().Worn);
    }

    /// <summary>Any feature may change a player's power, and none tells of it. Levels and ranks change it too.</summary>
    protected internal override void Tick(Place place)
    {
        foreach (var player in place.Players)
        {
            // Comparing with the power of the last look keeps the search through the goals off
            // most ticks. A new Watch holds 0, so the first tick on which a player has any power
            // also runs Announce.
            if (player.IsResident || player.IsLoading || player.Sheet[Stat.Fighting] == player.Note<Watch>().Power) continue;
            player.Note<Watch>().Power = player.Sheet[Stat.Fighting];
            Announce(player);
        }
    }

    [Tells(Arrival.Character)]
    void Tell(Player player)
    {
        // Comes first, so that the list below holds no title whose time is over and Worn is
        // already cleared if it was one of them.
        Expire(player);
        var renown = player.Kept<Renown>();
        var all = new GCGloryInfo { UserGloryId = renown.Worn };
        foreach (var (id, earned) in renown.Glories) all.AddGloryInfo(Record(id, earned));
        // Lists one goal per group, the first unearned in table order. With goals of 10, 20 and 30
        // in that order and 10 earned, the client sees the progress towards 20.
        foreach (var row in Tables.All<GloryRow>().Where(row => !renown.Glories.ContainsKey(row.Id)).DistinctBy(row => row.GroupId))
        {
            // Progress stops at the goal, as with 37 of 30 shown as 30, and a number too large for
            // an int becomes the largest int instead of wrapping round.
            long reached = Math.Min(Progress(player, row), row.Param[^1]);
            all.AddGloryNotInfo(new() { GroupId = row.GroupId, Progress = int.CreateSaturating(reached) });
        }
        player.Send(all);
    }

    [On] void Ask(Player player, CGGloryMapMsg wish) => Tell(player);

    [On]
    void Wear(Player player, CGUserGloryMsg wish)
    {
        var renown = player.Kept<Renown>();
        var row = Tables.Get<GloryRow>(wish.GloryId);
        Require(row.IsTitle && renown.Glories.ContainsKey(row.Id) && Suits(player, row), Texts.Transform_Not_Get);
        // Sent before Worn is overwritten, because the message also names the title worn until
        // now.
        player.Send(new GCUserGloryResult { Result = 1, GloryId = wish.GloryId, LastGloryId = renown.Worn });
        renown.Worn = wish.GloryId;
    }

    [On] static void TakeOff(Player player, CGDebusGloryMsg wish) => TakeOff(player);

    [On]
    void Claim(Player player, CGAchieveReward wish)
    {
        var (row, glories) = (Tables.Get<GloryRow>(wish.TemplateId), player.Kept<Renown>().Glories);
        var earned = Need(glories.GetValueOrDefault(row.Id), Texts.Claim_NotReached);
        Require(!row.IsTitle, Refusal.NoClick);
        Require(!earned.Claimed, Refusal.Silent);
        // Earned is immutable, so the entry is replaced by a copy that keeps its times. From then
        // on the check above refuses a second claim.
        glories[row.Id] = earned with { Claimed = true };
        player.Trade(get: row.Reward, source: GoodsSource.Award);
        player.Send(new GCAchieveRewardResult { Result = 1, TemplateId = row.Id });
    }

    /// <summary>What was reached while he was away is simply so.</summary>
    [On]
    void Arrive(Player player, LoggedIn deed)
    {
        // Runs before Earn, which sets the alarms of whatever it adds; the other way round those
        // would get two.
        foreach (var earned in player.Kept<Renown>().Glories.Values) SetAlarm(player, earned);
        Earn(player);
        if (player.IsResident && player.Id % residentsPerTitle == 0) Call.Then(() => ShowOff(player));      // his identity comes first
    }

    void ShowOff(Player resident)
    {
        var renown = resident.Kept<Renown>();
        // Takes the last fitting title in the dictionary's own order, which isn't a ranking.
        // Without one the result is 0, which stands for no title.
        renown.Worn = renown.Glories.Keys.LastOrDefault(id => Tables.Find<GloryRow>(id) is { IsTitle: true } row && Suits(resident, row));
    }

    [On]
    void Count(Player player, Killed deed)
    {
        if (deed.Victim is not Npc) return;
        // A boss raises both counters, since it is a kill as well.
        if (deed.Victim.IsBoss) Count(player, GloryCounter.Bosses);
        Count(player, GloryCounter.Kills);
    }

    [On] void Count(Player player, Gathered deed) => Count(player, GloryCounter.Gatherings);

    [On] void Check(Player player, RoseInIdentity deed) => Review(player);

    [On] void Check(Player player, ChangedProfession deed) => TakeOffUnsuited(player);

    void Review(Player player)
    {
        TakeOffUnsuited(player);
        Announce(player);
    }

    /// <summary>Clients don't list the titles of other camps and professions, so he couldn't take one off himself.</summary>
    void TakeOffUnsuited(Player player)
    {
        if (Tables.Find<GloryRow>(player.Kept<Renown>().Worn) is { } worn && !Suits(player, worn)) TakeOff(player);
    }

    void Count(Player player, GloryCounter counter)
    {
        if (player.IsResident) return;
        var counts = player.Kept<Renown>().Counts;
        counts[counter] = counts.GetValueOrDefault(counter) + 1;
        Announce(player);
    }

    void Announce(Player player)
    {
        // Earn has already stored each id that it returns, so the lookup in Glories finds an
        // entry.
        foreach (int id in Earn(player))
        {
            player.Send(new GCGetNewGlory { GloryInfo = Record(id, player.Kept<Renown>().Glories[id]) });
            player.Did(new EarnedGlory(id));
        }
    }

    List<int> Earn(Player player)
    {
        var glories = player.Kept<Renown>().Glories;
        // The list has to be made here. A lazy query would run again for the returned ids, find
        // these rows already in Glories and return none.
        var reached = Tables.All<GloryRow>().Where(row => !glories.ContainsKey(row.Id) && IsReached(player, row)).ToList();
        foreach (var row in reached) SetAlarm(player, glories[row.Id] = new(Clock.Now, row.Lasts > 0 ? Clock.In(row.Lasts) : Renown.Never));
        return reached.ConvertAll(row => row.Id);
    }

    /// <summary>
    /// The last number of Param is the goal, and reaching it exactly is enough. The offer and the
    /// limits are tested at this moment, so a goal met earlier by an unsuited player is earned once
    /// he suits.
    /// </summary>
    bool IsReached(Player player, GloryRow row) =>
        Progress(player, row) >= row.Param[^1] && row.IsOffered(Clock.Now) && Suits(player, row);

    /// <summary>
    /// A profession of 0 and an empty list of camps mean no limit. Where both are set, both must
    /// match.
    /// </summary>
    static bool Suits(Player player, GloryRow row) =>
        (row.ProfessionLimit == 0 || row.ProfessionLimit == player.Role.Profession)
        && (row.IdentityLimit.Length == 0 || row.IdentityLimit.Contains(player.Kept<Identity>().Camp));

    /// <summary>
    /// Subtracts where the counter stood when the title last ran out. If it ended at 100 kills, 120
    /// kills make a progress of 20. Level, power and ranks are read live and lowered the same way;
    /// only the remaining counters come from Counts.
    /// </summary>
    long Progress(Player player, GloryRow row) => -player.Kept<Renown>().CountsFrom.GetValueOrDefault(row.Id) + row.Counter switch
    {
        GloryCounter.Level => player.Level,
        GloryCounter.Power => player.Sheet[Stat.Fighting],
        GloryCounter.IdentityLevel => player.Kept<Identity>().Level,
        GloryCounter.HonourRank => Get<Honours>().StepsOf(player),
        _ => player.Kept<Renown>().Counts.GetValueOrDefault(row.Counter),
    };

    void SetAlarm(Player player, Renown.Earned earned)
    {
        if (earned.Ends == Renown.Never) return;
        // Looks the player up again when the time comes, as he may have left by then. If he has no
        // session, nothing happens here, and Expire runs when he is next told his titles. It
        // checks the times itself, so an alarm too many does no harm.
        Clock.At(earned.Ends, () =>
        {
            if (World.Find(player.Id) is { Session: not null } playing) Expire(playing);
        });
    }

    /// <summary>Only while he can hear it, or when he arrives: a client takes no title away for a snapshot that lacks it.</summary>
    void Expire(Player player)
    {
        var renown = player.Kept<Renown>();
        var over = new GCGloryTimeOutId();
        // Works on a copy, because the loop removes entries from Glories.
        foreach (var (id, _) in renown.Glories.Where(glory => glory.Value.Ends != Renown.Never && glory.Value.Ends <= Clock.Now).ToList())
        {
            renown.Glories.Remove(id);
            // Progress is already lowered by the old start, so adding that start gives the full
            // counter. With a start of 100 and a counter at 250, progress is 150 and the new start
            // 250.
            if (Tables.Find<GloryRow>(id) is { } row)
                renown.CountsFrom[id] = renown.CountsFrom.GetValueOrDefault(id) + Progress(player, row);
            over.AddGloryId(id);
        }
        if (over.gloryIdList.Count > 0) player.Send(over);
        if (over.gloryIdList.Contains(renown.Worn)) TakeOff(player);
    }

    static void TakeOff(Player player)
    {
        var renown = player.Kept<Renown>();
        // Must read Worn before the next line clears it.
        player.Send(new GCDebusGloryResult { Result = 1, LastGloryId = renown.Worn });
        renown.Worn = 0;
    }

    static GloryGetInfoMsg Record(int id, Renown.Earned earned) => new()
    {
        GloryId = id, AddTime = earned.At, TimeLimit = earned.Ends, TimeOutDate = Renown.Never, RewardFlag = earned.Claimed ? 1 : 0,
    };
}
