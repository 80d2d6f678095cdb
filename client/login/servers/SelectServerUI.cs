/*
 * Lists groups on the left and the servers of the selected group on the right. Each
 * Login_GetServerList rebuilds the groups and selects the first, and ShowGroup fills the right
 * side. A click on a server sends it to LoginUI in a notification and closes the screen.
 */
using Engine.UI;

/// <summary>All servers by their groups; the first group has those that suit the player best.</summary>
public sealed class SelectServerUI : WindowUI
{
    /// <summary>
    /// An id for the made-up group of last and recommended servers. It is tested before ServerDict
    /// is asked, which holds the real groups.
    /// </summary>
    const int suited = -1;

    [Child("svLeft")] readonly ScrollView svLeft = null!;
    [Child("svLeft/Grid")] readonly Grid groupGrid = null!;
    [Child("svRight")] readonly ScrollView svRight = null!;
    [Child("svRight/Grid")] readonly Grid serverGrid = null!;
    [Child("svRight/Table")] readonly Table specialTable = null!;
    [Child("svRight/Table/last")] readonly Node last = null!;
    [Child("svRight/Table/recommend")] readonly Node recommend = null!;
    [Child("empty")] readonly Node empty = null!;
    [Child("refresh")] readonly Node refresh = null!;

    ServerSpecialItem lastItem = null!, recommendItem = null!;
    LoginModule lm = null!;
    int currrentSelectGroupId;

    protected override bool ClosesOnClickBeside => true;

    public override void OnLoad()
    {
        lm = ModuleHelper.loginModule!;
        (lastItem, recommendItem) = (last.Need<ServerSpecialItem>(), recommend.Need<ServerSpecialItem>());
        refresh.OnClick(lm.GetServerList);
        this.Follow(handleGetServerList, NotificationNames.Login_GetServerList);
    }

    void handleGetServerList()
    {
        // Ids without an entry in ServerDict are dropped, since NameOf would throw on them.
        // GroupList 1, 2, 3 with no entry for 2 gives 3, 1, and with the made-up group in front
        // -1, 3, 1.
        var groups = lm.GroupList.Reverse().Where(lm.ServerDict.ContainsKey).ToList();
        if (lm.LastLoginList.Count > 0 || lm.RecommendList.Count > 0) groups.Insert(0, suited);
        groupGrid.Show(groups, (ServerAreaItem item, int id) => item.Init(NameOf(id), id), id =>
        {
            // A click on the group already shown would only rebuild its list and lose the scroll
            // position.
            if (id != currrentSelectGroupId) ShowGroup(id);
        });
        empty.Active = groups.Count == 0;
        svLeft.ResetPosition();
        // With no groups the id stays as it was, 0 at first, and an id unknown to ServerDict shows
        // an empty list.
        ShowGroup(groups.FirstOrDefault(currrentSelectGroupId));
    }

    string NameOf(int group) => group == suited ? Lang.Server_Group_Last : lm.ServerDict[group].Name;

    void ShowGroup(int id)
    {
        currrentSelectGroupId = id;
        // Marks one row and clears the others by comparing the GroupId that Init gave them.
        foreach (var item in groupGrid.Node.GetAllBelow<ServerAreaItem>()) item.SetSelect(item.GroupId == id);
        (serverGrid.Node.Active, specialTable.Node.Active) = (id != suited, id == suited);
        if (id == suited)
        {
            (last.Active, recommend.Active) = (lm.LastLoginList.Count > 0, lm.RecommendList.Count > 0);
            if (last.Active) Fill(lastItem.Content, lm.LastLoginList);
            if (recommend.Active) Fill(recommendItem.Content, lm.RecommendList, isRecommend: true);
            specialTable.Reposition();
        }
        else Fill(serverGrid, lm.ServerDict.GetValueOrDefault(id)?.List ?? []);
        svRight.ResetPosition();
    }

    void Fill(Grid grid, IEnumerable<ServerData> servers, bool isRecommend = false) =>
        grid.Show(servers, (ServerListItem item, ServerData server) => item.Init(server, isRecommend), Choose);

    void Choose(ServerData server)
    {
        MessageController.Instance.SendNotification(NotificationNames.Login_RefreshServerItem, this, server);
        Close();
    }
}
