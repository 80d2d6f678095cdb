/*
 * Choosing a list always goes through rankType_Click: it sets RankData, redraws the groups and
 * headings, and asks the server for the entries. Nothing is filled in at that point; the answer
 * comes as RANK_REFRESH, and when it names the chosen list, refreshRankList reads the entries from
 * RankModule and fills both the list and the player's own row. RankData is the shared state that
 * currentRankId, currentGroupId and the own-row methods read, so it must be set before any of them
 * run. RankClock gets Ask as well, to request the same list again.
 */
using Engine.UI;

/// <summary>The rankings: their groups at the left, the chosen list with the player's own row at the right. Parameter: a list.</summary>
public sealed class RankUI : WindowUI
{
    /// <summary>
    /// Ids of lists, compared with currentRankId. They aren't values of RankColumns, where Pet is 2
    /// and not 3.
    /// </summary>
    const int pets = 3, warGroups = 10;

    [Child("svLeft/tb")] readonly Table tb = null!;
    [Child("svRight")] readonly CellList lv = null!;
    [Child("selfPanel")] readonly Grid selfPanel = null!;
    [Child("tips")] readonly Label lblTips = null!;
    [Child("nextRefreshTime")] readonly Label lblNextRefreshTime = null!;
    [Child("tishi")] readonly Button btnTishi = null!;
    /// <summary>
    /// A heading's position in this array must equal the number of its RankColumns value, since
    /// activeTitle compares the two.
    /// </summary>
    [Child("title{0}")] readonly Node[] lsTitle = null!;
    [Child("title8/rank")] readonly Label customTitleRank = null!;
    [Child("title8/name")] readonly Label customTitleName = null!;
    [Child("title8/last")] readonly Label customTitleGang = null!;

    /// <summary>
    /// Worked out once in OnLoad, so an activity that starts or ends while the window is open
    /// doesn't change it.
    /// </summary>
    List<RankPrototype> offered = [];

    /// <summary>The list that is chosen.</summary>
    public RankPrototype RankData { get; private set; } = null!;

    int currentRankId => RankData.Id;

    int currentGroupId => RankData.GroupId;

    static List<RankPrototype> Rows => [.. RankPrototype.All];

    public override void OnLoad()
    {
        int normalId = Param(0, otherwise: 0);
        offered = Rows.FindAll(row => row.ActivitiesId == 0 || PreferenceManager.Instance.ContainLogic(row.ActivitiesId));
        btnTishi.OnClick(btnTishi_Click);
        this.Listen(NotificationNames.RANK_REFRESH, rankRefresh);
        // The parameter is looked up among all rows, so a caller can open a list that isn't
        // offered. An id that no row has falls back to the first offered one.
        rankType_Click(Rows.Find(row => row.Id == normalId) ?? offered[0]);
        // Ask reads RankData, so a list has to be chosen before the clock is given it.
        RankClock.Begin(lblNextRefreshTime, RankModule.Instance.GetNextRefreshTime, Ask);
    }

    void Ask() => RankModule.Instance.GetRankListByType(currentRankId);

    /// <summary>A group that is offered shows all its lists, also those whose activity doesn't run.</summary>
    void ShowGroups()
    {
        // Only the chosen group is unfolded; the others get an empty list below.
        List<ShopGroupInfo> unfolded =
            [.. Rows.Where(row => row.GroupId == currentGroupId).Select(row => new ShopGroupInfo(row.Id, row.CellName))];
        // DistinctBy keeps the first offered row of each group, which lends the group its id and
        // name. A group with no offered row is left out.
        tb.Show(offered.DistinctBy(row => row.GroupId), (ShopGroupItem item, RankPrototype first) =>
            item.Init(new(first.GroupId, first.GroupName), first.GroupId == currentGroupId ? unfolded : [], currentRankId,
                shopFatherItem_Click, (_, rankId) => Choose(rankId)));
    }

    void Choose(int rankId)
    {
        // A click on the list that is already chosen neither scrolls it back nor asks the server
        // again.
        if (rankId != currentRankId) rankType_Click(Rows.First(row => row.Id == rankId));
    }

    void shopFatherItem_Click(int groupId)
    {
        // Opens the group's first list among all rows, which may be one whose own activity isn't
        // running.
        if (groupId != currentGroupId) rankType_Click(Rows.First(row => row.GroupId == groupId));
    }

    void rankType_Click(RankPrototype row)
    {
        // First, because each step below reads the chosen list through RankData.
        RankData = row;
        ShowGroups();
        activeTitle();
        if (lv.Count > 0) lv.ScrollTo(0);
        Ask();
    }

    void activeTitle()
    {
        foreach (var (index, title) in lsTitle.Index()) title.Active = index == (int)RankData.ShowTitle;
        // Only Custom brings its own words; the row's loading has made sure that there are three.
        if (RankData is { ShowTitle: RankColumns.Custom, Titles: [var rank, var name, var value, ..] })
            (customTitleRank.Text, customTitleName.Text, customTitleGang.Text) = (rank, name, value);
    }

    void rankRefresh(Notification notification)
    {
        // Content is an object, so Equals compares the numbers where == would compare references.
        // An answer for a list that the player has left meanwhile is dropped here.
        if (Equals(notification.Content, currentRankId)) refreshRankList();
    }

    void refreshRankList()
    {
        var row = RankData;
        // The index is attached before the own rows are picked out, so they keep their true place:
        // third in the list stays index 2 in the panel below.
        var places = RankModule.Instance.GetRankList(row.Id).Index().ToList();
        var own = places.FindAll(place => IsOwn(place.Item));
        // 0 means that there is nothing to explain. For list 10 and a player without a war group,
        // it is Rank_NoGroup: the panel stays empty and the text shows. For most lists it is 0,
        // and an unranked row is made up instead.
        int why = own.Count > 0 ? 0 : WhyNoOwnRow();
        if (own.Count == 0 && why == 0) own.Add((RankLine.Unranked, OwnEntry()));
        lblTips.Node.Active = why != 0;
        if (why != 0) lblTips.Text = LangStringDefine.GetString(why);
        lv.Show<RankItem, (int Index, RankInfo Info)>(places, (item, place) => item.Init(place.Index, place.Info, row, own: false));
        selfPanel.Show<RankItem, (int Index, RankInfo Info)>(own, (item, place) => item.Init(place.Index, place.Info, row, own: true));
    }

    /// <summary>
    /// War group entries are matched by the group's name, all others by the player's id.
    /// </summary>
    bool IsOwn(RankInfo info) =>
        currentRankId == warGroups ? info.WarGroupName == EntityManager.User?.warGroupName : info.PlayerId == EntityManager.UserId;

    /// <summary>The text that stands in place of an unranked row; 0 where he gets one.</summary>
    int WhyNoOwnRow() => currentRankId switch
    {
        pets => LangStringDefine.Rank_NotInList,
        warGroups => EntityManager.User?.warGroupId > 0 ? LangStringDefine.Rank_GroupNotInList : LangStringDefine.Rank_NoGroup,
        _ => 0,
    };

    RankInfo OwnEntry()
    {
        // The server's list has no entry for him here, so his figures come from the client's own
        // modules. Each must go into the field that the column reads.
        var own = RankLine.OfUser();
        own.BattleNum = EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Fighting) ?? 0;
        if (RankData.ShowTitle == RankColumns.Kills) own.Param1 = WarGroupManager.Instance.RankKillNum;
        // Damage and red packets share Param5, which works because a list has only one ShowTitle.
        if (RankData.ShowTitle == RankColumns.Damage) own.Param5 = WarGroupManager.Instance.RankDamage;
        if (RankData.ShowTitle == RankColumns.RedPackets) own.Param5 = RedPacketManager.Instance.point;
        // Without arena data the two fields keep what OfUser gave them.
        if (ArenaModule.Instance.ArenaData is { } arena && RankData.ShowTitle == RankColumns.Arena)
            (own.Param1, own.Param2) = (arena.RankId, arena.Point);
        (own.ClimbPassId, own.TeamClimbPassId) = (ClimbTowerManager.Instance.PassMaxId, ClimbTowerMutilManager.Instance.PassMaxId);
        return own;
    }

    void btnTishi_Click()
    {
        // Needs at least two ids, title and body; with fewer, or none, the general help of the
        // rankings is shown.
        if (RankData.TipsIds is [var title, var body, ..])
            CharacterHelp.ShowHelpNote(BasePrototype.GetString(title), BasePrototype.GetString(body));
        else CharacterHelp.ShowHelpNote(LangStringDefine.Rank_HelpTitle, LangStringDefine.Rank_Help);
    }
}
