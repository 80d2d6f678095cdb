/*
 * Runs each siege as an instance hosted by this feature, with its shared state in a Siege note on
 * the place. Join finds or raises that place, and the other handlers reach the note through Of,
 * which gives null in a place that is not a siege. Tick works the siege once a second, while Tally
 * adds up the harm each group does to the heart. When the heart dies, Breach passes the group with
 * the most harm to Decide, which finishes the instance, settles the fort, and tells and rewards
 * the players.
 */
namespace Server;

/// <summary>Begins a siege when somebody enters it, says how it stands, and gives the fort to whoever has hurt its heart most.</summary>
sealed partial class Sieges : Feature
{
    const int activity = 21, victoryMail = 15103, defeatMail = 15104;
    const int siegeMinutes = 5033, leaveSeconds = 10;       // the first is a setting

    [Table("SceneMap")]
    sealed record CampRow([Column("attRelive")] Vector2[] RisePoints);

    sealed class SiegePay
    {
        /// <summary>
        /// Set by Decide when the reward mail goes out and cleared by Renew, so a player gets one
        /// siege mail a day, won or lost.
        /// </summary>
        public bool HadToday;
    }

    Forts Forts => Get<Forts>();

    protected internal override void Start()
    {
        Get<Sides>().Contests.Add(AreFoes);
        // Outside a siege the war channel reaches nobody; inside, it reaches those of the
        // speaker's group who are in the same place.
        Get<Chat>().Members[ChatChannel.War] = player => Of(player.Place) is null ? [] : Comrades(player);
    }

    protected internal override void Tick(Place place)
    {
        // A siege that is over gets no more pulses, so the report sent by Decide is not followed
        // by another from here. Instances.Of cannot be null at that point, because Of has already
        // found the instance.
        if (Of(place) is not { } siege || Clock.Now < siege.NextPulse || Instances.Of(place)!.IsOver) return;
        siege.NextPulse = Clock.In(1);
        Command(place, siege);
        PourOil(place, siege);
        SendWave(place, siege);
        Retell(place, siege);
        Report(place, siege);
    }

    [On]
    void List(Player player, CGGetCanJoinFortWarMsg wish)
    {
        var group = Get<WarGroups>().Own(player);
        Get<Timetable>().RequireOpen(player, activity);
        var list = new GCCanJoinFortWarResult { Result = 1 };
        // Uses the same test as Join, so a fort offered here is not refused there for want of a
        // tie to it. Type is 0 for the group that holds the fort and 1 for the others.
        foreach (var fort in Tables.All<FortRow>().Where(fort => FightsFor(player.Realm, group, fort)))
            list.AddJoinInfo(new() { FortWarId = fort.Id, Type = Forts.HolderOf(player.Realm, fort.Id) == group ? 0 : 1 });
        player.Send(list);
    }

    [On]
    void Join(Player player, CGJoinFortWarMsg wish)
    {
        var (group, fort) = (Get<WarGroups>().Own(player), Tables.Get<FortRow>(wish.FortWarId));
        Require(!player.IsLoading, Refusal.Silent);
        Get<Timetable>().RequireOpen(player, activity);
        Require(FightsFor(player.Realm, group, fort), Texts.NotSignedUpForFort);
        Require(player is { IsAlive: true, Place.IsCopy: false }, Texts.LeaveThisPlaceFirst);
        // Comes after the checks above, so a player whom they refuse keeps his team.
        if (Get<Teams>().Of(player) is not null) Get<Teams>().Dismiss(player);
        // The instance's Id is the fort's. A place whose siege is over does not match even while
        // players are still in it, so a new one is raised beside it.
        var place = Places.All.FirstOrDefault(open =>
            open.Realm == player.Realm && Instances.Of(open, this) is { IsOver: false } at && at.Id == fort.Id)
            ?? Raise(player, group, fort);
        var siege = place.Note<Siege>();
        // Enters an attacking group with no harm yet, so that Report lists it and Decide hands it
        // on with the others. TryAdd leaves the sum alone when a second member joins or somebody
        // returns.
        if (group.Id != siege.Holder) siege.Harm.TryAdd(group.Id, 0);
        TellEnd(player, siege);
        player.Enter(place, RisePoint(place, group.Id), group.Id == siege.Holder ? -Vector2.UnitY : Vector2.UnitY);
    }

    [On]
    void Remind(Player player, Readmitted deed)
    {
        if (Of(deed.Place) is { } siege) TellEnd(player, siege);
    }

    [On]
    void Exit(Player player, CGExitFortWarMsg wish)
    {
        Require(Of(player.Place) is not null, Refusal.Silent);
        player.Send(new GCExitFortWarResult { Result = 1 });
        player.GoBack();
    }

    [On] static void Renew(Player player, DayTurned deed) => player.Kept<SiegePay>().HadToday = false;

    [On]
    void SeeOff(Player player, LeftInstance deed)
    {
        if (deed.Instance.Host == this && !player.IsResident) Get<Timetable>().Tell(player, activity, own: null);
    }

    [On]
    void Expel(Player player, LeftWarGroup deed)
    {
        // Sides are told apart by group, so whoever leaves his group has to leave the siege as
        // well.
        if (Of(player.Place) is not null) player.GoBack();
    }

    [On]
    void Brief(Player player, EnteredInstance deed)
    {
        if (deed.Instance.Host != this || player.IsResident) return;
        var siege = deed.Place.Note<Siege>();
        Report(deed.Place, siege);
        if (deed.Instance.IsOver) return;
        // Rounded up, so 29 minutes and 10 seconds are told as 30, and the last seconds as 1
        // rather than 0.
        double minutes = Math.Ceiling(TimeSpan.FromMilliseconds(siege.Ends - Clock.Now).TotalMinutes);
        player.Tip(siege.Defends(player) ? Texts.SiegeHoldOut : Texts.SiegeBreakIn, minutes);
    }

    [On]
    void ShowRisePoint(Player player, CGGetReliveIndexMsg wish)
    {
        // The choice belongs to the group, not to the player. A group that has made none gets
        // index 0.
        int index = Need(Of(player.Place), Refusal.Silent).RisePoints.GetValueOrDefault(Siege.GroupOf(player));
        player.Send(new GCGetReliveIndexResult { FortWarId = Instances.Of(player.Place)!.Id, Index = index });
    }

    [On]
    void ChooseRisePoint(Player player, CGSetReliveIndexMsg wish)
    {
        var (siege, group) = (Need(Of(player.Place), Texts.SiegeIsNotOpen), Get<WarGroups>().Own(player, GroupRight.Fortress));
        // The cast turns a negative index into a huge number, so one comparison refuses both ends:
        // of three points only 0, 1 and 2 pass.
        Require(!siege.Defends(player) && (uint)wish.Index < Tables.Get<CampRow>(player.Place!.Scene.Id).RisePoints.Length,
            Refusal.NoClick);
        siege.RisePoints[group.Id] = wish.Index;
        player.Send(new GCSetReliveIndexResult { Result = 1, FortWarId = Instances.Of(player.Place)!.Id, Index = wish.Index });
    }

    [On]
    void Tally(Npc victim, Hurt deed)
    {
        // Harm counts for the group, whoever deals it: blows of 300 and 200 by two members make
        // 500. Harm done to gates is not counted.
        if (Of(victim.Place) is { } siege && victim == siege.Heart && deed.By.Answerable is Player by)
            siege.Harm[Siege.GroupOf(by)] = siege.Harm.GetValueOrDefault(Siege.GroupOf(by)) + deed.Amount;
    }

    [On]
    void Sally(Npc victim, Hurt deed)
    {
        // Happens in one fort only, at the first hurt to its first goal; HasSallied keeps later
        // blows from repeating it.
        if (Of(victim.Place) is not { Row.Id: storming, HasSallied: false } siege || victim != siege.Goals[0]) return;
        siege.HasSallied = true;
        foreach (var player in victim.Place!.Audience) player.Tip(Texts.SiegeSally);
    }

    [On]
    void Breach(Npc victim, Died deed)
    {
        const float collapseSeconds = .5f;
        if (victim.Place is not { } place || Of(place) is not { } siege || !siege.Goals.Contains(victim)) return;
        Clock.After(collapseSeconds, victim.Remove);
        if (victim == siege.Heart)
        {
            // The greatest sum wins, not the last blow: with 700 against 500, the first group
            // takes the fort whoever struck last. The sums are read when this runs, not when it is
            // queued.
            Call.Then(() => Decide(place, Get<WarGroups>().Find(siege.Harm.MaxBy(harm => harm.Value).Key)));
            return;
        }
        siege.Front.Sheet.Rework();
        // A Fire of 0 means no buff for this fort. Otherwise the gate now in front carries it for
        // all the time the siege has left; the heart never gets it here.
        if (siege.Row.Fire != 0 && siege.Front != siege.Heart)
            Get<Buffs>().Give(siege.Front, siege.Row.Fire, seconds: TimeSpan.FromMilliseconds(siege.Ends - Clock.Now).TotalSeconds);
        if (siege.Holder == 0) FillGarrison(place, siege, place.Players);
        foreach (var player in place.Audience)
            player.Tip((siege.Defends(player), siege.Front == siege.Heart) switch
            {
                (true, true) => Texts.SiegeFallBack,
                (true, false) => Texts.SiegeGateFell,
                (false, true) => Texts.SiegeStrikeHeart,
                (false, false) => Texts.SiegeStrikeInnerGate,
            });
    }

    /// <summary>His screen's clock counts the activity down.</summary>
    void TellEnd(Player player, Siege siege) => Get<Timetable>().Tell(player, activity, new(Clock.Now, siege.Ends));

    /// <summary>
    /// Callers rely on a result meaning that the place exists and has an instance, and use both
    /// afterwards without another null check.
    /// </summary>
    Siege? Of(Place? place) => Instances.Of(place, this) is null ? null : place!.Note<Siege>();

    /// <summary>
    /// Any one of the four ties is enough: the fort is the group's goal, its holding, one where it
    /// is a rival, or one it is led to.
    /// </summary>
    bool FightsFor(Realm realm, WarGroup group, FortRow fort) =>
        Forts.GoalOf(realm, group) == fort.Id || Forts.HolderOf(realm, fort.Id) == group || Forts.RivalsFor(realm, fort).Contains(group)
        || Forts.AreLedTo(fort, group);

    /// <summary>
    /// Includes the player himself. He must be in a place.
    /// </summary>
    static IEnumerable<Player> Comrades(Player player) =>
        player.Place!.Players.Where(other => Siege.GroupOf(other) == Siege.GroupOf(player));

    /// <summary>
    /// Without a taker the holder counts as the winner. Nothing is settled or paid unless Finish
    /// agrees.
    /// </summary>
    void Decide(Place place, WarGroup? taker)
    {
        if (place.IsClosed || !Get<Instances>().Finish(place, leaveSeconds)) return;
        var (siege, fort) = (place.Note<Siege>(), Tables.Get<FortRow>(Instances.Of(place)!.Id));
        if (taker is not null) siege.HolderName = taker.Name;
        // From here Ends means the end of the stay after the verdict, so the TellEnd below counts
        // down the seconds until leaving.
        siege.Ends = Clock.In(leaveSeconds);
        Report(place, siege);
        Forts.Decide(place.Realm, fort.Id, taker, siege.Harm.Keys);
        foreach (var player in place.Players.Where(player => !player.IsResident))
        {
            // If group 7 takes the fort from group 3, only members of 7 have won; the other
            // attackers lose along with 3.
            bool won = Siege.GroupOf(player) == (taker?.Id ?? siege.Holder);
            TellEnd(player, siege);
            if (!siege.Heart.IsAlive) player.Send(new GCHeartDiedMsg { Times = leaveSeconds });
            player.Send(new GCPushFortWarResult { Result = won ? 1 : 2 });
            if (taker is null) player.Tip(Texts.SiegeHeld);
            else player.Tip(Texts.SiegeTaken, taker.Name);
            player.Did(new DidActivity(activity));
            // Stands after the result messages, so somebody already paid today still learns how it
            // ended.
            if (player.Kept<SiegePay>().HadToday) continue;
            player.Kept<SiegePay>().HadToday = true;
            Get<Mail>().Send(player, won ? victoryMail : defeatMail, won ? fort.WinReward : fort.LoseReward);
        }
    }

    void Report(Place place, Siege siege)
    {
        var heart =
            new GCPushHeartHurtMsg { NowHp = siege.Heart.Sheet[Stat.HP], MaxHp = siege.Heart.Sheet[Stat.MaxHP], MasterId = siege.Holder };
        if (siege.HolderName != "") heart.MasterName = siege.HolderName;
        foreach (var (id, harm) in siege.Harm.OrderByDescending(harm => harm.Value))
        {
            int present = place.Players.Count(player => Siege.GroupOf(player) == id);
            heart.AddHurtInfo(new()
            {
                WarGroupId = id, WarGroupName = Get<WarGroups>().Find(id)?.Name ?? "", Hurt = harm, MemberNum = present,
            });
        }
        var gates = new GCPushMonsterHp();
        // The last goal is left out because the heart has its own message above.
        foreach (var gate in siege.Goals.SkipLast(1))
            gates.AddMonsterHp(new()
            {
                NpcId = gate.Row.Id, Hp = gate.Sheet[Stat.HP], MaxHp = gate.Sheet[Stat.MaxHP], Pos = gate.Home.ToWire(),
            });
        // The first two messages are the same for everybody and built once; the positions differ
        // by group and are gathered for each player.
        foreach (var player in place.Audience)
        {
            var comrades = new GCPushWarMemberPos();
            foreach (var other in Comrades(player)) comrades.AddMemberPos(new() { PlayerID = other.Id, Pos = other.Position.ToWire() });
            player.Send(heart);
            player.Send(gates);
            player.Send(comrades);
        }
    }
}
