using System.Globalization;
using System.Text.RegularExpressions;

namespace Builder;

/// <summary>Fills the gaps of a text from the column that pays, and finds figures that nobody would keep true.</summary>
sealed partial class Promises(IReadOnlyDictionary<string, Table> tables)
{
    /// <summary>Tables of story and law.</summary>
    static readonly string[] free = ["Mission", "SceneMap", "ProfessionChoice", "UserProtocol"];

    public Words Fill(Words words, TableRow row, Action<string> refuse)
    {
        if (!GapsIn(words.Chinese).SetEquals(GapsIn(words.English))) refuse("The languages don't tell the same figures.");
        return new(Fill(words.Chinese, row, refuse), Fill(words.English, row, refuse));
    }

    /// <summary>Whether a column explains something, and so has no figures of its own.</summary>
    public static bool Explains(string table, string column) => !free.Contains(table) && Explaining().IsMatch(column);

    /// <summary>What a text says in digits or words; none when it leaves that to gaps.</summary>
    public static string? FigureIn(Words words)
    {
        var figure = EnglishFigure().Match(Filled().Replace(words.English, ""));
        if (!figure.Success) figure = ChineseFigure().Match(Filled().Replace(words.Chinese, ""));
        return figure.Success ? figure.Value : null;
    }

    static HashSet<string> GapsIn(string text) => [.. Gaps().Matches(text).Select(gap => gap.Value)];

    string Fill(string text, TableRow row, Action<string> refuse) => Gaps().Replace(text, gap =>
    {
        if (ValueOf(gap.Groups, row) is { Length: > 0 } value) return value;
        refuse($"{gap.Value} names no figure.");
        return "";
    });

    string? ValueOf(GroupCollection gap, TableRow? row)
    {
        if (gap["table"].Success)
        {
            string id = gap["id"].Value;            // of a row, or a column that begins with it
            if (!char.IsDigit(id[0])) id = Numbers(row, id).FirstOrDefault("");
            row = int.TryParse(id, out int number) ? tables.GetValueOrDefault(gap["table"].Value)?.Rows.GetValueOrDefault(number) : null;
        }
        string column = gap["column"].Value;
        string? value = gap["place"].Success ? Numbers(row, column).ElementAtOrDefault(int.Parse(gap["place"].Value) - 1)
            : gap["key"].Success ? Numbers(row, column).SkipWhile(number => number != gap["key"].Value).ElementAtOrDefault(1)
            : (string?)row?.Element.Attribute(column);
        if (!gap["unit"].Success || !decimal.TryParse(value, CultureInfo.InvariantCulture, out decimal figure)) return value;
        return (figure / int.Parse(gap["unit"].Value)).ToString("0.##", CultureInfo.InvariantCulture);
    }

    static List<string> Numbers(TableRow? row, string column) =>
        [.. Number().Matches((string?)row?.Element.Attribute(column) ?? "").Select(match => match.Value)];

    [GeneratedRegex(@"\{((?<table>\w+)\.(?<id>\w+)\.)?(?<column>[A-Za-z]\w*)(,(?<key>\d+)|:(?<place>\d+))?(/(?<unit>-?\d+))?\}")]
    private static partial Regex Gaps();

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Number();

    [GeneratedRegex("des|dsc|message|msg|info|tips", RegexOptions.IgnoreCase)]
    private static partial Regex Explaining();

    /// <summary>What somebody fills in, colours, and the numbers of a list.</summary>
    [GeneratedRegex(@"\{[^}]*\}|#[^#]*#|\[[^\]]*\]|^\d\. ", RegexOptions.Multiline)]
    private static partial Regex Filled();

    [GeneratedRegex(@"\d{2,}|[02-9]|\b(two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|fifteen|twenty|thirty|forty|fifty|sixty|"
        + @"ninety|hundred|thousand|half|twice|double|third|quarter|dozen)\b", RegexOptions.IgnoreCase)]
    private static partial Regex EnglishFigure();

    [GeneratedRegex(@"\d{2,}|[02-9]|[两二三四五六七八九十百千万半]+ ?(个|件|次|秒|分钟|小时|天|日|级|倍|层|轮|人|米|块|匹|张|锭|轴|座|种|场|年|成|粒|颗|道|名)|"
        + "一半|翻倍|加倍")]
    private static partial Regex ChineseFigure();
}
