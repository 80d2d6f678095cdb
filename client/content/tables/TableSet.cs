/// <summary>Tables by row class; each keeps the order of its file.</summary>
public sealed class TableSet : Dictionary<Type, OrderedDictionary<int, BasePrototype>>
{
    /// <summary>Takes a table in, in place of an earlier one with the same row class. One without rows changes nothing.</summary>
    public void Store(TableRead read)
    {
        if (read.Rows.Count > 0) this[read.RowClass!] = read.Rows;
    }

    public List<T> List<T>() where T : BasePrototype => TryGetValue(typeof(T), out var rows) ? [.. rows.Values.Cast<T>()] : [];

    public OrderedDictionary<int, T> Dic<T>() where T : BasePrototype
    {
        if (!TryGetValue(typeof(T), out var rows)) return [];
        var copy = new OrderedDictionary<int, T>(rows.Count);
        foreach (var (id, row) in rows) copy.Add(id, (T)row);
        return copy;
    }
}
