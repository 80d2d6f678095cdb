/// <summary>The automatic mode: one click on a quest walks, talks and fights on, until the player takes over.</summary>
public sealed partial class MissionManager
{
    enum Run { Off, On, AwaitsExit }

    Run run;
    bool isPlayMovie;
    Action? afterMovie, afterWindow, onFoot;

    bool isAutoMission => run != Run.Off;

    /// <summary>The quest that ran has ended, and he hasn't begun anything else.</summary>
    bool HasRunOut => isAutoMission && GetMissionInfo(CurRuningMissionId) is null;

    MissionInfo? Story => dic_Mission.Values.FirstOrDefault(quest => quest.table_Mission.type == EnumMissionType.Main);

    /// <summary>It stays through a pause.</summary>
    public int CurRuningMissionId { get; private set; }

    /// <summary>The run asks before it takes the player out of an instance.</summary>
    public bool TransferShowTip { get; private set; }

    /// <summary>The row of the monster that the running quest hunts; 0 for none.</summary>
    public int MonsterId { get; private set; }

    public void SetCurRunMissionId(int missionId) => CurRuningMissionId = missionId;

    public void SetMonsterId(int id) => MonsterId = id;

    public bool GetIsAutoMission() => isAutoMission;

    public void SetIsAutoMission(bool on)
    {
        if (on != isAutoMission) run = on ? Run.On : Run.Off;
    }

    public bool GetTransferShowTip() =>
        TransferShowTip && !(SceneParamManager.Instance.EquipType(EnumSceneType.Dungeon) && SceneParamManager.Instance.DungeonIsOver);

    public bool IsPlayMovie() => isPlayMovie;

    /// <summary>He walks, talks or fights for a quest by himself.</summary>
    public bool IsUnderWay => run == Run.On && GetMissionInfo(CurRuningMissionId) is not null;

    /// <summary>He fights for a quest by himself, or is on the way to it. In the daily hunt the next fight follows each errand.</summary>
    public bool IsHunting => IsUnderWay && GetMissionInfo(CurRuningMissionId) is { } quest
        && (quest.table_Mission.type == EnumMissionType.Ghost || LeadsToFight(quest));

    /// <summary>Where the quest that is under way leads him, a talk, a scene or a lesson may begin within seconds.</summary>
    public bool ArrivesSoon
    {
        get
        {
            const float metresToGo = 30;
            return IsUnderWay && EntityManager.User is { } user
                && TryGetPositionParam(GetMissionInfo(CurRuningMissionId)!, out _, out int scene, out var place)
                && scene == SceneParamManager.Instance.SceneId && InteractManager.GetDistance(user.position, place) < metresToGo;
        }
    }

    public bool IsRunning(MissionInfo quest) => isAutoMission && CurRuningMissionId == quest.missionId;

    /// <summary>Starts a quest's run.</summary>
    /// <param name="tranShowTip">
    /// The player has chosen it: it leads him out of an instance if he agrees. Else it waits until he has come out.
    /// </param>
    public void AutoExecuteMission(int missionId, bool tranShowTip)
    {
        var quest = GetMissionInfo(missionId);
        if (!tranShowTip && quest is not null && IsInOtherInstance(quest))
        {
            (run, CurRuningMissionId) = (Run.AwaitsExit, missionId);
            return;
        }
        if (MissionPrototype.Of(missionId) is not { teach: not 1 } row) return;
        if (IsTeamMember && (row.type == EnumMissionType.Team || TeamModule.Follows))
        {
            bool isCaptains = row.type == EnumMissionType.Team;
            MessageTipsManager.ShowMessage(isCaptains ? LangStringDefine.Mission_Only_Captain : LangStringDefine.Mission_Team_IsFollow);
            run = Run.Off;
            return;
        }
        (run, CurRuningMissionId, TransferShowTip) = (Run.On, missionId, tranShowTip);
        afterWindow = null;
        bool waits = !tranShowTip && quest is not null && (LeadsAway(quest) || LeadsToFight(quest)) && WaitsOnGuard(quest);
        if (!waits) ExecuteMission(missionId);
    }

    static bool LeadsToFight(MissionInfo quest) =>
        quest.missionLogic is MissionFightLogic && quest.GetMissionStatus() == MissionStatusType.NotComplete;

    static bool LeadsAway(MissionInfo quest) =>
        TryGetPositionParam(quest, out int dungeonId, out int sceneId, out _) && !SceneParamManager.Instance.IsInstance
        && (dungeonId > 0 || sceneId != SceneParamManager.Instance.SceneId);

    /// <summary>
    /// The cover comes when he is away, and the quest window stays open while he hands in from it: neither counts, nor does what he has just
    /// earned, which comes again.
    /// </summary>
    static bool UsesWindow(MissionInfo quest) => !PopUps.IsShown && (quest.GetMissionStatus() == MissionStatusType.Complete
        ? Screens.HasMutexUIBut(EnumUIType.Panel_PowerSaving, EnumUIType.Panel_MissionMainUI)
        : Screens.IsWindowInUse);

    /// <summary>
    /// A talk covers his windows; a journey, and what takes him a few seconds, closes them all. It doesn't begin while he uses one.
    /// When he has closed it, a run goes on, and who has set out by himself turns once more to whom he has walked to, and still stands by.
    /// </summary>
    public bool WaitsForWindows(MissionInfo quest)
    {
        afterWindow = null;
        if (!UsesWindow(quest) || UserController.IsTouching) return false;      // beside the chat he can click for himself
        var (targets, partner) = (TargetManager.Instance, TargetManager.Instance.curTarget);
        Action goOn = IsRunning(quest) ? ReceiveAutoMission : () =>
        {
            if (targets.curTarget == partner && InteractManager.IsInInteractionDistance(partner)) targets.SelectTarget(partner);
        };
        afterWindow = goOn;
        RightMoment.Await(() => !UsesWindow(quest), () =>
        {
            if (afterWindow != goOn) return;        // he has begun something else
            afterWindow = null;
            goOn();
        });
        return true;
    }

    /// <summary>No fight begins behind a window that he has opened on the way.</summary>
    public bool WaitsToFight(MissionInfo quest) => IsRunning(quest) && LeadsToFight(quest) && WaitsOnGuard(quest);

    /// <summary>As <see cref="WaitsForWindows"/>. Meanwhile he defends himself from foes who come.</summary>
    bool WaitsOnGuard(MissionInfo quest)
    {
        if (!WaitsForWindows(quest)) return false;
        var goOn = afterWindow;
        RightMoment.Await(() => afterWindow != goOn || EntityManager.User is { IsEnterFight: true }, () =>
        {
            if (afterWindow == goOn && IsRunning(quest)) HangUpManager.Instance.SetState(true);
        });
        return true;
    }

    /// <summary>Starts a quest that has come by itself. Who has fallen chooses anew when he has risen.</summary>
    public void AutoExecuteMissionDungonNotLeave(MissionInfo? quest)
    {
        if (quest is null || EntityManager.User is { IsDeath: true }) return;
        SetIsAutoMission(true);
        SetCurRunMissionId(quest.missionId);        // of a lesson, too, which he learns by himself: what follows it runs on
        AutoExecuteMission(quest.missionId, tranShowTip: false);
    }

    /// <summary>
    /// Takes up the story again after a lesson, unless he is on his way already. First he looks at the window that the lesson has opened.
    /// </summary>
    public void ReceiveMainMission()
    {
        if (Story is not { } story || IsUnderWay || EntityManager.User is { IsDeath: true }) return;
        (run, CurRuningMissionId) = (Run.On, story.missionId);
        if (!WaitsForWindows(story)) AutoExecuteMissionDungonNotLeave(story);
    }

    /// <summary>Resumes the run after a pause, unless its quest has ended meanwhile.</summary>
    public void ReceiveAutoMission()
    {
        if (isAutoMission && GetMissionInfo(CurRuningMissionId) is not null) AutoExecuteMission(CurRuningMissionId, tranShowTip: false);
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

    public void ChangeSceneFinish()
    {
        if (run == Run.AwaitsExit) ReceiveAutoMission();
        else if (run == Run.On && GetMissionInfo(CurRuningMissionId) is { } quest && IsInOtherInstance(quest)) run = Run.AwaitsExit;
    }

    /// <summary>A quest whose dungeon has refused him waits for his next click.</summary>
    public void StayOutOf(int dungeonId)
    {
        if (GetMissionInfo(CurRuningMissionId)?.table_Mission.fuBenId == dungeonId) StopAllMissionLogic(isPause: false);
    }

    static bool IsInOtherInstance(MissionInfo quest)
    {
        var row = quest.table_Mission;
        int own = quest.GetMissionStatus() == MissionStatusType.Complete ? row.completeFubenId : row.fuBenId;
        return SceneParamManager.Instance.IsInstance && (own == 0 || ModuleHelper.dungeonModule?.CurrentDungeonId != own);
    }

    /// <summary>He is in a team that somebody else leads.</summary>
    static bool IsTeamMember => TeamModule.Current is { TeamMemberCount: > 1, IsCaptain: false };

    /// <summary>Sets a running quest in motion.</summary>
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

    /// <param name="isPause">The mode stays on, for <see cref="ReceiveAutoMission"/>.</param>
    public void StopAllMissionLogic(bool isPause)
    {
        if (!isAutoMission || dic_Mission.Count == 0) return;
        GetMissionInfo(CurRuningMissionId)?.OnStop();       // the others have set nothing in motion
        if (isPause) return;
        (CurRuningMissionId, run) = (none, Run.Off);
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

    /// <summary>Nobody gathers from the saddle.</summary>
    public void Dismount(Action then)
    {
        onFoot = then;
        StopAllMissionLogic(isPause: true);
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOff);
    }

    public void RefreshMountId(int mountId)
    {
        if (mountId > 0) return;
        var then = onFoot;
        onFoot = null;
        if (then is not null) then();
        else if (GetMissionInfo(CurRuningMissionId)?.LogicType == EnumMissionLogicType.Collection) ReceiveAutoMission();
    }
}
