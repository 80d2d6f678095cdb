using Engine.UI;
using static NotificationNames;

/// <summary>Finding a team, applying and inviting.</summary>
public sealed partial class TeamModule
{
    /// <summary>Settings: the most rows of the invitation list and of the list of teams; the most applicants.</summary>
    public const int ListRows = 2011, MostApplicants = 2013;

    const int refused = 2, usualTeamRows = 20;

    readonly List<TeamInfo> teamInfoList = [];
    readonly List<TeamMember> applyList = [];
    long checkedTeamStatusPlayerID;
    EnumCheckPlayerTeamStatusType checkedType;

    public IReadOnlyList<TeamInfo> TeamInfoList => teamInfoList;
    public IReadOnlyList<TeamMember> ApplyList => applyList;
    public bool HasApplicants => IsCaptain && applyList.Count > 0;

    public void SendGetNearTeamList(int type) => Send(new CGNearTeamList { TargetID = type });

    public void SendAskList() => Send(new CGAskList());

    public void SendClearAskList() => Send(new CGClearAskList());

    public void SendApply(TeamInfo teamInfo, long playerID) => SendApply(teamInfo.TeamID, playerID);

    /// <param name="teamID">0 for the team that the player is in.</param>
    public void SendApply(long teamID, long playerID) => SendOutsideArena(new CGJoinAskList { TeamId = teamID, TargetPlayerId = playerID });

    public void SendAgreeApply(long playerID) => Send(new CGJoinTeam { PlayerId = playerID });

    public void SendRefuseApply(long playerID) => Send(new CGRefuseAskPlayer { PlayerId = playerID });

    public void SendInvitation(params IEnumerable<long> ids)
    {
        var invitation = new CGInviteJoinTeam();
        foreach (long id in ids) invitation.AddBeInviterIds(id);
        Send(invitation);
    }

    public void SendAgreeInvitation(long inviter) => SendOutsideArena(new CGInviteResult { Result = yes, InviterId = inviter });

    public void SendRefuseInvitation(long inviter) => SendOutsideArena(new CGInviteResult { Result = refused, InviterId = inviter });

    /// <summary>The answer is the content of <see cref="TEAM_REFRESH_PLAYER_STATUS"/>, with asker and player as parameters.</summary>
    public void SendGetPlayerTeamStatus(long playerID, EnumCheckPlayerTeamStatusType type)
    {
        Send(new CGGetPlayerTeamStatus { PlayerID = playerID });
        (checkedTeamStatusPlayerID, checkedType) = (playerID, type);
    }

    static void SendOutsideArena(PacketDistributed request) => ArenaModule.Instance.CheckIsMatching(() => Send(request));

    void HandleNearTeamList(GCNearTeamList reply)
    {
        if (reply.Result != yes) return;
        int most = SystemPrototype.GetStringParam(ListRows).Split(',') is [_, var second] && int.TryParse(second, out int rows)
            ? rows
            : usualTeamRows;
        teamInfoList.Clear();
        foreach (var team in reply.nearTeamListList)
        {
            if (team.memberInfoList.Count == 0 || team.MemberNum == 0) LogCtrl.Error($"Team {team.TeamID} has no members");
            else if (teamInfoList.Count < most) teamInfoList.Add(team);
        }
        Post(TEAM_REFRESH_TEAM_LIST);
    }

    void HandleAskList(GCAskList reply)
    {
        if (reply.Result != yes) return;
        var newcomer = reply.askPlayerListList.FirstOrDefault(one => !applyList.Exists(known => known.PlayerID == one.PlayerID));
        applyList.Clear();
        applyList.AddRange(reply.askPlayerListList);
        if (newcomer is not null) Tip(LangStringDefine.Team_SomeOneApply, NameOf(newcomer));
        Post(TEAM_REFRESH_APPLAY_LIST);
    }

    void HandleJoinAskList(GCJoinAskList reply)
    {
        if (!reply.HasResult || reply.Result == yes) Tip(LangStringDefine.Team_SuccessApply);
        else ForgetApplication(team => team.TeamID == reply.TeamId);
    }

    /// <summary>Its row has said "Applied" since the click, and offers it again.</summary>
    void ForgetApplication(Predicate<TeamInfo> toTeam)
    {
        if (teamInfoList.Find(toTeam) is not { } team) return;
        team.IsAsk = 0;
        Post(TEAM_NOT_APPLIED);
    }

    void HandleClearAskList(GCClearAskList reply)
    {
        if (reply.Result == yes) ClearApplicants();
    }

    void HandleRefuseApply(GCRefuseAskPlayer push)
    {
        if (push.Result != yes) return;
        Tip(LangStringDefine.Team_RefuseApply, Markup.Literal(push.PlayerName));
        ForgetApplication(team => team.memberInfoList[0].NickName == push.PlayerName);
    }

    void HandleJoinTeam(GCJoinTeam push)
    {
        if (push.Result != yes) return;
        lastGetTime = Clock.Time;
        if (!push.HasNewMember) return;
        var member = push.NewMember;
        if (IsFull) LogCtrl.Error("currentTeamMemberList.Count >= 5");
        else
        {
            currentTeamMemberList.Add(member);
            applyList.RemoveAll(applicant => applicant.PlayerID == member.PlayerID);
        }
        if (EntityManager.IsUser(member.PlayerID)) Tip(LangStringDefine.Team_HasJoinTeam);
        else Tip(LangStringDefine.Team_SomeOneJoined, NameOf(member));
        Post(TEAM_REFRESH_APPLAY_LIST);
        Post(REFRESH_TEAM_DATA);
    }

    void HandleInviteJoinTeam(GCInviteJoinTeam push)
    {
        LogCtrl.Debug("Invited by {0} ({1}) to team {2}", push.InviterName, push.InviterId, push.TeamId);
        if (!SystemSettingManager.Instance.IsAcceptTeamInvite)
        {
            LogCtrl.Info("An invitation to a team was blocked by the settings");
            return;
        }
        bool trustsFriends = HangUpManager.Instance.Has(HangUpPrototype.OtherSettingType.AutomaticallyAcceptFriendGroupInvitations);
        if (trustsFriends && FriendManager.IsFriend(EnumFriendType.Friend, push.InviterId))
        {
            SendAgreeInvitation(push.InviterId);
            return;
        }
        string target = TeamTargetPrototype.Of(push.TargetId)?.idName ?? "";
        PopUps.Ask(Unasked.FromOthers, isNews: () => !IsInTeam, ask: () =>
            Question.Ask(Lang.Team_SomeOneInvited.With(Markup.Literal(push.InviterName), target),
                () => SendAgreeInvitation(push.InviterId), () => SendRefuseInvitation(push.InviterId)));
    }

    static void HandleRefuseInvite(GCRefuseInvite push)
    {
        Tip(LangStringDefine.Team_SomeOneRefuseInvited, Markup.Literal(push.PlayerName));
        MessageController.Instance.SendNotification(TEAM_NOT_INVITED, null, push.PlayerName);
    }

    /// <summary>Unasked, it is about somebody whom the server hasn't invited.</summary>
    void HandleGetPlayerTeamStatus(GCGetPlayerTeamStatus reply)
    {
        if (reply.PlayerID != checkedTeamStatusPlayerID)
        {
            MessageController.Instance.SendNotification(TEAM_NOT_INVITED, null, reply.PlayerID);
            return;
        }
        checkedTeamStatusPlayerID = 0;
        MessageController.Instance.SendNotification(TEAM_REFRESH_PLAYER_STATUS, null, reply.Result, checkedType, reply.PlayerID);
    }

    void ClearApplicants()
    {
        applyList.Clear();
        Post(TEAM_REFRESH_APPLAY_LIST);
    }
}
