/*
 * Checks joined tables against the game's row classes, each other and the asset files. Faults runs
 * it all: it finds the row class of each table, reads the rows with a RowReader, looks up what
 * they refer to, compares the languages, and then hands the rows or tables to the other checkers.
 * Reading must come first, since later steps use the list of rows that it fills. Both lists live
 * as long as the object and only grow, so call Faults once for each object.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using com.quarn.common.message;

namespace Builder;

/// <summary>Finds what is wrong in the tables, each fault with its file, row and column.</summary>
public sealed partial class TableCheck(List<Table> tables, ILookup<string, Source> assets)
{
    readonly List<SourceException> faults = [];
    readonly List<(TableRow Row, BasePrototype Read)> rows = [];
    readonly ILookup<string?, Table> byRowClass = tables.ToLookup(table => table.Type);

    public IReadOnlyList<SourceException> Faults()
    {
        // An empty table is passed over, because Refuse needs a first row to name the file.
        foreach (var table in tables.Where(table => table.Rows.Count > 0))
            if (RowClassOf(table) is { } rowClass) Read(table, new(rowClass));
        // Rows that failed to load aren't in this list, so their references aren't looked up.
        foreach (var (row, read) in rows)
            foreach (var (member, reference, named) in References.Of(read))
                if (!Exists(reference, named))
                    faults.Add(row.Wrong(ColumnOf(row.Element, member, named), $"There is no {Called(reference)} {named}."));
        CheckLanguages();
        faults.AddRange(ItemIds.Faults(rows));
        faults.AddRange(SharedIcons.Faults(tables));
        faults.AddRange(QuestRows.Faults(rows));
        faults.AddRange(ScriptRows.Faults(rows, assets.SelectMany(named => named)));
        return faults;
    }

    /// <summary>None for the server's own tables, and for those that the game couldn't load.</summary>
    Type? RowClassOf(Table table)
    {
        bool loaded = TableNames.All.Contains(table.Name) || TableNames.Testing.Contains(table.Name);
        // A table without a type counts as the server's and is skipped without a fault, unless the
        // game loads it.
        if (table.Type is null) return loaded ? Refuse("The table doesn't say which type its rows have.") : null;
        if (!loaded)
            return Refuse($"The game doesn't load the table {table.Name}: it isn't in TableNames.cs. The server's own have no type.");
        var rowClass = typeof(BasePrototype).Assembly.GetType(table.Type);
        return rowClass?.IsSubclassOf(typeof(BasePrototype)) == true ? rowClass : Refuse($"No row class is called {table.Type}.");

        Type? Refuse(string fault)
        {
            faults.Add(table.Rows.Values.First().Source.Wrong(fault));
            return null;
        }
    }

    void Read(Table table, RowReader reader)
    {
        foreach (var row in table.Rows.Values)
        {
            try { rows.Add((row, reader.Read(row))); }
            catch (SourceException e) { faults.Add(e); }
        }
    }

    bool Exists(ReferenceAttribute reference, object named)
    {
        // A number below 1 names nothing. Tables are found by row class, not by name, so an id in
        // any table of that class will do, even if its row failed to load.
        if (reference is RowAttribute { RowClass: var rowClass })
            return (int)named < 1 || byRowClass[rowClass.FullName].Any(table => table.Rows.ContainsKey((int)named));
        // Role\NPC\guard becomes guard, the key for the assets. Backslashes are turned first,
        // because not every system splits paths at them. Only a model must also lie in the folder
        // that it names.
        string name = Path.GetFileNameWithoutExtension(((string)named).Replace('\\', '/'));
        if (name == "") return true;
        return reference is ModelAttribute ? assets[name].Any(file => AssetNames.LiesIn(file, (string)named)) : assets.Contains(name);
    }

    /// <summary>Every text has all languages on offer, and the same places to fill in.</summary>
    void CheckLanguages()
    {
        var offered = rows.Select(row => row.Read).OfType<LocalizationPrototype>().Select(row => row.Language).ToList();
        foreach (var (row, read) in rows)
        {
            var texts = read is TranslatePrototype text ? text.dictText : (read as UILabelLanguagePrototype)?.dicText;
            if (texts is null) continue;
            foreach (var language in offered)
                if (texts.GetValueOrDefault(language, "") == "") faults.Add(row.Wrong(language.ToString(), "The text is missing."));
            if (texts.Values.Select(PlacesIn).Distinct().Count() > 1)
                faults.Add(row.Wrong("{0}", "The languages don't fill in the same things."));
        }
    }

    /// <summary>The column called like the field, or else the one that holds the value.</summary>
    static string ColumnOf(XmlRow element, MemberInfo member, object value)
    {
        var columns = element.Attributes.ToArray();
        string called = member.GetCustomAttribute<ColumnAttribute>()?.Name ?? member.Name;
        return columns.Select(c => c.Name).FirstOrDefault(name => name.Equals(called, StringComparison.OrdinalIgnoreCase))
            ?? columns.FirstOrDefault(c => c.Value.Contains(value.ToString()!, StringComparison.Ordinal)).Name ?? member.Name;
    }

    static string Called(ReferenceAttribute reference) => reference switch
    {
        TextAttribute => "text",
        ModelAttribute => @"model (with its folder, like Role\NPC\guard)",
        RowAttribute { RowClass: var rowClass } => rowClass.Name.Replace("Prototype", ""),
        _ => "asset",
    };

    /// <summary>
    /// Reduces a text to its distinct places in sorted order, so that a language may move or repeat
    /// them: "{0} of {1}" and "{1}: {0}" both give "{0 {1".
    /// </summary>
    static string PlacesIn(string text) => string.Join(' ', Places().Matches(text).Select(m => m.Value).Distinct().Order());

    /// <summary>
    /// The closing brace is left out, so {0} and {0:N1} count as the same place.
    /// </summary>
    [GeneratedRegex(@"\{\d+|#.*?#")]
    private static partial Regex Places();
}
