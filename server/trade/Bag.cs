namespace Server;

/// <summary>What these rules need to know of an item.</summary>
/// <param name="Lasts">Seconds from when it is got until it expires; 0 for ever.</param>
/// <param name="Seasoned">How many a seasoned character has.</param>
[Table("Item")]
public sealed record ItemRow(int Id, int Pile, int Type, int Level, int BindingWay, int ItemComplement, int Lasts, int Seasoned)
{
    const int unbinding = 100_000;

    /// <summary>The id of the same thing, bound where this is free and free where this is bound. There may be no such row.</summary>
    public int Twin => ItemComplement != 0 ? ItemComplement : BindingWay == 1 ? Id + unbinding : Id - unbinding;
}

/// <summary>What lies in one slot of a bag.</summary>
public sealed partial class BagStack
{
    public int Slot;

    /// <summary>Follows the stack wherever it goes.</summary>
    public long Pid;

    public EnumBID Kind;
    public int Id;
    public int Count;
    public bool Bound;

    /// <summary>None for items.</summary>
    public Piece? Piece;

    /// <summary>Only for a treasure map.</summary>
    public TreasureSite? Site;

    /// <summary>Milliseconds since 1970 on the wall clock, as clients read it; 0 for what lasts.</summary>
    public long Expires;

    /// <summary>Milliseconds since 1970, from when on it may be sold on at the market; 0 for what was never locked.</summary>
    public long LockedUntil;

    public bool HasExpired(ServerClock clock) => Expires > 0 && Expires < OnTheWall(clock);

    public bool MergesWith(BagStack other) =>
        Kind == EnumBID.Item && (Kind, Id, Bound, Expires) == (other.Kind, other.Id, other.Bound, other.Expires);

    internal static long OnTheWall(ServerClock clock) => (long)(clock.Wall - DateTime.UnixEpoch).TotalMilliseconds;

    public BackpackInfo Record(GoodsSource source = GoodsSource.Normal)
    {
        int bound = Bound ? 1 : 0;
        var record =
            new BackpackInfo { Gid = Slot, Pid = Pid, Bid = (int)Kind, Sid = Id, Num = Count, IsBinding = bound, Source = (int)source };
        if (Expires > 0) record.Timeoutms = Expires;
        if (LockedUntil > 0) record.UpShelfLimitTime = LockedUntil;
        if (Piece is not null) record.EquipInfo = Piece.Record(Bound);
        if (Site is not null) record.TreasureMapInfo = Site.Record();
        return record;
    }
}

/// <summary>A character's items. Read it freely; change it by <see cref="Player.Trade"/>, or by <see cref="Use"/> for one slot.</summary>
public sealed partial class Bag
{
    const int firstSlots = 5, mostSlots = 6, levelSlots = 8;       // settings
    const int boundAtOnce = 1, done = 1;

    public List<BagStack> Stacks { get; } = [];

    /// <summary>Those that were opened beyond the first ones.</summary>
    public int MoreSlots { get; set; }

    public int Slots(Tables tables) => Math.Min(tables.Setting<int>(firstSlots) + MoreSlots, MostSlots(tables));

    public static int MostSlots(Tables tables) => tables.Setting<int>(mostSlots);

    /// <summary>Opens more slots, as far as a bag has them.</summary>
    public void Open(Player owner, int count)
    {
        const int redraw = 1;
        MoreSlots += count;
        owner.Send(new GCUpdateBackpackNum { Num = Slots(owner.Server.Tables), Source = redraw, Result = done });
    }

    public long Count(int item) => Stacks.Where(stack => stack.Kind == EnumBID.Item && stack.Id == item).Sum(stack => (long)stack.Count);

    /// <summary>The stack that a client names; where it isn't, the request is refused.</summary>
    public BagStack At(int slot, long pid) => Need(Stacks.Find(stack => stack.Slot == slot && stack.Pid == pid), Refusal.Silent);

    /// <summary>Pays with so many of this very stack.</summary>
    public void Use(Player owner, BagStack stack, int count)
    {
        Require(count > 0 && count <= stack.Count, Texts.TooFewItems);
        Reduce(owner, [stack], count);
        owner.Did(new Spent(new(stack.Kind, stack.Id, count)));
    }

    /// <summary>The slots that come with the levels between two.</summary>
    internal static int SlotsOfLevels(Tables tables, int from, int to) =>
        tables.Setting<Dictionary<int, int>>(levelSlots).Where(step => step.Key > from && step.Key <= to).Sum(step => step.Value);

    internal long Count(Tables tables, Good good) => Paying(tables, good).Sum(stack => (long)stack.Count);

    internal bool HasRoom(Tables tables, Goods goods)
    {
        double needed = 0;
        foreach (var same in goods.Where(good => good.FillsBag).GroupBy(good => good with { Count = 0 }))
        {
            int pile = Traits(tables, same.Key).Pile;
            double left = same.Sum(good => (double)good.Count) - StacksOf(same.Key).Sum(stack => Math.Max(0, pile - stack.Count));
            needed += Math.Ceiling(Math.Max(0, left) / pile);
        }
        return needed == 0 || needed <= Slots(tables) - Stacks.Count;
    }

    internal void Take(Player owner, Good good)
    {
        Require(good.Count <= Count(owner.Server.Tables, good), Texts.TooFewItems);
        Reduce(owner, Paying(owner.Server.Tables, good), good.Count);
    }

    internal void Give(Player owner, Good good, GoodsSource source)
    {
        Require(HasRoom(owner.Server.Tables, [good]), Texts.Storage_ToPackage_Full);
        var (pile, bound) = Traits(owner.Server.Tables, good);
        var push = new GCPushItemAdd { Result = done };
        for (long left = good.Count; left > 0;)
        {
            var stack = StacksOf(good).FirstOrDefault(stack => stack.Count < pile) ?? NewStack(owner, good, bound);
            int added = (int)Math.Min(left, pile - stack.Count);
            stack.Count += added;
            left -= added;
            push.AddBackpackInfo(stack.Record(source));
        }
        owner.Send(push);
    }

    BagStack NewStack(Player owner, Good good, bool bound)
    {
        int slot = FirstFree(Stacks);
        var stack = new BagStack { Slot = slot, Pid = owner.Server.Store.NextId(), Kind = good.Kind, Id = good.Id, Bound = bound };
        var item = good.Kind == EnumBID.Item ? owner.Server.Tables.Get<ItemRow>(good.Id) : null;
        if (item is { Lasts: > 0 }) stack.Expires = BagStack.OnTheWall(owner.Server.Clock) + item.Lasts * 1000L;
        if (item is { Type: TreasureSite.MapType }) stack.Site = TreasureSite.Roll(owner.Server, item.Id);
        if (good.Kind == EnumBID.Equip) stack.Piece = Piece.Rolled(owner.Server, good.Id, stack.Pid);
        Stacks.Add(stack);
        return stack;
    }

    void Reduce(Player owner, List<BagStack> stacks, long count)
    {
        var push = new GCPushItemReduce { Result = done };
        foreach (var stack in stacks.TakeWhile(_ => count > 0))
        {
            int taken = (int)Math.Min(count, stack.Count);
            stack.Count -= taken;
            count -= taken;
            push.AddBackpackInfo(stack.Record());
        }
        Stacks.RemoveAll(stack => stack.Count == 0);
        owner.Send(push);
    }

    IEnumerable<BagStack> StacksOf(Good good) => Stacks.Where(stack => stack.Kind == good.Kind && stack.Id == good.Id);

    /// <summary>An item's bound and free rows both pay for it, the bound first.</summary>
    List<BagStack> Paying(Tables tables, Good good)
    {
        int twin = good.Kind == EnumBID.Item ? tables.Find<ItemRow>(good.Id)?.Twin ?? 0 : 0;
        return [.. StacksOf(good).Union(StacksOf(good with { Id = twin })).OrderBy(stack => (!stack.Bound, stack.Count))];
    }

    static (int Pile, bool Bound) Traits(Tables tables, Good good)
    {
        if (good.Kind == EnumBID.Equip) return (1, tables.Get<PieceRow>(good.Id).BindingWay == boundAtOnce);
        var row = tables.Get<ItemRow>(good.Id);
        return (row.Lasts > 0 ? 1 : Math.Max(1, row.Pile), row.BindingWay == boundAtOnce);     // each expires at its own time
    }
}
