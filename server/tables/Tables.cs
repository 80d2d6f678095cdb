using System.Collections.Concurrent;
using System.Reflection;
using System.Xml.Linq;

namespace Server;

/// <summary>
/// Names the table that a record's rows come from. Its parameters are the columns; any number of records may read one
/// table.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>The game's tables, read at the first question into records with only the columns that a rule needs.</summary>
/// <param name="source">A table's file by its name; a table without one has no rows.</param>
public sealed partial class Tables(Func<string, byte[]?> source)
{
    readonly ConcurrentDictionary<Type, object> tables = [];
    readonly ConcurrentDictionary<(Type Row, string Table), object> twins = [];

    sealed record Table<T>(List<T> Rows, Dictionary<int, T> ById);

    [Table("SysConfig")]
    sealed record SettingRow(string Param);

    /// <summary>Those that the build has left beside the program.</summary>
    public static Tables Built { get; } = new(name =>
        Path.Combine(AppContext.BaseDirectory, "tables", name + ".xml") is var file && File.Exists(file) ? File.ReadAllBytes(file) : null);

    /// <summary>The row of an id that a client named: where there is none, the request is refused.</summary>
    public T Get<T>(int id) where T : class => Need(Find<T>(id), Refusal.NoClick);

    public T? Find<T>(int id) where T : class => Of<T>().ById.GetValueOrDefault(id);

    /// <summary>In the order of the file.</summary>
    public IReadOnlyList<T> All<T>() where T : class => Of<T>().Rows;

    /// <summary>The rows of another table that has the same columns.</summary>
    public IReadOnlyList<T> AllIn<T>(string table) where T : class =>
        (List<T>)twins.GetOrAdd((typeof(T), table), static (key, self) => self.Read<T>(key.Table).Rows, this);

    /// <summary>A row of SysConfig, read like a column of that type.</summary>
    public T Setting<T>(int id) =>
        (T)Columns.Read(typeof(T), Find<SettingRow>(id)?.Param ?? throw new InvalidDataException($"SysConfig lacks row {id}."));

    Table<T> Of<T>() => (Table<T>)tables.GetOrAdd(typeof(T), static (_, self) => self.Read<T>(), this);

    Table<T> Read<T>(string? name = null)
    {
        name ??= typeof(T).GetCustomAttribute<TableAttribute>()?.Name
            ?? throw new InvalidOperationException($"{typeof(T).Name} names no table.");
        var table = new Table<T>([], []);
        if (source(name) is not { } file) return table;
        var make = typeof(T).GetConstructors().Single();
        var columns = make.GetParameters()
            .Select(parameter => (Parameter: parameter, Name: parameter.GetCustomAttribute<ColumnAttribute>()?.Name ?? parameter.Name!))
            .ToArray();
        foreach (var element in XElement.Load(new MemoryStream(file)).Elements())
        {
            var row = (T)make.Invoke([.. columns.Select(column => Cell(name, element, column.Parameter, column.Name))]);
            table.Rows.Add(row);
            table.ById[(int?)element.Attribute("id") ?? 0] = row;
        }
        return table;
    }

    static object? Cell(string table, XElement row, ParameterInfo parameter, string column)
    {
        var cell = row.Attribute(column)
            ?? row.Attributes().FirstOrDefault(a => a.Name.LocalName.Equals(column, StringComparison.OrdinalIgnoreCase));
        if (cell is null && parameter.HasDefaultValue) return parameter.DefaultValue;
        try { return Columns.Read(parameter.ParameterType, cell?.Value ?? ""); }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            throw new InvalidDataException($"{table}, row {row.Attribute("id")?.Value}, {cell}: {e.Message}");
        }
    }
}
