using System.Collections;
using Engine.UI;

/// <summary>All servers by their groups; the first group has those that suit the player best.</summary>
public sealed class SelectServerUI : WindowUI
{
    const int suited = -1;

    [Child("svLeft")] readonly ScrollView svLeft = null!;
    [Child("svLeft/Grid")] readonly Grid groupGrid = null!;
    [Child("svRight")] readonly ScrollView svRight = null!;
    [Child("svRight/Grid")] readonly Grid serverGrid = null!;
    [Child("svRight/Table")] readonly Table specialTable = null!;
    [Child("svRight/Table/last")] readonly Node last = null!;
    [Child("svRight/Table/recommend")] readonly Node recommend = null!;
    [Child("refresh")] readonly Node refresh = null!;

    readonly List<ServerAreaItem> groups = [];
    ServerSpecialItem lastItem = null!, recommendItem = null!;
    LoginModule lm = null!;
    int currrentSelectGroupId;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        lm = ModuleHelper.loginModule!;
        (lastItem, recommendItem) = (last.Need<ServerSpecialItem>(), recommend.Need<ServerSpecialItem>());
        refresh.OnClick(lm.GetServerList);
        this.Listen(NotificationNames.Login_GetServerList, handleGetServerList);
        StartRoutine(BuildGroups());
    }

    void handleGetServerList(Notification notification) => StartRoutine(BuildGroups());

    IEnumerator BuildGroups()
    {
        Utilities.DestroyChildren(groupGrid.Node);
        groups.Clear();
        if (lm.LastLoginList.Count > 0 || lm.RecommendList.Count > 0) AddGroup(LangStringDefine.GetString(LangStringDefine.Server_Group_Last), suited);
        foreach (int id in lm.GroupList.Reverse())
            if (lm.ServerDict.TryGetValue(id, out var group)) AddGroup(group.Name, id);
        yield return Wait.FrameEnd;
        groupGrid.Reposition();
        svLeft.ResetPosition();
        if (groups.Count > 0) currrentSelectGroupId = groups[0].GroupId;
        ShowGroup();
    }

    void AddGroup(string name, int id)
    {
        if (UIUtility.LoadAndInstance<ServerAreaItem>(groupGrid.Node, nameof(ServerAreaItem)) is not { } item) return;
        item.Init(name, id);
        groups.Add(item);
        item.OnClick(() =>
        {
            if (id == currrentSelectGroupId) return;
            currrentSelectGroupId = id;
            ShowGroup();
        });
    }

    void ShowGroup()
    {
        foreach (var item in groups) item.SetSelect(item.GroupId == currrentSelectGroupId);
        StartRoutine(BuildServers());
    }

    IEnumerator BuildServers()
    {
        foreach (var parent in (Node[])[serverGrid.Node, lastItem.Content.Node, recommendItem.Content.Node]) Utilities.DestroyChildren(parent);
        bool special = currrentSelectGroupId == suited;
        serverGrid.Node.Active = !special;
        specialTable.Node.Active = special;
        if (special)
        {
            Fill(lastItem, lm.LastLoginList, isRecommend: false);
            Fill(recommendItem, lm.RecommendList, isRecommend: true);
        }
        else if (lm.ServerDict.TryGetValue(currrentSelectGroupId, out var group))
            foreach (var server in group.List) AddServer(serverGrid, server, false);
        yield return Wait.FrameEnd;
        foreach (var grid in (Grid[])[serverGrid, lastItem.Content, recommendItem.Content]) grid.Reposition();
        yield return Wait.FrameEnd;
        specialTable.Reposition();
        svRight.ResetPosition();
        svRight.Restrict(instantly: true);
    }

    void Fill(ServerSpecialItem section, IReadOnlyList<ServerData> servers, bool isRecommend)
    {
        section.Node.Active = servers.Count > 0;
        foreach (var server in servers) AddServer(section.Content, server, isRecommend);
    }

    void AddServer(Grid grid, ServerData server, bool isRecommend)
    {
        if (UIUtility.LoadAndInstance<ServerListItem>(grid.Node, nameof(ServerListItem)) is not { } item) return;
        item.Init(server, isRecommend);
        item.OnClick(() =>
        {
            MessageController.Instance.SendNotification(NotificationNames.Login_RefreshServerItem, this, server);
            Close();
        });
    }
}
