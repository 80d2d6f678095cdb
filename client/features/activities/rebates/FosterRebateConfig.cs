/// <summary>A reward for so much progress in one field of growth.</summary>
public sealed class FosterRebateConfig : RebateConfig
{
    public string Reward { get; init; } = "";

    /// <summary>The field of growth, and the progress that it takes there.</summary>
    public int Group { get; init; }
    public int Param { get; init; }

    /// <summary>The function where progress is made.</summary>
    public int TiaoZhan { get; init; }

    public int ResetType { get; init; }
    public int Type1 { get; init; }

    public static FosterRebateConfig ConvertData(FosterRebateXml row) => new()
    {
        Id = row.Id, Type = row.Type, VipLimit = row.VipLimit, NextId = row.NextId, Banner = row.Banner,
        Name = GetLanguageStr(row.Name), Message1 = GetLanguageStr(row.Message1), Message2 = GetLanguageStr(row.Message2),
        Desc = GetLanguageStr(row.Desc), State1 = GetLanguageStr(row.State1), State3 = GetLanguageStr(row.State3),
        Button2 = GetLanguageStr(row.Button2), Message3 = GetLanguageStr(row.Message3), Reward = row.Reward, Group = row.Group,
        Param = row.Param, TiaoZhan = row.TiaoZhan, ResetType = row.ResetType, Type1 = row.Type1,
    };
}
