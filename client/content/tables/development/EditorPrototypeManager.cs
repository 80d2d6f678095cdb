/// <summary>Tables from any files, for development tools.</summary>
public sealed class EditorPrototypeManager : EditorSingleton<EditorPrototypeManager>
{
    readonly DevelopmentTables dicAllTableData = new(Log.Error);

    /// <summary>The row class of a file that wasn't there yet.</summary>
    public Type? LoadData(string name)
    {
        // A null text is passed on as an empty one. Whatever TableRead noticed or found wrong is
        // logged in one line, but that alone doesn't keep the table out.
        var read = TableRead.From(name, FileTools.ReadFileToString(name) ?? "");
        if (read.Notice + read.Error is { Length: > 0 } fault) Log.Error(fault);
        // The first table of a row class stays. Null therefore means either that no row class was
        // found or that its table is already held; to load a changed file again, call RemoveTable
        // first.
        if (read.RowClass is null || ContainType(read.RowClass)) return null;
        dicAllTableData.Tables.Store(read);
        return read.RowClass;
    }

    public bool ContainType(Type type) => dicAllTableData.Tables.ContainsKey(type);

    public void RemoveTable(Type refType)
    {
        if (!dicAllTableData.Tables.Remove(refType)) Log.Error($"没有{refType.Name}表");
    }

    public void Release() => dicAllTableData.Tables.Clear();

    public T? GetPrototype<T>(int id) where T : BasePrototype => dicAllTableData.Row<T>(id);
    public OrderedDictionary<int, BasePrototype>? GetPrototypeTable<T>() where T : BasePrototype => dicAllTableData.Table<T>();

    /// <summary>None when the table isn't loaded.</summary>
    public OrderedDictionary<int, T>? GetTableDic<T>() where T : BasePrototype =>
        ContainType(typeof(T)) ? dicAllTableData.Tables.Dic<T>() : null;

    /// <summary>
    /// Asks the set without the look that GetTableDic takes first.
    /// </summary>
    public List<T> GetTableList<T>() where T : BasePrototype => dicAllTableData.Tables.List<T>();
}
