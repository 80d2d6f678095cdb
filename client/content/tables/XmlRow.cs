using System.Runtime.CompilerServices;
using System.Xml;
using System.Xml.Linq;

/// <summary>An element's attributes, quick to find. A table reads all its rows into one object, so nobody keeps it.</summary>
/// <remarks>Rows are read once, at the start, so the methods on that way are optimised from their first call on.</remarks>
public sealed class XmlRow
{
    (string Name, string Value)[] attributes = new (string, string)[16];
    int count;
    ulong marks;        // a bit for each name, since most of the columns that are asked for aren't there

    public ReadOnlySpan<(string Name, string Value)> Attributes => attributes.AsSpan(0, count);

    /// <summary>The text in each of its child elements; few rows have any.</summary>
    public string[] ChildTexts { get; private set; } = [];

    public static implicit operator XmlRow(XElement? element)
    {
        var row = new XmlRow { ChildTexts = TextsIn(element) };
        foreach (var attribute in element?.Attributes() ?? []) row.Add(attribute.Name.LocalName, attribute.Value);
        return row;
    }

    /// <summary>None when there is no such attribute.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public string? Find(string name)
    {
        if (name == "" || (marks & MarkOf(name)) == 0) return null;
        foreach (var (other, value) in Attributes)
            if (other == name) return value;
        return null;
    }

    /// <summary>Takes the place of a reader's present element, and moves on to what follows it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(XmlReader reader)
    {
        (count, marks) = (0, 0);
        while (reader.MoveToNextAttribute()) Add(reader.LocalName, reader.Value);
        reader.MoveToElement();
        ChildTexts = [];
        if (reader.IsEmptyElement) reader.Skip();
        else ChildTexts = TextsIn((XElement)XNode.ReadFrom(reader));
    }

    public XmlRow Without(string name)
    {
        var rest = new XmlRow();
        foreach (var (other, value) in Attributes)
            if (other != name) rest.Add(other, value);
        return rest;
    }

    // What a column holds. One that is absent or empty gives 0, false, "" or an empty array; what can't be read throws.

    public int Int(string column) => XmlUtil.GetAttribute<int>(this, column);

    public long Long(string column) => XmlUtil.GetAttribute<long>(this, column);

    public float Float(string column) => XmlUtil.GetAttribute<float>(this, column);

    /// <summary>True for a whole number above 0.</summary>
    public bool Bool(string column) => XmlUtil.GetAttribute<bool>(this, column);

    public string Text(string column) => XmlUtil.GetAttribute<string>(this, column);

    public int[] Ints(string column, char[]? separators = null) => XmlUtil.ParseString<int>(Text(column), separators ?? XmlUtil.AnyMark);

    public float[] Floats(string column, char[]? separators = null) =>
        XmlUtil.ParseString<float>(Text(column), separators ?? XmlUtil.AnyMark);

    public string[] Texts(string column, char[]? separators = null) => XmlUtil.ParseString(Text(column), separators ?? XmlUtil.Bar);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Add(string name, string value)
    {
        if (count == attributes.Length) Array.Resize(ref attributes, count * 2);
        attributes[count++] = (name, value);
        marks |= MarkOf(name);
    }

    static string[] TextsIn(XElement? element) => [.. element?.Elements().Select(child => child.Value) ?? []];

    static ulong MarkOf(string name) => 1UL << (name.Length * 7 + name[0] + name[^1] * 3);
}
