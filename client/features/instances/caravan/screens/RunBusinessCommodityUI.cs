using Engine.UI;
using static NotificationNames;

/// <summary>The goods on offer, and the room and worth of those that are chosen.</summary>
[Control("RunbusinessCommodityUI")]
public sealed class RunBusinessCommodityUI : Component
{
    [Child("Content/grid")] readonly CellList _grid = null!;
    [Child("Content/bottom/labSpace")] readonly Label _labSpace = null!;
    [Child("Content/bottom/barSpace")] readonly ProgressBar barSpace = null!;
    [Child("Content/bottom/labPriceMin")] readonly Label _labPriceMin = null!;
    [Child("Content/bottom/labPrice")] readonly Label _labPrice = null!;
    [Child("Content/bottom/money{0}")] readonly Picture[] money = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;

    static RunBusinessCommodityManager Purchase => RunBusinessCommodityManager.Instance;

    protected override void OnWake()
    {
        _btnOK.OnClick(EventClickbtnOK);
        Array.ForEach(money, RunBusinessModule.SetMoneyIcon);
        this.Follow(InitialView, RUNBUSINESS_REFRESH_COMMODITY);
        this.Listen(RUNBUSINESS_REFRESH_BUYCOUNT, RefreshContent);
    }

    void InitialView()
    {
        _grid.Show(RunBusinessCommodityManager.GetListCommodity().Values);
        RefreshContent();
    }

    void RefreshContent()
    {
        _labSpace.Text = $"{Purchase.TempSpace}/{Purchase.SpaceMax}";
        barSpace.ShowShare(Purchase.TempSpace, Purchase.SpaceMax);
        (_labPriceMin.Text, _labPrice.Text) = (Paid(Purchase.TempCommodityPriceMin), Paid(Purchase.TempCommodityPrice));
        _btnOK.Interactive = Purchase.TempSpace > 0;
    }

    static string Paid(int profit) => $"{RunBusinessManager.Instance.GetPaid(profit)}";

    static void EventClickbtnOK()
    {
        if (Purchase.TempSpace == 0) LogCtrl.Debug(" Not Select ");
        else if (IsAtDailyLimit()) CombineMsgBoxUI.Warn(EnumBoundTipsType.RunBusiness, Confirm);
        else Confirm();

        static void Confirm() => Screens.OpenMutexUI(EnumUIType.Panel_RunBusinessConfirmUI);
    }

    static bool IsAtDailyLimit() =>
        IdentityManager.Instance is { identityCamp: not EnumIdentityType.Robber, LevelRow: { } row }
        && row.DailyRewardLimitDict.TryGetValue((int)RunBusinessManager.GetRewardType(), out int limit)
        && RunBusinessManager.Instance.DailyTotal >= limit;
}
