/// <summary>A product for real money: a pack of jade, or what another feature sells by its id.</summary>
public sealed partial class ChargePrototype : BasePrototype
{
    /// <summary>In whole units of the payment's currency.</summary>
    [Column("costRmb")] public int Cost { get; private set; }

    public int Channel { get; private set; }

    /// <summary>3 and 4 stand on the recharge page.</summary>
    [Column("type")] public int ChargeType { get; private set; }

    /// <summary>Currency and amount, as are the bonuses of the first purchase and of each later one.</summary>
    [Column("reward")] public List<int> Get { get; private set; } = [];

    [Column("firstReward")] public List<int> FirstGet { get; private set; } = [];
    [Column("extraReward")] public List<int> ElseGet { get; private set; } = [];
    public int VipLimit { get; private set; }

    /// <summary>Its name in the platform's store.</summary>
    public string ProductIds { get; private set; } = "";

    [Column("costDollar")] public int IOSReview_Cost { get; private set; }

    public string PriceText => ShopModule.Instance.GetItemPrice(ProductIds);

    /// <summary>The bonus that the player's next purchase brings.</summary>
    public List<int> Bonus => ShopModule.Instance.FirstList.Contains(PrototypeId) ? ElseGet : FirstGet;

    public static int AmountOf(List<int> gain) => gain.ElementAtOrDefault(1);
}
