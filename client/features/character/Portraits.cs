/// <summary>Which picture stands for a player in a list.</summary>
public static class Portraits
{
    public static string Of(int profession, int sex) =>
        CharacterHelp.Instance.GetProfessionProType(sex, profession)?.Icon ?? SystemPrototype.GetProfessionHeadIconByType(profession);

    /// <summary>
    /// For messages that don't tell the sex: the profession's sign, not a face that may be wrong. He himself and those he knows get it,
    /// too, so that a list doesn't mix faces with signs.
    /// </summary>
    public static string Sign(int profession) => SystemPrototype.GetProfessionData(profession)?.strangerIcon ?? "";
}
