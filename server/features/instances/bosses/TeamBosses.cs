/*
 * Runs the fight against a boss that players wake at a keeper while its activity is open. Wake
 * spawns it and starts a new Raid on the place, Tally adds harm to a team or a lone player, and
 * Tick pushes the ranking. Settle, reached by the boss's death or by the end of the period, marks
 * the period as paid, mails rewards by rank and calls End. A Raid whose Boss isn't null is under
 * way, which keeps it from being woken or settled twice.
 */
namespace Server;

/// <summary>The boss that a keeper wakes, once in each period of the calendar. Teams are ranked by their harm, and paid by mail.</summary>
public sealed class TeamBosses : Feature
{
    const float keepersReach = 10;
    const int ofTeam = 1, ofPlayer = 2;

    /// <param name="Id">Its activity.</param>
    [Table("TeamBoss")]
    sealed record TeamBossRow(int Id, int SceneId, int Keeper, int Boss, Vector2 Position, int Rivals, int Mail);

    [Table("PardelActivityRewardTable")]
    sealed record BandRow([Column("rankNum")] int[] Places, [Column("clientItemParam")] Goods Reward);

    /// <summary>A realm's: the start of the period that has been paid for.</summary>
    sealed class TeamBossPaid { public long Period; }

    /// <summary>A place's; the ranking stays until the next fight.</summary>
    sealed class Raid
    {
        /// <summary>
        /// Null when no fight is on.
        /// </summary>
        public Npc? Boss;
        public long Period, NextPush;
        public bool HasChanged;
        /// <summary>
        /// Keyed by the team's id, or by the player's own if he has no team.
        /// </summary>
        public Dictionary<long, (string Name, int Type, long Damage)> Sides = [];

        /// <summary>The side for which each has struck last.</summary>
        public Dictionary<Player, long> Fighters = [];

        /// <summary>
        /// Sorted anew at each call, so take it once where several ranks must agree.
        /// </summary>
        public List<long> Ranked => [.. Sides.Keys.OrderByDescending(side => Sides[side].Damage)];
    }

    TeamBossRow Row => Tables.All<TeamBossRow>()[0];

    /// <summary>
    /// A period that runs out settles the fight even if the boss still lives, so those who struck
    /// it are paid.
    /// </summary>
    protected internal override void Start() => Get<Timetable>().Watch(Row.Id, isOver: HasFallen, closed: _ =>
    {
        foreach (var place in Places.All.Where(IsYard)) Settle(place);
    });

    protected internal override void Tick(Place place)
    {
        // At most one ranking a second, and none while nothing has changed.
        if (!IsYard(place) || place.Note<Raid>() is not { HasChanged: true } raid || Clock.Now < raid.NextPush) return;
        (raid.HasChanged, raid.NextPush) = (false, Clock.In(1));
        place.Send(Ranking(raid));
    }

    static GCPushTeamBossRankInfo Ranking(Raid raid)
    {
        var ranking = new GCPushTeamBossRankInfo();
        foreach (long id in raid.Ranked)
        {
            var (name, type, damage) = raid.Sides[id];
            ranking.AddRankInfo(new() { Guid = id, Name = name, Type = type, Damage = damage });
        }
        return ranking;
    }

    void End(Place place)
    {
        var raid = place.Note<Raid>();
        if (raid.Boss is { IsAlive: true } boss) boss.Remove();
        // Sides is left alone, so those who arrive later still see the last ranking.
        raid.Boss = null;
        Get<Musters>().SendBack(place);
    }

    bool IsYard(Place place) => place.Scene.Id == Row.SceneId;

    /// <summary>
    /// Compares the start of the period last paid for, so a new period opens the boss again without
    /// any reset.
    /// </summary>
    bool HasFallen(Realm realm, Period period) => Store.Get<TeamBossPaid>(realm.Id).Period == period.Start;

    [On]
    void Wake(Player player, GCStartActivityBossMsg wish)
    {
        var keeper = Need(player.Place?.Find(wish.NpcId) as Npc, Refusal.NoClick);
        Require(keeper.Row.Id == Row.Keeper, Refusal.NoClick);
        Require(player.DistanceTo(keeper) <= keepersReach, Texts.TooFarToGather);
        Get<Timetable>().RequireOpen(player, Row.Id);
        var (yard, period) = (player.Place!, Need(Get<Timetable>().Running(Row.Id), Refusal.NoClick));
        var raid = yard.Note<Raid>();
        // The ranking may still be there from the last fight; only Boss tells whether one is on.
        Require(raid.Boss is null, Texts.TeamBoss_IsAwake);
        Require(!HasFallen(player.Realm, period), Texts.TeamBoss_HasFallen);
        var boss = yard.Spawn(Row.Boss, Row.Position, -Vector2.UnitY);
        (raid.Boss, raid.Period, raid.HasChanged) = (boss, period.Start, true);
        (raid.Sides, raid.Fighters) = ([], []);
        Get<Musters>().Arm(boss, Situation.DungeonFoe, yard.Players);
        // Residents arrive halfway between the waker and the boss: from (10, 20) and (30, 40)
        // comes (20, 30).
        Get<Musters>().BringRivals(player, Row.Rivals, (int)boss.Sheet[Stat.Level], (player.Position + Row.Position) / 2);
        yard.Send(new GCOpenTimeBossResult());
        foreach (var other in yard.Players) other.Tip(Texts.TeamBoss_Wakes);
    }

    [On]
    void Arrive(Player player, Entered deed)
    {
        if (IsYard(deed.Place)) player.Send(Ranking(deed.Place.Note<Raid>()));
    }

    /// <summary>A fight that all have left is forgotten, and can be begun anew.</summary>
    [On]
    void Desert(Player player, Left deed)
    {
        if (IsYard(deed.Place) && !player.IsResident) Call.Then(() =>
        {
            // Nobody is paid and the period isn't marked, so Wake accepts it again. Residents who
            // remain don't keep the fight going.
            if (!deed.Place.IsVisited) End(deed.Place);
        });
    }

    [On]
    void Tally(Npc npc, Hurt deed)
    {
        if (npc.Row.Id != Row.Boss || npc.Place?.Note<Raid>() is not { } raid || deed.By.Answerable is not Player by) return;
        // The side is chosen at each blow. Harm done before he joined a team stays under his own
        // id, but his reward follows the side of his last blow.
        var (id, name, type) = Get<Teams>().Of(by) is { } team ? (team.Id, team.Captain.Name, ofTeam) : (by.Id, by.Name, ofPlayer);
        // A side without an entry starts from a damage of 0. Name and type are written anew, so a
        // change of captain shows.
        raid.Sides[id] = (name, type, raid.Sides.GetValueOrDefault(id).Damage + deed.Amount);
        (raid.Fighters[by], raid.HasChanged) = (id, true);
    }

    [On]
    void Fall(Npc npc, Died deed)
    {
        if (npc.Row.Id == Row.Boss && npc.Place is { } yard) Call.Then(() => Settle(yard));
    }

    void Settle(Place yard)
    {
        // Stops the second of two calls, as when the period closes after the boss has died.
        if (yard.Note<Raid>() is not { Boss: not null } raid) return;
        var ranked = raid.Ranked;
        // The stored period is what HasFallen reads, and so what bars another fight in this
        // period.
        Store.Get<TeamBossPaid>(yard.Realm.Id).Period = raid.Period;
        Get<Timetable>().End(yard.Realm, Row.Id);
        // Fighters is keyed by Player object, but pay goes by Id, so a character who stands there
        // under two objects is paid once.
        foreach (var (player, side) in raid.Fighters.Where(fighter => !fighter.Key.IsResident).DistinctBy(fighter => fighter.Key.Id))
        {
            int place = ranked.IndexOf(side) + 1;
            // Both ends of a band count: one of 4 to 10 takes places 4 and 10. Outside all bands
            // the reward is null, and the mail still tells him his place.
            var band = Tables.All<BandRow>().FirstOrDefault(band => band.Places[0] <= place && place <= band.Places[1]);
            Get<Mail>().Send(player, Row.Mail, band?.Reward, place);
            player.Tip(Texts.TeamBoss_IsOver);
            player.Did(new DidActivity(Row.Id));
        }
        End(yard);
    }
}
