/// <summary>The order of gems in lists: by level, the bound one first; of several alike only the last is listed.</summary>
public static class GemSorts
{
    const int levels = 100;

    /// <summary>From the highest level down.</summary>
    public static List<PackageItem> sortInlayGems(IEnumerable<PackageItem> stacks) =>
        Sort(stacks, stack => (-Level(stack.prototypeId), !stack.bind));

    /// <summary>What can be made, from the lowest level up.</summary>
    public static List<ItemPrototype> sortFuseGems(IEnumerable<ItemPrototype> rows) =>
        Sort(rows.Where(row => Level(row.PrototypeId) > 1 && !row.HideInFuse), row => (Level(row.PrototypeId), row.bindingWay != 1));

    /// <summary>A gem's id ends in its level.</summary>
    static int Level(int gemId) => gemId % levels;

    static List<T> Sort<T>(IEnumerable<T> gems, Func<T, (int Rank, bool Unbound)> place) =>
        [.. gems.GroupBy(place).OrderBy(alike => alike.Key).Select(alike => alike.Last())];
}
