/*
 * Keeps one gem per hole for a player, apart from the pieces worn. Inlay takes a gem from the bag,
 * returns the one it displaces and stores the new one; TakeOut only returns. Gems and the
 * resonance they reach together are worked out afresh from the stored ids whenever attributes are
 * summed or a client is told, so there is no second state to keep in step. Residents get theirs
 * from Season instead of the bag.
 */
namespace Server;

/// <summary>The gem in each hole that has one. They stay there whatever is worn.</summary>
public sealed class InlaidGems
{
    /// <summary>
    /// From a hole's id to the item id of its gem; an empty hole has no entry, not a zero.
    /// </summary>
    public Dictionary<int, int> ByHole = [];
}

/// <summary>Puts gems into holes and takes them out, and gives their owner their attributes and their resonance.</summary>
sealed class Gems : Feature
{
    public const int Function = 218, ItemType = 8;

    const int done = 1;
    /// <summary>
    /// Divides whole: a resident of level 95 gets gems of level 3, since 95 / 30 is 3.
    /// </summary>
    const int levelsPerResidentsGemLevel = 30;

    [Table("Hole")]
    sealed record HoleRow(int Id, int HoleGemType, int LimitValue);

    [Table("Item")]
    sealed record GemRow(int Id, int Type, int TypeDetail, int ItemLevel, Dictionary<Stat, long> AttrInfo);

    [Table("Syntony")]
    sealed record ResonanceRow(int Id, int NeedNum, int NeedLevel, Dictionary<Stat, long> Attribute);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        foreach (int gem in Holes(player).Values) sums.Add(Tables.Get<GemRow>(gem).AttrInfo);
        if (Resonance(player) is { } resonance) sums.Add(resonance.Attribute);
    }

    [Tells(Arrival.Gems)]
    void Tell(Player player)
    {
        // SuitId is the resonance row's id, or 0 while none is met.
        var push = new GCLoginPushGemData { SuitId = Resonance(player)?.Id ?? 0 };
        foreach (var gem in Records(player)) push.AddGemInfos(gem);
        player.Send(push);
    }

    [On]
    void Inlay(Player player, CGSetGem wish)
    {
        Get<Functions>().RequireOpen(player, Function);
        var (hole, gem) = (Tables.Get<HoleRow>(wish.GemInfo.PosId), Tables.Get<GemRow>(wish.GemInfo.Sid));
        Require(gem.Type == ItemType && gem.TypeDetail == hole.HoleGemType, Refusal.NoClick);
        Require(player.Level >= hole.LimitValue, Texts.HoleIsLocked, hole.LimitValue);
        var bag = player.Kept<Bag>();
        // Looks for exactly the item id that was asked for, and draws on the smallest stack so
        // that small remainders are used up first.
        var smallest = bag.Stacks.Where(stack => stack.Kind == EnumBID.Item && stack.Id == gem.Id).MinBy(stack => stack.Count);
        bag.Use(player, Need(smallest, Texts.TooFewItems), 1);
        // The old gem goes back only after the new one has been taken, so a player without the new
        // gem is refused with the hole untouched. It must also come before the new entry is
        // stored, or GiveBack would remove and hand out the new gem.
        GiveBack(player, hole.Id);

        var item = Tables.Get<ItemRow>(gem.Id);
        // A gem becomes bound by being set: an item that isn't bound is stored as its twin, and
        // that twin is what comes back when it is taken out.
        var bound = new GemInfo { PosId = hole.Id, Sid = item.BindingWay == 1 ? item.Id : item.Twin };
        Holes(player)[hole.Id] = bound.Sid;
        player.Send(new GCSetGemResult { Result = done, GemInfo = bound, SuitId = Resonance(player)?.Id ?? 0 });
    }

    /// <summary>A second click finds the hole empty already, which is what it asked for.</summary>
    [On]
    void TakeOut(Player player, CGOffGem wish)
    {
        var hole = Tables.Get<HoleRow>(wish.PosId);
        GiveBack(player, hole.Id);
        player.Send(new GCOffGemResult { Result = done, PosId = hole.Id, SuitId = Resonance(player)?.Id ?? 0 });
    }

    [On]
    void Show(Player player, Inspected deed)
    {
        foreach (var gem in Records(player)) deed.View.AddGemInfo(gem);
        deed.View.SuitId = Resonance(player)?.Id ?? 0;
    }

    /// <summary>A real player sets his gems himself.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        if (!player.IsResident) return;
        int level = deed.Level / levelsPerResidentsGemLevel;
        var gems = Tables.All<GemRow>().Where(gem => gem.Type == ItemType && gem.ItemLevel == level).ToList();
        // Writes straight into the holes whose level limit is met, replacing what is there. A hole
        // for which no gem of this level and type exists is left as it was.
        foreach (var hole in Tables.All<HoleRow>().Where(hole => hole.LimitValue <= deed.Level))
            if (gems.Find(gem => gem.TypeDetail == hole.HoleGemType) is { } fitting) Holes(player)[hole.Id] = fitting.Id;
    }

    static Dictionary<int, int> Holes(Player player) => player.Kept<InlaidGems>().ByHole;

    static IEnumerable<GemInfo> Records(Player player) => Holes(player).Select(hole => new GemInfo { PosId = hole.Key, Sid = hole.Value });

    static void GiveBack(Player player, int hole)
    {
        // Remove tells whether the hole had a gem, so an empty hole gives nothing, and a gem is
        // gone from the hole before it is handed over.
        if (Holes(player).Remove(hole, out int gem)) player.Trade(get: Goods.Item(gem), source: GoodsSource.WearOrOff);
    }

    /// <summary>The highest that is met.</summary>
    ResonanceRow? Resonance(Player player)
    {
        // With gem levels 3, 3 and 5, a row that needs two gems of level 3 is met, as three
        // qualify, but one that needs two of level 5 is not. Among the rows met, the largest Id
        // wins.
        var levels = Holes(player).Values.Select(gem => Tables.Get<GemRow>(gem).ItemLevel).ToList();
        return Tables.All<ResonanceRow>().Where(row => levels.Count(level => level >= row.NeedLevel) >= row.NeedNum).MaxBy(row => row.Id);
    }
}
