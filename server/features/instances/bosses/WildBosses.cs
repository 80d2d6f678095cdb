/*
 * Keeps players' maps informed of the living wild bosses on their realm and line. Entering a place
 * brings the whole list, and after that Tell sends one message whenever such a boss appears or
 * dies. Hears chooses the audience for both.
 */
namespace Server;

/// <summary>Tells players which wild bosses are alive on their line, for their maps.</summary>
sealed class WildBosses : Feature
{
    const int wild = 5;     // a kind of monster
    const int alive = 0, gone = 1;

    /// <summary>
    /// Monsters in copies, or without a Spawn, are left out.
    /// </summary>
    static bool IsWild(Npc npc) => npc is { Row.MonsterNpc: wild, Spawn: not null, Place.IsCopy: false };

    static bool Hears(Player player, Place place) =>
        player is { IsResident: false, Place: { } own } && player.Realm == place.Realm && Math.Max(1, own.Line) == place.Line;

    /// <summary>
    /// The position is the boss's home, not where it has wandered.
    /// </summary>
    static WildWorldBossInfo Record(Npc boss) =>
        new() { NpcID = boss.Row.Id, Sid = boss.Row.Id, Guid = boss.Id, SceneID = boss.Place!.Scene.Id, Pos = boss.Home.ToWire() };

    /// <summary>At every arrival, for he may have changed his line.</summary>
    [On]
    void TellAll(Player player, Entered deed)
    {
        if (player.IsResident) return;
        var list = new GCPushWildWorldBossList();
        foreach (var boss in Places.All.Where(place => Hears(player, place)).SelectMany(place => place.Npcs))
            if (IsWild(boss) && boss.IsAlive) list.AddBossInfos(Record(boss));
        player.Send(list);
    }

    [On]
    void Appear(Npc npc, Entered deed) => Tell(npc, alive);

    [On]
    void Fall(Npc npc, Died deed) => Tell(npc, gone);

    void Tell(Npc npc, int status)
    {
        // Both handlers are called for other monsters too, so the choice is made here.
        if (!IsWild(npc)) return;
        foreach (var player in World.Players.Where(player => !player.IsLoading && Hears(player, npc.Place!)))
            player.Send(new GCUpdateWildWorldBossStatus { BossInfo = Record(npc), Status = status });
    }
}
