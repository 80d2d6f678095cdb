/// <summary>A merchant's car or a robber's loot, with the figures that screens show of it.</summary>
public sealed partial class CommodityCarData
{
    /// <summary>Two keys among the team's bonuses that are no attributes.</summary>
    public const int ShieldKey = -2, BottomRateKey = -1;

    /// <summary>
    /// The guards of this car, against which PlayerIsHigh checks a player. Clear leaves them in
    /// place.
    /// </summary>
    readonly List<long> playerIds = [];

    /// <summary>Its entity; 0 without one.</summary>
    public long CarId { get; private set; }

    public List<CommodityData> ListCommodityInfos { get; } = [];
    public List<AttributeDataLong> ListCarAttributies { get; private set; } = [];
    public List<AttributeDataLong> ListTeamAttributies { get; private set; } = [];
    public int Space { get; private set; }
    /// <summary>
    /// Normally the sum from RefreshProfit, but a contract or the server may set it directly. Any
    /// later RefreshProfit, also by way of SetPathId, replaces such a figure.
    /// </summary>
    public int Profit { get; set; }
    public int MinProfit { get; private set; }
    public int Capacity { get; set; }
    public int PathId { get; private set; }

    /// <summary>The run's end in milliseconds since 1970; 0 before it has begun.</summary>
    public long TimeOut { get; set; }

    /// <summary>Where the server last said it was.</summary>
    public int SceneId { get; private set; }
    public Vector3 Position { get; private set; }

    public bool IsMember { get; private set; }

    public bool IsLoaded => ListCommodityInfos.Count > 0;

    public void InitialCarInfo(CarInfo info)
    {
        CarId = info.Id;
        InitialCommodity(info.commodityInfoListList);
        InitialAttribute(info.attrAdditionList);
        InitialTeamAttribute(info.attrAdditionOtherList);
        // Shield and bottom rate live in the team's list under their own keys. They must follow
        // InitialTeamAttribute, which replaces that list and would drop them.
        SetShieldHp(info.ShieldVal);
        SetMinRate(info.BottomRate);
        // An empty list, like an absent capacity or timeout below, means nothing new: the earlier
        // value stays.
        if (info.playerIdsList.Count > 0) SetPlayerIds(info.playerIdsList);
        if (info.HasCarryCapacityMax) Capacity = info.CarryCapacityMax;
        if (info.HasTimeout) TimeOut = info.Timeout;
        LogCtrl.Debug("Car {0}: {1} goods, {2} bonuses", CarId, ListCommodityInfos.Count, ListCarAttributies.Count);
    }

    public void InitialCommodity(IReadOnlyList<CommodityInfo> records)
    {
        ListCommodityInfos.Clear();
        foreach (var record in records) Addition(CommodityData.CreateCommodityData(record));
        // The first record's leg is taken for the whole load. SetPathId also works out the
        // figures, so only an empty list, which names no leg, needs RefreshProfit itself.
        if (records.Count > 0) SetPathId(records[0].PathId);
        else RefreshProfit();
    }

    public void InitialAttribute(IEnumerable<PBAttr> records) =>
        ListCarAttributies = [.. records.Select(record => new AttributeDataLong(record.Key, record.Value))];

    public void InitialTeamAttribute(IEnumerable<CharacterAttr> records) =>
        ListTeamAttributies = [.. records.Select(record => new AttributeDataLong(record.Key, record.Value))];

    /// <summary>
    /// Keeps one entry for each key: setting a shield of 500 and then 300 leaves a single entry of
    /// 300.
    /// </summary>
    public void SetTeamAttributie(int key, long value)
    {
        int at = ListTeamAttributies.FindIndex(bonus => bonus.Key == key);
        if (at < 0) ListTeamAttributies.Add(new(key, value));
        else ListTeamAttributies[at] = new(key, value);
    }

    public void SetShieldHp(long value) => SetTeamAttributie(ShieldKey, value);

    public void SetMinRate(long value) => SetTeamAttributie(BottomRateKey, value);

    /// <summary>
    /// Gives 0 when no shield has been set.
    /// </summary>
    public long GetMaxShieldHp() => ListTeamAttributies.Find(static bonus => bonus.Key == ShieldKey)?.Value ?? 0;

    /// <summary>He is a guard of the team, and of this car.</summary>
    public bool PlayerIsHigh(long playerId) =>
        TeamModule.GetMember(playerId)?.IdentityId == (int)EnumIdentityType.ArmedEscort && playerIds.Contains(playerId);

    public void SetCarPosition(int sceneId, Vector3 position) => (SceneId, Position) = (sceneId, position);

    public void SetCarId(long id) => CarId = id;

    public void SetIsMember(bool isMember) => IsMember = isMember;

    /// <summary>
    /// Accepts null, so goods without a row can be passed straight on and are skipped. It leaves
    /// the figures alone; call RefreshProfit after the last addition.
    /// </summary>
    public void Addition(CommodityData? goods)
    {
        if (goods is not null) ListCommodityInfos.Add(goods);
    }

    public CommodityData? GetData(Predicate<CommodityData> match) => ListCommodityInfos.Find(match);

    public void SetPathId(int pathId)
    {
        PathId = pathId;
        // Goods are valued by the leg in their own info, so each must get the new one before the
        // figures are worked out. Three pieces at a price of 100 are worth 450 on a leg with a
        // pathPrice of 1.5.
        foreach (var goods in ListCommodityInfos) goods.Info.PathId = pathId;
        RefreshProfit();
    }

    public void RefreshProfit()
    {
        // The extra reward counts towards both profits but takes no space, so an empty car still
        // shows it as profit.
        int extra = RunBusinessCommodityManager.Instance.ExtraReward;
        Space = Total(static goods => goods.GetSumSpace());
        Profit = Total(static goods => goods.GetSumPrice(), extra);
        MinProfit = Total(static goods => goods.GetMinProfig(), extra);

        // Adds up as long and caps the result: two kinds worth 1,500,000,000 each show
        // 2,147,483,647 instead of wrapping round to a negative number.
        int Total(Func<CommodityData, long> amount, int more = 0) => (int)Math.Min(ListCommodityInfos.Sum(amount) + more, int.MaxValue);
    }

    /// <summary>
    /// A leg with a next one reads as "start--end", the last as its own name, and an unknown one as
    /// empty text.
    /// </summary>
    public string GetPathName() => RunBusinessPathProtytype.Of(PathId) switch
    {
        { Next: { } next } leg => $"{leg.pathDes}--{next.pathDes}",
        var last => last?.pathDes ?? "",
    };

    /// <summary>The other figures stay until the server tells new ones.</summary>
    public void Clear()
    {
        // IsLoaded turns false at once, while Space and both profits keep their old values until
        // the next RefreshProfit.
        ListCommodityInfos.Clear();
        ListCarAttributies = [];
        (TimeOut, CarId) = (0, 0);
    }

    void SetPlayerIds(IEnumerable<long> ids)
    {
        // The ids are copied in, and replace the former guards rather than joining them.
        playerIds.Clear();
        playerIds.AddRange(ids);
    }
}
