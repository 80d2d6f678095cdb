/// <summary>A gear: one row of a recharge activity, with its reward, its condition and its words, whichever source it came from.</summary>
public sealed partial class RechargeOperateInfoClient
{
    /// <summary>The values of <see cref="BuyType"/>.</summary>
    public const int Free = 0, Paid = 1;

    public int Id { get; init; }

    /// <summary>The activity.</summary>
    public int Type { get; init; }

    public int GearType { get; set; }
    public EnumPreferenceOperateType Kind => (EnumPreferenceOperateType)GearType;

    /// <summary>The threshold: an amount, a level or a day, as the kind says.</summary>
    public int GearParam { get; init; }

    public string Reward { get; set; } = "";
    public string VipLimit { get; init; } = "";

    // The page's head, which the first gear with a name describes. The messages: description, time left, note on the reset.
    public string Name { get; init; } = "";
    public string Banner { get; init; } = "";
    public string Message1 { get; init; } = "";
    public string Message2 { get; init; } = "";
    public string Message3 { get; init; } = "";
    public string Message4 { get; init; } = "";
    public string BannerButton { get; init; } = "";
    public int BannerButtonType { get; init; }
    public string BannerButtonParam { get; init; } = "";
    public string BannerMessage1 { get; init; } = "";

    // The row. In these names 1 is claimed, 2 claimable, 3 not reached and 4 the stock.
    public string Desc { get; init; } = "";
    public string State1 { get; init; } = "";
    public string Button2 { get; init; } = "";
    public string State3 { get; init; } = "";
    public string Button3 { get; init; } = "";
    public int State3ButtonType { get; init; }
    public string state4 { get; init; } = "";

    /// <summary>For single recharges also the product whose purchases count.</summary>
    public int State3ButtonParam { get; init; }

    /// <summary>The question before the action of a gear that isn't reached.</summary>
    public string Info { get; init; } = "";

    /// <summary>How often a single recharge is rewarded.</summary>
    public int Times { get; init; }

    /// <summary>The attribute that a rush compares, and how many such prizes there are.</summary>
    public int ParamType { get; init; }
    public int rewardNum { get; init; }

    /// <summary>The back reward: on how many days it is paid, and what.</summary>
    public int backNum { get; init; }
    public string backReward { get; init; } = "";

    /// <summary>The festival fund's free gear beside this paid one.</summary>
    public RechargeOperateInfoClient? Reward2 { get; init; }
    public int BuyType { get; init; }
    public int MaxDay { get; init; }

    public int NextId { get; init; }
    public int cycle { get; init; }
}
