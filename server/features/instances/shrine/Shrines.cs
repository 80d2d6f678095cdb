/*
 * Carries a realm's shrine from the contest into the boss fight. Enter finds or opens the realm's
 * place, seats the player under his identity and calls Balance, which fills the camps with
 * residents; Tick adds shades and keeps residents busy. Score adds to the realm's round, and when
 * the boss fight opens EndContest pays, makes peace and wakes the warden. Two states matter:
 * ShrineRound belongs to the realm and outlives a place, while Visit belongs to one place, and its
 * Warden being null means that the contest is still on.
 */
namespace Server;

/// <summary>
/// Plays the shrine, one for each realm: first the three identities score by beating shades and each other, then all fight the
/// warden. The counts are the realm's, so that nothing begins anew when the place has stood empty.
/// </summary>
sealed partial class Shrines : Feature
{
    const int contest = 18, bossFight = 22;     // activities
    const int invitation = 19501, rewardMail = 19504;
    const int shades = 95804;       // a setting
    const int secondsToCome = 5;

    /// <param name="Id">The identity.</param>
    /// <param name="Camp">Its row of the camp table while the identities are foes.</param>
    [Table("ShrineCamp")]
    sealed record CampRow(int Id, int Camp, Vector2 Home);

    /// <param name="Weight">Of each camp. A resident weighs one, a player <paramref name="Worth"/>.</param>
    [Table("Shrine")]
    sealed record ShrineRow(
        int Scene, int Weight, int Worth, Vector2 Middle, float Radius, int Shades, int ShadePoints, int KillPoints, Goods Win, Goods Lose);

    /// <summary>
    /// Fetch it through RoundOf, which empties it when the next boss fight has another end.
    /// </summary>
    sealed class ShrineRound
    {
        /// <summary>The end of the boss fight that these counts belong to.</summary>
        public long Ends;

        public Dictionary<int, int> Points = [];
        /// <summary>
        /// Ids of those with at least one kill in the contest. EndContest pays only real players
        /// found here, however few points they brought.
        /// </summary>
        public HashSet<long> Scorers = [];
        public bool IsWardenDead;
    }

    sealed class Visit
    {
        /// <summary>That of the youngest player until the warden wakes; the foes are his match.</summary>
        public int Level;

        public long NextTurn;
        /// <summary>
        /// The switch between the two halves: null during the contest, set by WakeWarden. Camps,
        /// arming, scoring and what a newcomer is sent depend on it.
        /// </summary>
        public Npc? Warden;
        public string Health = "";

        /// <summary>The identity that each fights for.</summary>
        public readonly Dictionary<long, int> Identities = [];
    }

    /// <summary>Clients change to the mode of his identity before they answer the call.</summary>
    sealed class ModeForTheRite
    {
        /// <summary>0 if he came in his own.</summary>
        public int Former;

        /// <summary>
        /// Clock time after which Enter takes Former for a leftover of some other change of mode.
        /// </summary>
        public long Lapses;
    }

    ShrineRow Row => Tables.Get<ShrineRow>(1);

    Timetable Timetable => Get<Timetable>();

    IEnumerable<Place> Open => Places.All.Where(place => Instances.Of(place, this) is { IsOver: false });

    protected internal override void Start()
    {
        Timetable.Watch(contest, opened: _ => Invite());
        Timetable.Watch(bossFight, isOver: (realm, _) => RoundOf(realm).IsWardenDead, opened: _ =>
        {
            // A place opened during the boss fight has its warden already and is left out, so no
            // contest is closed twice.
            foreach (var place in Open.Where(place => place.Note<Visit>().Warden is null)) EndContest(place);
        });
    }

    protected internal override void Tick(Place place)
    {
        if (Instances.Of(place, this) is not { IsOver: false } || Clock.Now < place.Note<Visit>().NextTurn) return;
        var visit = place.Note<Visit>();
        // One turn a second, so missing shades come back one at a time and health is told at most
        // once a second by Tick.
        visit.NextTurn = Clock.In(1);
        if (visit.Warden is not null) TellHealth(place);
        else if (place.Npcs.Count(npc => npc.IsMonster) < Row.Shades) SpawnShade(place, visit.Level);
        // An idle resident looks for a fight first; only if there is none and he stands still does
        // he stroll to a random spot.
        foreach (var resident in place.Players.Where(Armies.IsIdle))
            if (!Get<Armies>().Skirmish(resident, Row.Radius) && !resident.IsMoving) resident.WalkTo(Spot(place));
    }

    [On]
    void Enter(Player player, CGEnterShrine wish)
    {
        // The boss fight is asked for only while it is open; otherwise the contest decides whether
        // he may come in.
        Timetable.RequireOpen(player, Timetable.IsOpen(bossFight) ? bossFight : contest);
        int identity = player.Kept<Identity>().Camp;
        Require(identity != 0, Texts.ShrineNeedsIdentity);
        Instances.RequireOutside(player);
        Require(player.IsPresent, Refusal.Silent);
        Require(!RoundOf(player.Realm).IsWardenDead, Texts.Shrine_WardenDead);
        // A mode lent more than five seconds ago has nothing to do with this entry. Without the
        // reset, GiveBack would later put him into a mode he had left long before.
        if (Clock.Now > player.Kept<ModeForTheRite>().Lapses) player.Kept<ModeForTheRite>().Former = 0;
        Get<Stakes>().Note(player, this);
        player.Send(new GCEnterShrine { Result = 1 });
        // Players of a realm share the place that is still open; a new one is made only when there
        // is none.
        var place = Open.FirstOrDefault(place => place.Realm == player.Realm) ?? OpenFor(player);
        Seat(place, player, identity);
        Balance(place);
    }

    /// <summary>
    /// Remembers the mode he had before the change, for Enter to keep if he comes within
    /// secondsToCome and for GiveBack to restore.
    /// </summary>
    [On]
    void Lend(Player player, ChoseAttackMode deed) =>
        (player.Kept<ModeForTheRite>().Former, player.Kept<ModeForTheRite>().Lapses) = (deed.Former, Clock.In(secondsToCome));

    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host != this || player.IsResident) return;
        Get<Stakes>().Return(player, this, on: 0);
        if (deed.IsTimeUp) player.Tip(Texts.Instance_TimeUp);
        // Goes through Call.Then instead of running inside the leaving event, because Balance
        // counts who is in the place. Once the instance is over there is nothing left to balance.
        if (!deed.Instance.IsOver) Call.Then(() => Balance(deed.Place));
    }

    /// <summary>
    /// Acts only on stakes that this feature returned. Former is set to 0 before the mode is put
    /// back, so a second return changes nothing.
    /// </summary>
    [On]
    void GiveBack(Player player, StakeReturned deed)
    {
        if (deed.By != this || player.Kept<ModeForTheRite>().Former is not (> 0 and var former)) return;
        player.Kept<ModeForTheRite>().Former = 0;
        Get<AttackModes>().Put(player, former);
    }

    /// <summary>
    /// Brings a newcomer's window up to date: health and ranking if the warden is awake, otherwise
    /// the points of each camp, with 0 for those that have none yet.
    /// </summary>
    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != this || player.IsResident) return;
        var visit = deed.Place.Note<Visit>();
        if (visit.Warden is not null)
        {
            player.Send(new GCShrineBossHp { Hp = HealthOf(visit.Warden) });
            player.Send(Ranking(deed.Place));
            return;
        }
        var (list, points) = (new GCPushPointList(), RoundOf(player.Realm).Points);
        foreach (var camp in Tables.All<CampRow>()) list.AddPoints(new() { Type = camp.Id, Point = points.GetValueOrDefault(camp.Id) });
        player.Send(list);
    }

    [On]
    void Score(Player killer, Killed deed)
    {
        // Kills count only inside the shrine and before the warden wakes. Residents are not shut
        // out, so their kills raise the score of the identity they were seated under.
        if (Instances.Of(killer.Place, this) is null || killer.Place!.Note<Visit>() is not { Warden: null } visit) return;
        var (round, identity) = (RoundOf(killer.Realm), visit.Identities[killer.Id]);
        int points = round.Points.GetValueOrDefault(identity) + (deed.Victim is Player ? Row.KillPoints : Row.ShadePoints);
        round.Points[identity] = points;
        round.Scorers.Add(killer.Id);
        killer.Place.Send(new GCUpdatePoint { IdentiyPoint = new() { Type = identity, Point = points } });
    }

    void Invite()
    {
        if (!Server.Settings.Announces) return;
        int level = Tables.Get<ActivityRow>(contest).Level;
        // Leaves alone those who are fighting or already in a copy.
        foreach (var player in World.Players.Where(player => player is { IsPresent: true, IsFighting: false, Place.IsCopy: false }))
            if (player.Level >= level) player.Send(new GCOpenDialog { Operate = invitation });
    }

    /// <summary>
    /// The end of the coming boss fight serves as the key of a round. While it stays the same the
    /// stored counts are returned as they are; when it differs they are emptied first, so no
    /// separate reset is needed.
    /// </summary>
    ShrineRound RoundOf(Realm realm)
    {
        var (round, ends) = (Store.Get<ShrineRound>(realm.Id), Timetable.Coming(bossFight)!.End);
        if (round.Ends != ends)
        {
            round.Ends = ends;
            round.Points = [];
            round.Scorers = [];
            round.IsWardenDead = false;
        }
        return round;
    }

    Place OpenFor(Player player)
    {
        // Ends and Clock.Now are in milliseconds and Open takes seconds: 600000 ms ahead makes
        // 600. The place thus lasts until the boss fight's end, even if opened during the contest.
        var place = Get<Instances>().Open(this, id: 0, player.Realm, Row.Scene, (RoundOf(player.Realm).Ends - Clock.Now) / 1000.0);
        // Must come before WakeWarden, which picks the warden by this level.
        place.Note<Visit>().Level = player.Level;
        if (Timetable.IsOpen(bossFight)) WakeWarden(place);
        else Get<Armies>().SetWar(place, on: true);
        return place;
    }

    /// <summary>After each coming and going residents leave or come, until the camps weigh the same.</summary>
    void Balance(Place place)
    {
        // With no real player left there is no level to match, and the residents stay as they are.
        if (place.Players.Where(player => !player.IsResident).MinBy(player => player.Level) is not { } youngest) return;
        // A new youngest level sends residents and shades away, and the steps below refill the
        // camps. Once the warden is awake its level stands.
        if (place.Note<Visit>() is { Warden: null } visit && visit.Level != youngest.Level) Clear(place, youngest.Level);
        var identities = place.Note<Visit>().Identities;
        var weights = Tables.All<CampRow>().ToDictionary(camp => camp.Id,
            camp => Row.Worth * place.Players.Count(player => !player.IsResident && identities[player.Id] == camp.Id));
        // The target for each camp. With Worth 3 and two, one and no players, the weights are 6, 3
        // and 0; if Row.Weight is 5, full is 6 and the camps take 0, 3 and 6 residents.
        int full = Math.Max(Row.Weight, weights.Values.Max());
        // Residents already here are counted up to the target and the surplus goes home. ToList is
        // needed because GoBack changes the players being walked through.
        foreach (var resident in place.Players.Where(player => player.IsResident).ToList())
        {
            if (weights[identities[resident.Id]] < full) weights[identities[resident.Id]]++;
            else resident.GoBack();
        }
        var free = Get<Musters>().Free(youngest).ToList();
        // Adds to the lightest camp each time, until the lightest is full or nobody is free; the
        // camps may then stay uneven.
        while (weights.Values.Min() < full && free.Count > 0)
        {
            int identity = weights.MinBy(camp => camp.Value).Key;
            // False sorts before true: first a resident of this very identity, then one with none,
            // and only then one of another identity.
            var resident = free.MinBy(one => (one.Kept<Identity>().Camp != identity, one.Kept<Identity>().Camp != 0))!;
            free.Remove(resident);
            weights[identity]++;
            Seat(place, resident, identity);
            Arm(place, resident);
        }
    }

    /// <summary>The rivals and shades that come next are a match for another level.</summary>
    static void Clear(Place place, int level)
    {
        place.Note<Visit>().Level = level;
        foreach (var resident in place.Players.Where(player => player.IsResident).ToList()) resident.GoBack();
        foreach (var shade in place.Npcs.Where(npc => npc.IsMonster)) shade.Remove();
    }

    void Arm(Place place, Player resident) => Get<Musters>()
        .Arm(resident, place.Note<Visit>().Warden is null ? Situation.RiteRival : Situation.WardenHunter, place.Players);

    /// <summary>
    /// Ranking, Score and Balance look identities up without a check, so whoever enters must pass
    /// through here. When the warden is awake the camp is Peace, and only the home still differs.
    /// </summary>
    void Seat(Place place, Player player, int identity)
    {
        var (camp, visit) = (Tables.Get<CampRow>(identity), place.Note<Visit>());
        visit.Identities[player.Id] = identity;
        var post = new Post(visit.Warden is null ? camp.Camp : Armies.Peace, camp.Home);
        Get<Armies>().Enlist(place, player, post, facing: Row.Middle - camp.Home);
    }

    /// <summary>Pays those who have scored and stayed, and makes allies of all. In a tie each of the best has won.</summary>
    void EndContest(Place place)
    {
        var (round, posts) = (RoundOf(place.Realm), place.Note<Front>().Posts);
        // With points 50, 50 and 20 the first two identities win. If nobody has scored the list is
        // empty, as Max is then not evaluated, and nobody is tipped or paid.
        var winners = round.Points.Where(camp => camp.Value == round.Points.Values.Max()).Select(camp => camp.Key).ToList();
        foreach (var player in place.Players)
        {
            posts[player.Id] = posts[player.Id] with { Camp = Armies.Peace };
            player.Sheet.Rework();
            int identity = place.Note<Visit>().Identities[player.Id];
            bool won = winners.Contains(identity);
            // A winner reads the name of his own identity, a loser that of the first winner.
            if (winners.Count > 0) player.Tip(Texts.Shrine_RiteWon, $"_IDENTITY_{(won ? identity : winners[0])}");
            if (player.IsResident || !round.Scorers.Contains(player.Id)) continue;
            Get<Mail>().GiveOrSend(player, rewardMail, won ? Row.Win : Row.Lose);
            player.Did(new DidActivity(contest));
        }
        foreach (var shade in place.Npcs.Where(npc => npc.IsMonster)) shade.Remove();
        Get<Armies>().SetWar(place, on: false);
        // Has to come before the residents are armed again, as Arm chooses WardenHunter only when
        // a warden is there.
        WakeWarden(place);
        foreach (var resident in place.Players.Where(player => player.IsResident))
        {
            Get<Revivals>().Rise(resident, here: true);
            Arm(place, resident);
        }
    }

    void SpawnShade(Place place, int level)
    {
        var shade = new Npc(Server, Tables.Get<NpcRow>(Get<Armies>().FoeFor(level, shades)));
        Get<Musters>().Arm(shade, Situation.Shade, place.Players);
        place.Add(shade, Spot(place));
    }

    /// <summary>
    /// Falls back to the middle when the ground offers no point near the one rolled.
    /// </summary>
    Vector2 Spot(Place place) => place.Ground.Nearest(Dice.Around(Row.Middle, Row.Radius)) ?? Row.Middle;
}
