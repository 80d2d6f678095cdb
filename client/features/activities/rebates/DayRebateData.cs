/// <summary>A rebate's row that holds on one day. Without a VIP band it is never shown.</summary>
/// <param name="gearDay">The day whose rows hold now; none before the server has told the day.</param>
public abstract class DayRebateData<TConfig>(Func<int?> gearDay) : RebateData<TConfig> where TConfig : DayRebateConfig
{
    protected bool IsToday => gearDay() == TempletInfo.Day;

    public override bool IsLimit() => !Band.IsSet || base.IsLimit() || !IsToday;
}
