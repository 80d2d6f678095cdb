using Engine.UI;

/// <summary>A window about the player's load: the goods, their room and their worth. Its file has a "goodsSheet".</summary>
public abstract class RunBusinessSheetUI : WindowUI
{
    [Child("gridItems")] readonly CellList _gridItems = null!;
    [Child("totals/labCount")] readonly Label _labCount = null!;
    [Child("totals/labProfit")] readonly Label _labProfit = null!;
    [Child("totals/money")] readonly Picture _txMoney = null!;

    protected static CommodityCarData? Car => RunBusinessManager.Instance.GetCommodityCarData();

    protected override bool ClosesOnClickBeside => true;

    protected void InitialDatas()
    {
        if (Car is not { } car) return;
        (_labCount.Text, _labProfit.Text) = ($"{car.Space}", $"{RunBusinessManager.Instance.GetPaid(car.Profit)}");
        RunBusinessModule.SetMoneyIcon(_txMoney);
        _gridItems.Show(car.ListCommodityInfos.Index(),
            static (RunBusinessInfoItem row, (int Index, CommodityData Item) line) => row.SetItemContent(line.Item, line.Index));
        ShowMore(car);
    }

    protected abstract void ShowMore(CommodityCarData car);
}
