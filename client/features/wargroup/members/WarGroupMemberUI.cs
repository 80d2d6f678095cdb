using Engine.UI;
using static EWarGroupMemberPrivilege;
using static NotificationNames;

/// <summary>The page of the war group's members, and behind it that of its applicants.</summary>
public sealed class WarGroupMemberUI : ShownPage
{
    [Child("members")] readonly Node members = null!;
    [Child("applyListUI")] readonly WarGroupApplyPlayerListUI _applyPanel = null!;

    /// <summary>Its children stand in the order of <see cref="EWarGroupSortType"/>.</summary>
    [Child("members/title")] readonly Node titles = null!;

    [Child("jobBtn")] readonly Button _btnSetPosition = null!;
    [Child("applyListBtn")] readonly Button _btnApplyList = null!;
    [Child("leaveBtn")] readonly Button _btnLeave = null!;
    [Child("autoApply")] readonly Toggle _autoApply = null!;
    [Child("memberListView")] readonly CellList _listview = null!;
    [Child("onlineNum")] readonly Label _lbOnlineNum = null!;

    static WarGroupManager Group => WarGroupManager.Instance;

    static bool MayLeave => !Group.IsChairman() || Group.memberList.Count < 2;

    public void Show()
    {
        (members.Active, _applyPanel.Node.Active) = (true, false);
        ShowButton();
        _lbOnlineNum.Text = $"{Group.GetOnlineNum()}/{Group.memberNum}";
        Draw(Group.memberList);     // sorting anew would turn the order that the next click on a title brings
    }

    public void ShowApplicants()
    {
        (members.Active, _applyPanel.Node.Active) = (false, true);
        _applyPanel.Show();
    }

    public void RefreshListView(EWarGroupSortType column) => Draw(Group.GetMemberListBySortType(column));

    protected override void OnWake()
    {
        foreach (var (place, title) in titles.Children.Index()) title.OnClick(() => RefreshListView(EWarGroupSortType.Name + place));
        _btnSetPosition.OnClick(Appoint);
        _btnApplyList.OnClick(WarGroupApplyPlayerListUI.Request);
        _btnApplyList.FollowRedPoint(EnumSystemOpen.WargroupMember);
        _btnLeave.OnClick(Leave);
        _autoApply.OnClick(SwitchAutoJoin);
        foreach (string change in (string[])[WARGROUP_UI_REFRESH_MEMBERUI, REFRESH_USER_MONEY])
            ListenWhileShown(change, _ =>
            {
                if (members.Active) Show();     // not over the applicants
            });
        ListenWhileShown(WARGROUP_MEMBERUI_AUTOJOIN_REFRESH, _ => _autoApply.Value = Group.autojoin);
        ListenWhileShown(TEAM_REFRESH_PLAYER_STATUS, OnTeamStatus);
    }

    protected override void OnShown() => Show();

    void Draw(List<MemberData> list) => _listview.ShowStriped<WarGroupMemberItem, MemberData>(list, AskForMenu);

    void ShowButton()
    {
        _btnSetPosition.Node.Active = Group.UserMay(Privilege_SetPosition);
        _btnApplyList.Node.Active = _autoApply.Node.Active = Group.UserMay(Privilege_AgreeApply);
        _autoApply.Value = Group.autojoin;
        _btnLeave.Node.Active = MayLeave;
    }

    static void Appoint()
    {
        if (Group.UserMay(Privilege_SetPosition)) Screens.OpenMutexUI(EnumUIType.WarGroupPosSettingPanel);
    }

    static void SwitchAutoJoin()
    {
        if (Group.UserMay(Privilege_AgreeApply)) WarGroupModule.SendApplyAutoJoin(!Group.autojoin);
    }

    static void Leave()
    {
        if (!MayLeave) MessageTipsManager.ShowMessage(LangStringDefine.WARGROUP_LEADER_NOT_EXIT);
        else Question.Ask(Lang.WARGROUP_LEAVE_CONFIRM_MESSAGE.With(Markup.Literal(Group.warGroupname)),
            WarGroupModule.SendLeaveWarGroupRequest);
    }

    static void AskForMenu(MemberData member) =>
        TeamModule.Instance.SendGetPlayerTeamStatus(member.PlayerGuid, EnumCheckPlayerTeamStatusType.WarGroupMemberItem);

    static void OnTeamStatus(Notification answer)
    {
        if (answer.GetParam<EnumCheckPlayerTeamStatusType>(0) == EnumCheckPlayerTeamStatusType.WarGroupMemberItem
            && answer.Content is int status)
            OpenMenu(answer.GetParam<long>(1), status);
    }

    static void OpenMenu(long id, int teamStatus)
    {
        if (id == EntityManager.UserId || Group.GetMemberData(id) is not { } member) return;
        var told = Enum.GetValues<EnumButtonFunction>().ToDictionary(deed => deed, object? (_) => id);
        told[EnumButtonFunction.ChatToPlayerBF] = FriendManager.CreateFriendInfo(id, member.Name, member.Level, member.Career);
        told[EnumButtonFunction.InviteTeamBF] = told[EnumButtonFunction.ApplyTeamBF] = new List<object> { id, teamStatus, member.Name };
        PopMenu.Show(WarGroupManager.viewListId, new(Input.Pointer, 0), told, isScreenPos: true);
    }
}
