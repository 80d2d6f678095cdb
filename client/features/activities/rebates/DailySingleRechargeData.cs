/// <summary>A row of the rebate for a day's single recharges.</summary>
public sealed class DailySingleRechargeData(PreferenceLogicDailySingleRecharge logic)
    : DayRebateData<DailySingleRechargeConfig>(logic.GearDay)
{
    DailyPay? Today => Module.GetDailyPay(TempletInfo.Type, TempletInfo.Id);

    string ProductName => ChargePrototype.Of(TempletInfo.ParamType)?.Name ?? "";

    public override EnumGameRewardState GetState()
    {
        if (!IsToday || Today is not { } today) return EnumGameRewardState.None;
        // Num counts the rewards taken and Total those earned. With GearParam 3, Num 1 of Total 2
        // can be claimed, 2 of 2 waits for another purchase, and 3 of 3 is finished.
        if (today.Num < today.Total) return EnumGameRewardState.CanGet;
        return today.Num < TempletInfo.GearParam ? EnumGameRewardState.None : EnumGameRewardState.Finish;
    }

    public override Claim ToClaim()
    {
        var row = TempletInfo;
        // The note tells how many rewards remain, here 3 - 2 = 1, and stays empty while one can be
        // claimed or when all are taken. Without data from the server the whole GearParam remains.
        string left = GetState() == EnumGameRewardState.None ? Fill(row.State3, row.GearParam - (Today?.Num ?? 0)) : "";
        var rewards = PreferenceManager.ConvertRewardForRaceAndProfession(row.Reward);
        return Row(Fill(row.Desc, ProductName), rewards, row.Button3) with { Note = left };
    }

    protected override void SendClaim() => PreferenceModule.SendCGDailyPayReward(TempletInfo.Id);

    /// <summary>
    /// The product's id is the action's parameter, and the question names the product.
    /// </summary>
    protected override void Go() => PreferenceManager.ExecuteDoSomething(
        TempletInfo.State3ButtonType, $"{TempletInfo.ParamType}", null, Fill(TempletInfo.Info, ProductName));
}
