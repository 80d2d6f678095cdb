using System.Globalization;
using System.Xml.Linq;

namespace Builder;

/// <summary>Joins the features' files into tables, and moves the words that stand in rows and screens into the tables of texts.</summary>
public sealed class TableBook
{
    const string Texts = "Translate", Labels = "UILabelLanguagePrototype", Messages = "Message";

    /// <summary>Stands between the texts of a column that holds several.</summary>
    const string NextText = " ;; ";

    readonly OrderedDictionary<string, Table> tables = [];
    readonly List<SourceException> faults = [];
    readonly Promises promises;

    public TableBook(IReadOnlyList<Source> sources)
    {
        var files = new List<(Source Source, XElement Root)>();
        foreach (var source in sources) Try(() => files.Add((source, source.Xml)));

        // Rows keep the order of their file, and files follow each other by their first id, wherever they lie.
        foreach (var (source, root) in files.OrderBy(file => FirstId(file.Root))) Try(() => Join(source, root));
        promises = new(tables);
        foreach (var (table, row) in tables.Values.SelectMany(table => table.Rows.Values.Select(row => (table, row))).ToList())
            Try(() => TakeWords(table, row));
        foreach (var (words, source, line) in ScreenWords.All(sources[0])) Try(() => TakeLabel(words, source, line));
    }

    public IEnumerable<Table> Tables => tables.Values;
    public IReadOnlyList<SourceException> Faults => faults;

    void Join(Source source, XElement root)
    {
        string? type = (string?)root.Attribute("type");
        var table = TableOf(source.Name, type);
        if (table.Type != type) throw source.Wrong($"The other files of {table.Name} say type=\"{table.Type}\".", root);
        foreach (var element in root.Elements()) Try(() => AddRow(table, source, element));
    }

    void AddRow(Table table, Source source, XElement element)
    {
        if (table.Name == Messages && element.Attribute("key") is { } key && element.Attribute("id") is null)
            element.SetAttributeValue("id", Generator.TextNumber.Of(key.Value));
        string id = (string?)element.Attribute("id") ?? throw source.Wrong("A row's id: It is missing.", element);
        if (!int.TryParse(id, CultureInfo.InvariantCulture, out int number))
            throw source.Wrong($"Row {id}, id=\"{id}\": It is no number.", element);
        var row = new TableRow(number, element, source, TableRow.LineOf(element));
        Complete(element, element.Parent!.Attributes().Where(static column => column.Name != "type"));
        if (element.Attribute("like") is { } like) TakeColumns(table, row, like);
        table.Add(row);
    }

    /// <summary>Once all rows are there, so that a text can tell what another table pays.</summary>
    void TakeWords(Table table, TableRow row)
    {
        var element = row.Element;
        if (table.Name is Texts or Labels or Messages && element.Attribute("text") is { } text) TakeOwnText(table, row, text);
        foreach (var column in element.Attributes().Where(column => Words.StandIn(column.Value)).ToList())
        {
            if (column.Name.LocalName is "name" or "desc")
                throw row.Wrong(column.Name.LocalName, $"Words in both languages stand in {column.Name}Id.");
            bool explains = Promises.Explains(table.Name, column.Name.LocalName);
            column.Value = string.Join(',', column.Value.Split(NextText).Select(words => Number(row, column, words, explains)));
        }
    }

    /// <summary>A row that is like an earlier one has all its columns, but for those that it gives itself.</summary>
    static void TakeColumns(Table table, TableRow row, XAttribute like)
    {
        if (!int.TryParse(like.Value, out int id) || !table.Rows.TryGetValue(id, out var model))
            throw row.Wrong("like", $"No row {like.Value} stands before it.");
        like.Remove();
        Complete(row.Element, model.Element.Attributes());
    }

    static void Complete(XElement row, IEnumerable<XAttribute> columns) =>
        row.Add(columns.Where(column => row.Attribute(column.Name) is null).ToList());

    /// <summary>A text, a label or a message has its words under its own id.</summary>
    void TakeOwnText(Table table, TableRow row, XAttribute text)
    {
        var key = table.Name == Messages ? row.Element.Attribute("key") : null;     // what the story says has none
        var words = WordsOf(row, text, text.Value, explains: key is not null);
        text.Remove();
        key?.Remove();
        if (table.Name != Messages)
        {
            words.WriteTo(row.Element);
            return;
        }
        row.Element.SetAttributeValue(nameof(MessagePrototype.ChineseId), row.Id);
        TableOf(Texts, nameof(TranslatePrototype)).AddWords(row.Id, words, row.Source, row.Line);
    }

    int Number(TableRow row, XAttribute column, string value, bool explains)
    {
        var words = WordsOf(row, column, value, explains);
        TableOf(Texts, nameof(TranslatePrototype)).AddWords(words.Number, words, row.Source, row.Line);
        return words.Number;
    }

    Words WordsOf(TableRow row, XAttribute column, string value, bool explains)
    {
        string name = column.Name.LocalName;
        var words = Words.In(value) ?? throw row.Wrong(name, $"\"{value}\" lacks a language: write \"中文{Words.Between}English\".");
        bool isCopied = TableRow.LineOf(column) == 0;       // from a row that has been told already
        if (explains && !isCopied && Promises.FigureIn(words) is { } figure) faults.Add(row.Wrong(name, BareFigure(figure)));
        return promises.Fill(words, row, fault => faults.Add(row.Wrong(name, fault)));
    }

    /// <summary>Nothing fills in what a screen says: sentences with figures are messages.</summary>
    void TakeLabel(Words words, Source source, int line)
    {
        if (words.IsSentence && Promises.FigureIn(words) is { } figure) faults.Add(new(source.File, line, BareFigure(figure)));
        TableOf(Labels, nameof(UILabelLanguagePrototype)).AddWords(words.Number, words, source, line);
    }

    static string BareFigure(string figure) =>
        $"\"{figure}\" is a promise that nobody keeps. Name the column that pays it, or say it without a figure (tables/README.md).";

    Table TableOf(string name, string? type)
    {
        if (!tables.TryGetValue(name, out var table)) tables[name] = table = new(name, type);
        return table;
    }

    static int FirstId(XElement root) =>
        int.TryParse((string?)root.Elements().FirstOrDefault()?.Attribute("id"), out int id) ? id : int.MaxValue;

    void Try(Action step)
    {
        try { step(); }
        catch (SourceException e) { faults.Add(e); }
    }
}
