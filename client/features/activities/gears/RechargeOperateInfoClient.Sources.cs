/// <summary>The five sources of gears.</summary>
public sealed partial class RechargeOperateInfoClient
{
    /// <summary>
    /// For the rush table, whose rows don't pass through the shared constructor.
    /// </summary>
    RechargeOperateInfoClient() { }

    /// <summary>
    /// Copies the columns that the rows of the four other sources share. Object initialisers run
    /// after it, so each ConvertData only adds what is peculiar to its source, and whatever it
    /// leaves out keeps its default.
    /// </summary>
    RechargeOperateInfoClient(IGearRow row)
    {
        Id = row.Id;
        Type = row.Type;
        // Copied at this moment, so a kind that is to be changed in the row must be changed before
        // the conversion.
        GearType = row.GearType;
        GearParam = row.GearParam;
        // Rewards are no text for the player and stay unlocalised; RechargeOperateData parses them
        // later.
        Reward = row.Reward;
        VipLimit = row.VipLimit;
        Banner = row.Banner;
        BannerButtonType = row.BannerButtonType;
        Name = GetLanguageStr(row.Name);
        Desc = GetLanguageStr(row.Desc);
        BannerButton = GetLanguageStr(row.BannerButton);
        BannerMessage1 = GetLanguageStr(row.BannerMessage1);
        Message1 = GetLanguageStr(row.Message1);
        Message2 = GetLanguageStr(row.Message2);
        Message3 = GetLanguageStr(row.Message3);
        State1 = GetLanguageStr(row.State1);
        State3 = GetLanguageStr(row.State3);
        Button2 = GetLanguageStr(row.Button2);
        Button3 = GetLanguageStr(row.Button3);
    }

    /// <summary>
    /// Takes a text that holds all languages and gives the player's. Every shown text of the four
    /// sources with such texts has to pass through here.
    /// </summary>
    public static string GetLanguageStr(string? text) => LocalizationConfig.GetLocalizationSplitString(text);

    /// <summary>
    /// The server's general table, and the only source that fills cycle, which stays 0 for the
    /// others.
    /// </summary>
    public static RechargeOperateInfoClient ConvertData(RechargeOperateInfo row) => new(row)
    {
        BannerButtonParam = row.BannerButtonParam, State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam,
        Info = GetLanguageStr(row.Info), Times = row.Times, backNum = row.BackNum, backReward = row.BackReward, cycle = row.Cycle,
    };

    /// <summary>
    /// The same columns as from the server except cycle. The overload is chosen by the row's type
    /// alone.
    /// </summary>
    public static RechargeOperateInfoClient ConvertData(RechargeConsumptionPrototype row) => new(row)
    {
        BannerButtonParam = row.BannerButtonParam, State3ButtonType = row.State3ButtonType, State3ButtonParam = row.State3ButtonParam,
        Info = GetLanguageStr(row.Info), Times = row.Times, backNum = row.backNum, backReward = row.backReward,
    };

    /// <summary>
    /// Called twice for each pair: first for the free row with reward2 null, then for the paid row
    /// with that result. The button's parameter is turned into a string here, as the record holds
    /// it.
    /// </summary>
    public static RechargeOperateInfoClient ConvertData(FundFestivalInfo row, RechargeOperateInfoClient? reward2) => new(row)
    {
        BannerButtonParam = $"{row.BannerButtonParam}", MaxDay = row.MaxDay, BuyType = row.BuyType, Reward2 = reward2,
    };

    /// <summary>
    /// The plans' rows have no Info, Times or question for the button, so those keep their
    /// defaults. Message4 is filled from this source only.
    /// </summary>
    public static RechargeOperateInfoClient ConvertData(EtfXml row) => new(row)
    {
        BannerButtonParam = $"{row.BannerButtonParam}", MaxDay = row.MaxDay, ParamType = row.ParamType, NextId = row.NextId,
        Message4 = GetLanguageStr(row.Message4),
    };

    /// <summary>This table's texts are in the player's language already.</summary>
    public static RechargeOperateInfoClient ConvertData(UpgradeLimitPrototype row) => new()
    {
        GearType = row.gearType, Type = row.type, Id = row.PrototypeId, Reward = row.reward, VipLimit = row.vipLimit,
        GearParam = row.gearParam, Banner = row.banner, BannerButtonType = row.bannerButtonType,
        BannerButtonParam = row.bannerButtonParam, Name = row.Name, Desc = row.Desc, BannerButton = row.bannerButton,
        BannerMessage1 = row.bannerMessage1, Message1 = row.message1, Message2 = row.message2, Message3 = row.message3,
        State1 = row.state1, State3 = row.state3, Button2 = row.button2, Button3 = row.button3,
        State3ButtonType = row.state3ButtonType, State3ButtonParam = row.state3ButtonParam, Info = row.info, Times = row.times,
        ParamType = row.paramType, rewardNum = row.rewardNum, state4 = row.state4,
    };
}
