/// <summary>What equipment has to do with the bag: materials lead to the smith, and gains are offered and pointed to.</summary>
public sealed class EquipItems : ItemHandler
{
    const int forStrengthening = 501, forRefining = 502, forWashing = 503, forForging = 508;

    /// <summary>By the material's kind; none for other items.</summary>
    public static EnumEquipOperateUIType OperationOf(ItemPrototype row) => row.typeDetail switch
    {
        forStrengthening => EnumEquipOperateUIType.Strengthen,
        forRefining => EnumEquipOperateUIType.Refine,
        forWashing => EnumEquipOperateUIType.Wash,
        forForging => EnumEquipOperateUIType.Forge,
        _ => EnumEquipOperateUIType.None,
    };

    public override bool TryUse(PackageItem item, ItemPrototype row)
    {
        if (OperationOf(row) == EnumEquipOperateUIType.None) return false;
        EquipModule.Instance.UseEquipOperateItem(row);
        return true;
    }

    public override bool TryJump(SystemOpenLimitPrototype function, int itemId)
    {
        if (function.enumUIType != (int)EnumUIType.EquipOperateUI) return false;
        var page = int.TryParse(function.param, out int number) ? (EnumEquipOperateUIType)number : default;
        EquipOperateUI.Open(page, page == EnumEquipOperateUIType.Combine ? MaterialOf(itemId) : itemId);
        return true;
    }

    /// <summary>What the item is combined from, of either binding; rather one that the player has. 0 for none.</summary>
    static int MaterialOf(int itemId)
    {
        var materials = ItemPrototype.All.FindAll(row => row.newSid > 0 && (row.newSid - itemId) % ItemPrototype.Unbinding == 0);
        var owned = materials.Find(static row => ModuleHelper.packageModule?.GetPackItemBySid(row.PrototypeId) is not null);
        return (owned ?? materials.FirstOrDefault())?.PrototypeId ?? 0;
    }

    public override void OnGained(PackageItem item)
    {
        if (item.info is { HasEquipInfo: true } record) EquipModule.Instance.AddNewEquipTipsItem(record.EquipInfo);
    }

    public override void OnBagChanged()
    {
        EquipModule.Instance.CheckRedPoints();
        GodWeaponModule.Instance.CheckRedPoint();
        EmblemModule.Instance?.CheckRedPoint();       // not in every edition
        GemModule.Instance.CheckRedPoint();
    }
}
