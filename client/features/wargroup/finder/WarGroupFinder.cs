/// <summary>Keeps the pages of the realm's war groups that have come, and what the last search found.</summary>
public sealed class WarGroupFinder : Singleton<WarGroupFinder>
{
    readonly Dictionary<int, List<WarGroupSimpleData>> _WarGroupSimpleList = [];
    readonly List<WarGroupSimpleData> _searchWarGroup = [];

    public int maxPage { get; set; }

    /// <summary>Asks for the own group, or for the list of all; the answer opens the window.</summary>
    public void ShowWarGroupUI()
    {
        if (EntityManager.User is not { } user || !SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.WarGroupButton, sendMsg: true))
            return;
        if (user.warGroupId > 0) WarGroupModule.SendGetWarGroupInfoRequest(WarGroupModule.EGetWargroupInfoType.All);
        else RequestWarGroupList();
    }

    public void RequestWarGroupList()
    {
        ClearWarGroupBriefList();
        WarGroupModule.SendWarGroupListRequest(1);
    }

    public void Clear()
    {
        ClearWarGroupBriefList();
        ClearSearchList();
    }

    public void ClearWarGroupBriefList() => _WarGroupSimpleList.Clear();

    public void ClearSearchList() => _searchWarGroup.Clear();

    public void AddWarGroupListInfo(GCWarGroupListResult page)
    {
        if (page.warGroupSimpleList.Count > 0) _WarGroupSimpleList[page.Page] = [.. page.warGroupSimpleList];
    }

    public List<WarGroupSimpleData>? GetWarGroupInfoListByPage(int page) => _WarGroupSimpleList.GetValueOrDefault(page);

    public List<WarGroupSimpleData> GetSearchWarGroupList() => _searchWarGroup;

    public void SetSearchWarGroupResult(WarGroupSimpleData? found)
    {
        ClearSearchList();
        if (found is not null) _searchWarGroup.Add(found);
    }

    public void RefreshApplySuccesWarGroupInfo(IEnumerable<long> ids)
    {
        foreach (var group in _WarGroupSimpleList.Values.SelectMany(page => page).Concat(_searchWarGroup))
            if (ids.Contains(group.WarGroupBase1.Uid)) group.IsApply = 1;
    }
}
