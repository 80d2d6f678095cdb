/// <summary>Each purchase of one product is rewarded, up to a limit.</summary>
public sealed class PreferenceRechargeCharge(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    int Purchases => Module.GetRechargeCount(TempletInfo.State3ButtonParam);

    public override EnumGameRewardState GetRewardState()
    {
        bool unrewarded = getRewardCount < Purchases;
        // A limit of 0 still pays once: with 1 bought and 0 rewarded the gear is unclaimed and
        // reached, and after that claim 1 >= 0 makes it claimed.
        bool firstWithoutLimit = TempletInfo.Times == 0 && getRewardCount == 0 && unrewarded;
        return StateOf(claimed: getRewardCount >= TempletInfo.Times && !firstWithoutLimit, reached: unrewarded);
    }

    protected override string NotReachedText() => CountText(TempletInfo.Times - Purchases);
}
