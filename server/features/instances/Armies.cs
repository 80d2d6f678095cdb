namespace Server;

/// <summary>Whom a player fights for in an instance, and where he comes in and rises.</summary>
public sealed record Post(int Camp, Vector2 Home);

/// <summary>The camps of an instance: a note of its place.</summary>
public sealed class Front
{
    /// <summary>By player.</summary>
    public Dictionary<long, Post> Posts { get; } = [];

    /// <summary>The camps may strike each other, but nobody his team.</summary>
    public bool AtWar { get; set; }
}

/// <summary>Puts players into camps that may strike each other, and keeps the residents among them fighting.</summary>
public sealed class Armies : Feature
{
    const float scatter = 3.5f, secondsDown = 8;

    /// <summary>The camp that has no foes among players.</summary>
    public const int Peace = 1;

    /// <summary>A setting: so much more health, in per cent, has who fights players. Their blows are meant for monsters.</summary>
    public const int ContestHealth = 95806;

    public static Post? PostOf(Figure figure) =>
        figure is Player { Place: { IsCopy: true } place } ? place.Note<Front>().Posts.GetValueOrDefault(figure.Id) : null;

    /// <summary>Takes him into the place, as one of a camp.</summary>
    public void Enlist(Place place, Player player, Post post, Vector2 facing = default)
    {
        place.Note<Front>().Posts[player.Id] = post;
        Musters.Bring(player, place, Dice.Around(post.Home, scatter), facing);
    }

    public void SetWar(Place place, bool on)
    {
        place.Note<Front>().AtWar = on;
        foreach (var player in place.Players) Get<Sides>().Retell(player);
    }

    /// <summary>A resident who waits for orders.</summary>
    public static bool IsIdle(Player player) =>
        player is { IsResident: true, IsAlive: true } && Minds.FoeOf(player) is null && player.Sheet[Stat.CanMove] != 0;

    /// <summary>It attacks the nearest foe within a range, if there is one.</summary>
    public bool Skirmish(Player resident, float range)
    {
        var foe = resident.Place!.Near<Figure>(resident.Position, range)
            .Where(other => other == other.Answerable && Get<Sides>().MayStrike(resident, other) && !IsBeset(other))
            .MinBy(resident.DistanceTo);
        if (foe is not null) Get<Minds>().Engage(resident, foe);
        return foe is not null;
    }

    /// <summary>Only one resident at a time picks a real player as its foe; a whole camp would fell him before he can act.</summary>
    public static bool IsBeset(Figure figure) =>
        figure is Player { IsResident: false, Place: { } place } && place.Players.Any(other => Minds.FoeOf(other) == figure);

    /// <summary>Else whoever strikes wide would soon have all of them on him.</summary>
    public static bool LeavesToMates(Figure struck, Figure by) => PostOf(struck) is not null && IsBeset(by);

    /// <summary>Of several monsters the strongest that isn't above a level.</summary>
    /// <param name="setting">Lists their rows, the weakest first.</param>
    public int FoeFor(int level, int setting)
    {
        int[] rows = Tables.Setting<int[]>(setting);
        return rows.LastOrDefault(row => Tables.Get<NpcRow>(row).Level <= level, rows[0]);
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (PostOf(figure) is { Camp: not Peace }) sums.AddPercent(Stat.MaxHP, Tables.Setting<double>(ContestHealth));
    }

    protected internal override void Start() => Get<Sides>().Contests.Add((attacker, target) =>
        PostOf(attacker) is { } one && PostOf(target) is { } other
            ? one.Camp != other.Camp && attacker.Place!.Note<Front>().AtWar && !Get<Teams>().AreMates(attacker, target) : null);

    [On]
    void Fall(Player player, Died deed)
    {
        if (player.IsResident && PostOf(player) is not null) Clock.After(secondsDown, () => Get<Revivals>().Rise(player, here: false));
    }

    [On]
    static void Dismiss(Player player, LeftInstance deed) => deed.Place.Note<Front>().Posts.Remove(player.Id);
}
