/// <summary>A share of what he has paid that comes back to a player of certain platforms.</summary>
public sealed class ChannelRebateConfig(ChannelRebateXml row) : RebateConfig(row)
{
    /// <summary>The currency that comes back.</summary>
    public int Reward { get; } = row.Reward;

    /// <summary>The least amount that counts.</summary>
    public int Limit { get; } = row.Limit;

    /// <summary>In percent.</summary>
    public int Rebate { get; } = row.Rebate;

    public List<int> Channel { get; } = BasePrototype.GetPrototypeListInt(row.Channel);

    public static ChannelRebateConfig ConvertConfig(ChannelRebateXml row) => new(row)
    {
        Message4 = GetLanguageStr(row.Message4), Button3 = GetLanguageStr(row.Button3),
        State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam,
    };
}
