namespace Server;

/// <summary>
/// Keeps the private copies in which dungeons, towers and battles are played. One closes at its deadline, or when its last real
/// player has left or been away too long; everybody goes back to where he last stood in the open world.
/// </summary>
public sealed class Instances : Feature
{
    /// <summary>Clients watch the same clock, and leave a moment before it has run out here.</summary>
    const int secondsOfGrace = 3;

    /// <summary>The instance that a place is, if that feature has opened it.</summary>
    public static Instance? Of(Place? place, Feature host) => Of(place) is { } instance && instance.Host == host ? instance : null;

    public static Instance? Of(Place? place) =>
        place is { IsCopy: true } && place.Note<Instance>() is { Host: not null } note ? note : null;

    /// <summary>Opens one. Players come in by <see cref="Player.Enter(Place, Vector2?, Vector2)"/>.</summary>
    /// <param name="spawns">Whether the scene's NPC rows fill it.</param>
    public Place Open(Feature host, int id, Realm realm, int scene, double seconds, bool spawns = true)
    {
        var place = Places.OpenCopy(realm, scene, seconds, spawns);
        var instance = place.Note<Instance>();
        (instance.Host, instance.Id, instance.Began) = (host, id, Clock.Now);
        return place;
    }

    /// <summary>Marks it as decided. True only the first time, so pay only then.</summary>
    /// <param name="seconds">How long players may stay on.</param>
    public bool Finish(Place place, double seconds)
    {
        if (Of(place) is not { IsOver: false } instance) return false;
        instance.IsOver = true;
        Places.CloseIn(place, seconds);
        return true;
    }

    /// <summary>Tells who is in one already to leave it first.</summary>
    public static void RequireOutside(Player player) => Require(player.Place is not { IsCopy: true }, Texts.Instance_LeaveFirst);

    /// <summary>Lets a player out of a copy of this host; anywhere else he stays.</summary>
    public static void Leave(Player player, Feature host)
    {
        if (Of(player.Place, host) is not null) player.GoBack();
    }

    [On]
    static void Tally(Figure victim, Hurt deed)
    {
        if (deed.By.Answerable is Player by && Of(victim.Place) is { IsOver: false } instance)
            instance.Damage[by.Id] = instance.Damage.GetValueOrDefault(by.Id) + deed.Amount;
    }

    /// <summary>A mended line puts a player back where he stood, also where he has no seat any more.</summary>
    [On]
    void Arrive(Player player, Entered deed)
    {
        if (Of(deed.Place) is not { } instance) return;
        if (deed.Place.Members.Contains(player.Id)) player.Did(new EnteredInstance(deed.Place, instance));
        else Call.Then(player.GoBack);
    }

    [On]
    void Evict(Player player, LoggedOut deed)
    {
        if (player.Place is { } place && Of(place) is not null && place.Members.Remove(player.Id))
            Call.Undo(() => place.Members.Add(player.Id));
    }

    [On]
    void SeeOff(Player player, Left deed)
    {
        var place = deed.Place;
        if (Of(place) is not { } instance || place.Members.Contains(player.Id)) return;
        player.Did(new LeftInstance(place, instance, !instance.IsOver && Clock.In(secondsOfGrace) >= place.Deadline));
        if (!player.IsResident && !place.IsVisited) Call.Then(() => Places.Close(place));
    }
}
