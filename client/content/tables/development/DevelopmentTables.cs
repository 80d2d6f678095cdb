/// <summary>Tables that a development tool has read itself; what it doesn't find goes to a log of its choice.</summary>
sealed class DevelopmentTables(Action<string> error)
{
    public TableSet Tables { get; } = [];

    public T? Row<T>(int id) where T : BasePrototype
    {
        if (Table<T>() is not { } rows) return null;
        if (rows.TryGetValue(id, out var row)) return (T)row;
        error($"此表中没有此ID GetPrototype = {typeof(T).Name}   prototypeID = {id}");
        return null;
    }

    public OrderedDictionary<int, BasePrototype>? Table<T>() where T : BasePrototype
    {
        if (Tables.TryGetValue(typeof(T), out var rows)) return rows;
        error($"没有{typeof(T).Name}表");
        return null;
    }
}
