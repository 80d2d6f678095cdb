/*
 * Runs the hall that both towers share, while the ITower supplies floors, pay and packets. Begin
 * opens the place and seats the party; Tick then moves each floor along: wait out the pause, spawn
 * the foes, stir the fight, and on the last foe's death call Clear, which pays and either prepares
 * the next floor or ends the climb. The Climb note holds this state for the place. Fall counts
 * deaths and takes a player out at the third, and End closes the hall for those who remain.
 */
namespace Server;

/// <summary>Plays a climb of either tower: floor after floor in one hall, until the top, the time's end or the third death.</summary>
sealed class Climbs : Feature
{
    const int floorSeconds = 1401, pauseSeconds = 1403;     // settings
    const int fights = 1, over = 0;
    const int reachedTop = 84, failed = 86;     // reasons
    const int lives = 3;

    /// <summary>Clients leave by themselves before that.</summary>
    const int secondsToLeave = 10;

    /// <summary>Metres from the start to the foes, and between them.</summary>
    const float ahead = 6.5f, apart = 2.5f;

    sealed class Climb
    {
        public ITower Tower = null!;
        public IFloor Floor = null!;
        public long BeginsAt, EndsAt;
        /// <summary>
        /// True from Spawn until the next Prepare. Without it, a hall whose foes have yet to come
        /// would look like a cleared floor.
        /// </summary>
        public bool HasFoes;

        /// <summary>By player, from when he has first loaded the hall.</summary>
        public readonly Dictionary<long, int> Deaths = [];
    }

    public void Begin(ITower tower, IFloor floor, IReadOnlyList<Player> party)
    {
        Instances.RequireOutside(party[0]);
        // The whole party is checked before a place is opened, so a refusal leaves nothing behind.
        // The party must not be empty, as its first member is the captain.
        foreach (var member in party) Require(member is { IsPresent: true, Place.IsCopy: false }, Texts.Tower_Elsewhere, member.Name);
        // The short time given here is replaced at once by Prepare, which sets the real closing
        // time.
        var place = Get<Instances>().Open(this, floor.Id, party[0].Realm, floor.SceneId, secondsToLeave);
        var climb = place.Note<Climb>();
        climb.Tower = tower;
        // Has to precede Tell, which reads the floor and its end.
        Prepare(place, floor, pause: 0);
        foreach (var (index, member) in party.Index())
        {
            Tell(member, climb);
            // The index is shifted by half the party: of three, the captain gets seat 1 and the
            // others 2 and 0; of five, he gets seat 2.
            int seat = (index + party.Count / 2) % party.Count;     // the captain in the middle
            member.Enter(place, InRow(place.Scene.Start, seat, party.Count), place.Scene.StartFacing);
        }
    }

    public bool IsIn(Player player, ITower tower) => ClimbAt(player.Place)?.Tower == tower;

    public void Leave(Player player, ITower tower)
    {
        if (IsIn(player, tower)) player.GoBack();
    }

    protected internal override void Tick(Place place)
    {
        if (Instances.Of(place, this) is not { IsOver: false }) return;
        var climb = place.Note<Climb>();
        // Tested before the time, so a floor whose last foe is dead counts as passed even if this
        // tick finds the time run out.
        if (climb.HasFoes && !place.Npcs.Any(IsFoe)) Clear(place, climb);
        else if (Clock.Now >= climb.EndsAt) End(place, climb, failed);
        else if (climb.HasFoes) Incite(place);
        else if (Clock.Now >= climb.BeginsAt && Climbers(place).Any(player => player.IsPresent)) Spawn(place, climb);
    }

    /// <summary>Who comes back after a broken line may have missed a floor.</summary>
    [On]
    void Arrive(Player player, EnteredInstance deed)
    {
        // TryAdd succeeds on the first arrival, which Begin has already told about; only a return
        // goes on to the lines below.
        if (ClimbAt(deed.Place) is not { } climb || climb.Deaths.TryAdd(player.Id, 0)) return;
        Call.Then(() =>
        {
            if (deed.Instance.IsOver || climb.Deaths[player.Id] >= lives) Leave(player, climb.Tower);
            else Tell(player, climb);       // only now does a client that was started anew know its team, without which it would leave
        });
    }

    [On]
    void Fall(Player player, Died deed)
    {
        var place = player.Place!;
        if (player.IsResident || Instances.Of(place, this) is not { IsOver: false }) return;
        var climb = place.Note<Climb>();
        int deaths = climb.Deaths[player.Id] = climb.Deaths.GetValueOrDefault(player.Id) + 1;
        player.Send(climb.Tower.Deaths(deaths));
        // Only the exact count of the third death leads on, so the end is told once.
        if (deaths != lives) return;
        Instances.Of(place)!.Out.Add(player.Id);
        TellEnd(player, climb, failed);
        // Deaths is already raised, so Climbers leaves him out and End does not tell him again. If
        // others climb on, he has ten seconds before he is sent back, unless he has left by then.
        if (!Climbers(place).Any()) End(place, climb, failed);
        else Clock.After(secondsToLeave, () =>
        {
            if (player.Place == place) player.GoBack();
        });
    }

    /// <summary>
    /// An npc that answers to another does not count, so a floor can be cleared while such a one
    /// still lives.
    /// </summary>
    static bool IsFoe(Npc npc) => npc is { IsMonster: true, IsAlive: true } && npc.Answerable == npc;

    /// <summary>
    /// Centres the row on the middle: three stand at -2.5, 0 and 2.5, two at -1.25 and 1.25.
    /// </summary>
    static Vector2 InRow(Vector2 middle, int index, int count) => middle + Vector2.UnitX * (index - (count - 1) / 2f) * apart;

    /// <summary>The real players who still have a life.</summary>
    static IEnumerable<Player> Climbers(Place place) =>
        place.Players.Where(player => !player.IsResident && place.Note<Climb>().Deaths.GetValueOrDefault(player.Id) < lives);

    Climb? ClimbAt(Place? place) => Instances.Of(place, this) is null ? null : place!.Note<Climb>();

    /// <summary>
    /// The pause is added to the floor's time, not taken from it. With a pause of 5 and a floor
    /// time of 300, foes may come after 5 seconds, the climb fails after 305 and the place closes
    /// after 315, which leaves Tick time to end it first.
    /// </summary>
    void Prepare(Place place, IFloor floor, int pause)
    {
        var climb = place.Note<Climb>();
        int seconds = pause + Tables.Setting<int>(floorSeconds);
        climb.Floor = floor;
        climb.HasFoes = false;
        climb.BeginsAt = Clock.In(pause);
        climb.EndsAt = Clock.In(seconds);
        Places.CloseIn(place, seconds + secondsToLeave);
    }

    static void Spawn(Place place, Climb climb)
    {
        climb.HasFoes = true;
        // Spreads the counts into one entry for each foe: row 7 twice and row 9 once become 7, 7,
        // 9.
        int[] foes = [.. climb.Floor.Foes.SelectMany(kind => Enumerable.Repeat(kind.Key, kind.Value))];
        var (start, facing) = (place.Scene.Start, place.Scene.StartFacing);
        foreach (var (index, row) in foes.Index()) place.Spawn(row, InRow(start + facing * ahead, index, foes.Length), -facing);
    }

    /// <summary>Nobody hides in a corner of the hall, and residents do their share.</summary>
    void Incite(Place place)
    {
        foreach (var foe in place.Npcs.Where(IsFoe)) Engage(foe, place.Players.Where(player => player.IsPresent));
        foreach (var mate in place.Players.Where(player => player.IsResident)) Engage(mate, place.Npcs.Where(IsFoe));

        void Engage(Figure figure, IEnumerable<Figure> others)
        {
            // Only a figure without a foe is given the nearest one, so a fight under way is not
            // turned aside. With nobody to fight, MinBy yields null and nothing happens.
            if (Minds.FoeOf(figure) is null && others.MinBy(figure.DistanceTo) is { } nearest) Get<Minds>().Engage(figure, nearest);
        }
    }

    void Clear(Place place, Climb climb)
    {
        // Pays real players with a life left, even one lying dead at this moment. Pass also
        // records the floor, so it must run once for each of them.
        foreach (var player in Climbers(place)) Get<Mail>().GiveOrSend(player, climb.Tower.Pass(player, climb.Floor));
        if (climb.Tower.Above(climb.Floor, Climbers(place)) is not { } next)
        {
            End(place, climb, reachedTop);
            return;
        }
        Prepare(place, next, Tables.Setting<int>(pauseSeconds));
        // Residents are refilled too; the dead are not.
        foreach (var player in place.Players.Where(player => player.IsAlive)) player.Sheet.Refill();
        foreach (var player in Climbers(place)) Tell(player, climb);
    }

    void End(Place place, Climb climb, int reason)
    {
        Get<Instances>().Finish(place, secondsToLeave);
        foreach (var foe in place.Npcs.Where(IsFoe)) Call.Then(foe.Remove);       // one of them may be in the middle of a blow
        // Whoever used up his lives was told in Fall and is no longer among Climbers.
        foreach (var player in Climbers(place)) TellEnd(player, climb, reason);
    }

    void Tell(Player player, Climb climb)
    {
        // Counts to the end of the floor, pause included. Less than a second, or a time already
        // past, is told as 1.
        int secondsLeft = (int)Math.Max(1, (climb.EndsAt - Clock.Now) / TimeSpan.MillisecondsPerSecond);
        player.Send(climb.Tower.Result(fights, climb.Floor.Id, secondsLeft, reason: 0));
    }

    static void TellEnd(Player player, Climb climb, int reason)
    {
        player.Send(climb.Tower.Result(over, climb.Floor.Id, secondsLeft: 0, reason));
        player.Tip(reason == reachedTop ? Texts.Tower_Finished : Texts.Tower_Failed);
    }
}
