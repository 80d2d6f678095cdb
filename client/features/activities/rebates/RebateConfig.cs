/// <summary>What the rows of all rebates have. The first row with a name also describes the page's head.</summary>
public abstract class RebateConfig
{
    public int Id { get; init; }

    /// <summary>The activity.</summary>
    public int Type { get; init; }

    public string VipLimit { get; init; } = "";
    public int NextId { get; init; }

    // The head. The messages: description, time left, a second line, and what stands before the time left after the end.
    public string Name { get; init; } = "";
    public string Banner { get; init; } = "";
    public string Message1 { get; init; } = "";
    public string Message2 { get; init; } = "";
    public string Message3 { get; init; } = "";
    public string Message4 { get; init; } = "";

    // The row. In these names 1 is claimed, 2 claimable and 3 not reached.
    public string Desc { get; init; } = "";
    public string State1 { get; init; } = "";
    public string Button2 { get; init; } = "";
    public string State3 { get; init; } = "";
    public string Button3 { get; init; } = "";
    public int State3ButtonType { get; init; }
    public string State3ButtonParam { get; init; } = "";

    protected static string GetLanguageStr(string? text) => LocalizationConfig.GetLocalizationSplitString(text);
}
