using System.Xml;
using System.Xml.Linq;

namespace Builder;

/// <summary>A row, and where it was written.</summary>
public sealed record TableRow(int Id, XElement Element, Source Source, int Line)
{
    public string Place => $"{Source.File}({Line})";

    public SourceException Wrong(string column, string fault) => new(Source.File, Line, $"Row {Id}, {column}: {fault}");

    public static int LineOf(XObject place) => ((IXmlLineInfo)place).LineNumber;
}

/// <summary>One table, joined from all files of its name.</summary>
/// <param name="type">The client's row class; none for a table that only the server reads.</param>
public sealed class Table(string name, string? type)
{
    readonly OrderedDictionary<int, TableRow> rows = [];

    public string Name => name;
    public string? Type => type;
    public IReadOnlyDictionary<int, TableRow> Rows => rows;

    /// <summary>Throws when the id is taken.</summary>
    public void Add(TableRow row)
    {
        if (rows.TryAdd(row.Id, row)) return;
        var other = rows[row.Id];
        string place = other.Source.File == row.Source.File ? $"Line {other.Line}" : other.Place;
        throw row.Wrong("id", $"{place} has the same.");
    }

    /// <summary>Adds a row for words that were written elsewhere, unless it is there already.</summary>
    public void AddWords(int id, Words words, Source source, int line)
    {
        var element = new XElement("text", new XAttribute("id", id));
        words.WriteTo(element);
        if (rows.TryGetValue(id, out var other) && !XNode.DeepEquals(other.Element, element))
            throw new SourceException(source.File, line, $"\"{words.Chinese}\" gets the id {id}, which {other.Place} has. Change one.");
        rows.TryAdd(id, new(id, element, source, line));
    }

    /// <summary>The table as the game loads it.</summary>
    public override string ToString()
    {
        var root = new XElement("table", type is null ? null : new XAttribute("type", type), rows.Values.Select(row => row.Element));
        return $"<?xml version=\"1.0\" encoding=\"utf-8\"?>\n{root}\n";
    }
}
