/// <summary>Rewards for growth: strengthening, learning and the like.</summary>
public sealed class PreferenceLogicFosterRebate(int id)
    : PreferenceLogicRebate<FosterRebateConfig, FosterRebateData>(EnumPreferenceLogicType.FosterRebate, id)
{
    public override MenuPage Page => MenuPage.Of<PreferenceFosterRebate>();

    protected override FosterRebateData NewRow() => new();
}
