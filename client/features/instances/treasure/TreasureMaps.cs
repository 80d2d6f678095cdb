/// <summary>The use button of a treasure map sets out for its spot.</summary>
public sealed class TreasureMaps : ItemHandler
{
    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if (row.type != EnumItemType.TreasureMap) return false;
        TreasureMapManager.Instance.TryUseTreasureMap(item);
        Screens.CloseMutexUI(EnumUIType.CharacterUI);
        return true;
    }
}
