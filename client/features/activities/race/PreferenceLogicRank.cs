/// <summary>A rank activity: its tiers of prizes, its ranking, and a second one that a button switches to.</summary>
public sealed class PreferenceLogicRank(int id) : PreferenceLogicBase(EnumPreferenceLogicType.Rank, id), IIsAvailable
{
    /// <summary>The action of a button whose parameter is the second ranking.</summary>
    public const int Switches = 3;

    readonly OrderedDictionary<int, PreferenceRankData> mapData = [];
    readonly Dictionary<int, List<PreferenceRankInfo>> mapRankInfos = [];
    PreferenceRankData? templetData;

    public override MenuPage Page => MenuPage.Of<PreferenceNodeRankB>();

    /// <summary>The ranking that the page shows.</summary>
    public int CurrentRankType { get; private set; }

    public void AddDataToMap(OperateRankInfo row) => Put(mapData, row.Id, new(row));

    public PreferenceRankData? GetTempletData() => templetData ??= MainRow(mapData.Values, row => row.IsMain);

    public bool IsAvailable() => GetTempletData() is not null;

    public IEnumerable<PreferenceRankData> GetAllData() => mapData.Values;

    public override string GetName() => GetTempletData()?.TempletInfo.Name ?? "";

    public override string GetEndTime() => EndTimeText(GetTempletData()?.TempletInfo.Message1);

    public override bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param)
    {
        if (refreshType != EnumPreferenceRefreshIdType.Rank || param is not [int type, ..]) return false;
        if (GetTempletData()?.TempletInfo is not { } row) return false;
        bool isSecond = row.Button1type == Switches || type == row.Button1Param || row.Button2type == Switches && type == row.Button2Param;
        if (type != Id && !isSecond) return false;
        mapRankInfos[type] = [.. PreferenceRankInfo.AllOf(type)];
        return true;
    }

    /// <summary>None until that ranking has arrived.</summary>
    public List<PreferenceRankInfo>? GetListRank(int type) => mapRankInfos.GetValueOrDefault(type);

    public PreferenceRankInfo GetMyRankInfo(int type) => PreferenceRankInfo.OwnIn(GetListRank(type) ?? []);

    /// <summary>Chooses a ranking and asks for it.</summary>
    public void SetCurrentType(int type) => RankModule.Instance.GetRankListByType(CurrentRankType = type);

    public void ExecuteFunction(int action, int param)
    {
        if (!IsAvailable()) return;
        if (action == Switches) SetCurrentType(param == CurrentRankType ? Id : param);
        else PreferenceManager.ExecuteDoSomething(action, $"{param}", null, null);
    }
}
