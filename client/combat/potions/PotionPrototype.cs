/// <summary>A potion in its two forms, bound and free, which count as one.</summary>
public abstract class PotionPrototype : BasePrototype
{
    [Row<ItemPrototype>] public int bindItemId { get; private set; }
    [Row<ItemPrototype>] public int itemId { get; private set; }

    public ItemPrototype? Item => ItemPrototype.Of(bindItemId);

    public int Owned => Count(bindItemId) + (itemId == bindItemId ? 0 : Count(itemId));

    public bool Is(int id) => id == itemId || id == bindItemId;

    /// <summary>The one to drink next: bound ones go first.</summary>
    public PackageItem? FindInBag() => ModuleHelper.packageModule is not { } bag ? null
        : bag.GetPackItemBySid(bindItemId) is { num: > 0 } bound ? bound : bag.GetPackItemBySid(itemId);

    protected override void OnLoadData(XmlRow element)
    {
        if (element.Ints("itemId", XmlUtil.Commas) is [var bound, var unbound])
            (bindItemId, itemId) = (bound, unbound);
    }

    static int Count(int id) => ModuleHelper.packageModule?.GetItemNum((int)EnumBID.Item, id) ?? 0;
}
