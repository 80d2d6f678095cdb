using static EnumGameRewardState;

/// <summary>A plan pays one more gear each day; the day of its purchase is day 1.</summary>
public sealed class PreferenceRechargeETF(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    public override EnumGameRewardState GetRewardState() => Module.GetETFData(TempletInfo.Type) is { BuyTime: not 0 } plan
        ? StateOf(plan.rewardListList.Contains(TempletInfo.Id), DaysSince(plan.BuyTime) + 1 >= TempletInfo.GearParam)
        : NotBuy;

    public override string GetStateContent3(EnumGameRewardState state) => state == None ? State3(TempletInfo.GearParam) : "";

    public override void ExecuteSomething() => PreferenceModule.SendGetEtfReward(TempletInfo.Type, TempletInfo.Id);

    protected override string NotReachedText() => "";
}
