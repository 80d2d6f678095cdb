/// <summary>The progress that the server reports has to reach the threshold.</summary>
public sealed class PreferenceRechargeProgress(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    public override (long Value, long Most)? Progress => (ActivityProgress, TempletInfo.GearParam);

    public override EnumGameRewardState GetRewardState() => StateOf(IsClaimed, ActivityProgress >= TempletInfo.GearParam);

    protected override string NotReachedText() => CountText(ActivityProgress);
}
