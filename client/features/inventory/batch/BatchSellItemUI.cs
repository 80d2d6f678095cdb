/// <summary>Sells a part of a stack, or all of it.</summary>
public sealed class BatchSellItemUI : BatchItemUI
{
    [Child("total")] readonly MoneyItem total = null!;

    protected override int Title => LangStringDefine.BatchSell;

    protected override bool ClosesOnClickBeside => true;

    protected override int Most(PackageItem item) => item.num;

    protected override void OnCount(PackageItem item, int chosen) =>
        total.SetMoney(EnumAttributeType.Coin, (long)chosen * (item.GetItemPrototype()?.price ?? 0));

    protected override void Confirm(PackageItem item, int chosen) => item.Sell(chosen);
}
