/// <summary>A member's answer in a vote.</summary>
public enum EnumWaitState { Wait = -1, Refuse, Agree }

/// <summary>What a vote is about.</summary>
public enum EnumConfirmType { None, RunBusiness, TeamDungeon, RequestLeader }

/// <summary>Keeps each member's answer in the vote before a team sets out.</summary>
public sealed class TeamConfirmModule : BaseObject, IServerMessage
{
    const int succeeded = 1;

    /// <summary>
    /// Answers by player ID. InitialWaitMap enters those who are asked, and each GCConfirmResult
    /// overwrites the answers it carries.
    /// </summary>
    readonly Dictionary<long, EnumWaitState> _mapWaitStates = [];
    /// <summary>
    /// Remembered from the beginning of the vote, because HandleGCConfirmResult takes the kind from
    /// here when it reports a failure.
    /// </summary>
    EnumConfirmType _currentType;

    public static TeamConfirmModule Instance => ModuleManager.Instance.GetModule<TeamConfirmModule>()!;

    /// <param name="param">The row of the dungeon, or of the caravan's route.</param>
    public static void SendCGMakeTeamConfirm(EnumConfirmType type, int param) =>
        Send(new CGMakeTeamConfirm { Type = (int)type, Param = param });

    public static void SendCGConfirmResult(EnumConfirmType type, EnumWaitState isAgree, string? param = null)
    {
        var answer = new CGConfirmResult { Type = (int)type, IsAgree = (int)isAgree };
        if (!string.IsNullOrEmpty(param)) answer.Param = param;
        Send(answer);
    }

    /// <summary>
    /// The fallback has to be given: the enum's own default is 0, which is Refuse, so a player
    /// without an entry would seem to have declined.
    /// </summary>
    public EnumWaitState GetMemberState(long playerId) => _mapWaitStates.GetValueOrDefault(playerId, EnumWaitState.Wait);

    /// <summary>
    /// Also true while the map is empty, as it is after ResetWaitMap.
    /// </summary>
    public bool IsAllAgree() => _mapWaitStates.Values.All(static state => state == EnumWaitState.Agree);

    public void InitialWaitMap(EnumConfirmType type)
    {
        _mapWaitStates.Clear();
        // Set before the team is looked up, so HandleGCMakeTeamConfirm passes on the right kind
        // even if the map stays empty.
        _currentType = type;
        if (TeamModule.Current is not { CaptainInfo: { } captain } team)
        {
            LogCtrl.Error("A vote has begun, but the player has no team");
            return;
        }
        foreach (var member in team.CurrentTeamMemberList) _mapWaitStates[member.PlayerID] = EnumWaitState.Wait;
        // Must follow the loop, which would set the captain back to Wait if he is in the list.
        // With captain 7 and members 7, 8 and 9, the map ends as 7 Agree, 8 and 9 Wait.
        _mapWaitStates[captain.PlayerID] = EnumWaitState.Agree;
    }

    public void ResetWaitMap()
    {
        _mapWaitStates.Clear();
        _currentType = EnumConfirmType.None;
    }

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCMakeTeamConfirm>(HandleGCMakeTeamConfirm);
        NetManager.Instance.Register<GCConfirmResult>(HandleGCConfirmResult);
        NetManager.Instance.Register<GCAllComplete>(HandleGCAllComplete);
    }

    void HandleGCMakeTeamConfirm(GCMakeTeamConfirm push)
    {
        if (push.Result != succeeded) return;
        // The map is filled first, so that a screen opened by the feature's Begin finds this
        // vote's answers and not the last one's.
        InitialWaitMap((EnumConfirmType)push.Type);
        TeamConfirmManager.Instance.HandleMakeTeamConfirm(_currentType, push.Param);
    }

    void HandleGCConfirmResult(GCConfirmResult push)
    {
        if (push.Result != succeeded) return;
        if (push.confirmInfoList.Count == 0) LogCtrl.Error("A vote's answers are empty");
        foreach (var answer in push.confirmInfoList)
        {
            if (!_mapWaitStates.ContainsKey(answer.PlayerID)) LogCtrl.Error($"{answer.PlayerID} has voted, but wasn't asked");
            // An answer from somebody who wasn't asked is logged but still stored, so IsAllAgree
            // counts it too.
            _mapWaitStates[answer.PlayerID] = (EnumWaitState)answer.IsAgree;
        }
        // Runs after all the answers are stored and reports at most once for each push: 1, 1, 0
        // leads to a single failure, an empty list to none.
        if (push.confirmInfoList.Any(static answer => answer.IsAgree != (int)EnumWaitState.Agree))
            TeamConfirmManager.Instance.HandleAllCompleteFail(_currentType);
        Post(NotificationNames.RUNBUSINESS_REFRESH_MEMBER_STATE);
    }

    static void HandleGCAllComplete(GCAllComplete push) => TeamConfirmManager.Instance.HandleAllComplete(push);
}
