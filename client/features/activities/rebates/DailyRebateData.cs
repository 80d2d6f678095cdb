/// <summary>A row of the rebate for a day's recharges, or for its spending.</summary>
public sealed class DailyRebateData(PreferenceLogicDailyRebate logic) : DayRebateData<DailyRebateConfig>(logic.GearDay)
{
    GCPushDailyRebateData? Today => Module.GetDailyRebateData(TempletInfo.Type);

    public override EnumGameRewardState GetState()
    {
        // A row of another day is None even if its reward was claimed, because the history is
        // looked at only afterwards.
        if (!IsToday || Today is not { } today) return EnumGameRewardState.None;
        // Tested before the amount, which still meets the threshold after a claim and would offer
        // the row again.
        if (today.historyList.Contains(TempletInfo.Id)) return EnumGameRewardState.Finish;
        return today.Money >= TempletInfo.GearParam ? EnumGameRewardState.CanGet : EnumGameRewardState.None;
    }

    public override Claim ToClaim()
    {
        var claim = Row(TempletInfo.Reward, Today?.Money ?? 0, TempletInfo.GearParam, TempletInfo.Button3);
        // Rows of any type but DailyRebatePay take Button2 as caption and a greyed button.
        return TempletInfo.Type == PreferenceModule.DailyRebatePay ? claim : claim with { Caption = TempletInfo.Button2, IsGreyed = true };
    }

    protected override void SendClaim() => PreferenceModule.SendCGDailyRebateReward(TempletInfo.Id);
}
