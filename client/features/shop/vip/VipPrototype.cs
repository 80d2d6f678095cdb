/// <summary>A VIP level, which is its id, with its privileges and its two gifts.</summary>
public sealed partial class VipPrototype : BasePrototype
{
    /// <summary>The experience with which the next level begins.</summary>
    [Column("vipExpMax")] public long Exp { get; private set; }

    public List<(int Attribute, int Value)> AddAttr { get; private set; } = [];
    public List<GameReward> FreeGift { get; private set; } = [];
    public List<GameReward> BuyGift { get; private set; } = [];

    /// <summary>What the paid gift is worth, in jade.</summary>
    public int Price { get; private set; }

    /// <summary>What the paid gift costs, in jade.</summary>
    [Column("discountPrice")] public int DisPrice { get; private set; }

    public int NextId { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        AddAttr = [.. Entries(element, "addatt", 2).Select(entry => (entry[0], entry[1]))];
        (FreeGift, BuyGift) = (Gift(element, "freeGift"), Gift(element, "buyGift"));
    }

    static List<GameReward> Gift(XmlRow element, string column) =>
        [.. Entries(element, column, 3).Select(entry => new GameReward(entry[0], entry[1], entry[2]))];

    static IEnumerable<int[]> Entries(XmlRow element, string column, int fields) =>
        element.Text(column).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(entry =>
            entry.Split(',') is var numbers && numbers.Length >= fields
                ? Array.ConvertAll(numbers[..fields], int.Parse)
                : throw new FormatException($"Each entry of {column} has {fields} numbers."));
}
