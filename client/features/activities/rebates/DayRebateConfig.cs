/// <summary>A rebate's row that holds on one day of its activity.</summary>
public abstract class DayRebateConfig : RebateConfig
{
    /// <summary>From 1.</summary>
    public int Day { get; init; }

    /// <summary>The amount that it takes; for single recharges, how often they are rewarded.</summary>
    public int GearParam { get; init; }

    /// <summary>The product of a single recharge.</summary>
    public int ParamType { get; init; }

    public string Reward { get; init; } = "";
    public int Group { get; init; }
    public int GearType { get; init; }
    public string BannerCehua { get; init; } = "";

    protected static int NumberOrZero(string text) => int.TryParse(text, out int number) ? number : 0;
}
