/// <summary>A rebate's row that holds on one day of its activity.</summary>
public abstract class DayRebateConfig : RebateConfig
{
    protected DayRebateConfig(IDayRebateRow row) : base(row)
    {
        Day = row.Day;
        Group = row.Group;
        GearType = row.GearType;
        ParamType = row.ParamType;
        Reward = row.Reward;
        BannerCehua = row.BannerCehua;
        State3ButtonType = row.State3ButtonType;
        State3ButtonParam = row.State3ButtonParam;
        Message3 = GetLanguageStr(row.Message3);
        Message4 = GetLanguageStr(row.Message4);
        Button3 = GetLanguageStr(row.Button3);
        GearParam = int.TryParse(row.GearParam, out int amount) ? amount : 0;
    }

    /// <summary>From 1.</summary>
    public int Day { get; }

    /// <summary>The amount that it takes; for single recharges, how often they are rewarded.</summary>
    public int GearParam { get; }

    /// <summary>The product of a single recharge.</summary>
    public int ParamType { get; }

    public string Reward { get; }
    public int Group { get; }
    public int GearType { get; }
    public string BannerCehua { get; }
}
