/// <summary>An attribute has to reach the threshold while prizes are left.</summary>
public sealed class PreferenceRechargePower(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    /// <summary>
    /// Clamped, so 103 taken of 100 leaves 0 and not -3, both in the text and in the test for a
    /// claim.
    /// </summary>
    int curNumber => Math.Max(0, TempletInfo.rewardNum - Module.GetPowerGetNumber(TempletInfo.Type, TempletInfo.Id));

    public override EnumGameRewardState GetRewardState()
    {
        int attribute = EntityManager.User?.GetIntAttribute(TempletInfo.ParamType) ?? 0;
        // Both conditions must hold: a sufficient attribute does not reach the gear once no prize
        // is left. Without a user the attribute counts as 0.
        return StateOf(Module.GetPowerRewardIdState(TempletInfo.Type, TempletInfo.Id), attribute >= TempletInfo.GearParam && curNumber > 0);
    }

    public override string GetStateContent3(EnumGameRewardState state) =>
        Utilities.FormatFailReturnOrigin(TempletInfo.state4, curNumber, TempletInfo.rewardNum);

    protected override void SendClaim() => PreferenceModule.SendMsgCGGetLimitLevelRewardMsg(TempletInfo.Id, TempletInfo.Type);
}
