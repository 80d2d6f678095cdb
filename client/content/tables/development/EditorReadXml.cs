/// <summary>Tables that are built into the program, for development tools.</summary>
public sealed class EditorReadXml
{
    /// <summary>
    /// Paths below Data/Config/, in the order LoadConfigData loads them.
    /// </summary>
    static readonly string[] names = ["actlevel", "Skill/SkillLogic", "AttributeLevelGrow", "AttributeView", "Npc"];

    readonly DevelopmentTables dicAllTableData = new(text => LogCtrl.Error(text));

    /// <summary>
    /// Made at the first use and kept. On_Destroy empties the tables but leaves this object, so it
    /// can be loaded again.
    /// </summary>
    public static EditorReadXml Instance => field ??= new();

    public void Load() { }

    public void LoadConfigData()
    {
        foreach (string name in names) LoadData(name);
    }

    public void LoadData(string name)
    {
        var read = TableRead.From(name, FileTools.GetResourcesFileToString("Data/Config/" + name));
        if (read.Notice != "") LogCtrl.Debug(read.Notice);
        if (read.Error != "") LogCtrl.Error(read.Error);
        // Runs even after an error was logged. Unlike EditorPrototypeManager, this looks neither
        // for a row class nor for a table that is already held, and leaves both cases to Store.
        dicAllTableData.Tables.Store(read);
    }

    public void On_Destroy() => dicAllTableData.Tables.Clear();

    public T? GetPrototype<T>(int id) where T : BasePrototype => dicAllTableData.Row<T>(id);
    public OrderedDictionary<int, BasePrototype>? GetPrototypeTable<T>() where T : BasePrototype => dicAllTableData.Table<T>();
    public OrderedDictionary<int, T> GetTableDic<T>() where T : BasePrototype => dicAllTableData.Tables.Dic<T>();
    public List<T> GetTableList<T>() where T : BasePrototype => dicAllTableData.Tables.List<T>();
}
