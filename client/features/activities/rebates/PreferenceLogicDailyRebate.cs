/// <summary>Rewards for what is recharged in a day, or for what is spent.</summary>
public sealed class PreferenceLogicDailyRebate(int id)
    : PreferenceLogicDayRebate<DailyRebateConfig, DailyRebateData>(EnumPreferenceLogicType.DailyRebate, id)
{
    public override MenuPage Page => MenuPage.Of<PreferenceDailyRebate>();

    protected override int? Day => PreferenceModule.Instance.GetDailyRebateData(Id)?.Day;

    protected override DailyRebateData NewRow() => new(this);
}
