namespace com.quarn.common.message;

/// <summary>The fields that the rows of all offers have, although each offer has a message of its own.</summary>
public interface IOfferRow
{
    int Id { get; }
    int Type { get; }
    string VipLimit { get; }
    string Name { get; }
    string Banner { get; }
    string Message1 { get; }
    string Message2 { get; }
    string Desc { get; }
    string State1 { get; }
    string State3 { get; }
    string Button2 { get; }
}

/// <summary>A row of an offer that pays for reaching a threshold.</summary>
public interface IGearRow : IOfferRow
{
    int GearType { get; }
    int GearParam { get; }
    int BannerButtonType { get; }
    string Reward { get; }
    string BannerButton { get; }
    string BannerMessage1 { get; }
    string Message3 { get; }
    string Button3 { get; }
}

/// <summary>A row of a rebate that begins anew each day.</summary>
public interface IDayRebateRow : IOfferRow
{
    int Day { get; }
    int Group { get; }
    int GearType { get; }
    int ParamType { get; }
    int State3ButtonType { get; }
    string GearParam { get; }
    string Reward { get; }
    string BannerCehua { get; }
    string Message3 { get; }
    string Message4 { get; }
    string Button3 { get; }
    string State3ButtonParam { get; }
}

partial class RechargeOperateInfo : IGearRow;
partial class FundFestivalInfo : IGearRow;
partial class EtfXml : IGearRow;
partial class ChannelRebateXml : IOfferRow;
partial class FosterRebateXml : IOfferRow;
partial class DailyRebateXml : IDayRebateRow;
partial class DailyPayXml : IDayRebateRow;
