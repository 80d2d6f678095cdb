/// <summary>Items that grant a look: they are announced, ask before they are used again, and lead to the wardrobe.</summary>
public sealed class SurfaceItems : ItemHandler
{
    public override bool AsksBeforeUse(ItemPrototype row, Action use) => SurfaceManager.UseItemHasSurface(row, use);

    public override void OnGained(PackageItem item) => SurfaceManager.CheckItemIsSurface(item);

    public override void OnBagChanged()
    {
        PendingManager.Instance.RefreshPackageBag();
        FancyDressModule.Instance.CheckRedPoint();
    }

    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if ((EnumUIType)function.enumUIType != EnumUIType.Panel_SurfaceUI) return false;
        var item = ItemPrototype.Of(itemId);
        if (SurfaceManager.TryGetSurfaceId(item, out int id, out var kind)) SurfaceManager.OpenSurfaceUI((int)kind, id);
        else SurfaceManager.OpenSurfaceUI(function.param);
        return true;
    }
}
