/*
 * Decides whether one gear of a festival fund is unbought, too early, claimable or taken, and lets
 * its button act on that. GetRewardState combines the activity's progress, the day counted from
 * the fund's start and the records of taken gears; ExecuteSomething asks it again at the click.
 */
using static EnumGameRewardState;

/// <summary>One half of a festival day, the free or the paid one. The fund's first day is day 0.</summary>
public sealed class PreferenceRechargeFundFestival(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    bool IsPaid => TempletInfo.BuyType == RechargeOperateInfoClient.Paid;

    public override EnumGameRewardState GetRewardState()
    {
        if (IsPaid && ActivityProgress == 0) return NotBuy;
        // Only the end is known, so the start is counted back: with MaxDay 7 it lies seven days of
        // milliseconds earlier.
        long start = PreferenceManager.Instance.GetEndTime(TempletInfo.Type, out _) - TempletInfo.MaxDay * TimeSpan.MillisecondsPerDay;
        if (DaysSince(start) < TempletInfo.GearParam) return None;
        // CanGetAgain means that the linked Reward2 is taken while this gear is not.
        return IsTaken(TempletInfo) ? EnumGameRewardState.Finish : IsTaken(TempletInfo.Reward2) ? CanGetAgain : CanGet;
    }

    public override string GetButtonContent(EnumGameRewardState state) => state switch
    {
        CanGet or CanGetAgain => TempletInfo.Button2,
        NotBuy => TempletInfo.Button3,
        _ => "",
    };

    public override void ExecuteSomething()
    {
        var gear = TempletInfo;
        if (!IsPaid || GetRewardState() is CanGet or CanGetAgain) PreferenceModule.SendMsgCGGetFundFestival(gear.Id, gear.Type);
        else PreferenceManager.ExecuteDoSomething(gear.BannerButtonType, gear.BannerButtonParam, null, gear.BannerMessage1);
    }

    static bool IsTaken(RechargeOperateInfoClient? gear) => gear is not null && Module.GetFundFestivalData(gear.Id) is not null;
}
