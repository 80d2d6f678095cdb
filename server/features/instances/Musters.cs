namespace Server;

/// <summary>Brings residents into a fight, makes them and their foes a match for a player, and frees them when they leave it.</summary>
public sealed class Musters : Feature
{
    const int highestLevel = 100;           // the rows above are bosses'

    /// <summary>Much stronger rivals would leave the player nothing to do.</summary>
    const int levelsAbove = 10, levelsBelow = 15;

    const float spread = 3, joinsWithin = 16;

    /// <summary>All that blows ask of a character for good: what his own gear or identity adds would make him more than a match.</summary>
    static readonly Stat[] fighting =
    [
        Stat.MaxHP, Stat.DamageAttach, Stat.DamageResist,
        .. Enum.GetValues<Stat>().Where(stat => stat is >= Stat.MinPhysicalAttack and <= Stat.ImmuneCritOrCrit),
    ];

    [Table("MonsterAttr")]
    internal sealed record PlainRow(int Id, Dictionary<Stat, long> BaseProto);

    sealed class Duty
    {
        public bool IsCalled, IsRival;

        /// <summary>What it fights with instead of its own.</summary>
        public Dictionary<Stat, long>? Strength;

        /// <summary>None for one who is online only for this.</summary>
        public Place? From;

        public Vector2 At;
    }

    /// <summary>The residents who have nothing else to do, those of about his level first.</summary>
    public IEnumerable<Player> Free(Player player) =>
        World.On(player.Realm).Where(IsFree).OrderBy(resident => Math.Abs(resident.Level - player.Level));

    /// <summary>Takes him there with all his health. A resident stays busy until it leaves.</summary>
    public static void Bring(Player player, Place place, Vector2? at, Vector2 facing = default)
    {
        var (from, stood) = (player.Place, player.Position);
        player.Enter(place, at, facing);
        if (player.IsResident)
        {
            var duty = player.Note<Duty>();
            duty.IsCalled = true;
            duty.From = from;
            duty.At = stood;
            player.IsBusy = true;
            player.Sheet.Rework();
        }
        player.Sheet.Refill();
    }

    /// <summary>
    /// Brings a war group's residents: those who are about come first, then those who are online only while they are called.
    /// </summary>
    public List<Player> BringMembers(WarGroup group, Place place, int most, Vector2 at, float radius)
    {
        List<Player> called = [.. group.Members.OrderBy(member => World.Find(member.Id) is null)
            .Select(member => Server.Players.Character(place.Realm, member.Id)).OfType<Player>()
            .Where(member => World.Find(member.Id) is null ? member.IsResident : IsFree(member)).Take(most)];
        foreach (var resident in called)
        {
            World.Join(resident);
            Bring(resident, place, Dice.Around(at, radius));
        }
        return called;
    }

    /// <summary>Brings residents of about a boss's level, who strike it once a real player does.</summary>
    public void BringRivals(Player caller, int most, int level, Vector2 near)
    {
        if (caller.Place is not { } place) return;
        var suited = Free(caller).Where(resident => resident.Level <= level + levelsAbove && resident.Level >= level - levelsBelow);
        foreach (var resident in suited.Take(most).ToList())
        {
            Bring(resident, place, near + Dice.Direction() * spread);
            resident.Note<Duty>().IsRival = true;
        }
    }

    /// <summary>For the open world; a copy sends all back by itself. Where a player sees it, they leave one after the other.</summary>
    public void SendBack(Place place)
    {
        const float first = 5, last = 35;
        foreach (var resident in place.Players)
        {
            if (resident.Note<Duty>().From is null) continue;
            if (place.IsVisited) Clock.After(Dice.Between(first, last), () => GoHome(resident));
            else GoHome(resident);
        }

        void GoHome(Player resident)
        {
            if (resident.Place == place && resident.Note<Duty>() is { From: { } from, At: var at }) resident.Enter(from, at);
        }
    }

    /// <summary>Makes it as strong as the situation asks beside the youngest of the real players, whatever its own level.</summary>
    /// <param name="percent">Of what the table says, for a player who has earned other rivals than most.</param>
    public void Arm(Figure figure, Situation situation, IEnumerable<Player> players, int percent = 100)
    {
        if (players.Where(player => !player.IsResident).MinBy(player => player.Level) is not { } youngest) return;
        var row = Tables.All<StrengthRow>().Last(row => row.Situation == situation && row.From <= youngest.Level);
        var (sheet, level, isHis) = (figure.Sheet, youngest.Level - row.Below, row.Of == Measure.Player);
        double health = row.Health * percent / 1e4, force = row.Force * percent / 1e4;
        if (row.Of == Measure.Own)
        {
            if (level <= sheet[Stat.Level]) return;     // he hasn't outgrown it
            var plain = PlainAt((int)sheet[Stat.Level]);
            health *= (double)sheet[Stat.MaxHP] / plain[Stat.MaxHP];
            force *= (double)sheet[Stat.MaxPhysicalAttack] / plain[Stat.MaxPhysicalAttack];
        }
        var measure = isHis     // without what he has drunk or called up, which soon ends and is to help him alone
            ? fighting.ToDictionary(stat => stat, stat => youngest.Sheet[stat] - Buffs.GainOf(youngest, stat))
            : PlainAt(level);
        var strength = measure.ToDictionary(pair => pair.Key, pair => (long)(pair.Value * pair.Key switch
        {
            Stat.MaxHP => health,
            >= Stat.MinPhysicalAttack and <= Stat.MaxMagicAttack => force,
            _ => isHis ? health : 1,
        }));
        if (!isHis) strength[Stat.MaxMagicAttack] = 0;
        if (figure is Npc) strength[Stat.Level] = level;
        figure.Note<Duty>().Strength = force > 0 ? strength : new() { [Stat.MaxHP] = strength[Stat.MaxHP] };
        sheet.Rework();
        sheet.Refill();
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure.Note<Duty>().Strength is not { } strength) return;
        foreach (var (stat, value) in strength) sums.Set(stat, value);
    }

    /// <summary>What a plain monster of that level has.</summary>
    Dictionary<Stat, long> PlainAt(int level) =>
        Tables.All<PlainRow>().Where(row => row.Id <= Math.Min(level, highestLevel)).MaxBy(row => row.Id)!.BaseProto;

    bool IsFree(Player player) =>
        player is { IsResident: true, IsAlive: true, IsBusy: false, Place.IsCopy: false } && Get<Teams>().Of(player) is null;

    [On]
    void JoinIn(Npc boss, Hurt deed)
    {
        if (boss is not { IsBoss: true, IsAlive: true, Place: { } place } || deed.By.Answerable is not Player { IsResident: false }) return;
        foreach (var rival in place.Players)
        {
            if (!rival.Note<Duty>().IsRival || !rival.IsAlive || Minds.FoeOf(rival) is not null) continue;
            if (rival.DistanceTo(boss) < joinsWithin) Get<Minds>().Engage(rival, boss);
            else if (!rival.IsMoving) rival.WalkTo(boss.Position, joinsWithin / 2);
        }
    }

    /// <summary>Who has come online only for this isn't to stay when the instance sends him back.</summary>
    [On]
    void Release(Player resident, Left deed)
    {
        var duty = resident.Note<Duty>();
        if (duty is { IsCalled: false, Strength: null }) return;
        bool isGuest = duty is { IsCalled: true, From: null };
        if (duty.IsCalled) resident.IsBusy = false;
        duty.IsCalled = false;
        duty.IsRival = false;
        duty.Strength = null;
        duty.From = null;
        resident.Sheet.Rework();
        if (isGuest) World.Leave(resident);
    }
}
