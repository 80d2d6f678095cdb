/// <summary>Whose purchases count towards a limit.</summary>
public enum EnumShopLimitType { None, Personal, Wargroup, Server, Forever }

/// <summary>Something that a shop sells: where it stands, what it costs, who sees it and how many he may have.</summary>
public sealed partial class ShopPrototype : BasePrototype
{
    const int bothSexes = 2;

    public int ShopId { get; private set; }
    [Column("type")] public EnumAttributeType MoneyType { get; private set; }
    public int Price { get; private set; }

    /// <summary>The lowered price; 0 for none.</summary>
    [Column("discountPrice")] public int Discount { get; private set; }

    public int Bid { get; private set; }
    public int Sid { get; private set; }

    /// <summary>The item by which other screens ask for this row.</summary>
    public int Sid1 { get; private set; }

    [Column("itemType1")] public int GroupFather { get; private set; }
    [Column("itemType1DesId"), Text] public int GroupFatherNameId { get; private set; }
    [Column("itemType2")] public int GroupSon { get; private set; }
    [Column("itemType2DesId"), Text] public int GroupSonNameId { get; private set; }

    /// <summary>In one purchase.</summary>
    public int MaxNum { get; private set; }

    [Column("professionLimit")] public int JobLimit { get; private set; }
    public int CampLimit { get; private set; }
    public int SexLimit { get; private set; }

    /// <summary>The lowest and the highest level.</summary>
    public List<int> LevelLimit { get; private set; } = [];

    public EnumShopLimitType LimitRange { get; private set; }

    /// <summary>In one period; 0 for no limit.</summary>
    [Column("numbLimit")] public int NumLimit { get; private set; }

    /// <summary>-1 never, 0 and 1 daily, 2 weekly, 3 monthly.</summary>
    [Column("refresh")] public int RefreshType { get; private set; }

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
}
