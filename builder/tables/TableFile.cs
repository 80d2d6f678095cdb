/*
 * Reads one table file row by row, and keeps the good rows by id and a fault for each of the
 * others. The constructor does it all: Read tries a row, Try catches what the row class has
 * against it, and Culprit finds the column to blame by trying again. A wrong row doesn't stop the
 * rest, but broken XML or an unknown row class does.
 */
using System.Xml;
using Engine;

namespace Builder;

/// <summary>One row as it stands in the file and as the game reads it.</summary>
public sealed record TableRow(BasePrototype Read, XmlRow Element, int Line);

/// <summary>A table's file, read with the game's own row class.</summary>
public sealed class TableFile
{
    readonly List<SourceException> faults = [];
    readonly Dictionary<int, TableRow> rows = [];

    public TableFile(Source source)
    {
        Source = source;
        try
        {
            var text = new TableText(source.Text);
            RowClass = text.RowClass() ?? throw source.Wrong($"No row class is called {text.Type}.");
            foreach (var element in text.Rows()) Read(element, text.Line);
        }
        catch (XmlException e) { faults.Add(new(source.File, e.LineNumber, e.Message)); }
        catch (SourceException e) { faults.Add(e); }
    }

    public Source Source { get; }
    /// <summary>
    /// Null if reading ended before a class was found; Rows is then empty.
    /// </summary>
    public Type? RowClass { get; }
    public IReadOnlyDictionary<int, TableRow> Rows => rows;
    public IReadOnlyList<SourceException> Faults => faults;

    void Read(XmlRow element, int line)
    {
        if (Try(element, out var row) is { } fault) Wrong(element, line, Culprit(element, fault), fault);
        else if (element.Find("id") is null) Wrong(element, line, "id", "It is missing.");
        else if (!rows.TryAdd(row.PrototypeId, new(row, element.Without(""), line))) Wrong(element, line, "id", $"Line {rows[row.PrototypeId].Line} has the same.");
    }

    void Wrong(XmlRow element, int line, string column, string fault) =>
        faults.Add(new(Source.File, line, $"Row {element.Find("id")}, {column}: {fault}"));

    /// <summary>What the row class throws, or logs as an error.</summary>
    string? Try(XmlRow element, out BasePrototype row)
    {
        string? fault = null;
        int thread = Environment.CurrentManagedThreadId;
        row = TableText.NewRow(RowClass!);
        // A row class may log an error without throwing, so the log is heard during the load.
        // Messages from other threads are ignored, the last error counts, and a thrown one
        // replaces it.
        Log.Written += Listen;
        try { row.LoadData(element); }
        catch (Exception e) { fault = e.Message; }
        finally { Log.Written -= Listen; }
        return fault;

        void Listen(LogLevel level, string text)
        {
            if (level == LogLevel.Error && Environment.CurrentManagedThreadId == thread) fault = text;
        }
    }

    /// <summary>The column without which the row has no fault, or another one.</summary>
    string Culprit(XmlRow element, string fault)
    {
        // If cost="x" is at fault, loading without id gives the same message, but loading without
        // cost gives another or none, so cost is named.
        foreach (var (name, value) in element.Attributes)
            if (Try(element.Without(name), out _) is var other && other != fault) return $"{name}=\"{value}\"";
        return "a missing column";
    }
}
