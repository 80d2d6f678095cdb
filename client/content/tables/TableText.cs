using System.Xml;

/// <summary>A table's file: an XML declaration, a root that names the row class, and one element per row, nothing else.</summary>
public sealed class TableText
{
    static readonly XmlReaderSettings settings = new() { IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit };

    readonly XmlReader reader;

    public TableText(string text)
    {
        reader = XmlReader.Create(new StringReader(text), settings);
        if (!reader.Read() || reader.NodeType != XmlNodeType.XmlDeclaration)
            throw Wrong("The file doesn't begin with <?xml version=\"1.0\" encoding=\"utf-8\"?>.");
        if (!reader.Read() || reader.NodeType != XmlNodeType.Element) throw Wrong("Something stands between the first line and the table.");
        Type = reader.GetAttribute("type") ?? throw Wrong("The table doesn't say which type its rows have.");
    }

    /// <summary>The name of the row class.</summary>
    public string Type { get; }

    /// <summary>Where the row begins that <see cref="Rows"/> gave last.</summary>
    public int Line { get; private set; }

    /// <summary>None when no class is called so.</summary>
    public Type? RowClass()
    {
        var found = typeof(BasePrototype).Assembly.GetType(Type);
        return found is null || found.IsSubclassOf(typeof(BasePrototype)) ? found : throw Wrong($"{Type} is no row class.");
    }

    /// <summary>Every row, in an object that the next one takes over. Can be read once.</summary>
    public IEnumerable<XmlRow> Rows()
    {
        var row = new XmlRow();
        bool hasRows = !reader.IsEmptyElement;
        reader.Read();
        while (hasRows && reader.NodeType != XmlNodeType.EndElement)
        {
            Line = ((IXmlLineInfo)reader).LineNumber;
            if (reader.NodeType != XmlNodeType.Element) throw Wrong("Among the rows stands something that is no row.");
            row.Read(reader);
            yield return row;
        }
        while (reader.Read()) { }
    }

    public static BasePrototype NewRow(Type rowClass) => (BasePrototype)Activator.CreateInstance(rowClass)!;

    XmlException Wrong(string message) => new(message, null, ((IXmlLineInfo)reader).LineNumber, ((IXmlLineInfo)reader).LinePosition);
}
