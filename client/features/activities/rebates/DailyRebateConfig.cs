/// <summary>A reward for an amount recharged or spent on one day.</summary>
public sealed class DailyRebateConfig(DailyRebateXml row) : DayRebateConfig(row)
{
    public static DailyRebateConfig ConvertConfig(DailyRebateXml row) => new(row);
}
