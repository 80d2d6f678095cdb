/// <summary>
/// What another feature has to do with items. A class derived from this, in that feature's folder, joins by being there;
/// it keeps no state.
/// </summary>
public abstract class ItemHandler
{
    internal static ItemHandler[] All { get; } =
    [
        .. typeof(ItemHandler).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ItemHandler)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (ItemHandler)Activator.CreateInstance(type)!),
    ];

    /// <summary>Takes over the tip's use button for an item of its own; the tip closes then.</summary>
    public virtual bool TryUse(PackageItem item, ItemPrototype row) => false;

    /// <summary>
    /// Holds <see cref="PackageItem.UseItem"/> back for a tip or a question; <paramref name="use"/> goes on with one piece.
    /// </summary>
    public virtual bool AsksBeforeUse(ItemPrototype row, Action use) => false;

    /// <summary>Opens an open function's screen in a way of its own, for a player who looks for the item.</summary>
    public virtual bool TryJump(SystemOpenLimitPrototype function, int itemId) => false;

    /// <summary>A stack has come into the bag or has grown, from whatever source.</summary>
    public virtual void OnGained(PackageItem item) { }

    /// <summary>The bag has been filled, changed or tidied: the time for red points, and to find one's own items again.</summary>
    public virtual void OnBagChanged() { }
}
