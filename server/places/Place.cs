namespace Server;

/// <summary>A scene of the world.</summary>
/// <param name="Start">Where those arrive who come by no portal.</param>
[Table("SceneMap")]
public sealed record SceneRow(
    int Id, int Type, int Transmit, int OpenLv, bool IsArea, bool ChangeLine, string MapFile,
    [Column("birthPos")] Vector2 Start, [Column("birthDir")] Vector2 StartFacing);

/// <summary>A line of a scene, or a private copy of it: who stands where, and where one can walk.</summary>
public sealed class Place
{
    readonly GameServer server;
    readonly Dictionary<long, Thing> byId = [];
    readonly Notes notes;

    // Replaced, never changed: a rule may add and remove while it goes through them.
    Thing[] things = [];
    Player[] players = [];
    Npc[] npcs = [];

    internal Place(GameServer server, Realm realm, SceneRow scene, int line, Ground ground)
    {
        this.server = server;
        notes = new(server.Call);
        Realm = realm;
        Scene = scene;
        Line = line;
        Ground = ground;
    }

    public Realm Realm { get; }
    public SceneRow Scene { get; }
    public Ground Ground { get; }

    /// <summary>From 1; 0 for a private copy.</summary>
    public int Line { get; }

    public bool IsCopy => Line == 0;

    /// <summary>The characters that a copy is for. One of them who logs in while it is open is back in it.</summary>
    public HashSet<long> Members { get; } = [];

    /// <summary>The moment at which a copy closes.</summary>
    public long Deadline { get; internal set; }

    public bool IsClosed { get; internal set; }

    /// <summary>Called when a copy closes, while all still stand in it.</summary>
    public Action? Closing { get; set; }

    public IReadOnlyList<Thing> Things => things;

    /// <summary>Residents too, and those who are still loading.</summary>
    public IReadOnlyList<Player> Players => players;

    /// <summary>The real players whose clients have the scene.</summary>
    public IEnumerable<Player> Audience => players.Where(static player => player is { IsResident: false, IsLoading: false });

    public IReadOnlyList<Npc> Npcs => npcs;

    /// <summary>Real players belong here, also one who is away for a moment.</summary>
    public bool IsVisited => Array.Exists(players, static player => !player.IsResident);

    /// <summary>A real player sees it. Otherwise nothing has to happen.</summary>
    public bool IsAwake => Array.Exists(players, static player => player is { IsResident: false, IsAway: false, IsLoading: false });

    public Thing? Find(long id) => byId.GetValueOrDefault(id);

    /// <summary>Those whom a rule can reach: a player who is loading isn't there yet.</summary>
    public IEnumerable<T> Near<T>(Vector2 point, float radius) where T : Thing =>
        things.OfType<T>().Where(thing => thing.DistanceTo(point) <= radius && thing is not Player { IsLoading: true });

    /// <summary>What a feature remembers of this place for now, made at the first question.</summary>
    public T Note<T>() where T : class, new() => notes.Get<T>();

    /// <summary>
    /// Puts something here; those near see it at once. Players come by <see cref="Player.Enter(Place, Vector2?, Vector2)"/>.
    /// </summary>
    public T Add<T>(T thing, Vector2 at, Vector2 facing = default) where T : Thing
    {
        thing.Remove();
        Change([.. things, thing], thing, this);
        if (thing is Figure figure) figure.Put(at, facing);
        else thing.Course = new(at, facing.UnitOr(thing.Facing));
        if (thing is Npc npc) npc.Home = at;
        if (thing is not Player) Appear(thing);
        return thing;
    }

    /// <summary>Makes what a row of the scene says, under a new id: an NPC, a monster or something to gather.</summary>
    public Thing Spawn(SpawnRow spawn)
    {
        var row = server.Tables.Get<NpcRow>(spawn.NpcId);
        Thing thing =
            row.GatherTime > 0 ? new Device(server, EnumBID.Gather, row.Id) : new Npc(server, row) { Spawn = spawn };
        return Add(thing, spawn.BirthPos, spawn.ToDirection);
    }

    public Npc Spawn(int npcId, Vector2 at, Vector2 facing = default) => Add(new Npc(server, server.Tables.Get<NpcRow>(npcId)), at, facing);

    /// <summary>Sends a message to all who are here, however far away.</summary>
    public void Send(PacketDistributed message)
    {
        foreach (var player in players) player.Send(message);
    }

    internal void Appear(Thing thing)
    {
        thing.Did(new Entered(this));
        if (thing is Figure figure and not Player { IsResident: false }) figure.Sheet.MarkTold();
        if (thing.Place != this) return;        // a listener has sent it on
        foreach (var player in players) player.View.Consider(thing);
    }

    internal void Remove(Thing thing)
    {
        if (thing is Figure figure) figure.Put(figure.Position);
        foreach (var viewer in thing.Viewers.ToArray()) viewer.View.Lose(thing);
        (thing as Player)?.View.Clear();
        Change(Array.FindAll(things, other => other != thing), thing, null);
        thing.Did(new Left(this));
    }

    void Change(Thing[] now, Thing thing, Place? place)
    {
        var (before, wasIn) = (things, thing.Place);
        server.Call.Undo(() => Set(before, thing, wasIn));
        Set(now, thing, place);
    }

    void Set(Thing[] now, Thing thing, Place? place)
    {
        (things, thing.Place) = (now, place);
        if (thing is Player) players = [.. now.OfType<Player>()];
        if (thing is Npc) npcs = [.. now.OfType<Npc>()];
        if (place == this) byId[thing.Id] = thing;
        else byId.Remove(thing.Id);
    }
}
