/// <summary>Goods that the market takes, and where they stand in its menu.</summary>
public sealed partial class SalesPrototype : BasePrototype
{
    /// <summary>The kind (EnumBID) and the row of the goods.</summary>
    public int bid { get; private set; }
    public int sid { get; private set; }

    /// <summary>The keys of the category and of the sub-category.</summary>
    public int type { get; private set; }
    public int typeDetail { get; private set; }

    [Text] public int ItemType1DesId { get; private set; }
    [Text] public int ItemType2DesId { get; private set; }

    /// <summary>The usual price of one, in gold; 0 where sellers name their own.</summary>
    public int price { get; private set; }

    public string frozenTime { get; private set; } = "";

    public string itemType1Des => GetString(ItemType1DesId);
    public string itemType2Des => GetString(ItemType2DesId);
}
