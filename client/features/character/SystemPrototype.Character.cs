/// <summary>The settings of professions and identities.</summary>
public sealed partial class SystemPrototype
{
    /// <summary>The row of a profession by its number; the icons of its portrait stand in it.</summary>
    public static ProfessionChoicePrototype? GetProfessionData(int type) =>
        PrototypeManager.Instance.GetPrototype<ProfessionChoicePrototype>(ProfessionIcon + type);

    public static string GetProfessionHeadIconByType(int type) => GetProfessionData(type)?.Icon ?? "";

    /// <summary>The mark of an identity; empty without one.</summary>
    public static string GetIdentityIcon(int identityId) =>
        identityId > 0 && PrototypeManager.Instance.GetPrototype<PkModePrototype>(identityId) is { } row ? row.Icon : "";

    /// <summary>What a change of the inner path costs.</summary>
    public static CostItemHelper.CostItem? GetChangeQigongCost() =>
        Find(ChangeQigongCost) is { } row ? CostItemHelper.CostItem.Read(row.param) : null;
}
