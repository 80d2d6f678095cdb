/// <summary>An offering that a member can make.</summary>
public sealed partial class SacrificePrototype : BasePrototype
{
    public CostMoneyHelper.CostMoney? cost { get; private set; }

    /// <summary>The merit that he gains.</summary>
    [Column("awardBangGong")] public int contribute { get; private set; }

    /// <summary>What the group's funds gain.</summary>
    [Column("awardMoney")] public int money { get; private set; }

    protected override void OnLoadData(XmlRow element)
    {
        if (element.Text("cost") is { Length: > 0 } price) cost = CostMoneyHelper.CostMoney.Read(price);
    }
}
