using Engine.UI;

/// <summary>The team's vote on a caravan's contract. Who says nothing refuses.</summary>
public sealed class RunBusinessContractUI : TeamVoteUI
{
    [Child("Content/labTime")] readonly Label _labTime = null!;
    [Child("Content/labTips")] readonly Label _labTips = null!;
    [Child("labLine")] readonly Label _labLine = null!;
    [Child("labProfit")] readonly Label _labProfit = null!;
    [Child("money")] readonly Picture _txMoney = null!;
    [Child("bonuses")] readonly CellList bonuses = null!;

    CommodityCarData? _carData;

    protected override void LoadTypeContent()
    {
        if (_confirmType == EnumConfirmType.RunBusiness) _carData = RunBusinessManager.Instance.GetCommodityCarData();
        if (_carData is not { } car) return;
        (_labLine.Text, _labProfit.Text) = (car.GetPathName(), $"{RunBusinessManager.Instance.GetPaid(car.Profit)}");
        RunBusinessModule.SetMoneyIcon(_txMoney);
        bonuses.Show(car.ListCarAttributies);
    }

    protected override void ShowTime(int seconds, bool hasAgreed)
    {
        _labTips.Text = hasAgreed ? Lang.RunBusiness_WaitOtherTime.With(seconds) : "";
        _labTime.Text = hasAgreed ? "" : Lang.RunBusiness_BtnCancelTime.With(seconds);
    }

    protected override void ShowMember(RunBusinessMemberItem item, TeamMember member) =>
        item.SetItemContent(member, _carData?.PlayerIsHigh(member.PlayerID) ?? false);
}
