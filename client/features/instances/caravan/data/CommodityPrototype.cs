/// <summary>A kind of goods that caravans carry.</summary>
public sealed partial class CommodityPrototype : BasePrototype
{
    public int openLevel { get; private set; }

    /// <summary>1 wears a badge.</summary>
    public int highProfit { get; private set; }

    public int space { get; private set; }
    public int price { get; private set; }

    /// <summary>The per cent that robbers can take.</summary>
    public int drop { get; private set; }

    public int exp { get; private set; }
}
