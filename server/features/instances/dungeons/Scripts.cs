namespace Server;

/// <summary>The script of a player's instance has come to an event, or he has come in at it.</summary>
public sealed record ReachedEvent(EventRow Event) : Deed;

/// <summary>Runs an instance's events one after the other: its own by their functions, the clients' until one reports.</summary>
public sealed class Scripts : Feature
{
    const int millisecondsBetweenCalls = 5000;

    [Table("DungeonEvent")]
    sealed record ClientEventRow([Column("funcclient")] int[] Functions);

    sealed class Run
    {
        /// <summary>None once the script has ended.</summary>
        public EventRow? Event;

        public bool HasStarted;
        public long Since, CalledAt;

        /// <summary>When the clock runs out that the script has set; 0 while the row's holds.</summary>
        public long OwnClockEnds;

        /// <summary>Who has heard that this event's foes aren't all down.</summary>
        public readonly HashSet<long> Reminded = [];
    }

    /// <summary>Gives a place its script. Of the events that are passed over, the people stay that they have brought.</summary>
    public void Prepare(Place place, int firstEvent, int from)
    {
        var row = Tables.Get<EventRow>(firstEvent);
        for (; row.Id != from && row.Next != 0; row = Tables.Get<EventRow>(row.Next))
            foreach (var function in FunctionsOf(row)) Populate(place, function, withMonsters: false);
        place.Note<Run>().Event = row;
    }

    /// <summary>Where its script stands; 0 once it has ended.</summary>
    public static int EventAt(Place place) => place.Note<Run>().Event?.Id ?? 0;

    protected internal override void Tick(Place place)
    {
        if (!place.IsCopy || place.Note<Run>() is not { HasStarted: true, Event: { IsServers: true } row } run) return;
        if (FunctionsOf(row).All(function => IsMet(place, function, run.Since))) Begin(place, row.Next);
        else if (Clock.Now >= Math.Max(run.Since, run.CalledAt) + millisecondsBetweenCalls) CallOver(place, run);
    }

    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        if (player.IsResident || deed.Place.Note<Run>() is not { Event: { } row } run) return;
        if (run.HasStarted) Tell(player, run, isBack: true);
        else Begin(deed.Place, row.Id);
    }

    /// <summary>The first report counts; those of the other members come too late.</summary>
    [On]
    void Report(Player player, CGChangeSchedule report)
    {
        if (player is { IsLoading: false, Place: { IsCopy: true } place }
            && place.Note<Run>() is { HasStarted: true, Event: { IsServers: false } row } && row.Id == report.Schedule)
            Begin(place, row.Next);
    }

    /// <summary>Who has stepped out of its marks has led it far from its guards, and would have to look for them.</summary>
    [On]
    void Avenge(Npc boss, Died deed)
    {
        if (!boss.IsBoss || boss.Place is not { IsCopy: true } place || !place.Note<Run>().HasStarted) return;
        foreach (var guard in place.Npcs.Where(npc => npc is { IsMonster: true, IsAlive: true }))
            Get<Minds>().Engage(guard, deed.Killer.Answerable);
    }

    void Begin(Place place, int eventId)
    {
        var run = place.Note<Run>();
        (run.Event, run.HasStarted, run.Since) = (Tables.Find<EventRow>(eventId), true, Clock.Now);
        run.Reminded.Clear();
        if (run.Event is not { } row) return;
        var functions = row.IsServers
            ? FunctionsOf(row)
            : Tables.Get<ClientEventRow>(row.Id).Functions.Select(Tables.Get<ScriptFunctionRow>);
        foreach (var function in functions)
        {
            Populate(place, function, withMonsters: true);
            if (function.Type == ScriptFunction.Over) Get<Dungeons>().Win(place);
            if (function.Type is not (ScriptFunction.NewClock or ScriptFunction.ClientsNewClock)) continue;
            Places.CloseIn(place, (function.Delay + (function.Param is [[var time]] ? time : 0)) / 1000);
            run.OwnClockEnds = place.Deadline;
            foreach (var player in place.Players) player.Tip(Texts.Dungeon_NewClock);
        }
        foreach (var player in place.Players.Where(player => !player.IsLoading)) Tell(player, run, isBack: false);
    }

    /// <summary>The time spent would undo a clock that the script has set; who is back gets one that agrees with it.</summary>
    void Tell(Player player, Run run, bool isBack)
    {
        var instance = player.Place!.Note<Instance>();
        var change = new GCChangeSchedule { Schedule = run.Event!.Id };
        if (run.OwnClockEnds == 0) change.ChangeTime = Clock.Now - instance.Began;
        else if (isBack) change.ChangeTime = Tables.Get<DungeonRow>(instance.Id).Seconds * 1000L - (run.OwnClockEnds - Clock.Now);
        player.Send(change);
        player.Did(new ReachedEvent(run.Event));
    }

    void CallOver(Place place, Run run)
    {
        run.CalledAt = Clock.Now;
        foreach (var function in FunctionsOf(run.Event!))
            foreach (var player in place.Players)
                if (CallFor(function, player) is { } message && (function.Type != ScriptFunction.AwaitKills || run.Reminded.Add(player.Id)))
                    player.Tip((int)message);
    }

    /// <summary>Who fights, or is down, needs no call.</summary>
    static double? CallFor(ScriptFunctionRow function, Player player) => function switch
    {
        { Type: ScriptFunction.AwaitArrival, Param: [[_, _, _, var message]] } => message,
        { Type: ScriptFunction.AwaitKills, Param: [[var message]] } when player is { IsAlive: true, IsFighting: false } => message,
        _ => null,
    };

    void Populate(Place place, ScriptFunctionRow function, bool withMonsters)
    {
        if (function.Type == ScriptFunction.Remove)
            foreach (double id in function.Param.SelectMany(line => line)) place.Find((long)id)?.Remove();
        if (function is { Type: ScriptFunction.ClientsWalkNpc, Param: [[var walker], [var x, _, var z]] })
            (place.Find((long)walker) as Npc)?.Put(new((float)x, (float)z));
        if (function.Type != ScriptFunction.Spawn) return;
        foreach (double[] line in function.Param)
        {
            var npc = new Npc(Server, Tables.Get<NpcRow>((int)line[0]), id: line is [_, _, _, _, _, var id] ? (long)id : null);
            if (npc.IsMonster) Get<Musters>().Arm(npc, Situation.DungeonFoe, place.Players);
            if (withMonsters || !npc.IsMonster) place.Add(npc, Point(line, 1), line.Length > 4 ? Point(line, 3) : -Vector2.UnitY);
        }
    }

    bool IsMet(Place place, ScriptFunctionRow function, long since) => function.Type switch
    {
        ScriptFunction.AwaitKills => !place.Npcs.Any(npc => npc is { IsMonster: true, IsAlive: true }),
        ScriptFunction.Wait => Clock.Now >= since + function.Delay,
        ScriptFunction.AwaitArrival =>
            function.Param is [[_, _, var metres, ..] line] && place.Near<Player>(Point(line, 0), (float)metres).Any(),
        _ => true,
    };

    IEnumerable<ScriptFunctionRow> FunctionsOf(EventRow row) => row.Functions.Select(Tables.Get<ScriptFunctionRow>);

    static Vector2 Point(double[] line, int first) => new((float)line[first], (float)line[first + 1]);
}
