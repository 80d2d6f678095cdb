namespace Server;

/// <summary>What these rules need to know of an item.</summary>
/// <param name="CoolDown">Milliseconds.</param>
/// <param name="Gains">Life and mana that a piece restores, money and experience that it gives.</param>
/// <param name="DropId">The row of DropOut that a box rolls.</param>
[Table("Item")]
public sealed record UsableRow(
    int Id, int Type, int TypeDetail, int Level, bool IsUse, int UseMax, int CoolDown, int CoolDownGroup, int BuffId, int DropId,
    int IntParam, string StringParam, [Column("attrInfo")] Dictionary<Stat, long> Gains);

/// <summary>A player uses some of a stack, and they have left his bag. Unless somebody says <see cref="Done"/>, he keeps them.</summary>
public sealed record ItemUsed(UsableRow Item, BagStack Stack, int Count) : Deed
{
    internal bool IsDone { get; private set; }

    /// <summary>The item has had its effect.</summary>
    public void Done() => IsDone = true;
}

/// <summary>Uses items: potions, tonics and boxes here, all others in their features.</summary>
sealed class ItemUses : Feature
{
    /// <summary>When each group has cooled down.</summary>
    sealed class Cooling { public Dictionary<int, long> Ends = []; }

    /// <summary>When each tonic wears off, by its buff. Buffs themselves end with the visit.</summary>
    sealed class Tonics { public Dictionary<int, long> Ends = []; }

    [On]
    void Use(Player player, CGUseItem wish)
    {
        var bag = player.Kept<Bag>();
        var stack = bag.At(wish.Gid, wish.Pid);
        Require(stack.Kind == EnumBID.Item, Refusal.NoClick);
        var item = Tables.Get<UsableRow>(stack.Id);
        Require(!Get<Revivals>().HasJustFallen(player), Refusal.Silent);        // he drinks potions by himself
        Require(item.IsUse && player.IsAlive && !stack.HasExpired(Clock), Texts.ItemCantBeUsed);
        Require(player.Level >= item.Level, Texts.UseItem_LessLevel, item.Level);
        Require(wish.Num <= Math.Max(1, item.UseMax), Texts.TooManyAtOnce, Math.Max(1, item.UseMax));
        Require(!IsCooling(player, item.Id), Texts.ITEM_USE_ISCD);
        bag.Use(player, stack, wish.Num);
        var use = new ItemUsed(item, stack, wish.Num);
        player.Did(use);
        Require(use.IsDone, Texts.ItemCantBeUsed);
        if (item is not { CoolDown: > 0, CoolDownGroup: > 0 }) return;
        player.Kept<Cooling>().Ends[item.CoolDownGroup] = Clock.Now + item.CoolDown;
        TellCooling(player);
    }

    public bool IsCooling(Player player, int item) =>
        Tables.Find<UsableRow>(item) is { } row && player.Kept<Cooling>().Ends.GetValueOrDefault(row.CoolDownGroup) > Clock.Now;

    [On]
    static void Restore(Player player, ItemUsed use)
    {
        foreach (var (stat, amount) in use.Item.Gains)
        {
            if (Purse.Holds(stat)) player.Trade(get: Goods.Money(stat, amount) * use.Count);
            else if (stat is Stat.HP or Stat.MP) player.Sheet[stat] += amount * use.Count;
            else continue;
            use.Done();
        }
    }

    [On]
    void Strengthen(Player player, ItemUsed use)
    {
        const int potion = 2;       // other kinds name a buff for other ends
        if (use.Item is not { Type: potion, BuffId: > 0 }) return;
        Require(Get<Buffs>().Give(player, use.Item.BuffId), Texts.HasStrongerBuff);
        player.Kept<Tonics>().Ends[use.Item.BuffId] = Clock.Now + Tables.Get<BuffRow>(use.Item.BuffId).LastTime;
        use.Done();
    }

    /// <summary>What he has drunk goes on working when he comes back.</summary>
    [On]
    void Strengthen(Player player, LoggedIn deed)
    {
        foreach (var (buff, ends) in player.Kept<Tonics>().Ends.Where(tonic => tonic.Value > Clock.Now))
            Get<Buffs>().Give(player, buff, seconds: (ends - Clock.Now) / 1000.0);
    }

    [On]
    void OpenBox(Player player, ItemUsed use)
    {
        if (use.Item.DropId == 0) return;
        var found = Get<Loot>().Roll(use.Item.DropId, use.Count);
        Get<Mail>().GiveOrSend(player, found);      // were it refused, he would roll again
        var answer = new GCPushOpenBox { Result = 1 };
        foreach (var good in found)
        {
            int bound = good.Kind == EnumBID.Item ? Tables.Get<ItemRow>(good.Id).BindingWay : 0;
            answer.AddBackpackInfo(new() { Bid = (int)good.Kind, Sid = good.Id, Num = good.Record().Num, IsBinding = bound });
        }
        player.Send(answer);
        use.Done();
    }

    [Tells(Arrival.Cooldowns)]
    void TellCooling(Player player)
    {
        var running = new GCUpdateCooldownInfoList();
        foreach (var (group, end) in player.Kept<Cooling>().Ends.Where(cooling => cooling.Value > Clock.Now))
            running.AddCooldownInfo(new() { CooldownGroup = group, Cooldown = end });
        player.Send(running);
    }
}
