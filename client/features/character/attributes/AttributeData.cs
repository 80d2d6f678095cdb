using System.Globalization;

/// <summary>
/// The numbers of one character, by <see cref="EnumAttributeType"/>. The server sends some as 32-bit values and some as
/// 64-bit ones; each kind has its own getter.
/// </summary>
public sealed class AttributeData
{
    readonly Dictionary<int, int> ints = [];
    readonly Dictionary<int, long> longs = [];
    readonly OrderedDictionary<int, AttributeDataChange> changes = [];
    BaseEntity? owner;
    bool filled;

    /// <summary>From now on the entity hears of every value that changes.</summary>
    public void Initial(BaseEntity entity) => owner = entity;

    public void SetAttributeValue(IReadOnlyList<CharacterAttr>? charAttrList, IReadOnlyList<PBAttr>? pbAttrList)
    {
        changes.Clear();
        List<AttributeDataChange> news = [];
        foreach (var item in charAttrList ?? [])
        {
            news.Add(changes[item.Key] = new(item.Key, ints.TryGetValue(item.Key, out int before) ? before : -1, item.Value));
            ints[item.Key] = item.Value;
        }
        Tell(news);
        foreach (var item in pbAttrList ?? [])
        {
            news.Add(changes[item.Key] = new(item.Key, longs.TryGetValue(item.Key, out long before) ? before : -1, item.Value));
            longs[item.Key] = item.Value;
        }
        Tell(news);
        if (!filled) changes.Clear();
        filled = true;
    }

    public bool HasIntValue(int id) => ints.ContainsKey(id);

    public bool HasLongValue(int id) => longs.ContainsKey(id);

    public int GetIntValue(int id) => ints.GetValueOrDefault(id);

    public long GetLongValue(int id) => longs.GetValueOrDefault(id);

    /// <summary>The value as players read it, whichever way it came.</summary>
    public long GetValue(int id) => ConverRate(id, GetSentValue(id));

    /// <summary>The value as tables and messages hold it, whichever way it came: rates in hundredths.</summary>
    public long GetSentValue(int id) => longs.TryGetValue(id, out long value) ? value : GetIntValue(id);

    public string GetStringValue(int id) => GetValue(id).ToString(CultureInfo.InvariantCulture);

    /// <summary>What the last update brought, unchanged values too; nothing after the first.</summary>
    public IReadOnlyDictionary<int, AttributeDataChange> GetChangeValue() => changes;

    /// <summary>Turns hundredths into the percentage that players read; leaves other attributes as they are.</summary>
    public static long ConverRate(int id, long value)
    {
        const int hundredths = 2;
        var row = CharacterHelp.RowOf(id);
        return row is { displayRules: hundredths } ? (long)Math.Floor(value / 100.0) : value;
    }

    /// <summary>Each list is told when it is stored whole: who hears of the health may ask for the most that there can be.</summary>
    void Tell(List<AttributeDataChange> news)
    {
        foreach (var change in news)
            if (change.GetSub() != 0) owner?.AttributeChange(change.Key, change.CurrentValue, change.PreviousValue);
        news.Clear();
    }
}
