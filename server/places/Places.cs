namespace Server;

/// <summary>All places that are open. A line opens when somebody first goes there, and stays.</summary>
public sealed class Places
{
    const int firstScene = 90003;       // a setting

    readonly GameServer server;
    readonly Dictionary<int, Ground> grounds = [];
    Place[] open = [];

    /// <summary>Far above the ids of characters and missiles.</summary>
    long lastId = 1_000_000_000_000;

    internal Places(GameServer server) => this.server = server;

    public IReadOnlyList<Place> All => open;

    /// <summary>Where new characters begin.</summary>
    public SceneRow FirstScene => server.Tables.Get<SceneRow>(server.Tables.Setting<int>(firstScene));

    /// <summary>An id for something that stands in a place and isn't kept.</summary>
    public long NextId() => ++lastId;

    /// <summary>A line of a scene, or the only one that it has; an unknown scene refuses the request.</summary>
    public Place Get(Realm realm, int scene, int line = 1) =>
        Find(realm, scene, line) ?? Open(realm, scene, LineOf(scene, line), spawns: true);

    /// <summary>The same, only if it is open already.</summary>
    public Place? Find(Realm realm, int scene, int line = 1)
    {
        int own = LineOf(scene, line);
        return Array.Find(open, place => place.Realm == realm && place.Scene.Id == scene && place.Line == own);
    }

    /// <summary>A private copy of a scene. At its deadline it closes, and those in it go back to where they came from.</summary>
    /// <param name="spawns">Whether the scene's NPC rows fill it.</param>
    public Place OpenCopy(Realm realm, int scene, double seconds, bool spawns = true)
    {
        var copy = Open(realm, scene, line: 0, spawns);
        CloseIn(copy, seconds);
        return copy;
    }

    /// <summary>Gives a copy another deadline.</summary>
    public void CloseIn(Place copy, double seconds)
    {
        long before = copy.Deadline, deadline = server.Clock.In(seconds);
        server.Call.Undo(() => copy.Deadline = before);
        copy.Deadline = deadline;
        server.Clock.At(deadline, () =>
        {
            if (copy.Deadline != deadline) return;
            server.Call.Then(() => Close(copy));
            server.Call.Then(() => Empty(copy));        // nobody stays locked in because a rule failed at the closing
        });
    }

    public void Close(Place copy)
    {
        if (copy.IsClosed || !copy.IsCopy) return;
        var closing = copy.Closing;
        server.Call.Undo(() => copy.Closing = closing);
        copy.Closing = null;
        closing?.Invoke();
        Empty(copy);
    }

    internal void Tick()
    {
        foreach (var place in open.Where(place => place.IsAwake))
        {
            foreach (var feature in server.Features.Ticking) server.Call.Then(() => feature.Tick(place));
            server.Call.Then(() => View.Refresh(place));
        }
    }

    void Empty(Place copy)
    {
        if (copy.IsClosed) return;
        server.Call.Undo(() => copy.IsClosed = false);
        copy.IsClosed = true;
        foreach (var player in copy.Players) player.GoBack();
        foreach (var thing in copy.Things) thing.Remove();
        Keep(Array.FindAll(open, place => place != copy));
    }

    int LineOf(int scene, int line) => server.Tables.Get<SceneRow>(scene).ChangeLine ? Math.Max(1, line) : 1;

    Place Open(Realm realm, int scene, int line, bool spawns)
    {
        var row = server.Tables.Get<SceneRow>(scene);
        if (!grounds.TryGetValue(scene, out var ground)) grounds[scene] = ground = new(row);
        var place = new Place(server, realm, row, line, ground);
        Keep([.. open, place]);
        if (!spawns) return place;
        foreach (var spawn in server.Tables.All<SpawnRow>().Where(spawn => spawn.SceneId == scene)) place.Spawn(spawn);
        return place;
    }

    void Keep(Place[] now)
    {
        var before = open;
        server.Call.Undo(() => open = before);
        open = now;
    }
}
