/// <summary>A share of what he has paid that comes back to a player of certain platforms.</summary>
public sealed class ChannelRebateConfig : RebateConfig
{
    /// <summary>The currency that comes back.</summary>
    public int Reward { get; init; }

    /// <summary>The least amount that counts.</summary>
    public int Limit { get; init; }

    /// <summary>In percent.</summary>
    public int Rebate { get; init; }

    public List<int> Channel { get; init; } = [];

    public static ChannelRebateConfig ConvertConfig(ChannelRebateXml row) => new()
    {
        Id = row.Id, Type = row.Type, VipLimit = row.VipLimit, NextId = row.NextId, Banner = row.Banner,
        Name = GetLanguageStr(row.Name), Message1 = GetLanguageStr(row.Message1), Message2 = GetLanguageStr(row.Message2),
        Desc = GetLanguageStr(row.Desc), State1 = GetLanguageStr(row.State1), State3 = GetLanguageStr(row.State3),
        Button2 = GetLanguageStr(row.Button2), Message4 = GetLanguageStr(row.Message4), Button3 = GetLanguageStr(row.Button3),
        State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam, Reward = row.Reward, Limit = row.Limit,
        Rebate = row.Rebate, Channel = BasePrototype.GetPrototypeListInt(row.Channel),
    };
}
