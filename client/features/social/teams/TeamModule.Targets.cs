using System.Diagnostics.CodeAnalysis;
using static NotificationNames;

/// <summary>What the team sets out for, matching, and calls for members.</summary>
public sealed partial class TeamModule
{
    /// <summary>Whether the last change of target asked for matching; the answer doesn't say.</summary>
    bool cacheIsMatch;

    /// <summary>The targets by their group, and by the scenes that they name; both in the table's order.</summary>
    ILookup<int, TeamTargetPrototype>? teamTargetDic, sceneTeamTargetDic;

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

    public ILookup<int, TeamTargetPrototype> GetTeamTargetDic()
    {
        InitTeamTargetDic();
        return teamTargetDic;
    }

    public IEnumerable<int> GetMainTargtIDList() => GetTeamTargetDic().Select(static group => group.Key);

    public IEnumerable<TeamTargetPrototype> GetTableTeamListByMainTypeID(int id) => GetTeamTargetDic()[id];

    /// <summary>The targets that suit the player, by groups. A scene that some rows name offers only those.</summary>
    public IEnumerable<List<TeamTargetPrototype>> OfferedTargets()
    {
        InitTeamTargetDic();
        var here = sceneTeamTargetDic[Scene?.PrototypeId ?? 0];
        return GetMainTargtIDList().Select(GetTableTeamListByMainTypeID).Where(IsOffered)
            .Select(rows => rows.Where(row => row.SuitsUser && (!here.Any() || here.Contains(row))).ToList())
            .Where(static rows => rows is not []);
    }

    public static string LevelText(int level) => Lang.SomeLevel.With(level);

    public string GetTargetString() => TeamTargetPrototype.Of(TargetID)?.typeIdName ?? "";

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
        if (TeamTargetPrototype.Of(target) is { } row && (!IsInTeam || IsCaptain))
            (targetData, targetDataMainType, isOpenTargetChangeUI) = (target, row.typeId, IsCaptain);
        Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.theTeamUI);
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
            || !int.TryParse(fourth, out int targetId) || TeamTargetPrototype.Of(targetId) is not { } target)
        {
            LogCtrl.Error("OneKeyCallBack param error = {0}", param);
            return;
        }
        int level = EntityManager.User?.level ?? 0;
        if (target is { type: (int)EnumTeamTargetType.Identity, SuitsUser: false }) Tip(LangStringDefine.Team_YouIdentityNotMatchTeam);
        else if (level < least || level > most) Tip(LangStringDefine.Team_CantInvitedLevel, least, most);
        else if (IsInTeam || team == TeamID) Tip(LangStringDefine.Team_InTeam);
        else SendApply(team, 0);
    }

    /// <summary>A target for war groups overrules the targets for identities that stand before it in its group.</summary>
    static bool IsOffered(IEnumerable<TeamTargetPrototype> group)
    {
        bool suits = false;
        foreach (var row in group)
        {
            if (row.type == (int)EnumTeamTargetType.Identity) suits |= row.SuitsUser;
            else if (row.type == (int)EnumTeamTargetType.WarGroup) suits = row.SuitsUser;
            else if (row.SuitsUser) return true;
        }
        return suits;
    }

    [MemberNotNull(nameof(teamTargetDic), nameof(sceneTeamTargetDic))]
    void InitTeamTargetDic()
    {
        if (teamTargetDic is not null && sceneTeamTargetDic is not null) return;
        var rows = TeamTargetPrototype.All;
        teamTargetDic = rows.ToLookup(static row => row.typeId);
        sceneTeamTargetDic = rows.SelectMany(static row => row.sceneIdList, static (row, scene) => (row, scene))
            .ToLookup(static pair => pair.scene, static pair => pair.row);
    }

    void HandleUpdateTeamTarget(GCUpdateTeam push)
    {
        if (push.Result != yes) return;
        TargetID = push.TargetID;
        MinLevel = push.MinLv;
        MaxLevel = push.MaxLv;
        IsTeamMatching = cacheIsMatch;
        Tip(LangStringDefine.Team_ChangeTargte, NameOf(CaptainInfo), TeamTargetPrototype.Of(TargetID)?.idName);
        Post(TEAM_REFRESH_TEAM_TARGET_DATA);
    }

    void HandleTeamAutoMatch(GCTeamAutoMatch push) => SetTeamMatching(push.Result, on: true);

    void HandleCancelTeamAutoMatch(GCCancelTeamAutoMatch push) => SetTeamMatching(push.Result, on: false);

    void HandlePlayerAutoMatch(GCPlayerAutoMatch push) => SetPlayerMatching(push.Result, on: true);

    void HandleCancelPlayerAutoMatch(GCCancelPlayerAutoMatch push) => SetPlayerMatching(push.Result, on: false);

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
