/// <summary>Uses several of a stack at once.</summary>
public sealed class BatchUseItemUI : BatchItemUI
{
    protected override int Title => LangStringDefine.BatchUse;

    protected override Backdrop Backdrop => Backdrop.Clear;

    /// <summary>Of what heals, as many as the missing life takes.</summary>
    protected override int FirstCount(PackageItem item)
    {
        int heals = item.GetItemPrototype()?.attrList.GetValueOrDefault((int)EnumAttributeType.HP) ?? 0;
        if (heals <= 0 || EntityManager.User?.EntityAttribute is not { } sheet) return 1;
        return int.CreateSaturating((sheet.GetValue((int)EnumAttributeType.MaxHP) - sheet.GetValue((int)EnumAttributeType.HP)) / heals);
    }

    protected override int Most(PackageItem item) => item.useMax;

    protected override void Confirm(PackageItem item, int chosen)
    {
        if (item.info is { } record) PackageModule.SendUseItem(record, chosen);
    }
}
