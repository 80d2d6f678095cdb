/// <summary>The configuration tables. They are loaded all at once, and then only read; readers share the rows.</summary>
[Unlisted]
public sealed partial class PrototypeManager : Singleton<PrototypeManager>
{
    readonly TableSet dicAllTableData = [];

    /// <summary>Rises whenever rows come or go; <see cref="FromTables{T}"/> watches it.</summary>
    public static int Version { get; private set; }

    static string ConfigPackage => LocalizationConfig.ConfigPackageAmong(ResourcesManager.Instance.CurrentVersionInfo);

    public void Load() { }

    /// <summary>Loads every table of the edition before it returns.</summary>
    public void LoadConfigData()
    {
        AssetBundleManager.Instance.LoadAssetBundle(ConfigPackage);
        LoadTables(TableNames.All);
        loadDevConfigData();
        AssetBundleManager.Instance.UnloadAssetBundle(ConfigPackage);
    }

    /// <summary>Loads one table from the open configuration package.</summary>
    public void LoadData(string name) => LoadText(name, AssetBundleManager.Instance.LoadAsset<TextAsset>(ConfigPackage, name)?.Text);

    /// <summary>Takes a table in from its text, in place of an earlier one with the same row class.</summary>
    public void LoadText(string name, string? text) => Store(TableRead.From(name, text));

    /// <summary>Takes tables in, in their order; their rows are read on all cores.</summary>
    public void LoadTexts(IEnumerable<(string Name, string? Text)> tables)
    {
        var reading = new List<Task<TableRead>>();
        foreach (var (name, text) in tables) reading.Add(Task.Run(() => TableRead.From(name, text)));
        foreach (var table in reading) Store(table.Result);
    }

    public void ClearAllData()
    {
        dicAllTableData.Clear();
        Version++;
    }

    public override void On_Init() => ClearAllData();

    public override void On_Destroy()
    {
        ClearAllData();
        base.On_Destroy();
    }

    /// <summary>The row with this id; none, and a line in the log, when there is none.</summary>
    public T? GetPrototype<T>(int id) where T : BasePrototype
    {
        if (Find<T>(id) is { } row) return row;
        if (GetPrototypeTable<T>() is not null) LogCtrl.Warn($"此表中没有此ID GetPrototype = {typeof(T).Name}   prototypeID = {id}");
        return null;
    }

    /// <summary>The stored table itself; none, and a line in the log, when it isn't loaded.</summary>
    public OrderedDictionary<int, BasePrototype>? GetPrototypeTable<T>() where T : BasePrototype
    {
        if (dicAllTableData.TryGetValue(typeof(T), out var rows)) return rows;
        LogCtrl.Error($"没有{typeof(T).Name}表");
        return null;
    }

    /// <summary>A new list of all rows, empty when there is no such table.</summary>
    public List<T> GetTableList<T>() where T : BasePrototype => dicAllTableData.List<T>();

    /// <summary>A new map of all rows by id, empty when there is no such table.</summary>
    public OrderedDictionary<int, T> GetTableDic<T>() where T : BasePrototype => dicAllTableData.Dic<T>();

    public List<BasePrototype> GetTableBaseList<T>() where T : BasePrototype => [.. GetTableList<T>()];

    public int GetTableCount<T>() where T : BasePrototype => dicAllTableData.TryGetValue(typeof(T), out var rows) ? rows.Count : 0;

    internal T? Find<T>(int id) where T : BasePrototype =>
        dicAllTableData.TryGetValue(typeof(T), out var rows) && rows.TryGetValue(id, out var row) ? (T)row : null;

    void Store(TableRead read)
    {
        if (read.Notice != "") LogCtrl.Debug(read.Notice);
        if (read.Error != "") Log.Error(read.Error);
        dicAllTableData.Store(read);
        Version++;
    }

    void loadDevConfigData()
    {
        if (Game.Instance.IsTestEdition) LoadTables(TableNames.Testing);
    }

    void LoadTables(string[] names)
    {
        var package = AssetBundleManager.Instance.GetLoadedAssetBundle(ConfigPackage)?.AB;
        LoadTexts(names.Select(name => (name, package?.Contains(name) == true ? package.Load<TextAsset>(name)?.Text : null)));
    }
}
