using static NotificationNames;

/// <summary>Leaving, removing, and who leads.</summary>
public sealed partial class TeamModule
{
    const int left = 1, removed = 2, secondsBetweenClaims = 60, secondsToAnswerClaim = 20;
    const double never = double.NegativeInfinity;

    double selfApplyCaptainCDTime = never, otherMemberApplyCaptainCDTime = never;
    string applyCaptainMemberNickName = "";

    public void SendKick(long kickPlayerID) => Send(new CGLeaveTeam { Reason = removed, BeLeaveMember = kickPlayerID });

    public void SendLeaveTeam() => Send(new CGLeaveTeam { Reason = left, BeLeaveMember = EntityManager.UserId });

    /// <summary>What every button for leaving does. Where he would lose more than the team, he is asked only about that.</summary>
    public void AskToLeave()
    {
        if (CostOfLeaving is null) Question.Ask(LangStringDefine.Team_ConfirmLeaveTeam, SendLeave);
        else SendLeave();
    }

    /// <summary>Asks where he would lose more than the team.</summary>
    public void SendLeave()
    {
        if (CostOfLeaving is { } question) Question.Ask(question, SendLeaveTeam);
        else SendLeaveTeam();
    }

    public void SendChangeCaptain(long newCaptainPlayerID) => Send(new CGSwapCaptain { PlayerID = newCaptainPlayerID });

    public void SendApplyCaptain()
    {
        double othersWait = otherMemberApplyCaptainCDTime + secondsBetweenClaims - Clock.Time;
        if (Clock.Time - selfApplyCaptainCDTime < secondsBetweenClaims) Tip(LangStringDefine.Team_YouHadApplyCaptain);
        else if (othersWait > 0) Tip(LangStringDefine.Team_SomeOneHasApplyCaptain, applyCaptainMemberNickName, Math.Ceiling(othersWait));
        else
        {
            Send(new CGApplyCaptain());
            selfApplyCaptainCDTime = Clock.Time;
        }
    }

    /// <summary>The question that says what he would lose besides his team; none when that is all.</summary>
    int? CostOfLeaving => IsInDungeon ? LangStringDefine.Team_LeaveTeamInDungeon
        : RunBusinessManager.Instance.RunState == EnumRunBusinessState.RunBusiness && TeamMemberCount == 1
            ? LangStringDefine.Team_LeaveTeamInRunBusiness : null;

    static bool IsInDungeon => ModuleHelper.dungeonModule?.CurrentDungeonId >= 1;

    static void AgreeApplyCaptain() => SendApplyCaptainResult(yes);

    static void RefuseApplyCaptain() => SendApplyCaptainResult(0);

    static void SendApplyCaptainResult(int result) => Send(new CGApplyCaptainResult { Result = result });

    void HandleLeaveTeam(GCLeaveTeam push)
    {
        if (push.Result != yes) return;
        bool willingly = push.Reason == left;
        if (GetTeamMemberInfo(push.LeaveMemberId) is not { } leaver) Post(REFRESH_TEAM_DATA);
        else if (TeamMemberCount > 1 && !EntityManager.IsUser(leaver.PlayerID))
        {
            Tip(willingly ? LangStringDefine.Team_SomeOneLeaveTeam : LangStringDefine.Team_BeKickTeam, NameOf(leaver));
            currentTeamMemberList.Remove(leaver);
            Post(REFRESH_TEAM_DATA);
        }
        else
        {
            int farewell = willingly ? LangStringDefine.Team_HadLeaveTeam : LangStringDefine.Team_KickTeam;
            Tip(TeamMemberCount == 1 ? LangStringDefine.Team_LastMemberLeaveTeam : farewell);
            (IsTeamMatching, IsMatchingTeam) = (false, false);
            RefreshSelfTeamInfo(null);
        }
    }

    void HandleSwapCaptain(GCSwapCaptain push)
    {
        if (push.Result != yes) return;
        if (IsCaptain)
        {
            ClearApplicants();
            SendFollowCaptain();
        }
        if (GetTeamMemberInfo(push.CaptainId) is { } captain)
        {
            currentTeamMemberList.Remove(captain);
            currentTeamMemberList.Insert(0, captain);
            (CaptainInfo, IsCaptain, IsTeamMatching) = (captain, EntityManager.IsUser(push.CaptainId), push.IsAutoMatch == yes);
            Tip(LangStringDefine.Team_ChangeCaption, NameOf(captain));
        }
        Post(TEAM_CHANGECAPTAIN);
        Post(REFRESH_TEAM_DATA);
        if (IsCaptain || IsFollow) SendCancelFollow();
        if (IsFollow && !IsCaptain) SendFollowCaptain();
    }

    /// <summary>A captain who doesn't answer agrees.</summary>
    void HandleApplyCaptain(GCApplyCaptain push)
    {
        if (GetTeamMemberInfo(push.PlayerID) is not { } claimant) return;
        (otherMemberApplyCaptainCDTime, applyCaptainMemberNickName) = (Clock.Time, NameOf(claimant));
        UIControlCenter.UIPanelManager.OpenMessageBoxCountDown(
            Lang.Team_SomeOneApplyCaptain.With(applyCaptainMemberNickName),
            EnumMessageBoxType.doubleButton, Clicks.Handler(AgreeApplyCaptain), Clicks.Handler(RefuseApplyCaptain),
            EnumMessageBoxCountDownType.OK, secondsToAnswerClaim);
    }
}
