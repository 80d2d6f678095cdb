/// <summary>The automatic mode: one click on a quest walks, talks and fights on, until the player takes over.</summary>
public sealed partial class MissionManager
{
    bool isAutoMission, isPlayMovie, isWaitSceneChange;
    Action? afterMovie, onFoot;

    /// <summary>It stays through a pause.</summary>
    public int CurRuningMissionId { get; private set; }

    /// <summary>The run asks before it takes the player out of an instance.</summary>
    public bool TransferShowTip { get; private set; }

    /// <summary>The row of the monster that the running quest hunts; 0 for none.</summary>
    public int MonsterId { get; private set; }

    public void SetCurRunMissionId(int missionId) => CurRuningMissionId = missionId;

    public void SetMonsterId(int id) => MonsterId = id;

    public bool GetIsAutoMission() => isAutoMission;

    public void SetIsAutoMission(bool on) => isAutoMission = on;

    public bool GetTransferShowTip() =>
        TransferShowTip && !(SceneParamManager.Instance.EquipType(EnumSceneType.Dungeon) && SceneParamManager.Instance.DungeonIsOver);

    public bool IsPlayMovie() => isPlayMovie;

    /// <summary>He walks, talks or fights for a quest by himself.</summary>
    public bool IsUnderWay => isAutoMission && !isWaitSceneChange && GetMissionInfo(CurRuningMissionId) is not null;

    public bool IsRunning(MissionInfo quest) => isAutoMission && CurRuningMissionId == quest.missionId;

    public void AutoExecuteMission(int missionId, bool tranShowTip)
    {
        if (MissionPrototype.Of(missionId) is not { teach: not 1 } row) return;
        if (IsTeamMember && (row.type == EnumMissionType.Team || TeamModule.Follows))
        {
            bool isCaptains = row.type == EnumMissionType.Team;
            MessageTipsManager.ShowMessage(isCaptains ? LangStringDefine.Mission_Only_Captain : LangStringDefine.Mission_Team_IsFollow);
            isAutoMission = false;
            return;
        }
        (TransferShowTip, isAutoMission, CurRuningMissionId) = (tranShowTip, true, missionId);
        ExecuteMission(missionId);
    }

    /// <summary>He is in a team that somebody else leads.</summary>
    static bool IsTeamMember => TeamModule.Current is { TeamMemberCount: > 1, IsCaptain: false };

    public void ExecuteMission(int missionId)
    {
        if (GetMissionInfo(missionId) is not { } quest) LogCtrl.Error(" Missiont Is Null " + missionId);
        else if (!isPlayMovie)
        {
            HangUpManager.Instance.Stop();
            TargetManager.Instance.ExtraSelectTargetFilter = null;      // or the hunt that ran before would still choose his foes
            quest.OnStart();
        }
    }

    /// <summary>A quest that leads out of the dungeon waits until the player has left it.</summary>
    public void AutoExecuteMissionDungonNotLeave(MissionInfo? quest)
    {
        if (quest is null) return;
        SetCurRunMissionId(quest.missionId);
        ReceiveAutoMission();
    }

    public void ChangeSceneFinish()
    {
        bool waited = isWaitSceneChange;
        isWaitSceneChange = isAutoMission && GetMissionInfo(CurRuningMissionId) is { } quest && IsInOtherInstance(quest);
        if (waited) ReceiveAutoMission();
    }

    /// <summary>Goes on after a pause, unless the quest has ended meanwhile.</summary>
    public void ReceiveAutoMission()
    {
        if (!isAutoMission || GetMissionInfo(CurRuningMissionId) is not { } quest) return;
        if (IsInOtherInstance(quest)) isWaitSceneChange = true;
        else AutoExecuteMission(quest.missionId, tranShowTip: false);
    }

    static bool IsInOtherInstance(MissionInfo quest)
    {
        var row = quest.table_Mission;
        int own = quest.GetMissionStatus() == MissionStatusType.Complete ? row.completeFubenId : row.fuBenId;
        return SceneParamManager.Instance.IsInstance && (own == 0 || ModuleHelper.dungeonModule?.CurrentDungeonId != own);
    }

    /// <summary>A step has broken off his gathering, using or flying. If the run is still on, the step wasn't his own.</summary>
    public void ResumeAfterShove()
    {
        const float secondsToRecover = .5f;
        if (!isAutoMission) return;
        int shoved = CurRuningMissionId;
        Game.Instance.After(secondsToRecover, () =>
        {
            if (shoved == CurRuningMissionId && !SmallProgressManager.Instance.IsBusy) ReceiveAutoMission();
        });
    }

    /// <summary>Sets the player off on the story.</summary>
    public void ReceiveMainMission()
    {
        if (dic_Mission.Values.FirstOrDefault(quest => quest.table_Mission.type == EnumMissionType.Main) is not { } story) return;
        isAutoMission = true;
        AutoExecuteMissionDungonNotLeave(story);
    }

    /// <param name="isPause">The mode stays on, for <see cref="ReceiveAutoMission"/>.</param>
    public void StopAllMissionLogic(bool isPause)
    {
        if (!isAutoMission || dic_Mission.Count == 0) return;
        GetMissionInfo(CurRuningMissionId)?.OnStop();       // the others have set nothing in motion
        if (isPause) return;
        (CurRuningMissionId, isAutoMission) = (none, false);
        SmallProgressManager.Instance.StopSmallProgress(false);     // or a flight that it has begun would still carry him off
        MapTransferManager.Instance.StopAutoFind();
        AutoFindPathTipPanel.ProcessShow();
    }

    public void PlayMovie(bool isPlay)
    {
        if (isPlay == isPlayMovie) return;
        isPlayMovie = isPlay;
        if (isPlay)
        {
            StopAllMissionLogic(isPause: true);
            return;
        }
        var show = afterMovie;
        afterMovie = null;
        show?.Invoke();
        ReceiveAutoMission();
    }

    /// <summary>For a page or tip that would come over the cut-scene which the quest before it shows.</summary>
    public void AfterMovie(Action show)
    {
        if (isPlayMovie) afterMovie += show;
        else show();
    }

    /// <summary>Nobody gathers from the saddle. A quest that runs goes on by itself when he is on foot.</summary>
    public void Dismount(Action then)
    {
        onFoot = isAutoMission ? null : then;
        StopAllMissionLogic(isPause: true);
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOff);
    }

    public void RefreshMountId(int mountId)
    {
        if (mountId > 0) return;
        var then = onFoot;
        onFoot = null;
        then?.Invoke();
        if (GetMissionInfo(CurRuningMissionId)?.LogicType == EnumMissionLogicType.Collection) ReceiveAutoMission();
    }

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
        Instance.isAutoMission = true;
        MissionModule.SendMsgCGReciveTask(missionType, MissionModule.AnyQuest);
        return true;
    }

    /// <summary>The story and its side quests wait for a click; all others set off by themselves.</summary>
    public static void AddMissionAutoExcute(MissionInfo quest, GCTaskInforBack message)
    {
        var (manager, kind) = (Instance, quest.table_Mission.type);
        if (kind > EnumMissionType.Novitiate) LogCtrl.Debug(" Type Error ");
        else if (kind > EnumMissionType.Side)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Mission_New, NameOf(kind));
            manager.isAutoMission = kind != EnumMissionType.Team || !IsTeamMember;
            if (manager.isAutoMission) manager.AutoExecuteMissionDungonNotLeave(quest);
            MessageController.Instance.SendNotification(NotificationNames.MISSION_GETOTHER);
        }
        else if (manager.isAutoMission && message.OldTaskID != 0 && message.OldTaskID == manager.CurRuningMissionId)
            manager.AutoExecuteMissionDungonNotLeave(quest);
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
