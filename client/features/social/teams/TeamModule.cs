/*
 * Keeps the client's picture of the player's team, fed by server replies. RegisterMessageHandler
 * must bind the handlers before replies can reach them. HandleSelfTeamInfo and HandleCreateTeam
 * pass the team they are told of to RefreshSelfTeamInfo, which copies it in with Take or wipes it
 * with ForgetTeam, and posts REFRESH_TEAM_DATA once the fields agree with each other again. While
 * he is in a team, OnUpdate keeps asking for a fresh copy, so the member objects in the list last
 * only until the next one is taken.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>Who has asked whether a player is in a team.</summary>
public enum EnumCheckPlayerTeamStatusType { MainOtherCharacter, FriendOperateTipUI, WarGroupMemberItem }

/// <summary>The player's team as the server has told it, and all requests about teams.</summary>
public sealed partial class TeamModule : BaseObject, IServerMessage, IUpdate
{
    public const int MostMembers = 5, NoTarget = 11, HighestLevel = 100;

    const int yes = 1, none = -1, secondsBetweenRefreshes = 60;

    /// <summary>
    /// Take and ForgetTeam change this one list in place, so a holder of CurrentTeamMemberList sees
    /// the next team without asking again, but must not be looping over it when a reply is handled.
    /// </summary>
    readonly List<TeamMember> currentTeamMemberList = [];
    /// <summary>
    /// The Clock.Time of the last periodic request or of the team's creation, whichever is later.
    /// </summary>
    double lastGetTime;

    public static TeamModule Instance => Current!;

    /// <summary>None outside the world.</summary>
    public static TeamModule? Current => ModuleManager.Instance.GetModule<TeamModule>();

    public EnumUpdateOrder Order => EnumUpdateOrder.Second;

    public bool IsInTeam { get; private set; }
    public bool IsCaptain { get; private set; }
    public long TeamID { get; private set; }
    public TeamMember? CaptainInfo { get; private set; }
    public IReadOnlyList<TeamMember> CurrentTeamMemberList => currentTeamMemberList;
    public bool IsFull => currentTeamMemberList.Count >= MostMembers;

    /// <summary>Who joins hears of himself before he hears of the team; until then it counts nobody.</summary>
    public int TeamMemberCount => IsInTeam ? currentTeamMemberList.Count : 0;

    /// <summary>The player's place among the members, from 1; 0 without a team.</summary>
    public int selfIndex { get; private set; }

    /// <summary>
    /// CaptainInfo is picked from the same list as the member, so the captain's entry is compared
    /// with itself. Instance can't be null there, since GetMember finds nobody without a module.
    /// </summary>
    public static EnumTeamMemberType GetMemberType(long id) => GetMember(id) is not { } member ? EnumTeamMemberType.None
        : member == Instance.CaptainInfo ? EnumTeamMemberType.Leader : EnumTeamMemberType.Member;

    public static TeamMember? GetMember(long id) => Current?.GetTeamMemberInfo(id);

    public static bool PlayerIsCaptain() => Current is { IsCaptain: true };

    public bool IsTeammate(long playerID) => IsInTeam && GetTeamMemberInfo(playerID) is not null;

    public TeamMember? GetTeamMemberInfo(long playerID)
    {
        foreach (var member in currentTeamMemberList)
            if (member.PlayerID == playerID) return member;
        return null;
    }

    public int GetTeamFight() => currentTeamMemberList.Sum(static member => member.FightValue);

    /// <summary>
    /// Overwrites the value that GetTeamFight sums, until the next reply replaces the members. For
    /// a player outside the team nothing is written, and the attribute isn't even read.
    /// </summary>
    public void RefreshTeamMemberInfo(PlayerEntity entity) =>
        GetTeamMemberInfo(entity.entityId)?.FightValue = entity.GetIntAttribute((int)EnumAttributeType.Fighting);

    public void SendGetSelfTeamInfo() => Send(new CGSelfTeamInfo());

    public void SendCreateTeam(int iTargetID)
    {
        LogCtrl.Debug($" SendCreateTeam {iTargetID}");
        if (Scene is { CanCreateTeam: true }) Send(new CGCreateTeam { TargetID = iTargetID });
        else Tip(LangStringDefine.Team_CantCreateTeamInScene);
    }

    public void OnUpdate(float ElapsedSeconds)
    {
        // The time is noted when asking, not when answered, so a slow or lost reply costs one
        // request a minute instead of one each frame. Asked at 100, it asks again at the first
        // update after 160.
        if (!IsInTeam || Clock.Time - lastGetTime <= secondsBetweenRefreshes) return;
        lastGetTime = Clock.Time;
        SendGetSelfTeamInfo();
    }

    public void RegisterMessageHandler()
    {
        On<GCSelfTeamInfo>(HandleSelfTeamInfo);
        On<GCNearTeamList>(HandleNearTeamList);
        On<GCAskList>(HandleAskList);
        On<GCJoinAskList>(HandleJoinAskList);
        On<GCClearAskList>(HandleClearAskList);
        On<GCCreateTeam>(HandleCreateTeam);
        On<GCUpdateTeam>(HandleUpdateTeamTarget);
        On<GCJoinTeam>(HandleJoinTeam);
        On<GCLeaveTeam>(HandleLeaveTeam);
        On<GCInviteJoinTeam>(HandleInviteJoinTeam);
        On<GCRefuseInvite>(HandleRefuseInvite);
        On<GCJoinFollow>(HandleJoinFollow);
        On<GCCancelFollow>(HandleCancelFollow);
        On<GCSendEnterDungeonAsk>(HandleSendEnterDungeonAsk);
        On<GCRefuseAskPlayer>(HandleRefuseApply);
        On<GCSwapCaptain>(HandleSwapCaptain);
        On<GCCaptainCallFollow>(HandleCaptainCallFollow);
        On<GCTeamAutoMatch>(HandleTeamAutoMatch);
        On<GCCancelTeamAutoMatch>(HandleCancelTeamAutoMatch);
        On<GCCancelPlayerAutoMatch>(HandleCancelPlayerAutoMatch);
        On<GCPlayerAutoMatch>(HandlePlayerAutoMatch);
        On<GCFreshMemberPos>(HandleFreshMemberPos);
        On<GCAskJoinFollow>(HandleAskJoinFollow);
        On<GCCaptainHangup>(HandleTeamLeaderHangupState);
        On<GCApplyCaptain>(HandleApplyCaptain);
        On<GCGetPlayerTeamStatus>(HandleGetPlayerTeamStatus);

        // Wraps the handler so that its method name is logged before it runs. Pass named methods,
        // as a lambda would leave an unreadable name in the log. Member positions are left out of
        // the log.
        static void On<T>(Action<T> handle) where T : PacketDistributed =>
            NetManager.Instance.Register<T>(message =>
            {
                if (message is not GCFreshMemberPos) LogCtrl.Info(handle.Method.Name);
                handle(message);
            });
    }

    static SceneMapPrototype? Scene => SceneMapPrototype.Of(ModuleHelper.sceneModule?.sceneId ?? 0);

    static void Tip(int text, params object?[] words) => MessageTipsManager.ShowMessage(text, words);

    static string NameOf(TeamMember? member) => Markup.Literal(member?.NickName ?? "");

    void HandleSelfTeamInfo(GCSelfTeamInfo reply)
    {
        // The reply has one matching flag for two meanings: with a team, the team looks for
        // members; without one, the player looks for a team. A failed reply turns both off.
        bool succeeded = reply.Result == yes, matches = succeeded && reply.IsAutoMatch == yes;
        var team = succeeded && reply.HasTeamInfo ? reply.TeamInfo : null;
        (IsTeamMatching, IsMatchingTeam) = (matches && team is not null, matches && team is null);
        if (IsMatchingTeam) matchingTeamTarget = reply.TargetID;
        // Must come before the refresh, which changes the list that TeamMemberCount reads. A
        // successful reply without a team drops the applicants silently; the tip is for a lone
        // member whose reply failed or names no members.
        if (succeeded && team is null) ClearApplicants();
        else if (TeamMemberCount == 1 && team is not { memberInfoList.Count: > 0 })
        {
            ClearApplicants();
            Tip(LangStringDefine.Team_LastMemberLeaveTeam);
        }
        RefreshSelfTeamInfo(team);
    }

    /// <summary>The vote has taken its place.</summary>
    static void HandleSendEnterDungeonAsk(GCSendEnterDungeonAsk push) { }

    void HandleCreateTeam(GCCreateTeam reply)
    {
        if (reply.Result != yes) return;
        // Creation counts as a refresh, so OnUpdate waits a full interval before it asks about the
        // new team.
        lastGetTime = Clock.Time;
        if (!reply.HasTeamInfo)
        {
            LogCtrl.Error("The server has made a team, but hasn't told of it");
            return;
        }
        Tip(LangStringDefine.Team_CreateTeam);
        RefreshSelfTeamInfo(reply.TeamInfo);
    }

    void RefreshSelfTeamInfo(TeamInfo? team)
    {
        // Read first, because Take and ForgetTeam can both change IsFollow. StopFollowing is then
        // called just when following has ended, not at each refresh without it.
        bool followed = IsFollow;
        if (team is { memberInfoList.Count: > 0 }) Take(team);
        else ForgetTeam();
        if (followed && !IsFollow) StopFollowing();
        Post(REFRESH_TEAM_DATA);
    }

    /// <summary>
    /// Fields that the reply leaves out keep their former values. CaptainInfo is null when the
    /// captain isn't among the members listed, while IsCaptain goes by the id alone.
    /// </summary>
    void Take(TeamInfo team)
    {
        currentTeamMemberList.Clear();
        currentTeamMemberList.AddRange(team.memberInfoList);
        // FindIndex gives -1 when he isn't listed, which becomes 0; the first member becomes 1.
        selfIndex = currentTeamMemberList.FindIndex(static member => EntityManager.IsUser(member.PlayerID)) + 1;
        if (Self is { HasIsFollow: true } self) IsFollow = self.IsFollow == yes;
        CaptainInfo = GetTeamMemberInfo(team.CaptionID);
        (IsInTeam, IsCaptain) = (true, EntityManager.IsUser(team.CaptionID));
        if (team.HasTeamID) TeamID = team.TeamID;
        if (team.HasTargetID) TargetID = team.TargetID;
        if (team.HasMinLevel) MinLevel = team.MinLevel;
        if (team.HasMaxLevel) MaxLevel = team.MaxLevel;
        KeepPlaceInFile();
    }

    /// <summary>
    /// Leaves the target, its levels and the matching flags alone: a player without a team may
    /// still be looking for one, and HandleSelfTeamInfo has set the flags just before.
    /// </summary>
    void ForgetTeam()
    {
        currentTeamMemberList.Clear();
        playerDataList.Clear();
        IsInTeam = IsCaptain = IsFollow = false;
        TeamID = selfIndex = 0;
        CaptainInfo = null;
        (selfApplyCaptainCDTime, otherMemberApplyCaptainCDTime, applyCaptainMemberNickName) = (never, never, "");
    }
}
