namespace Server;

/// <summary>Where a character last stood in the open world, and how it was; a few seconds old at most.</summary>
public sealed class Whereabouts
{
    /// <summary>0 before its first step.</summary>
    public int Scene;

    public int Line = 1;
    public Vector2 Position, Facing;
    public long Health, Mana;

    /// <summary>He has left the open world from there, and is in a private copy.</summary>
    public bool IsInCopy;
}

/// <summary>How a player gets from place to place.</summary>
public sealed partial class Player
{
    /// <summary>His client is loading the scene: nobody sees him, and he is told of nothing in it.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>He hasn't yet heard what waits for his first scene.</summary>
    internal bool IsArriving { get; set; }

    /// <summary>Takes him to an open scene, on his line where it has lines. Whether he may is for the caller to check.</summary>
    /// <param name="at">Without one, the scene's start.</param>
    public void Enter(int scene, Vector2? at = null, Vector2 facing = default)
    {
        int own = Place is { IsCopy: false } here ? here.Line : Kept<Whereabouts>().Line;
        Enter(Server.Places.Get(Realm, scene, own), at, facing);
    }

    /// <summary>Takes him to a line or a copy, also to the one he is in.</summary>
    public void Enter(Place place, Vector2? at = null, Vector2 facing = default)
    {
        const int accepted = 1;
        Require(!place.IsClosed, Texts.OfferIsOver);
        Remember();
        if (Place is { } before && before.Members.Remove(Id)) Server.Call.Undo(() => before.Members.Add(Id));
        if (place.IsCopy && place.Members.Add(Id)) Server.Call.Undo(() => place.Members.Remove(Id));
        var point = place.Ground.Nearest(Beside(place, at ?? place.Scene.Start)) ?? place.Scene.Start;
        place.Add(this, point, at is null && facing == default ? place.Scene.StartFacing : facing);
        SetLoading(true);
        Remember();
        Sheet.Rework();
        Sheet.MarkTold();
        if (IsArriving) Redress(quietly: true);
        Send(new GCEnterScene { Flag = accepted, SceneId = place.Scene.Id, MySelf = Record(this) });
        if (IsResident) Appear();
    }

    /// <summary>Nobody arrives inside somebody else: a party gathers in rings around whoever came first.</summary>
    Vector2 Beside(Place place, Vector2 at)
    {
        const float apart = 1.5f;
        const int inRing = 6, rings = 3;
        var spot = at;
        for (int turn = 0; turn < rings * inRing && IsTaken(); turn++)
            spot = at + Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(turn)) * apart * (turn / inRing + 1);
        return spot;

        bool IsTaken() => place.Players.Any(other => other != this && other.DistanceTo(spot) < apart / 2);
    }

    /// <summary>Takes him to where he last stood in the open world: the way out of a copy.</summary>
    public void GoBack()
    {
        var last = Kept<Whereabouts>();
        if (Server.Tables.Find<SceneRow>(last.Scene) is null)
        {
            Enter(Server.Places.FirstScene.Id);
            return;
        }
        var place = Server.Places.Get(Realm, last.Scene, last.Line);
        Enter(place, place.Ground.CanStand(last.Position) ? last.Position : null, last.Facing);
    }

    /// <summary>His client has the scene: he sees and is seen.</summary>
    internal void Appear()
    {
        SetLoading(false);
        Redress();      // his client keeps its figure from scene to scene, and has heard of no change on the way
        Sheet.Rework();
        Sheet.Push();
        View.Refresh();
        Place!.Appear(this);
    }

    internal void Remember()
    {
        if (Place is null) return;
        var last = Kept<Whereabouts>();
        (last.Health, last.Mana) = (Sheet[Stat.HP], Sheet[Stat.MP]);
        last.IsInCopy = Place.IsCopy;
        if (!Place.IsCopy)
        {
            last.Scene = Place.Scene.Id;
            last.Line = Place.Line;
            last.Position = Position;
            last.Facing = Facing;
        }
    }

    void SetLoading(bool loading)
    {
        bool before = IsLoading;
        Server.Call.Undo(() => IsLoading = before);
        IsLoading = loading;
    }
}
