/// <summary>
/// Leads from the items that train and advance an outfit to its page, and who has no identity yet to the choice. The page's red
/// point follows the bag.
/// </summary>
public sealed class IdentityItems : ItemHandler
{
    public override void OnBagChanged() => IdentityManager.Instance.CheckRedPoint();

    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if ((EnumItemSubType)row.typeDetail is not (EnumItemSubType.IdentityTrain or EnumItemSubType.IdentityLevelUp)) return false;
        IdentityManager.Instance.HandleIdentityItemUse(row);
        return true;
    }

    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if (function.enumUIType != (int)EnumUIType.IdentityPanel || IdentityManager.Instance.HasIdentity) return false;
        Screens.OpenMutexUI(EnumUIType.GetIdentityPanel);
        return true;
    }
}
