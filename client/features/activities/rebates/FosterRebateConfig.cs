/// <summary>A reward for so much progress in one field of growth.</summary>
public sealed class FosterRebateConfig(FosterRebateXml row) : RebateConfig(row)
{
    public string Reward { get; } = row.Reward;

    /// <summary>The field of growth, and the progress that it takes there.</summary>
    public int Group { get; } = row.Group;
    public int Param { get; } = row.Param;

    /// <summary>The function where progress is made.</summary>
    public int TiaoZhan { get; } = row.TiaoZhan;

    public int ResetType { get; } = row.ResetType;
    public int Type1 { get; } = row.Type1;

    public static FosterRebateConfig ConvertData(FosterRebateXml row) => new(row) { Message3 = GetLanguageStr(row.Message3) };
}
