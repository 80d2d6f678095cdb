using static NotificationNames;

/// <summary>Following the captain, and fighting beside him.</summary>
public sealed partial class TeamModule
{
    const int followQuestionSeconds = 2097;     // a setting
    const float longestFile = 10;

    public bool IsFollow { get; private set; }

    /// <summary>The player follows his captain, and doesn't steer.</summary>
    public static bool Follows => Current is { IsFollow: true };

    public static bool MayFollowHere => Scene is { CanFollow: true };

    /// <summary>Nobody follows him into a dungeon; who is inside sees him.</summary>
    bool IsCaptainInReach => SceneMapPrototype.Of(CaptainInfo?.SceneID ?? 0) is not { } there
        || there.CanFollow && (there.SceneType == EnumSceneType.None || CaptainEntity is not null);

    /// <summary>Where the other members were last seen by the server.</summary>
    public Dictionary<long, PlayerPos> playerDataList { get; } = [];

    /// <summary>None while he is out of view.</summary>
    public CharacterEntity? CaptainEntity =>
        CaptainInfo is { } captain ? EntityManager.Instance.GetEntity<CharacterEntity>(captain.PlayerID) : null;

    TeamMember? Self => GetTeamMemberInfo(EntityManager.UserId);

    /// <summary>He follows a captain who is more than so many metres away.</summary>
    public static bool IsLeftBehind(float metres) => Follows && EntityManager.User is { } user
        && CommonMathUtils.DistanceRejectY(user.position, Instance.GetCaptainPos()) > metres;

    public bool IsTeammateFollow(long playerID) => GetTeamMemberInfo(playerID)?.IsFollow == yes;

    public void SendCaptainCallFollow() => SendWhereAllowed(new CGCaptainCallFollow());

    public void SendFollowCaptain() => SendWhereAllowed(new CGJoinFollow());

    public void SendCancelFollow() => Send(new CGCancelFollow());

    /// <param name="index">His rank among the followers, from 0.</param>
    public static void RefreshFollowIndex(int index) => FollowDirector.Instance.UpdateFollowDistance(
        Math.Min(SystemPrototype.GetFloatParam(SystemPrototype.FollowDistance) * (index + 1), longestFile));

    /// <summary>A player has come into view; if it is the captain, a follower goes after him again.</summary>
    public void StartFollow(long playerId)
    {
        if (!IsFollow || CaptainInfo?.PlayerID != playerId) return;
        FollowDirector.Instance.StartFollow(playerId);
        KeepPlaceInFile();
    }

    /// <summary>The player's own place when nothing better is known.</summary>
    public Vector3 GetCaptainPos()
    {
        if (CaptainEntity is { } captain) return captain.position;
        if (IsFollow && playerDataList.TryGetValue(CaptainInfo?.PlayerID ?? 0, out var seen) && seen.SceneID == Scene?.PrototypeId)
            return CommonUtils.ToVector3(seen.Pos);
        return EntityManager.User?.position ?? Vector3.Zero;
    }

    public void SendTeamLeaderHangupState(int hangup, Vector3 position)
    {
        if (IsCaptain) Send(new CGCaptainHangup { State = hangup, Pos = CommonUtils.ToPBVector3(position) });
    }

    /// <summary>A player casts a skill; if it is the captain, a follower who is near enough joins in.</summary>
    public void StartTeamHangUp(CharacterEntity entity, long targetId)
    {
        if (!IsFollow || IsCaptain || entity.entityId != CaptainInfo?.PlayerID) return;
        if (IsLeftBehind(HangUpManager.Instance.range))
        {
            StartFollow(entity.entityId);
            return;
        }
        TargetManager.Instance.SelectTarget(targetId);
        HangUpManager.Instance.SetStartPos();
        FollowDirector.Instance.ExcutePlayerAttack(true);
    }

    static void SendWhereAllowed(PacketDistributed request)
    {
        if (MayFollowHere) Send(request);
        else Tip(LangStringDefine.Team_CantFollow);
    }

    static void StopFollowing()
    {
        AIController.Instance.StopAIAction(EntityManager.UserId);
        HangUpManager.Instance.Stop();
        FollowDirector.Instance.Clear();
    }

    void KeepPlaceInFile()
    {
        if (!IsFollow) return;
        var ahead = currentTeamMemberList.TakeWhile(static member => !EntityManager.IsUser(member.PlayerID));
        int followIndex = ahead.Count(static member => member.IsFollow == yes);
        RefreshFollowIndex(followIndex);
    }

    void HandleCaptainCallFollow(GCCaptainCallFollow push)
    {
        if (push.Result != yes || IsFollow) return;
        if (SystemSettingManager.Instance.IsTeamFollow)
        {
            LogCtrl.Info("Following the captain automatically");
            SendFollowCaptain();
        }
        else AskToFollow(captain => Question.Ask(IsInDungeon && CaptainEntity is null
            ? Lang.Team_BeCallFollowInDungeon
            : Lang.Team_SomeOneInvitedYouFollow.With(NameOf(captain)), SendFollowCaptain));
    }

    void HandleAskJoinFollow(GCAskJoinFollow push)
    {
        if (IsCaptainInReach && SystemSettingManager.Instance.IsTeamFollow) SendFollowCaptain();
        else AskToFollow(captain => !IsCaptainInReach || !MayFollowHere ? null : Question.AskBriefly(
            Lang.Team_CanFollow.With(NameOf(captain)), SendFollowCaptain, seconds: SystemPrototype.GetFloatParam(followQuestionSeconds)));
        Post(TEAM_JOIN);
    }

    /// <summary>The question goes with its captain.</summary>
    void AskToFollow(Func<TeamMember, MessageBox?> ask)
    {
        TeamMember? captain = null;
        PopUps.Ask(Unasked.FromOthers, () => ask(captain!),
            isNews: () => !IsFollow && !IsCaptain && (captain ??= CaptainInfo) is { PlayerID: var asked } && asked == CaptainInfo?.PlayerID);
    }

    void HandleJoinFollow(GCJoinFollow push)
    {
        if (push is { Result: yes, HasTeamInfo: true }) TakeFollowers(push.TeamInfo);
    }

    void HandleCancelFollow(GCCancelFollow push)
    {
        if (push is { Result: yes, HasTeamInfo: true }) TakeFollowers(push.TeamInfo);
    }

    /// <summary>His own flag decides, whichever push brings it.</summary>
    void TakeFollowers(TeamInfo team)
    {
        bool followed = IsFollow;
        foreach (var told in team.memberInfoList.Where(static member => member.HasIsFollow))
            GetTeamMemberInfo(told.PlayerID)?.IsFollow = told.IsFollow;
        IsFollow = IsTeammateFollow(EntityManager.UserId);
        if (IsFollow && !followed) UserActionListener.EndWays();
        if (IsFollow) StartFollow(CaptainInfo?.PlayerID ?? 0);
        else if (followed) StopFollowing();
        Post(TEAM_CHANGEFOLLOW);
    }

    void HandleFreshMemberPos(GCFreshMemberPos push)
    {
        playerDataList.Clear();
        foreach (var position in push.dataList) playerDataList[position.PlayerID] = position;
        playerDataList.Remove(EntityManager.UserId, out var own);
        bool isShutOut = playerDataList.TryGetValue(CaptainInfo?.PlayerID ?? 0, out var captain) && captain.OnLine != 0
            && captain.SceneID != Scene?.PrototypeId && EntityManager.User?.level < SceneMapPrototype.Of(captain.SceneID)?.openLv;
        if (isShutOut && IsFollow) SendCancelFollow();
        MapManager.Instance.RefreshTeamPositions(playerDataList.Values.Where(static one => one.SceneID == Scene?.PrototypeId));
        Post(TEAM_REFRESH_MEMBER_POS, own);
    }

    void HandleTeamLeaderHangupState(GCCaptainHangup push)
    {
        if (IsFollow && !IsCaptain && push.State > 0) HangUpManager.Instance.teamStartPos = CommonUtils.ToVector3(push.Pos);
    }
}
