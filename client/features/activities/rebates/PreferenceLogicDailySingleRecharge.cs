/// <summary>Rewards for buying the products of the day.</summary>
public sealed class PreferenceLogicDailySingleRecharge(int id)
    : PreferenceLogicDayRebate<DailySingleRechargeConfig, DailySingleRechargeData>(EnumPreferenceLogicType.DailySingleRecharge, id)
{
    public override MenuPage Page => MenuPage.Of<PreferenceDailySingleRecharge>();

    /// <summary>
    /// Null until the server has sent this activity's data; GearDay is then null too, so no row
    /// counts as today's and GetEndTime is empty.
    /// </summary>
    protected override int? Day => PreferenceModule.Instance.GetDailySingleRechargeData(Id)?.Day;

    protected override DailySingleRechargeData NewRow() => new(this);
}
