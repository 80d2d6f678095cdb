namespace Server;

/// <summary>Anything that stands in a place and that players can see.</summary>
public abstract class Thing(GameServer server, long id)
{
    readonly Notes notes = new(server.Call);

    public GameServer Server => server;
    public long Id => id;

    /// <summary>None while it is nowhere.</summary>
    public Place? Place { get; internal set; }

    /// <summary>Metres on the ground: X is x, Y is z.</summary>
    public virtual Vector2 Position => Course.From;

    /// <summary>A unit vector.</summary>
    public Vector2 Facing => Course.Facing;

    /// <summary>As a client last reported it. The server knows no hills; clients put what they are told on the ground.</summary>
    public float Height { get; set; }

    /// <summary>For a thing that only some may see; asked again each tick.</summary>
    public Func<Player, bool>? IsSeenBy { get; set; }

    /// <summary>The real players whose clients have it.</summary>
    public IReadOnlyList<Player> Viewers => ViewerList;

    internal List<Player> ViewerList { get; } = [];

    internal Course Course { get; set; } = new(default, Vector2.UnitY);

    /// <summary>
    /// What a feature remembers of it for now, made at the first question. Ask anew in each call: a failed one puts it back.
    /// </summary>
    public T Note<T>() where T : class, new() => notes.Get<T>();

    /// <summary>Tells the features that listen, within this call.</summary>
    public void Did(Deed deed) => server.Features.Announce(this, deed);

    public float DistanceTo(Vector2 point) => Vector2.Distance(Position, point);

    /// <summary>Endless to what is in another place.</summary>
    public float DistanceTo(Thing other) => Place is not null && other.Place == Place ? DistanceTo(other.Position) : float.PositiveInfinity;

    /// <summary>Sends a message to all who see it, and to itself if it is a player.</summary>
    public void Show(PacketDistributed message)
    {
        (this as Player)?.Send(message);
        ShowOthers(message);
    }

    public void ShowOthers(PacketDistributed message)
    {
        if (ViewerList.Count == 0) return;
        var letter = new Letter(message);
        foreach (var viewer in ViewerList)
            if (viewer.Session is { } session) server.Call.Post(session, letter);
    }

    /// <summary>Takes it out of its place, and out of everybody's view.</summary>
    public void Remove() => Place?.Remove(this);
}

/// <summary>Where something is going: from a point, since a moment, until one; a speed of 0 stands.</summary>
readonly record struct Course(Vector2 From, Vector2 Facing, float Speed = 0, long Since = 0, long Until = 0)
{
    public Vector2 At(long moment) => Speed == 0 ? From : From + Facing * (Speed * (Math.Min(moment, Until) - Since) / 1000);
}
