/// <summary>A currency in the list of all that a player has, and the shop that takes it.</summary>
public sealed partial class CurrencySummaryPrototype : BasePrototype
{
    /// <summary>The attribute that holds the amount.</summary>
    [Row<InitPrototype>] public int type { get; private set; }

    /// <summary>The shop screen's two parameters; with another number of pieces there is no shop.</summary>
    public List<string> shopId { get; private set; } = [];
}
