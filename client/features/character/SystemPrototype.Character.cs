/// <summary>The settings of professions and identities.</summary>
public sealed partial class SystemPrototype
{
    /// <summary>The row of a profession by its number; the icons of its portrait stand in it.</summary>
    public static ProfessionChoicePrototype? GetProfessionData(int type) =>
        ProfessionChoicePrototype.Of(ProfessionIcon + type);

    public static string GetProfessionHeadIconByType(int type) => GetProfessionData(type)?.Icon ?? "";

    /// <summary>The mark of an identity; empty without one.</summary>
    public static string GetIdentityIcon(int identityId) => PkModePrototype.Of(identityId)?.Icon ?? "";

    /// <summary>What a change of the inner path costs.</summary>
    public static CostItemHelper.CostItem? GetChangeQigongCost() =>
        SystemPrototype.Of(ChangeQigongCost) is { } row ? CostItemHelper.CostItem.Read(row.param) : null;
}
