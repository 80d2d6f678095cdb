/// <summary>A reward for each purchase of one product, so many times on one day.</summary>
public sealed class DailySingleRechargeConfig : DayRebateConfig
{
    /// <summary>The question before the purchase; {0} is the product.</summary>
    public string Info { get; init; } = "";

    public static DailySingleRechargeConfig ConvertConfig(DailyPayXml row) => new()
    {
        Id = row.Id, Type = row.Type, VipLimit = row.VipLimit, NextId = row.NextId, Banner = row.Banner,
        Name = GetLanguageStr(row.Name), Message1 = GetLanguageStr(row.Message1), Message2 = GetLanguageStr(row.Message2),
        Desc = GetLanguageStr(row.Desc), State1 = GetLanguageStr(row.State1), State3 = GetLanguageStr(row.State3),
        Button2 = GetLanguageStr(row.Button2), Reward = row.Reward, Day = row.Day, Group = row.Group, GearType = row.GearType,
        ParamType = row.ParamType, State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam,
        BannerCehua = row.BannerCehua, Message3 = GetLanguageStr(row.Message3), Message4 = GetLanguageStr(row.Message4),
        Button3 = GetLanguageStr(row.Button3), Info = GetLanguageStr(row.Info), GearParam = NumberOrZero(row.GearParam),
    };
}
