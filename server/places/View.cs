namespace Server;

/// <summary>
/// What one client has of its place. It gets what comes near and loses what goes, a little further out, so that nothing
/// flickers.
/// </summary>
public sealed class View
{
    const float margin = 5;

    readonly Player player;
    readonly HashSet<Thing> seen = [];
    float residentDistance;

    internal View(Player player) => this.player = player;

    /// <summary>Metres, as the client's settings ask; at first as far as they begin with.</summary>
    public float Distance { get; set; } = 35;

    public int MostPlayers { get; set; } = int.MaxValue;

    public IReadOnlyCollection<Thing> Seen => seen;

    /// <summary>A resident needs no records: it looks at its place.</summary>
    bool IsOpen => player is { IsLoading: false, Session: not null, Place: not null };

    internal static void Refresh(Place place)
    {
        Vector2[] positions = [.. place.Things.Select(thing => thing.Position)];
        foreach (var player in place.Players) player.View.Refresh(place.Things, positions);
    }

    internal void Refresh() => Refresh(player.Place!.Things, [.. player.Place.Things.Select(thing => thing.Position)]);

    internal void Consider(Thing thing)
    {
        if (IsOpen && !seen.Contains(thing) && player.DistanceTo(thing) <= Reach(thing) && MaySee(thing)) Gain([thing]);
    }

    internal void Lose(params ReadOnlySpan<Thing> things)
    {
        var gone = new GCDelObject();
        foreach (var thing in things)
        {
            Link(thing, false);
            gone.AddObjectIds(thing.Id);
        }
        player.Send(gone);
    }

    /// <summary>The client has forgotten all by itself.</summary>
    internal void Clear()
    {
        foreach (var thing in seen.ToArray()) Link(thing, false);
    }

    void Refresh(IReadOnlyList<Thing> things, Vector2[] positions)
    {
        if (!IsOpen) return;
        List<Thing>? come = null, gone = null;
        var eye = player.Position;
        residentDistance = ResidentDistance();
        foreach (var thing in seen)
            if (thing.DistanceTo(eye) > Reach(thing) + margin || !MaySee(thing)) (gone ??= []).Add(thing);
        if (gone is not null) Lose([.. gone]);
        for (int i = 0; i < positions.Length; i++)
        {
            float distance = Vector2.Distance(eye, positions[i]);
            if (distance > Distance || seen.Contains(things[i])) continue;
            if (distance <= Reach(things[i]) && MaySee(things[i])) (come ??= []).Add(things[i]);
        }
        if (come is not null) Gain(come);
    }

    float Reach(Thing thing) => thing is Player { IsResident: true } ? residentDistance : Distance;

    /// <summary>
    /// Where there are more players than the client wants, the residents further off are left out; a real player never is.
    /// </summary>
    float ResidentDistance()
    {
        const float rounding = .01f;
        var players = player.Place!.Players;        // he is the nearest himself
        if (MostPlayers >= players.Count - 1) return Distance;
        return Math.Min(Distance, players.Select(player.DistanceTo).Order().ElementAt(MostPlayers) + rounding);
    }

    bool MaySee(Thing thing) => thing != player && thing is not Player { IsLoading: true } && thing.IsSeenBy?.Invoke(player) != false;

    void Gain(List<Thing> things)
    {
        var (figures, devices) = (new GCCharacterObjsInView(), new GCPutDeviceInfo());
        foreach (var thing in things)
        {
            if (thing is Figure figure)
            {
                figure.Sheet.Push();        // to those who knew it before
                figures.AddCharacterObjs(figure.Record(player));
            }
            else devices.AddDeviceInfo(((Device)thing).Record(player));
            Link(thing, true);
        }
        if (figures.characterObjsCount > 0) player.Send(figures);
        if (devices.deviceInfoCount > 0) player.Send(devices);
        foreach (var figure in things.OfType<Figure>().Where(figure => figure.IsMoving)) player.Send(figure.Start());
    }

    void Link(Thing thing, bool sees)
    {
        player.Server.Call.Undo(() => Set(thing, !sees));
        Set(thing, sees);
    }

    void Set(Thing thing, bool sees)
    {
        if (sees && seen.Add(thing)) thing.ViewerList.Add(player);
        if (!sees && seen.Remove(thing)) thing.ViewerList.Remove(player);
    }
}
