/*
 * Decides from the number of instalments taken and the day of the last whether today's can be
 * claimed. The record it reads is written by PreferenceModule, which also counts each successful
 * claim.
 */
using static EnumGameRewardState;

/// <summary>After the activity the gear that was reached pays once a day, until the server ends it.</summary>
public sealed class PreferenceRechargeBackReward(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    RechargeBackInfo? Taken => Module.GetRechargeBackInfo(TempletInfo.Id);

    /// <summary>
    /// Cases are tried in order: no record or a negative count is None, a count of 0 is open
    /// whatever the day, and otherwise the last day must lie before today.
    /// </summary>
    public override EnumGameRewardState GetRewardState() => Taken switch
    {
        null or { backNum: < 0 } => None,
        { backNum: 0 } => CanGet,
        { day: var last } => last < PreferenceModule.GetCurDay() ? CanGet : EnumGameRewardState.Finish,
    };

    /// <summary>
    /// With 2 of 7 taken it shows "2/7", and the claimed text on a second line unless an instalment
    /// is open.
    /// </summary>
    public override string GetStateContent1(EnumGameRewardState state) =>
        Taken is { } taken ? $"{taken.backNum}/{TempletInfo.backNum}" + (state == CanGet ? "" : $"\n{TempletInfo.State1}") : "";

    public override void ExecuteSomething()
    {
        if (GetRewardState() == CanGet) PreferenceModule.SendMsgCGGetRechargeOperate(PreferenceModule.Instalment, TempletInfo.Type);
    }
}
