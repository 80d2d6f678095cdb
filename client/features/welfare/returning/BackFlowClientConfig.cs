/// <summary>A step of the returning player's chain, as the server describes it. The first also gives the page its words.</summary>
public sealed class BackFlowClientConfig(BackFlowConfig sent)
{
    public int Id => sent.Id;

    /// <summary>0 ends the chain.</summary>
    public int NextId => sent.NextId;

    /// <summary>The points that it takes.</summary>
    public int Activity => sent.Activity;

    public string Reward => sent.Reward;
    public string Banner => sent.Banner;

    /// <summary>The function where points are earned.</summary>
    public int UIId => sent.Ui;

    /// <summary>The title of a step, and of the page.</summary>
    public string Message1 => Words(sent.Message1);
    public string Message2 => Words(sent.Message2);

    /// <summary>For a step that isn't reached, one that can be claimed, and one that is taken.</summary>
    public string Button1 => Words(sent.Button1);
    public string Button2 => Words(sent.Button2);
    public string Button3 => Words(sent.Button3);

    static string Words(string? text) => LocalizationConfig.GetLocalizationSplitString(text);
}
