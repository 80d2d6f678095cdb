public static partial class Utilities
{
    /// <summary>The system parameter with the name for a profession that has no row.</summary>
    const int professionWithoutRow = 27;

    public static string GetProfessionString(EnumProfession profession) =>
        ProfessionChoicePrototype.All.Find(row => row.profession == profession)?.Name
        ?? SystemPrototype.Of(professionWithoutRow)?.param ?? "";
}
