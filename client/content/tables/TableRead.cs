/// <summary>What came of reading a table's text: all its rows, or none and why.</summary>
public sealed record TableRead(Type? RowClass, OrderedDictionary<int, BasePrototype> Rows, string Notice = "", string Error = "")
{
    /// <summary>Never throws, and runs on any thread. Of two rows with one id the later takes the earlier one's place.</summary>
    public static TableRead From(string name, string? text)
    {
        if (text is null) return new(null, [], Error: $"配置表文件格式错啦！！！！！  name = {name} The package doesn't have it.");
        if (text == "") return new(null, [], Notice: "是不是版本表配置错误，没找到此表或文件格式不正确！");
        Type? rowClass = null;
        try
        {
            var file = new TableText(text);
            rowClass = file.RowClass();
            return rowClass is null ? new(null, [], Notice: $"name = {name} 此表可能为新加表，请加入解析类！") : new(rowClass, ReadRows(file, rowClass));
        }
        catch (Exception e) { return new(rowClass, [], Error: $"配置表文件格式错啦！！！！！  name = {name} {e.Message}"); }
    }

    static OrderedDictionary<int, BasePrototype> ReadRows(TableText file, Type rowClass)
    {
        var rows = new OrderedDictionary<int, BasePrototype>();
        foreach (var element in file.Rows())
        {
            var row = TableText.NewRow(rowClass);
            try { row.LoadData(element); }
            catch (Exception e) { throw new FormatException($"line {file.Line}, id {element.Find("id")}: {e.Message}", e); }
            rows[row.PrototypeId] = row;
        }
        return rows;
    }
}
