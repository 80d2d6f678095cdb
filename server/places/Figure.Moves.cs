namespace Server;

/// <summary>How a figure moves. Its position is worked out from the clock, just as its viewers work it out.</summary>
public abstract partial class Figure
{
    /// <summary>A client reports twice a second; one that falls silent doesn't run on for ever.</summary>
    const float longestDrift = 1.5f;

    Trip? trip;

    /// <summary>The server's own walk: the points still to pass, and the timer of the next.</summary>
    sealed record Trip(Vector2[] Points, Action? Arrived, Alarm Alarm);

    public override Vector2 Position => Course.At(Server.Clock.Now);

    /// <summary>Metres a second.</summary>
    public float Speed => Sheet[Stat.Speed] / 10f;

    public bool IsMoving => Course.Speed > 0 && Server.Clock.Now <= Course.Until;

    /// <summary>Its client has begun a run, and then fallen silent.</summary>
    internal bool IsAdrift => trip is null && Course.Speed > 0 && Server.Clock.Now - Course.Since > longestDrift * 1000;

    /// <summary>Where the server is walking it to; none while it stands or a client steers.</summary>
    public Vector2? Goal => trip?.Points[^1];

    /// <summary>Walks round what is in the way. False, and it stops, where there is no way.</summary>
    /// <param name="within">It ends so many metres before the goal.</param>
    /// <param name="arrived">A call of its own; not made if the walk is stopped or replaced.</param>
    public bool WalkTo(Vector2 goal, float within = 0, Action? arrived = null)
    {
        if (Place?.Ground.Path(Position, goal) is not { } points)
        {
            Stop();
            return false;
        }
        Walk(Shorten(points, within), arrived);
        return true;
    }

    /// <summary>Walks straight from point to point, at exactly its speed.</summary>
    public void Walk(IEnumerable<Vector2> points, Action? arrived = null)
    {
        const float there = .01f;
        var (from, now) = (Position, Server.Clock.Now);
        Vector2[] left = [.. points.SkipWhile(point => Vector2.Distance(point, from) < there)];
        if (left is [] || Speed <= 0)
        {
            Stop();
            if (left is [] && arrived is not null) Server.Clock.After(0, () => Arrive(arrived));
            return;
        }
        long until = now + (long)MathF.Ceiling(Vector2.Distance(from, left[0]) / Speed * 1000);
        var alarm = Server.Clock.At(until, () =>
        {
            Take(Course with { From = left[0], Since = Server.Clock.Now, Until = Server.Clock.Now });
            Walk(left[1..], arrived);
        });
        Take(new(from, Vector2.Normalize(left[0] - from), Speed, now, until), new(left, arrived, alarm));
        ShowOthers(Start());
    }

    /// <summary>Stops it where it is, if it moves.</summary>
    public void Stop()
    {
        if (Course.Speed > 0) StandAt(Position, Facing);
    }

    /// <summary>It stands there now; the others see it walk the rest. This is what a client's stop report means.</summary>
    public void StandAt(Vector2 point, Vector2 facing)
    {
        Put(point, facing);
        ShowOthers(new GCStopMove { ObjectId = Id, StopPos = point.ToWire(Height), StopDirection = Facing.ToWire() });
    }

    /// <summary>It runs on from there along a heading, as far as the ground lets it. This is what a client's move report means.</summary>
    public void RunFrom(Vector2 point, Vector2 heading)
    {
        heading = heading.UnitOr(Facing);
        float free = Place?.Ground.FreeAhead(point, heading, Speed * longestDrift) ?? 0;
        Take(new(point, heading, Speed, Server.Clock.Now, Server.Clock.In(Speed > 0 ? free / Speed : 0)));
        ShowOthers(Start());
    }

    /// <summary>It is there at once, for the player himself too.</summary>
    public void JumpTo(Vector2 point, Vector2 facing = default)
    {
        Stop();
        Put(point, facing);
        Show(new GCResetPos { ObjectId = Id, StopPos = point.ToWire(Height), StopDirection = Facing.ToWire() });
    }

    /// <summary>It stands there now and nobody is told: for a move that another message shows.</summary>
    public void Put(Vector2 point, Vector2 facing = default) => Take(new(point, facing.UnitOr(Facing)));

    /// <summary>Stops it and turns it, for the others.</summary>
    public void Turn(Vector2 facing)
    {
        Stop();
        Put(Position, facing);
        ShowOthers(new GCChangeDirection { ObjectId = Id, StopDirection = Facing.ToWire() });
    }

    /// <summary>Its move as it is now, for somebody who has just got its record.</summary>
    internal GCSendMove Start() => new() { ObjectId = Id, Pos = Position.ToWire(Height), Direction = Facing.ToWire() };

    /// <summary>Viewers count from the last start with the speed they know, so a new speed needs a new start.</summary>
    internal void ChangePace()
    {
        if (trip is { } going) Walk(going.Points, going.Arrived);
        else if (IsMoving) RunFrom(Position, Facing);
    }

    void Arrive(Action arrived)
    {
        if (Place is not null) arrived();
    }

    void Take(Course course, Trip? next = null)
    {
        var before = (Course, trip);
        Server.Call.Undo(() => (Course, trip) = before);
        trip?.Alarm.Cancel();
        (Course, trip) = (course, next);
    }

    List<Vector2> Shorten(List<Vector2> points, float by)
    {
        while (by > 0 && points.Count > 0)
        {
            var from = points.Count > 1 ? points[^2] : Position;
            float length = Vector2.Distance(from, points[^1]);
            if (length > by) points[^1] = Vector2.Lerp(points[^1], from, by / length);
            else points.RemoveAt(points.Count - 1);
            by -= length;
        }
        return points;
    }
}
