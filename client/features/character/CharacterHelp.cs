/// <summary>Finds the rows that belong to a character.</summary>
[Unlisted]
public sealed partial class CharacterHelp : Singleton<CharacterHelp>
{
    readonly FromTables<Dictionary<(int Profession, int Level), AttributeLevelGrowPrototype>> levels = new(() =>
    {
        var rows = new Dictionary<(int, int), AttributeLevelGrowPrototype>();
        foreach (var row in PrototypeManager.Instance.GetTableList<AttributeLevelGrowPrototype>()) rows.TryAdd(((int)row.Profession, row.Level), row);
        return rows;
    });

    public AttributeLevelGrowPrototype? GetLevelGrowPrototype(int profession, int level) => levels.Value.GetValueOrDefault((profession, level));

    public PeakLevelPrototype? GetPeakLevelPrototype(int peakLevel) =>
        PrototypeManager.Instance.GetTableList<PeakLevelPrototype>().FindLast(row => row.Level == peakLevel);

    /// <summary>The highest level that a profession can reach.</summary>
    public int GetMaxLevel(int profession) => levels.Value.Keys.Where(key => key.Profession == profession).Select(key => key.Level).DefaultIfEmpty().Max();

    public ProfessionChoicePrototype? GetProfessionProType(int sex, int profession) =>
        PrototypeManager.Instance.GetTableList<ProfessionChoicePrototype>().Find(row => (int)row.sex == sex && (int)row.profession == profession);

    /// <summary>How much of its most an attribute has, from 0 to 1 in hundredths; 0 while either is 0.</summary>
    public static float GetUserValueRate(BaseEntity entity, EnumAttributeType value, EnumAttributeType max)
    {
        if (entity.EntityAttribute is not { } attributes)
        {
            LogCtrl.Error("AttributeData  Is  Null " + entity.entityId);
            return 0;
        }
        long most = attributes.GetValue((int)max);
        return most == 0 ? 0 : MathF.Round((float)attributes.GetValue((int)value) / most, 2);
    }
}
