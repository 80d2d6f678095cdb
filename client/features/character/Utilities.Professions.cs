public static partial class Utilities
{
    /// <summary>The system parameter with the name for a profession that has no row.</summary>
    const int professionWithoutRow = 27;

    public static string GetProfessionString(EnumProfession profession) =>
        PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>().Find(row => row.profession == profession)?.Name
        ?? PrototypeManager.Instance.GetPrototype<SystemPrototype>(professionWithoutRow)?.param ?? "";
}
