/// <summary>A reward for each purchase of one product, so many times on one day.</summary>
public sealed class DailySingleRechargeConfig(DailyPayXml row) : DayRebateConfig(row)
{
    /// <summary>The question before the purchase; {0} is the product.</summary>
    public string Info { get; } = GetLanguageStr(row.Info);

    public static DailySingleRechargeConfig ConvertConfig(DailyPayXml row) => new(row);
}
