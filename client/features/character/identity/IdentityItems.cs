/// <summary>Leads from the items that train and advance an outfit to its page.</summary>
public sealed class IdentityItems : ItemHandler
{
    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if ((EnumItemSubType)row.typeDetail is not (EnumItemSubType.IdentityTrain or EnumItemSubType.IdentityLevelUp)) return false;
        IdentityManager.Instance.HandleIdentityItemUse(row);
        return true;
    }
}
