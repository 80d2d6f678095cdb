namespace Server;

/// <summary>Whom a player fights for in an instance, and where he comes in and rises.</summary>
public sealed record Post(int Camp, Vector2 Home);

/// <summary>The camps of an instance: a note of its place.</summary>
public sealed class Front
{
    /// <summary>By player.</summary>
    public Dictionary<long, Post> Posts { get; } = [];

    /// <summary>The camps may strike each other.</summary>
    public bool AtWar { get; set; }

    /// <summary>What the residents here fight with.</summary>
    public Dictionary<Stat, long> Drill { get; } = [];
}

/// <summary>Puts players into camps, and fills the ranks with residents who are a match for them whatever their own level.</summary>
public sealed class Armies : Feature
{
    const int residentStrength = 95801;     // a setting: per cent of the player for whom they came
    const float scatter = 3.5f, secondsDown = 8;

    static readonly Stat[] drilled =
        [Stat.MaxHP, .. Enum.GetValues<Stat>().Where(stat => stat is >= Stat.MinPhysicalAttack and <= Stat.Evade)];

    public static Post? PostOf(Figure figure) =>
        figure is Player { Place: { IsCopy: true } place } ? place.Note<Front>().Posts.GetValueOrDefault(figure.Id) : null;

    /// <summary>Takes him into the place, as one of a camp.</summary>
    public void Enlist(Place place, Player player, Post post, Vector2 facing = default)
    {
        place.Note<Front>().Posts[player.Id] = post;
        if (player.IsResident) player.IsBusy = true;
        player.Enter(place, Dice.Around(post.Home, scatter), facing);
        player.Sheet.Refill();
    }

    /// <summary>As many of so many residents as have nothing else to do. They still have to be enlisted.</summary>
    public Player[] Levy(Place place, Player player, int count)
    {
        int percent = Tables.Setting<int>(residentStrength);
        foreach (var stat in drilled) place.Note<Front>().Drill[stat] = player.Sheet[stat] * percent / 100;
        return [.. World.On(player.Realm)
            .Where(other => other is { IsResident: true, IsBusy: false, Place.IsCopy: false } && Get<Teams>().Of(other) is null)
            .OrderBy(other => Math.Abs(other.Level - player.Level)).Take(count)];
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
            .Where(other => other == other.Answerable && Get<Sides>().MayStrike(resident, other)).MinBy(resident.DistanceTo);
        if (foe is not null) Get<Minds>().Engage(resident, foe);
        return foe is not null;
    }

    /// <summary>Of several monsters the strongest that isn't above a level.</summary>
    /// <param name="setting">Lists their rows, the weakest first.</param>
    public int FoeFor(int level, int setting)
    {
        int[] rows = Tables.Setting<int[]>(setting);
        return rows.LastOrDefault(row => Tables.Get<NpcRow>(row).Level <= level, rows[0]);
    }

    protected internal override void Start() => Get<Sides>().Contests.Add((attacker, target) =>
        PostOf(attacker) is { } one && PostOf(target) is { } other ? one.Camp != other.Camp && attacker.Place!.Note<Front>().AtWar : null);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player { IsResident: true } || PostOf(figure) is null) return;
        foreach (var (stat, value) in figure.Place!.Note<Front>().Drill) sums.Set(stat, value);
    }

    [On]
    void Fall(Player player, Died deed)
    {
        if (player.IsResident && PostOf(player) is not null) Clock.After(secondsDown, () => Get<Revivals>().Rise(player, here: false));
    }

    [On]
    static void Dismiss(Player player, LeftInstance deed)
    {
        if (deed.Place.Note<Front>().Posts.Remove(player.Id) && player.IsResident) player.IsBusy = false;
    }
}
