using static NotificationNames;

/// <summary>What the team sets out for, matching, and calls for members.</summary>
public sealed partial class TeamModule
{
    /// <summary>Whether the last change of target asked for matching; the answer doesn't say.</summary>
    bool cacheIsMatch;

    public int TargetID { get; private set; } = NoTarget;
    public int MinLevel { get; private set; } = 1;
    public int MaxLevel { get; private set; } = HighestLevel;

    /// <summary>His team looks for members.</summary>
    public bool IsTeamMatching { get; private set; }

    /// <summary>He looks for a team.</summary>
    public bool IsMatchingTeam { get; private set; }

    public int matchingTeamTarget { get; private set; } = none;

    /// <summary>The target and the group that the window is to show when it opens; -1 for none.</summary>
    public int targetData { get; private set; } = none;
    public int targetDataMainType { get; private set; } = none;
    public bool isOpenTargetChangeUI { get; private set; }

    public static TeamTargetPrototype? TargetRow(int id) => PrototypeManager.Instance.GetPrototype<TeamTargetPrototype>(id);

    /// <summary>The targets that suit the player, by groups in the table's order. A scene that some rows name offers only those.</summary>
    public static List<IGrouping<int, TeamTargetPrototype>> OfferedTargets()
    {
        var all = PrototypeManager.Instance.GetTableList<TeamTargetPrototype>().ToList();
        var here = all.FindAll(static row => row.sceneIdList.Contains(Scene?.PrototypeId ?? 0));
        return [.. (here is [] ? all : here).Where(static row => row.SuitsUser).GroupBy(static row => row.typeId)];
    }

    public static string LevelText(int level) => LangStringDefine.GetString(LangStringDefine.SomeLevel, level);

    public string GetTargetString() => TargetRow(TargetID)?.typeIdName ?? "";

    public string GetTargetLevelString() => $"{LevelText(MinLevel)} ~ {LevelText(MaxLevel)}";

    public void SendUpdateTeamTarget(int maxLevel, int minLevel, int targetID, bool isMatch)
    {
        cacheIsMatch = isMatch;
        Send(new CGUpdateTeamTarget { TargetID = targetID, MinLv = minLevel, MaxLv = maxLevel, IsAutoMatch = isMatch ? 1 : 0 });
    }

    public void SendTeamAutoMatch()
    {
        if (IsFull) Tip(LangStringDefine.Team_TeamFullCantMatch);
        else if (TargetID == NoTarget) Tip(LangStringDefine.Team_DontChoiceTargetCantMatch);
        else Send(new CGTeamAutoMatch());
    }

    public void SendCancelTeamAutoMatch() => Send(new CGCancelTeamAutoMatch());

    public void SendPlayerAutoMatch(int target)
    {
        matchingTeamTarget = target;
        Send(new CGPlayerAutoMatch { TargetId = target });
    }

    public void SendCancelPlayerAutoMatch() => Send(new CGCancelPlayerAutoMatch());

    public void OpenTeamUIToTarget(int target = none)
    {
        // A member has nothing to choose; the wish would wait for him until he is captain.
        if (TargetRow(target) is { } row && (!IsInTeam || IsCaptain))
            (targetData, targetDataMainType, isOpenTargetChangeUI) = (target, row.typeId, IsCaptain);
        UIControlCenter.UIManager.OpenMutexUI(isCloseOthers: true, EnumUIType.theTeamUI);
    }

    /// <summary>The target that the window was opened for, once.</summary>
    public int? TakeTargetData()
    {
        int wanted = targetData;
        (targetData, targetDataMainType, isOpenTargetChangeUI) = (none, none, false);
        return wanted == none ? null : wanted;
    }

    public void SendOneKeyCall(EnumChatChannel type)
    {
        string link = $"{TeamID}|{MinLevel}|{MaxLevel}|{TargetID}";
        string call = LocalizationConfig.GetMakeTeamString(
            LangStringDefine.Team_OneKeyCall, TargetID, TeamMemberCount, MinLevel, MaxLevel, link);
        ChatModule.Instance.SendChat(new(EnumChatBodyType.Text) { Channel = type, Content = call });
    }

    /// <summary>A click on the link of a call.</summary>
    /// <param name="param">Team, lowest level, highest level and target, between bars, as another player wrote them.</param>
    public void OneKeyCallBack(string param)
    {
        if (param.Split('|') is not [var first, var second, var third, var fourth]
            || !long.TryParse(first, out long team) || !int.TryParse(second, out int least) || !int.TryParse(third, out int most)
            || !int.TryParse(fourth, out int targetId) || TargetRow(targetId) is not { } target)
        {
            LogCtrl.Error("OneKeyCallBack param error = {0}", param);
            return;
        }
        int level = EntityManager.User?.level ?? 0;
        if (target is { type: (int)EnumTeamTargetType.Identity, SuitsUser: false }) Tip(LangStringDefine.Team_YouIdentityNotMatchTeam);
        else if (level < least || level > most) Tip(LangStringDefine.Team_CantInvitedLevel);
        else if (IsInTeam || team == TeamID) Tip(LangStringDefine.Team_InTeam);
        else SendApply(team, 0);
    }

    void HandleUpdateTeamTarget(GCUpdateTeam push)
    {
        if (push.Result != yes) return;
        (TargetID, MinLevel, MaxLevel, IsTeamMatching) = (push.TargetID, push.MinLv, push.MaxLv, cacheIsMatch);
        Tip(LangStringDefine.Team_ChangeTargte, NameOf(CaptainInfo), TargetRow(TargetID)?.idName);
        Post(TEAM_REFRESH_TEAM_TARGET_DATA);
    }

    void SetTeamMatching(int result, bool on)
    {
        if (result != yes) return;
        IsTeamMatching = on;
        Tip(on ? LangStringDefine.Team_Matching : LangStringDefine.Team_CancelMatching);
        Post(TEAM_CHANGE_TEAM_MATCH);
    }

    void SetPlayerMatching(int result, bool on)
    {
        if (result != yes) return;
        IsMatchingTeam = on;
        Tip(on ? LangStringDefine.Team_Matching : LangStringDefine.Team_CancelMatching);
        Post(TEAM_CHANGE_MATCH);
    }
}
