/*
 * Sends idle residents about a place. On each tick, one who is in the scene of his row and has
 * nothing to do waits out a random rest; then he engages a monster, walks to a new goal or turns
 * to his group. The goal follows from the row's pastime. Residents asks for it too when it brings
 * one into the world, so it has to work before he stands in the place.
 */
namespace Server;

/// <summary>What residents do while nobody needs them: call on the townsfolk, stand together, or hunt.</summary>
sealed class Pastimes : Feature
{
    const int walkingSpeed = 3053, ridingSpeed = 90004;     // settings
    const float groupRadius = 1.2f, strollRange = 30, huntingRange = 12, leftToPlayers = 6;

    /// <summary>
    /// On the clock; 0 means that no rest has begun, and the next tick draws one.
    /// </summary>
    sealed class Rest
    {
        public long Until;
    }

    /// <summary>Where a resident wants to be next.</summary>
    public Vector2 Goal(Place place, Player resident, ResidentRow row)
    {
        // Only a stroller who is already in the place chooses by where he stands; for one just
        // being brought in, his position says nothing about it.
        var goal = row.Pastime switch
        {
            Pastime.Chats => row.Spot + Seat(row) * groupRadius,
            Pastime.Hunts => Beside(Camps(place, resident.Level), place),
            _ => Beside(Townsfolk(place, row.Pastime == Pastime.Strolls && resident.Place == place ? resident.Position : null), place),
        };
        return place.Ground.Nearest(goal) ?? place.Scene.Start;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (Residents.RowOf(figure) is not { } row || figure.IsBusy) return;
        if (row.Mount != 0) sums.Set(Stat.Speed, Tables.Setting<int>(ridingSpeed));
        else if (row.Pastime == Pastime.Strolls) sums.Set(Stat.Speed, Tables.Setting<int>(walkingSpeed));
    }

    protected internal override void Tick(Place place)
    {
        foreach (var resident in place.Players)
        {
            if (Residents.RowOf(resident) is not { } row || place.IsCopy || place.Scene.Id != row.Scene) continue;
            var rest = resident.Note<Rest>();
            bool isFree = resident is { IsBusy: false, IsMoving: false, IsAlive: true } && Minds.FoeOf(resident) is null;
            // Drawn anew on each tick while he walks or fights, so the rest counts from when he
            // last was busy.
            if (!isFree || rest.Until == 0) rest.Until = Clock.In(row.Pastime == Pastime.Strolls ? Dice.Between(2, 9) : Dice.Between(1, 5));
            else if (Clock.Now >= rest.Until)
            {
                rest.Until = 0;
                GoOn(place, resident, row);
            }
        }
    }

    void GoOn(Place place, Player resident, ResidentRow row)
    {
        // The second is a cosine: he turns only when he looks more than about 8 degrees past the
        // middle of the ring.
        const float there = .5f, ahead = .99f;
        // It gets its breath back.
        if (row.Pastime == Pastime.Hunts && resident.Sheet[Stat.HP] < resident.Sheet[Stat.MaxHP] / 2) return;
        if (row.Pastime == Pastime.Hunts && Prey(place, resident) is { } prey)
        {
            Get<Minds>().Engage(resident, prey);
            return;
        }
        var goal = Goal(place, resident, row);
        if (resident.DistanceTo(goal) > there) resident.WalkTo(goal);
        else if (row.Pastime == Pastime.Chats && Vector2.Dot(resident.Facing, -Seat(row)) < ahead) resident.Turn(-Seat(row));
    }

    /// <summary>What a real player stands near is his.</summary>
    static Npc? Prey(Place place, Player hunter) => Camps(place, hunter.Level)
        .Where(npc => npc.IsAlive && Minds.FoeOf(npc) is null && npc.DistanceTo(hunter) < huntingRange)
        .Where(npc => !npc.Viewers.Any(player => player.DistanceTo(npc) < leftToPlayers))
        .MinBy(hunter.DistanceTo);

    /// <summary>The side of the ring on which one who chats stands.</summary>
    Vector2 Seat(ResidentRow row)
    {
        // Everyone in the group has to get the same list in the same order, or two could share a
        // seat. The first row's Id, as an angle, turns the whole ring; four members then stand a
        // quarter turn apart. The result has length 1.
        var group = Tables.All<ResidentRow>().Where(other => other.Scene == row.Scene && other.Spot == row.Spot).ToList();
        var (sin, cos) = MathF.SinCos(group[0].Id + MathF.Tau * group.IndexOf(row) / group.Count);
        return new(sin, cos);
    }

    /// <summary>A few steps away, so that whoever it is can still be clicked.</summary>
    Vector2 Beside(List<Npc> choice, Place place)
    {
        const float before = 3.5f, scatter = 1.5f;
        if (choice is []) return Dice.Around(place.Scene.Start, strollRange / 2);
        var npc = Dice.Pick(choice);
        return Dice.Around(npc.Home + npc.Facing * before, scatter);
    }

    static List<Npc> Townsfolk(Place place, Vector2? from)
    {
        var all = place.Npcs.Where(npc => !npc.IsMonster && npc.Spawn is not null).ToList();
        // With fewer than two near, the whole place is open to him, so that he isn't held to a
        // single neighbour.
        return from is { } here && all.FindAll(npc => npc.DistanceTo(here) < strollRange) is [_, _, ..] near ? near : all;
    }

    /// <summary>The common monsters that are nearest to a level, of those that aren't above it.</summary>
    static List<Npc> Camps(Place place, int level)
    {
        var common = place.Npcs.Where(npc => npc is { IsMonster: true, Spawn: not null, IsBoss: false }).ToList();
        // False sorts before true, so a lower level wins over a nearer one above: at level 10,
        // camps of 8 and 11 give 8. Only if all are above does the nearest of them count.
        int best = common.Select(npc => npc.Row.Level).OrderBy(other => (other > level, Math.Abs(other - level))).FirstOrDefault();
        return common.FindAll(npc => npc.Row.Level == best);
    }
}
