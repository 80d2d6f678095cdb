/// <summary>Finds the rows that belong to a character.</summary>
public sealed class CharacterHelp : Singleton<CharacterHelp>
{
    readonly FromTables<Dictionary<(int Profession, int Level), AttributeLevelGrowPrototype>> levels = new(() =>
    {
        var rows = new Dictionary<(int, int), AttributeLevelGrowPrototype>();
        foreach (var row in PrototypeManager.Instance.GetTableList<AttributeLevelGrowPrototype>()) rows.TryAdd(((int)row.Profession, row.Level), row);
        return rows;
    });

    public AttributeLevelGrowPrototype? GetLevelGrowPrototype(int profession, int level) => levels.Value.GetValueOrDefault((profession, level));

    /// <summary>The highest level that a profession can reach.</summary>
    public int GetMaxLevel(int profession) => levels.Value.Keys.Where(key => key.Profession == profession).Select(key => key.Level).DefaultIfEmpty().Max();

    public ProfessionChoicePrototype? GetProfessionProType(int sex, int profession) =>
        PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>().Find(row => (int)row.sex == sex && (int)row.profession == profession);
}
