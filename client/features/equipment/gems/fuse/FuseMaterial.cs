/// <summary>What goes into a gem: so many pieces of an item, for which its unbound complement stands in.</summary>
public sealed record FuseMaterial(ItemPrototype Row, int PerGem)
{
    public int Own => Owned(Row.PrototypeId);

    /// <summary>The gems that it is enough for.</summary>
    public int MostGems => PerGem > 0 ? (Own + Twin) / PerGem : 0;

    int Twin => Owned(Row.itemComplement);

    /// <summary>In all stacks.</summary>
    public static int Owned(int item) => ModuleHelper.packageModule!.GetItemNum((int)EnumBID.Item, item);

    /// <summary>Shows what so many gems take of each binding; when there is too little, what the player has, in red.</summary>
    public void refreshItemNum(CombineSide side, int gems)
    {
        var (own, twin, need) = (Own, Twin, PerGem * gems);
        bool enough = own + twin >= need;
        int taken = Math.Min(own, need);
        side.Show(Row, UIUtility.GetConditionStr($"{own + twin}/{need}", enough));
        if (Row.itemComplement == 0) side.ShowCounts(null, taken, enough);
        else side.ShowCounts(taken, enough ? need - taken : twin, enough);
    }
}
