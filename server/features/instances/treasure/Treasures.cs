using System.Numerics;

namespace Server;

/// <summary>What a kind of treasure map leads to. Its id is the items' typeDetail.</summary>
/// <param name="Drop">The row of DropOut that lies there.</param>
/// <param name="Guarded">The chance that <paramref name="Guard"/> comes instead, who has it with him.</param>
[Table("Treasure")]
sealed record TreasureRow(int Id, int Scene, float[][] Spots, int Drop, int Guard, float Guarded);

/// <summary>Where a treasure map points.</summary>
public sealed record TreasureSite(int Scene, float X, float Z)
{
    /// <summary>The type of the items that have one.</summary>
    public const int MapType = 7;

    internal static TreasureSite Roll(GameServer server, int map)
    {
        var treasure = server.Tables.Get<TreasureRow>(server.Tables.Get<UsableRow>(map).TypeDetail);
        float[] spot = server.Dice.Pick(treasure.Spots);
        return new(treasure.Scene, spot[0], spot[^1]);
    }

    internal Vector2 Spot() => new(X, Z);

    internal TreasureMapInfo Record() => new() { SceneId = Scene, Pos = Spot().ToWire() };
}

/// <summary>Lets a player dig where his map points: the treasure springs out of the ground, or its guard does.</summary>
sealed class Treasures : Feature
{
    const int guardMilliseconds = 2070;     // a setting
    const int found = 1, guarded = 2, done = 1;

    /// <summary>Metres: into the corners of the square in which clients dig.</summary>
    const float reach = 5;

    const float guardsDistance = 2;

    sealed class Hunting { public long Guard; }

    [On]
    void Dig(Player player, ItemUsed use)
    {
        if (use.Stack.Site is not { } site) return;
        Require(player.Place is { IsCopy: false } && player.Place.Scene.Id == site.Scene && player.DistanceTo(site.Spot()) <= reach,
            Texts.Treasure_NotHere);
        var treasure = Tables.Get<TreasureRow>(use.Item.TypeDetail);
        var dug = new GCPushOpenMap { Result = done, EventId = found };
        if (Dice.Chance(treasure.Guarded))
        {
            (dug.EventId, dug.MonsterId) = (guarded, Rouse(treasure.Guard, player, player.Place).Id);
            Get<Stakes>().Note(player, this, Goods.Item(use.Item.Id), dug.MonsterId);
        }
        else Get<Drops>().Strew(player, Get<Loot>().Roll(treasure.Drop), site.Spot(), isPaidFor: true);
        player.Send(dug);
        use.Done();
    }

    /// <summary>The word names no guard, so it is only for the last one that he has roused.</summary>
    [On]
    void Fall(Npc npc, Died deed)
    {
        if (npc.LootFor is { } id && World.Find(id) is { } digger && digger.Place == npc.Place && digger.Note<Hunting>().Guard == npc.Id)
            digger.Send(new GCPushMapMonsterDie());
    }

    /// <summary>The treasure is his now, so the map has had its worth.</summary>
    [On]
    void Win(Player player, Killed deed)
    {
        if (deed.Victim is Npc guard && guard.LootFor == player.Id) Get<Stakes>().Settle(player, this, guard.Id);
    }

    Npc Rouse(int row, Player digger, Place place)
    {
        var beside = digger.Position + Dice.Direction() * guardsDistance;
        var guard = place.Spawn(row, place.Ground.CanStand(beside) ? beside : digger.Position);
        guard.LootFor = digger.Id;
        digger.Note<Hunting>().Guard = guard.Id;
        Get<Minds>().Engage(guard, digger);
        Clock.At(Clock.Now + Tables.Setting<int>(guardMilliseconds), () => Leave(guard, digger));
        return guard;
    }

    /// <summary>It takes the treasure along. Who wasn't there to fight for it has his map back.</summary>
    void Leave(Npc guard, Player digger)
    {
        if (guard.IsAlive && World.Find(digger.Id) is not null) Get<Stakes>().Settle(digger, this, guard.Id);
        Get<Stakes>().Return(digger, this, guard.Id);
        guard.Remove();
    }
}
