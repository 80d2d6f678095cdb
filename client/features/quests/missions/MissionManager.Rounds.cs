/// <summary>Quests that come by the round, one after the other: of the ghosts, the treasures, the team, the war group and others.</summary>
public sealed partial class MissionManager
{
    const int teamQuests = 21;      // a team's target

    /// <summary>
    /// How far he is with the team's quests, while they can still pay him today. Only his captain holds them, and nobody tells him so:
    /// he has been paid for one, or the team has gathered for them.
    /// </summary>
    public static com.quarn.common.message.TaskStatus? CaptainsRound =>
        IsTeamMember && SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.TeamMission)
        && ModuleHelper.missionModule?.GetTaskStatus(EnumMissionType.Team) is { } round && round.Stage < round.Total
        && (round.Stage > 0 || TeamModule.Instance.TargetID == teamQuests) ? round : null;

    /// <summary>Asks for a round's first quest, or says why not. True when the request has left.</summary>
    public static bool SendMsgCGReciveTask(EnumMissionType missionType)
    {
        if (ModuleHelper.missionModule?.GetTaskStatus(missionType) is { } counters)
        {
            bool isOver = counters.Stage >= counters.Total || counters.Total <= 0;
            if (isOver || Instance.ContainMissionType(missionType))
            {
                if (RefusalsOf(missionType) is var (held, over)) MessageTipsManager.ShowMessage(isOver ? over : held);
                return false;
            }
        }
        int leastTeam = SystemPrototype.GetIntParam((int)EnumSystemIntParam.MissionTeamNum);
        if (missionType == EnumMissionType.Team && TeamModule.Instance.TeamMemberCount < leastTeam)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Mission_Team_Need_Count);
            return false;
        }
        Instance.SetIsAutoMission(true);        // it runs as soon as it is here
        MissionModule.SendMsgCGReciveTask(missionType, MissionModule.AnyQuest);
        return true;
    }

    /// <summary>The story and its side quests wait for a click; all others set off by themselves. A lesson leaves the run as it is.</summary>
    public static void AddMissionAutoExcute(MissionInfo quest, GCTaskInforBack message)
    {
        var (manager, kind) = (Instance, quest.table_Mission.type);
        if (kind > EnumMissionType.Novitiate) LogCtrl.Debug(" Type Error ");
        else if (kind > EnumMissionType.Side)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Mission_New, NameOf(kind));
            if (kind == EnumMissionType.Team && IsTeamMember) manager.SetIsAutoMission(false);
            else SetOff();
            MessageController.Instance.SendNotification(NotificationNames.MISSION_GETOTHER);
        }
        else if (manager.isAutoMission && message.OldTaskID != 0 && message.OldTaskID == manager.CurRuningMissionId) SetOff();

        void SetOff()
        {
            if (quest.table_Mission.teach != 1) manager.AutoExecuteMissionDungonNotLeave(quest);
        }
    }

    static string NameOf(EnumMissionType kind) => kind switch
    {
        EnumMissionType.Ghost => Lang.Mission_Shadow,
        EnumMissionType.Team => Lang.Mission_Team,
        EnumMissionType.Treasure => Lang.Mission_Treasure,
        EnumMissionType.WarGroup => Lang.Mission_WarGroup,
        EnumMissionType.Identity => Lang.Mission_Identity,
        _ => Lang.Mission_Apprentice,
    };

    static (int Held, int Over)? RefusalsOf(EnumMissionType kind) => kind switch
    {
        EnumMissionType.Ghost => (LangStringDefine.Mission_IsGet_Ghost, LangStringDefine.Mission_Finish_Ghost),
        EnumMissionType.Team => (LangStringDefine.Mission_IsGet_Team, LangStringDefine.Mission_Finish_Team),
        EnumMissionType.Treasure => (LangStringDefine.Mission_IsGet_Treasure, LangStringDefine.Mission_Finish_Treasure),
        EnumMissionType.WarGroup => (LangStringDefine.Mission_IsGet_WarGroup, LangStringDefine.Mission_Finish_WarGroup),
        _ => null,
    };
}
