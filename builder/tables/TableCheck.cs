using System.Reflection;
using System.Text.RegularExpressions;

namespace Builder;

/// <summary>Finds what is wrong in the tables, each fault with its file, row and column.</summary>
public sealed partial class TableCheck(IReadOnlyList<Source> sources)
{
    readonly List<SourceException> faults = [];
    readonly ILookup<string, Source> assets = AssetNames.In(sources[0]);
    readonly List<TableFile> tables = [.. sources.AsParallel().AsOrdered().Select(source => new TableFile(source))];

    public IReadOnlyList<SourceException> Faults()
    {
        foreach (var table in tables)
        {
            faults.AddRange(table.Faults);
            if (!TableNames.All.Contains(table.Source.Name) && !TableNames.Testing.Contains(table.Source.Name))
                faults.Add(table.Source.Wrong($"The game doesn't load the table {table.Source.Name}: it isn't in TableNames.cs."));
            if (table.RowClass is null) continue;
            foreach (var row in table.Rows.Values)
                foreach (var (member, reference, named) in References.Of(row.Read))
                    if (!Exists(reference, named)) Wrong(table, row, ColumnOf(row.Element, member, named), $"There is no {Called(reference)} {named}.");
        }
        CheckLanguages();
        return faults;
    }

    bool Exists(ReferenceAttribute reference, object named)
    {
        if (reference is RowAttribute { RowClass: var rowClass })
            return (int)named < 1 || tables.Exists(t => t.RowClass == rowClass && t.Rows.ContainsKey((int)named));
        string name = Path.GetFileNameWithoutExtension(((string)named).Replace('\\', '/'));
        var files = assets[name];
        foreach (var file in files) _ = file.Bytes;         // so that the tables are checked again when the file goes
        return name == "" || files.Any();
    }

    /// <summary>Every text has all languages on offer, and the same places to fill in.</summary>
    void CheckLanguages()
    {
        var offered = tables.Where(t => t.RowClass == typeof(LocalizationPrototype)).SelectMany(t => t.Rows.Values)
            .Select(row => ((LocalizationPrototype)row.Read).Language).ToList();
        foreach (var table in tables)
            foreach (var row in table.Rows.Values)
            {
                var texts = row.Read is TranslatePrototype text ? text.dictText : (row.Read as UILabelLanguagePrototype)?.dicText;
                if (texts is null) continue;
                foreach (var language in offered)
                    if (texts.GetValueOrDefault(language, "") == "") Wrong(table, row, language.ToString(), "The text is missing.");
                if (texts.Values.Select(PlacesIn).Distinct().Count() > 1) Wrong(table, row, "{0}", "The languages don't fill in the same things.");
            }
    }

    void Wrong(TableFile table, TableRow row, string column, string fault) =>
        faults.Add(new(table.Source.File, row.Line, $"Row {row.Read.PrototypeId}, {column}: {fault}"));

    /// <summary>The column called like the field, or else the one that holds the value.</summary>
    static string ColumnOf(XmlRow element, MemberInfo member, object value)
    {
        var columns = element.Attributes.ToArray();
        return columns.Select(c => c.Name).FirstOrDefault(name => name.Equals(member.Name, StringComparison.OrdinalIgnoreCase))
            ?? columns.FirstOrDefault(c => c.Value.Contains(value.ToString()!, StringComparison.Ordinal)).Name ?? member.Name;
    }

    static string Called(ReferenceAttribute reference) => reference switch
    {
        TextAttribute => "text",
        RowAttribute { RowClass: var rowClass } => rowClass.Name.Replace("Prototype", ""),
        _ => "asset",
    };

    static string PlacesIn(string text) => string.Join(' ', Places().Matches(text).Select(m => m.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Places();
}
