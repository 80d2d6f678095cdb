using static LocalizationConfig;

/// <summary>An offer of the item exchange as the server tells it, in the player's language.</summary>
public sealed class PropExchangeClient
{
    public const int Unlimited = -1;

    readonly PropExchange record;

    PropExchangeClient(PropExchange record) => this.record = record;

    public int Id => record.Id;

    /// <summary>Its activity.</summary>
    public int Type => record.Type;

    public string Banner => record.Banner;
    public string TargetItem => record.TargetItem;
    public string[] ReadyNeedItem => record.NeedItem.Split('|', StringSplitOptions.RemoveEmptyEntries);
    public string VipLimit => record.VipLimit;

    /// <summary>How often one player may exchange.</summary>
    public int times => record.Times;

    /// <summary>How often all players together may; below 1 for no limit.</summary>
    public int rewardNum => record.RewardNum;

    public string Name => GetLocalizationSplitString(record.Name);
    public string Message1 => GetLocalizationSplitString(record.Message1);
    public string Message2 => field ??= GetLocalizationSplitString(record.Message2);
    public string Message3 => GetLocalizationSplitString(record.Message3);
    public string Button => GetLocalizationSplitString(record.Button);
    public string state => GetLocalizationSplitString(record.State);
    public string showTimes => GetLocalizationSplitString(record.ShowTimes);

    public static PropExchangeClient ConvertData(PropExchange record) => new(record);
}
