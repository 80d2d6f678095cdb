/// <summary>An attribute and how much of it.</summary>
/// <param name="Key">An <see cref="EnumAttributeType"/>.</param>
public sealed record AttributeDataLong(int Key, long Value)
{
    /// <summary>Reads "3001,500|3005,20". Pieces that are no pair are left out.</summary>
    public static List<AttributeDataLong> ParseList(string text)
    {
        var list = new List<AttributeDataLong>();
        foreach (string piece in XmlUtil.ParseString(text, XmlUtil.Bar))
            if (piece.Split(XmlUtil.Commas) is [var key, var value])
                list.Add(new(XmlUtil.ParseString<int>(key), XmlUtil.ParseString<long>(value)));
        return list;
    }
}
