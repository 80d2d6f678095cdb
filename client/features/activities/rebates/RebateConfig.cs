/// <summary>What the rows of all rebates have. The first row with a name also describes the page's head.</summary>
public abstract class RebateConfig(IOfferRow row)
{
    public int Id { get; } = row.Id;

    /// <summary>The activity.</summary>
    public int Type { get; } = row.Type;

    public string VipLimit { get; } = row.VipLimit;

    // The head. The messages: description, time left, a second line, and what stands before the time left after the end.
    public string Name { get; } = GetLanguageStr(row.Name);
    public string Banner { get; } = row.Banner;
    public string Message1 { get; } = GetLanguageStr(row.Message1);
    public string Message2 { get; } = GetLanguageStr(row.Message2);
    public string Message3 { get; init; } = "";
    public string Message4 { get; init; } = "";

    // The row. In these names 1 is claimed, 2 claimable and 3 not reached.
    public string Desc { get; } = GetLanguageStr(row.Desc);
    public string State1 { get; } = GetLanguageStr(row.State1);
    public string Button2 { get; } = GetLanguageStr(row.Button2);
    public string State3 { get; } = GetLanguageStr(row.State3);
    public string Button3 { get; init; } = "";
    public int State3ButtonType { get; init; }
    public string State3ButtonParam { get; init; } = "";

    protected static string GetLanguageStr(string? text) => LocalizationConfig.GetLocalizationSplitString(text);
}
