/*
 * Holds one limited package as the server describes it, and derives from it whether it can be
 * bought and which text says so. OnLoadDataFromPBC must run first, since it fills all the fields
 * that the other members read. The counts don't change afterwards: ShopModule puts a newly loaded
 * object in place of the old one.
 */
using static LocalizationConfig;

/// <summary>A package that each player may buy a few times. It comes from the server; no table has it.</summary>
public sealed class RewardPackagePrototype : BasePrototype
{
    RewardsByCareer rewards = new("");

    public int PackageType { get; private set; }
    public string Reward { get; private set; } = "";
    public EnumAttributeType MoneyType { get; private set; }
    public int Price { get; private set; }

    /// <summary>What it costs, whatever <see cref="Price"/> says.</summary>
    public int DiscountPrice { get; private set; }

    public int Refresh { get; private set; }
    public string RefreshDesc { get; private set; } = "";
    public int BuyLimitNum { get; private set; }
    public int AlreadyBuyNum { get; private set; }

    /// <summary>The lowest and the highest VIP level.</summary>
    public List<int> VipLimit { get; private set; } = [];

    public string TitleDesc { get; private set; } = "";
    public string LimitDesc { get; private set; } = "";
    public string SaleOutDesc { get; private set; } = "";

    /// <summary>
    /// A limit of 0 counts as sold out from the start, since 0 &gt;= 0.
    /// </summary>
    public bool IsSoldOut => AlreadyBuyNum >= BuyLimitNum;

    /// <summary>A package without a range is for everybody.</summary>
    public bool IsLocked => VipLimit is [var low, var high] && (ShopModule.PlayerVipLevel < low || ShopModule.PlayerVipLevel > high);

    /// <summary>
    /// With 1 of 3 bought, "{0}/{1}" becomes "1/3". Replace, unlike string.Format, accepts a server
    /// text that lacks a placeholder or has other braces.
    /// </summary>
    public string LimitText => IsSoldOut ? SaleOutDesc : LimitDesc.Replace("{0}", $"{AlreadyBuyNum}").Replace("{1}", $"{BuyLimitNum}");

    public string VipText => VipLimit is [var low, var high] ? Lang.PackageForVip.With(low, high) : "";

    public RewardPackagePrototype OnLoadDataFromPBC(OperateLimitBuyInfo info)
    {
        (PrototypeId, PackageType, Reward) = (info.Id, info.Type, info.ItemEquip);
        (Name, Desc) = (GetLocalizationSplitString(info.Name), info.Description);
        // Needs Reward, which the first assignment above has set.
        rewards = new(Reward);
        IconNan = IconNv = info.Icon;
        (MoneyType, Price, DiscountPrice) = ((EnumAttributeType)info.CurrencyType, info.Price, info.DiscountPrice);
        (Refresh, RefreshDesc) = (info.Refresh, GetLocalizationSplitString(info.RefreshDescription));
        (BuyLimitNum, AlreadyBuyNum, VipLimit) = (info.NumbLimit, info.BuyNum, GetPrototypeListInt(info.VipLimit));
        TitleDesc = GetLocalizationSplitString(info.OpenInfo1);
        LimitDesc = GetLocalizationSplitString(info.OpenInfo2);
        SaleOutDesc = GetLocalizationSplitString(info.OpenInfo3);
        // Returned so that a package can be created, loaded and stored in one expression.
        return this;
    }

    public List<GameReward> GetReward(int profession, int race) => rewards.Of(profession, race);
}
