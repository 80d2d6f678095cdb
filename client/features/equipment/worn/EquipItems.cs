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
        EquipOperateUI.Open(int.TryParse(function.param, out int page) ? (EnumEquipOperateUIType)page : default, itemId);
        return true;
    }

    public override void OnGained(PackageItem item)
    {
        if (item.info is { HasEquipInfo: true } record) EquipModule.Instance.AddNewEquipTipsItem(record.EquipInfo);
    }

    public override void OnBagChanged() => EquipModule.Instance.CheckRedPoints();
}
