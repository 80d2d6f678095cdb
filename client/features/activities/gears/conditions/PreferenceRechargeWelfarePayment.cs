using static EnumGameRewardState;

/// <summary>One gear a day, in the order of their ids. The activity's progress is the day of the last.</summary>
public sealed class PreferenceRechargeWelfarePayment(RechargeOperateInfoClient info) : PreferenceRechargeBase(info)
{
    IEnumerable<int> Offered => PreferenceManager.Instance.GearsOf(TempletInfo.Type).Select(gear => gear.Id);

    public override EnumGameRewardState GetRewardState()
    {
        int next = Offered.Where(id => Module.GetRecharge(id) is null).Order().FirstOrDefault();
        return StateOf(IsClaimed, next == TempletInfo.Id && ActivityProgress < PreferenceModule.GetCurDay());
    }

    public override string GetButtonContent(EnumGameRewardState state) => state == CanGet ? TempletInfo.Button2 : "";

    public override void ExecuteSomething()
    {
        if (GetRewardState() == CanGet) SendClaim();
    }

    protected override string NotReachedText() => State3(Offered.Count(id => Module.GetRecharge(id) is not null), TempletInfo.GearParam);
}
