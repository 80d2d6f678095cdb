/// <summary>The item exchange: offers that turn collected things into others.</summary>
public sealed class PreferenceLogicItemExchange(int id) : PreferenceLogicBase(EnumPreferenceLogicType.ItemExchange, id), IIsAvailable
{
    readonly OrderedDictionary<int, PropExchangeData> mapData = [];
    PropExchangeData? templetData;

    public override MenuPage Page => MenuPage.Of<PreferenceNodeStyleF>();

    /// <summary>
    /// A repeated Id replaces the earlier offer but keeps its place in the order.
    /// </summary>
    public void AddDataToMap(PropExchangeClient row) => mapData[row.Id] = new(row);

    /// <summary>
    /// The search runs until a row has both a name and a banner, then its result is kept.
    /// </summary>
    public PropExchangeData? GetTempletData() =>
        templetData ??= MainRow(mapData.Values, offer => offer.TempletInfo is { Name: not "", Banner: not "" });

    public bool IsAvailable() => GetTempletData() is not null;

    /// <summary>Those for the player's VIP level.</summary>
    public IEnumerable<PropExchangeData> GetAllData() => mapData.Values.Where(offer => !offer.IsLimit());

    public override string GetName() => GetTempletData()?.TempletInfo.Name ?? "";

    public override string GetEndTime() => EndTimeText(GetTempletData()?.TempletInfo.Message2);

    public override bool HasPending() => GetAllData().Any(offer => offer.GetRewardState() == EnumGameRewardState.CanGet);

    /// <summary>
    /// A change of VIP level counts whatever number comes first, because it decides which offers
    /// GetAllData lets through. Other news must carry this activity's Id first, and an empty param
    /// is ignored.
    /// </summary>
    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param) =>
        param is [int first, ..] && (refreshType == EnumPreferenceRefreshIdType.VipLevel || first == Id);
}
