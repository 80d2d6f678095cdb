/// <summary>A rebate as its page sees it.</summary>
public abstract class PreferenceLogicRebate(EnumPreferenceLogicType logicType, int id) : PreferenceLogicBase(logicType, id), IIsAvailable
{
    /// <summary>The row that describes the page.</summary>
    public abstract RebateConfig? Head { get; }

    /// <summary>The rows that are shown, the claimable ones first.</summary>
    public abstract IEnumerable<Claim> Claims { get; }

    public bool IsAvailable() => Head is not null;

    public override string GetName() => Head?.Name ?? "";

    public override string GetEndTime() => EndTimeText(Head?.Message2);

    /// <summary>Words with the time that is left in their {0}; nothing without either.</summary>
    protected static string CountDown(string? words, long end, bool hasSeconds) =>
        TimeManager.Instance.GetLeftTime(end, showMinutes: true, hasSeconds) is not "" and var left
            ? words?.Replace("{0}", left) ?? ""
            : "";
}

/// <summary>A rebate with its rows.</summary>
public abstract class PreferenceLogicRebate<TConfig, TData>(EnumPreferenceLogicType logicType, int id)
    : PreferenceLogicRebate(logicType, id) where TConfig : RebateConfig where TData : RebateData<TConfig>
{
    readonly OrderedDictionary<int, TData> mapData = [];
    TData? templetData;

    public override RebateConfig? Head => GetTempletData()?.TempletInfo;

    public override IEnumerable<Claim> Claims =>
        GetAllData().OrderBy(row => row.TempletInfo.Id).Select(row => row.ToClaim()).OrderBy(claim => claim.State);

    protected IEnumerable<TData> Rows => mapData.Values;

    public void AddDataToMap(TConfig config)
    {
        mapData.TryAdd(config.Id, NewRow());
        mapData[config.Id].RefreshRechargeOperateInfo(config);
    }

    public TData? GetTempletData() => templetData ??= MainRow(mapData.Values, row => row.TempletInfo.Name != "");

    /// <summary>The rows that the player is shown.</summary>
    public List<TData> GetAllData() => [.. Rows.Where(row => !row.IsLimit())];

    /// <summary>-1 for a row that isn't this activity's.</summary>
    public int GetSidById(int rowId) => mapData.GetValueOrDefault(rowId)?.TempletInfo.Type ?? PreferenceModule.NoActivity;

    public override bool HasPending() => Rows.Any(row => !row.IsLimit() && row.CanGet());

    /// <summary>Each true answer redraws the open page, so only this activity's news and a new VIP level get one.</summary>
    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param)
    {
        if (param is not [int subject, ..]) return false;
        if (refreshType == EnumPreferenceRefreshIdType.VipLevel) RefreshVipLevel(subject);
        else if (subject != Id) return false;
        else if (operateType == EnumOperateType.Initial) RefreshVipLevel(EntityManager.User?.VIPLevel ?? -1);
        return true;
    }

    public void RefreshVipLevel(int vipLevel)
    {
        foreach (var row in Rows) row.SetVipLevel(vipLevel);
    }

    protected abstract TData NewRow();
}
