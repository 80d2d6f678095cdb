/// <summary>A row of the rebate for growth.</summary>
public sealed class FosterRebateData : RebateData<FosterRebateConfig>
{
    const int goLabel = 41;

    /// <summary>
    /// Counted per Group, so rows of one group share it: at progress 15, a row with Param 10 can be
    /// claimed while one with 20 cannot.
    /// </summary>
    int Progress => Module.GetFosterRebateProgress(TempletInfo.Group);

    public override EnumGameRewardState GetState()
    {
        // Tested first, since the progress alone would still show a claimed row as claimable.
        if (Module.CheckFosterRebateReceived(TempletInfo.Id)) return EnumGameRewardState.Finish;
        return Progress < TempletInfo.Param ? EnumGameRewardState.None : EnumGameRewardState.CanGet;
    }

    public override Claim ToClaim() => Row(TempletInfo.Reward, Progress, TempletInfo.Param, Game.GetL18NString(goLabel));

    protected override void SendClaim() => PreferenceModule.SendCGFosterRebateReward(TempletInfo.Id);

    protected override void Go() => ItemHelper.JumpToOrigin(TempletInfo.TiaoZhan, 0);
}
