using static EnumGameRewardState;

/// <summary>Who has bought the fund is paid at a level.</summary>
public sealed class PreferenceRechargeFundLevel(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    public override EnumGameRewardState GetRewardState() =>
        ActivityProgress == 0 ? None : StateOf(getRewardCount == 1, (EntityManager.User?.level ?? 0) >= TempletInfo.GearParam);
}
