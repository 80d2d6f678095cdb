/// <summary>A reward for an amount recharged or spent on one day.</summary>
public sealed class DailyRebateConfig : DayRebateConfig
{
    public static DailyRebateConfig ConvertConfig(DailyRebateXml row) => new()
    {
        Id = row.Id, Type = row.Type, VipLimit = row.VipLimit, NextId = row.NextId, Banner = row.Banner,
        Name = GetLanguageStr(row.Name), Message1 = GetLanguageStr(row.Message1), Message2 = GetLanguageStr(row.Message2),
        Desc = GetLanguageStr(row.Desc), State1 = GetLanguageStr(row.State1), State3 = GetLanguageStr(row.State3),
        Button2 = GetLanguageStr(row.Button2), Reward = row.Reward, Day = row.Day, Group = row.Group, GearType = row.GearType,
        ParamType = row.ParamType, State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam,
        BannerCehua = row.BannerCehua, Message3 = GetLanguageStr(row.Message3), Message4 = GetLanguageStr(row.Message4),
        Button3 = GetLanguageStr(row.Button3), GearParam = NumberOrZero(row.GearParam),
    };
}
