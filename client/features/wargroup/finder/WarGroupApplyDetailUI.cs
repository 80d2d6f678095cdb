using Engine.UI;
using static NotificationNames;

/// <summary>The page on which a player leafs through the war groups, searches them, and asks to join.</summary>
public sealed class WarGroupApplyDetailUI : ShownPage
{
    [Child("WarGroupListView")] readonly CellList list = null!;
    [Child("prePageBtn")] readonly Button back = null!;
    [Child("nextPageBtn")] readonly Button forward = null!;
    [Child("page")] readonly Label pageLabel = null!;
    [Child("searchInput")] readonly TextInput searchInput = null!;
    [Child("searchBtn")] readonly Button search = null!;
    [Child("clearSearchBtn")] readonly Button clearSearch = null!;
    [Child("selectNode")] readonly Node details = null!;
    [Child("selectNode/icon")] readonly Picture flag = null!;
    [Child("selectNode/groupName")] readonly Label groupName = null!;
    [Child("selectNode/desc")] readonly Label notice = null!;
    [Child("selectNode/contactHeader")] readonly Button contact = null!;
    [Child("emptyNode")] readonly Node nothingFound = null!;
    [Child("serverEmptyUI")] readonly Node noGroups = null!;
    [Child("applyBtn")] readonly Button apply = null!;
    [Child("batchApplyBtn")] readonly Button applyToAll = null!;

    int _curPage = 1;
    bool showsFound;
    List<WarGroupSimpleData> shown = [];
    WarGroupSimpleData? selected;

    static WarGroupFinder Finder => WarGroupFinder.Instance;

    protected override void OnWake()
    {
        back.OnClick(() => Turn(_curPage - 1, LangStringDefine.WARGROUP_APPLY_FIRSTPAGE));
        forward.OnClick(() => Turn(_curPage + 1, LangStringDefine.WARGROUP_APPLY_MAXPAGE));
        search.OnClick(Search);
        clearSearch.OnClick(ClearSearch);
        contact.OnClick(WriteToLeader);
        apply.OnClick(Apply);
        applyToAll.OnClick(() => AskFor(shown.Where(group => !HasApplied(group) && !IsFull(group))));
        searchInput.Changed += text =>
        {
            clearSearch.Node.Active = text != "";
            if (text == "" && showsFound) ClearSearch();
        };
        searchInput.Submitted += _ => Search();
        ListenWhileShown(WARGROUP_APPLYUI_REFRESH_WARGROUPLIST, told => ShowPage(told.ParamLength > 0 ? told.GetParam<int>(0) : _curPage));
        ListenWhileShown(WARGROUP_APPLYUI_REFRESH_SEARCHLIST, _ => ShowFound());
        ListenWhileShown(WARGROUP_APPLYUI_APPLY_REFRESH, _ => Draw());
    }

    protected override void OnShown()
    {
        searchInput.Placeholder = Lang.WARGROUP_SEARCH_EMPTY;
        EmptySearch();
        RefreshListviewByPage(_curPage);
    }

    static bool HasApplied(WarGroupSimpleData group) => group.IsApply == 1;

    static bool IsFull(WarGroupSimpleData group) => group.WarGroupBase1.MemberNum >= group.WarGroupBase1.MemberMaxNum;

    static void AskFor(IEnumerable<WarGroupSimpleData> groups)
    {
        List<long> ids = [.. groups.Select(group => group.WarGroupBase1.Uid)];
        if (ids.Count > 0) Screens.OpenMutexUI(EnumUIType.WarGroupSendApplyUI, [ids]);
    }

    void Turn(int page, int tipAtEnd)
    {
        if (page < 1 || page > Finder.maxPage) MessageTipsManager.ShowMessage(tipAtEnd);
        else RefreshListviewByPage(page);
    }

    void RefreshListviewByPage(int page)
    {
        if (Finder.GetWarGroupInfoListByPage(page) is null) WarGroupModule.SendWarGroupListRequest(page);
        else ShowPage(page);
    }

    void ShowPage(int page)
    {
        _curPage = page;
        pageLabel.Text = $"{page}/{Finder.maxPage}";
        Rebuild(Finder.GetWarGroupInfoListByPage(page) ?? []);
        noGroups.Active = page == 1 && shown.Count == 0;
    }

    void ShowFound()
    {
        pageLabel.Text = "1/1";
        Rebuild([.. Finder.GetSearchWarGroupList()], areFound: true);
        nothingFound.Active = shown.Count == 0;
    }

    void Rebuild(List<WarGroupSimpleData> groups, bool areFound = false)
    {
        (shown, showsFound, selected) = (groups, areFound, null);
        details.Active = nothingFound.Active = noGroups.Active = false;
        back.Node.Active = forward.Node.Active = !areFound;
        apply.Node.Active = applyToAll.Node.Active = groups.Count > 0;
        Draw();
        list.Choose(0);
    }

    void Draw() => list.ShowStriped<WarGroupApplyUITemplate, WarGroupSimpleData>(shown, Select);

    void Select(WarGroupSimpleData group)
    {
        (selected, details.Active) = (group, true);
        WarGroupFlagPrototype.Show(flag, group.WarGroupBase1.Flag);
        (groupName.Text, notice.Text) = (group.WarGroupBase1.Name, group.WarGroupBase1.Notice);
    }

    void Search()
    {
        string text = searchInput.Value;
        if (text == "") MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_SEARCH_EMPTY);
        else if (text.All(char.IsAsciiDigit) && int.TryParse(text, out int number)) WarGroupModule.SendWarGroupSearchRequest(number);
        else MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_SEARCH_ONLY_ID);
    }

    void ClearSearch()
    {
        EmptySearch();
        Finder.ClearSearchList();
        ShowPage(_curPage);
    }

    void EmptySearch() => (searchInput.Value, clearSearch.Node.Active) = ("", false);

    void Apply()
    {
        if (selected is null) return;
        if (HasApplied(selected)) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_APPLYMESSAGE_SEND);
        else if (IsFull(selected)) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_JOIN_IS_FULL);
        else AskFor([selected]);
    }

    void WriteToLeader()
    {
        if (selected is { WarGroupBase1: var group })
            FriendManager.Instance.OpenFriendChat(group.LeaderUid, group.LeaderName, selected.LeaderLevel, selected.LeaderCareer);
    }
}
