/// <summary>Finds the rows that belong to a character, and does the small things that many screens need.</summary>
[Unlisted]
public sealed partial class CharacterHelp : Singleton<CharacterHelp>
{
    /// <summary>
    /// The key joins profession and level, so that a lookup needs no search through the table.
    /// </summary>
    readonly FromTables<Dictionary<(int Profession, int Level), AttributeLevelGrowPrototype>> levels = new(() =>
    {
        var rows = new Dictionary<(int, int), AttributeLevelGrowPrototype>();
        // The first row for a pair is kept; a second one, say another for profession 1 at level
        // 10, is logged and left out.
        foreach (var row in AttributeLevelGrowPrototype.All)
            if (!rows.TryAdd((row.Profession, row.Level), row)) LogCtrl.Error("重组升级经验表时同职业出现重复等级");
        return rows;
    });

    /// <summary>
    /// Null when the table has no row for the pair, for instance above the highest level.
    /// </summary>
    public AttributeLevelGrowPrototype? GetLevelGrowPrototype(int profession, int level) =>
        levels.Value.GetValueOrDefault((profession, level));

    /// <summary>
    /// If a level occurs twice the last row counts, whereas the levels above keep the first.
    /// </summary>
    public PeakLevelPrototype? GetPeakLevelPrototype(int peakLevel) =>
        PeakLevelPrototype.All.FindLast(row => row.Level == peakLevel);

    /// <summary>The highest level that a profession can reach.</summary>
    public int GetMaxLevel(int profession) =>
        levels.Value.Keys.Where(key => key.Profession == profession).Select(key => key.Level).DefaultIfEmpty().Max();

    /// <summary>
    /// The row's fields are cast so that they compare with plain numbers. Null when no row has both
    /// values.
    /// </summary>
    public ProfessionChoicePrototype? GetProfessionProType(int sex, int profession) => PrototypeManager.Instance
        .GetTableList<ProfessionChoicePrototype>().Find(row => (int)row.sex == sex && (int)row.profession == profession);

    /// <summary>
    /// Empty for an unknown pair, so a label can show it as it is.
    /// </summary>
    public string GetProfessionProName(int sex, int profession) => GetProfessionProType(sex, profession)?.Name ?? "";

    /// <summary>Where the player stands, in whole metres: "75,62".</summary>
    public string GetPlayerUIPosition() => EntityManager.User is { position: var place } ? $"{(int)place.X},{(int)place.Z}" : "";

    /// <summary>The body of a transformation for the player's sex.</summary>
    public static string GetTransformModel(TransformersPrototype? row) => row?.GetModelPath(EntityManager.User?.sex ?? 0) ?? "";

    /// <summary>
    /// 1, 2 and 3 with ',' give "1,2,3"; null gives an empty text, as does an empty list.
    /// </summary>
    public static string ConverIntStr(IEnumerable<int>? numbers, char separator) => string.Join(separator, numbers ?? []);

    /// <summary>Title and content are messages.</summary>
    public static void ShowHelpNote(int title, int content) =>
        ShowHelpNote(LangStringDefine.GetString(title), LangStringDefine.GetString(content));

    /// <summary>
    /// Leaves the position at zero, and shows the mask unless told otherwise.
    /// </summary>
    public static void ShowHelpNote(string title, string content, bool showMask = true) =>
        ShowHelpNote(title, content, Vector3.Zero, showMask);

    public static void ShowHelpNote(string title, string content, Vector3 position, bool showMask)
    {
        // One of the two texts is enough to open the panel, and with both empty nothing opens. The
        // values go by position, the content before the title, the other way round from the
        // parameters here.
        if (title != "" || content != "")
            Screens.OpenMutexUI(EnumUIType.Panel_Helpnote, [content, title, showMask, position]);
    }

    public static void ShowContentTips(string? text)
    {
        // Null and empty text are dropped, so a caller may pass a message that it doesn't have.
        if (!string.IsNullOrEmpty(text)) UIControlCenter.UIPanelManager.OpenMessageTips(text);
    }
}
