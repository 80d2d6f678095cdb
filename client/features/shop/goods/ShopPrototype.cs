/// <summary>Whose purchases count towards a limit.</summary>
public enum EnumShopLimitType { None, Personal, Wargroup, Server, Forever }

/// <summary>Something that a shop sells: where it stands, what it costs, who sees it and how many he may have.</summary>
public sealed class ShopPrototype : BasePrototype
{
    const int bothSexes = 2;

    public int ShopId { get; private set; }
    public EnumAttributeType MoneyType { get; private set; }
    public int Price { get; private set; }

    /// <summary>The lowered price; 0 for none.</summary>
    public int Discount { get; private set; }

    public int Bid { get; private set; }
    public int Sid { get; private set; }

    /// <summary>The item by which other screens ask for this row.</summary>
    public int Sid1 { get; private set; }

    public int GroupFather { get; private set; }
    [Text] public int GroupFatherNameId { get; private set; }
    public int GroupSon { get; private set; }
    [Text] public int GroupSonNameId { get; private set; }

    /// <summary>In one purchase.</summary>
    public int MaxNum { get; private set; }

    public int JobLimit { get; private set; }
    public int CampLimit { get; private set; }
    public int SexLimit { get; private set; }

    /// <summary>The lowest and the highest level.</summary>
    public List<int> LevelLimit { get; private set; } = [];

    public EnumShopLimitType LimitRange { get; private set; }

    /// <summary>In one period; 0 for no limit.</summary>
    public int NumLimit { get; private set; }

    /// <summary>-1 never, 0 and 1 daily, 2 weekly, 3 monthly.</summary>
    public int RefreshType { get; private set; }

    /// <summary>Its badge, 1 to 3.</summary>
    public int Sign { get; private set; }

    public string GroupFatherName => GetString(GroupFatherNameId);
    public string GroupSonName => GetString(GroupSonNameId);
    public int UnitPrice => Discount >= 1 ? Discount : Price;
    public ItemDataInfo? Item => Utilities.GetItemDataInfo(Bid, Sid, 1);

    /// <summary>What the limit leaves to the player.</summary>
    public int Remaining => Math.Max(0, NumLimit - ShopModule.Instance.GetAlreadyBuyNum(PrototypeId));

    public bool IsSoldOut => NumLimit > 0 && Remaining == 0;

    /// <summary>The most that he may ask for now; never less than one.</summary>
    public int MostAtOnce => Math.Max(1, NumLimit > 0 ? Math.Min(MaxNum, Remaining) : MaxNum);

    public bool IsVisible => EntityManager.User is { } user
        && (SexLimit == bothSexes || SexLimit == user.sex)
        && (JobLimit == 0 || JobLimit == user.profession)
        && (CampLimit == 0 || CampLimit == (int)IdentityManager.Instance.identityCamp)
        && LevelLimit is [var lowest, var highest, ..] && user.level >= lowest && user.level <= highest;

    protected override void OnLoadData(XmlRow element)
    {
        int Number(string column) => XmlUtil.GetAttribute<int>(element, column);

        (ShopId, MoneyType) = (Number("shopId"), (EnumAttributeType)Number("type"));
        (Price, Discount) = (Number("price"), Number("discountPrice"));
        (Bid, Sid, Sid1) = (Number("bid"), Number("sid"), Number("sid1"));
        (GroupFather, GroupFatherNameId) = (Number("itemType1"), Number("itemType1DesId"));
        (GroupSon, GroupSonNameId) = (Number("itemType2"), Number("itemType2DesId"));
        (JobLimit, CampLimit, SexLimit) = (Number("professionLimit"), Number("campLimit"), Number("sexLimit"));
        (LimitRange, NumLimit, RefreshType) = ((EnumShopLimitType)Number("limitRange"), Number("numbLimit"), Number("refresh"));
        (MaxNum, Sign) = (Number("maxNum"), Number("sign"));
        LevelLimit = GetPrototypeListInt(element, "levelLimit");
    }
}
