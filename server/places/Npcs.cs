namespace Server;

/// <summary>How an NPC goes its round.</summary>
public enum Patrol { None = -1, Radius = 0, Once = 1, Loop = 2 }

/// <summary>Where a scene has an NPC.</summary>
/// <param name="Round">The radius in metres, or the points of the path.</param>
/// <param name="StayTime">Milliseconds of rest between two walks.</param>
[Table("SceneNpc")]
public sealed record SpawnRow(
    int SceneId, int NpcId, Vector2 BirthPos, Vector2 ToDirection,
    [Column("patrolTypeId")] Patrol Patrol, [Column("patrolId")] float[][] Round, int StayTime);

/// <summary>Gives NPCs and monsters their attributes, and walks them on their rounds.</summary>
sealed class Npcs : Feature
{
    const int leastRest = 4000;

    [Table("MonsterAttr")]
    sealed record AttributeRow(Dictionary<Stat, long> BaseProto);

    sealed class Round
    {
        public long RestsUntil;
        public int NextPoint;
    }

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        const int unhurtable = 100;     // a figure without health counts as dead
        if (figure is not Npc { Row: var row } npc) return;
        var attributes = Tables.Find<AttributeRow>(row.MonsterAttrId)?.BaseProto ?? [];
        sums.Add(attributes);
        sums.Add(Stat.Level, row.Level);
        if (!attributes.ContainsKey(Stat.MaxHP)) sums.Add(Stat.MaxHP, unhurtable);
        if (!attributes.ContainsKey(Stat.Speed)) sums.Add(Stat.Speed, row.MoveSpeed);
        if (!attributes.ContainsKey(Stat.Camp)) sums.Add(Stat.Camp, row.Camp);
        if (!npc.IsMonster) sums.Set(Stat.AttackRelation, 1);       // or skills may pick it
    }

    protected internal override void Tick(Place place)
    {
        foreach (var npc in place.Npcs)
        {
            if (npc.Spawn is not { Patrol: not Patrol.None, Round: [_, ..] } spawn || npc.Viewers.Count == 0) continue;
            var round = npc.Note<Round>();
            bool isFree = npc is { IsBusy: false, IsMoving: false, IsAlive: true } && npc.Sheet[Stat.CanMove] != 0;
            if (!isFree || round.RestsUntil == 0) Rest(round, spawn);
            else if (Clock.Now >= round.RestsUntil) GoOn(npc, spawn, round);
        }
    }

    /// <summary>Those who wander rest unevenly, or a pack would move as one.</summary>
    void Rest(Round round, SpawnRow spawn)
    {
        int rest = spawn.Patrol == Patrol.Radius ? Math.Max(spawn.StayTime, leastRest) : spawn.StayTime;
        round.RestsUntil = Clock.Now + (spawn.Patrol == Patrol.Radius ? Dice.Roll(rest / 2, rest * 2) : rest);
    }

    void GoOn(Npc npc, SpawnRow spawn, Round round)
    {
        Rest(round, spawn);
        if (spawn.Patrol == Patrol.Radius)
        {
            var goal = Dice.Around(npc.Home, spawn.Round[0][0]);
            if (npc.Place!.Ground.CanStand(goal)) npc.WalkTo(goal);
        }
        else if (round.NextPoint < spawn.Round.Length || spawn.Patrol == Patrol.Loop)
        {
            float[] point = spawn.Round[round.NextPoint % spawn.Round.Length];
            npc.WalkTo(new(point[0], point[^1]), arrived: () => round.NextPoint++);
        }
    }
}
