namespace Server;

/// <summary>What residents do on the wall: fight whom they meet, go for a flag, and run home with it.</summary>
sealed class BattleResidents : Feature
{
    const float sight = 7, atFlag = 2.5f, spread = 9;

    sealed class Orders
    {
        public long Next;
        public bool? IsRunner;
    }

    protected internal override void Tick(Place place)
    {
        if (Get<Battlefields>().Raging(place) is null) return;
        foreach (var resident in place.Players)
        {
            if (!Armies.IsIdle(resident) || Clock.Now < resident.Note<Orders>().Next || Armies.PostOf(resident) is not { } post) continue;
            resident.Note<Orders>().Next = Clock.In(Dice.Between(.5f, 1.5f));
            Act(resident, post.Camp);
        }
    }

    void Act(Player resident, int camp)
    {
        var row = Get<Battlefields>().Row;
        if (BattleFlags.CarriedBy(resident) is not null) resident.WalkTo(row.StandOf(camp));
        else if (!IsRunner(resident) && Get<Armies>().Skirmish(resident, sight) || resident.IsMoving) return;
        else if (NearestFlag(resident, camp) is not { } flag) Advance(resident, row.StandOf(Battle.Nobody));
        else if (resident.DistanceTo(flag) > spread * 2) Advance(resident, flag.Position);
        else if (resident.DistanceTo(flag) > atFlag) resident.WalkTo(flag.Position, atFlag / 2);
        else
        {
            resident.Note<Orders>().Next = Clock.In(1) + Tables.Get<NpcRow>(flag.Sid).GatherTime;
            resident.Ask(new CGGather { Id = flag.Sid, Guid = flag.Id, State = 1 });
        }
    }

    /// <summary>One of four runs past the foes to the flags.</summary>
    bool IsRunner(Player resident) => resident.Note<Orders>().IsRunner ??= Dice.Roll(1, 4) == 1;

    static BattleFlags.Flag? NearestFlag(Player resident, int camp) =>
        resident.Place!.Things.OfType<BattleFlags.Flag>().Where(flag => flag.Camp != camp).MinBy(resident.DistanceTo);

    /// <summary>Each to a spot of its own, so that a camp comes on as a line and not in file.</summary>
    void Advance(Player resident, Vector2 goal) => resident.WalkTo(resident.Place!.Ground.Nearest(Dice.Around(goal, spread)) ?? goal);
}
