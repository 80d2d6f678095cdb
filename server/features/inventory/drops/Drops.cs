namespace Server;

/// <summary>What lies on the ground for one player. Nobody else sees it.</summary>
public sealed class Drop(Player owner, Good good) : Device(owner.Server, EnumBID.Drop, good.Id)
{
    public long Owner { get; } = owner.Id;
    public Good Good => good;

    public override DeviceInfo Record(Player viewer)
    {
        var record = base.Record(viewer);
        record.Bid = (int)good.Kind;
        record.Num = good.Record().Num;
        record.PlayerID = Owner;
        record.IsCurrency = good.FillsBag ? 0 : 1;
        return record;
    }
}

/// <summary>Strews a fallen monster's loot around it, gives it to its owner when he asks, and clears away what he leaves.</summary>
public sealed class Drops : Feature
{
    const int secondsLying = 60;

    /// <summary>Metres: the ring is wide enough for each name to be read.</summary>
    const float narrowestRing = 1.4f, ringPerThing = .3f;

    /// <summary>Pieces are at most so many levels above the monster, and at most so many below the highest of those.</summary>
    const int levelSpread = 12;

    /// <param name="Pieces">How many pieces of equipment it leaves on average.</param>
    /// <param name="Qualities">Their weights, from white on.</param>
    [Table("MonsterLoot")]
    sealed record MonsterRow(int[] Drops, float Pieces, int[] Qualities);

    [Table("Equip")]
    sealed record FindRow(int Id, [Column("pos")] int Part, int Level, int Quality, int Profession, string Model, bool IsAuction);

    /// <summary>All that lies anywhere. Who goes elsewhere right after a fight still asks for what he has left behind.</summary>
    readonly Dictionary<long, Drop> lying = [];

    /// <summary>Puts goods on the ground around a point of the player's place.</summary>
    /// <param name="isPaidFor">They took an attempt or an item: what he doesn't pick up is mailed to him.</param>
    public void Strew(Player owner, Goods goods, Vector2 middle, bool isPaidFor = false)
    {
        if (owner.Place is not { } place) return;
        var drops = new List<Drop>();
        float radius = Math.Max(narrowestRing, goods.Count * ringPerThing), first = Dice.Between(0, MathF.Tau);
        foreach (var (number, good) in goods.Index())
        {
            var (sin, cos) = MathF.SinCos(first + MathF.Tau * number / goods.Count);
            var spot = middle + new Vector2(sin, cos) * radius;
            var drop = new Drop(owner, good) { IsSeenBy = viewer => viewer.Id == owner.Id };
            place.Add(drop, place.Ground.CanStand(spot) ? spot : middle);
            lying[drop.Id] = drop;
            Call.Undo(() => lying.Remove(drop.Id));
            drops.Add(drop);
            if (isPaidFor) Get<Stakes>().Note(owner, this, [good], drop.Id);
        }
        Clock.After(secondsLying, () =>
        {
            drops.ForEach(Clear);
            if (isPaidFor) Get<Stakes>().Return(owner, this, [.. drops.Select(drop => drop.Id)]);
        });
    }

    [On]
    void Leave(Player player, Killed deed)
    {
        if (player.IsResident || deed.Victim is not Npc monster || monster.Place != player.Place) return;
        if (!Get<Spoils>().AreFor(player, monster)) return;
        bool isPaidFor = monster.LootFor is not null || monster is { IsBoss: true, Place.IsCopy: true };
        if (monster.LootFor is { } owner && owner != player.Id || Tables.Find<MonsterRow>(monster.Row.Id) is not { } row) return;
        Get<Spoils>().Take(player, monster);
        var items = row.Drops.SelectMany(drop => Get<Loot>().Roll(drop));
        Strew(player, [.. items, .. RollPieces(row, monster.Row.Level, player)], monster.Position, isPaidFor);
    }

    /// <summary>Clients ask again and again, also for what is long gone. Each drop is a call of its own, and blocks no other.</summary>
    [On]
    void Pick(Player player, CGPickDevice wish)
    {
        foreach (long id in wish.objIdsList.Distinct())
            if (lying.GetValueOrDefault(id) is { } drop && drop.Owner == player.Id) Call.Then(() => Give(player, drop));
    }

    void Give(Player player, Drop drop)
    {
        if (!lying.ContainsKey(drop.Id) || !player.CanCarry([drop.Good])) return;
        player.Trade(get: [drop.Good], source: GoodsSource.Pick);
        Get<Stakes>().Settle(player, this, drop.Id);
        var given = new GCPickDevice();
        given.AddObjIds(drop.Id);
        player.Send(given);
        Clear(drop);
    }

    void Clear(Drop drop)
    {
        if (lying.Remove(drop.Id)) Call.Undo(() => lying[drop.Id] = drop);
        drop.Remove();
    }

    /// <summary>
    /// So that they don't fill his bag, plain pieces come only to who has nothing on in their place, and none beside its like; a common foe
    /// leaves none of what he wears, either.
    /// </summary>
    IEnumerable<Good> RollPieces(MonsterRow row, int level, Player finder)
    {
        const int plain = 1;
        var (profession, worn) = (finder.Sheet[Stat.Profession], finder.Kept<Worn>().Pieces);
        for (float left = row.Pieces; Dice.Chance(left); left--)
        {
            var had = finder.Kept<Bag>().Stacks.Select(stack => stack.Piece).Concat(row.Pieces > 1 ? [] : worn.Values).OfType<Piece>()
                .Select(piece => Like(Tables.Get<FindRow>(piece.Id))).ToHashSet();
            int quality = 1 + Dice.Pick([.. row.Qualities.Index()], weight => weight.Item).Index;
            var fitting = Tables.All<FindRow>()
                .Where(piece => piece.Model != "" && piece.Quality == quality && piece.Level <= level + levelSpread)
                .Where(piece => piece.Profession == 0 || piece.Profession == profession)
                .Where(piece => piece.Quality > plain || !worn.ContainsKey(piece.Part))
                .Where(piece => !had.Contains(Like(piece)))
                .ToList();
            if (fitting.Count == 0) continue;
            int lowest = fitting.Max(piece => piece.Level) - levelSpread;
            fitting.RemoveAll(piece => piece.Level < lowest);
            if (fitting.Exists(piece => piece.IsAuction)) fitting.RemoveAll(piece => !piece.IsAuction);       // free twins first
            yield return new(EnumBID.Equip, Dice.Pick(fitting).Id, 1);
        }

        static FindRow Like(FindRow piece) => piece with { Id = 0, IsAuction = false };
    }
}
