using System.Xml.Linq;

namespace Server;

/// <summary>Tables whose rows the server sends as they are, because no client has them.</summary>
public sealed partial class Tables
{
    [Table("Translate")]
    sealed record TextRow(string ChineseSimplified, string English);

    /// <summary>A text in the form from which a client picks its language.</summary>
    public string InAllLanguages(int text) => Find<TextRow>(text) is { } row ? Words.InAllLanguages(row.ChineseSimplified, row.English) : "";

    /// <summary>
    /// The rows as records of the wire, which all players share. A column fills the field of its name, and the words in "nameId"
    /// fill the field "name" in all languages. Other columns are passed over.
    /// </summary>
    public IReadOnlyList<T> Pushed<T>(string table) where T : PacketDistributed, new() =>
        (List<T>)twins.GetOrAdd((typeof(T), table), static (key, self) => self.ReadPushed<T>(key.Table), this);

    List<T> ReadPushed<T>(string table) where T : new()
    {
        if (source(table) is not { } file) return [];
        var fields = typeof(T).GetProperties().Where(field => field.CanWrite)
            .ToDictionary(field => field.Name, StringComparer.OrdinalIgnoreCase);
        return [.. XElement.Load(new MemoryStream(file)).Elements().Select(Record)];

        T Record(XElement row)
        {
            var record = new T();
            foreach (var column in row.Attributes())
            {
                string name = column.Name.LocalName;
                if (fields.TryGetValue(name, out var field)) field.SetValue(record, Columns.Read(field.PropertyType, column.Value));
                else if (name is [.., 'I', 'd'] && fields.TryGetValue(name[..^2], out field))
                    field.SetValue(record, InAllLanguages((int)column));
            }
            return record;
        }
    }
}
