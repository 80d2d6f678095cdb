/// <summary>The automatic mode: one click on a quest walks, talks and fights on, until the player takes over.</summary>
public sealed partial class MissionManager
{
    bool isAutoMission, isPlayMovie;
    Action? afterMovie, onFoot;

    /// <summary>Its next step begins in the first frame in which nothing holds him up.</summary>
    MissionInfo? next;

    /// <summary>When the story goes on after a lesson.</summary>
    double? storyFrom;

    public MissionInfo? Running => isAutoMission ? GetMissionInfo(CurRuningMissionId) : null;

    /// <summary>The quest that ran has ended, and he hasn't begun anything else. Nothing but its own sequel follows a side quest.</summary>
    bool HasRunOut => isAutoMission && Running is null && MissionPrototype.Of(CurRuningMissionId)?.type != EnumMissionType.Side;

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

    public void SetIsAutoMission(bool on) => (isAutoMission, next) = (on, on ? next : null);

    public bool GetTransferShowTip() =>
        TransferShowTip && !(SceneParamManager.Instance.EquipType(EnumSceneType.Dungeon) && SceneParamManager.Instance.DungeonIsOver);

    public bool IsPlayMovie() => isPlayMovie;

    /// <summary>He walks, talks or fights for a quest by himself.</summary>
    public bool IsUnderWay => Running is not null && !WaitsOutside();

    /// <summary>He fights for a quest, or is led to that or from it. In the daily hunt the next fight follows each errand.</summary>
    public bool IsHunting => IsUnderWay && Running is { } quest
        && (quest.table_Mission.type == EnumMissionType.Ghost || LeadsToFight(quest)
            || quest.missionLogic is MissionFightLogic && EntityManager.User is { IsEnterFight: true });

    /// <summary>Where the quest that is under way leads him, a talk, a scene or a lesson may begin within seconds.</summary>
    public bool ArrivesSoon
    {
        get
        {
            const float metresToGo = 30;
            return IsUnderWay && EntityManager.User is { } user
                && TryGetPositionParam(Running!, out _, out int scene, out var place)
                && scene == SceneParamManager.Instance.SceneId && InteractManager.GetDistance(user.position, place) < metresToGo;
        }
    }

    public bool IsRunning(MissionInfo quest) => isAutoMission && CurRuningMissionId == quest.missionId;

    /// <summary>He is in the middle of a step of the quest that runs.</summary>
    public bool IsInMotion => Running is not null && next?.missionId != CurRuningMissionId;

    /// <summary>
    /// Starts a quest's run: one that he has chosen at once, unless it is too late to stay, else as soon as nothing holds him up.
    /// </summary>
    /// <param name="tranShowTip">The player has chosen it: it leads him out of an instance if he agrees.</param>
    public void AutoExecuteMission(int missionId, bool tranShowTip)
    {
        if (MissionPrototype.Of(missionId) is not { teach: not 1 } row) return;
        if (IsTeamMember && (row.type == EnumMissionType.Team || TeamModule.Follows))
        {
            bool isCaptains = row.type == EnumMissionType.Team;
            MessageTipsManager.ShowMessage(isCaptains ? LangStringDefine.Mission_Only_Captain : LangStringDefine.Mission_Team_IsFollow);
            SetIsAutoMission(false);
            return;
        }
        (isAutoMission, CurRuningMissionId, TransferShowTip) = (true, missionId, tranShowTip);
        bool arrivesFirst = tranShowTip && MapTransferManager.Instance.IsAwaited;
        if (arrivesFirst) MapTransferManager.Instance.StopAutoFind();        // what he had chosen before doesn't follow the arrival
        next = tranShowTip && !arrivesFirst ? null : Running;
        if (next is null) ExecuteMission(missionId);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (Clock.Time >= storyFrom)
        {
            storyFrom = null;
            ReceiveMainMission();
        }
        if (next is not { } quest || IsHeldUp(quest)) return;
        next = null;
        if (IsRunning(quest)) ExecuteMission(quest.missionId);
        else if (TargetManager.Instance.curTarget is { } partner && quest.IsMissionTarget(partner, isSelect: false)
            && InteractManager.IsInInteractionDistance(partner)) TargetManager.Instance.SelectTarget(partner);
    }

    /// <summary>
    /// He learns it by himself, watches, reads or uses something, travels, follows, is shoved, has fallen, or has gone where it doesn't
    /// lead.
    /// </summary>
    bool IsHeldUp(MissionInfo quest) => quest.table_Mission.teach == 1 || isPlayMovie || MissionSubtitleUI.IsOpen || UsesWindow(quest)
        || MapTransferManager.Instance.IsLeaving || ModuleHelper.sceneModule is { isLoading: true } || TeamModule.Follows
        || EntityManager.User is not { IsDeath: false, skillPlayer.IsHeld: false } || IsRunning(quest) && WaitsOutside();

    /// <summary>
    /// From a battleground he comes back to where he was. A quest that doesn't lead there waits for that, whatever he does inside.
    /// </summary>
    /// <param name="scene">None for the one where he is.</param>
    public bool WaitsOutside(int? scene = null)
    {
        bool isVisit = SceneMapPrototype.Of(scene ?? SceneParamManager.Instance.SceneId) is { usehorse: false };
        return isVisit && Running is not null && !LeadsInto(ModuleHelper.dungeonModule?.CurrentDungeonId ?? 0);
    }

    /// <summary>The quest that runs has its next step in this dungeon.</summary>
    bool LeadsInto(int dungeonId) => dungeonId > 0 && Running is { } quest
        && TryGetPositionParam(quest, out int own, out _, out _) && own == dungeonId;

    static bool LeadsToFight(MissionInfo quest) =>
        quest.missionLogic is MissionFightLogic && quest.GetMissionStatus() == MissionStatusType.NotComplete;

    /// <summary>
    /// The cover comes when he is away, and the quest window stays open while he hands in from it: neither counts, nor does what he has
    /// just earned, which comes again.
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
        if (!UsesWindow(quest) || UserController.IsTouching) return false;      // beside the chat he can click for himself
        next = quest;
        return true;
    }

    /// <summary>No fight begins behind a window that he has opened on the way.</summary>
    public bool WaitsToFight(MissionInfo quest) => IsRunning(quest) && LeadsToFight(quest) && WaitsForWindows(quest);

    /// <summary>Starts a quest that has come by itself. Who has fallen chooses anew when he has risen.</summary>
    public void AutoExecuteMissionDungonNotLeave(MissionInfo? quest)
    {
        if (quest is null || EntityManager.User is { IsDeath: true }) return;
        // Of a lesson, too, which he learns by himself: what follows it runs on.
        (isAutoMission, CurRuningMissionId) = (true, quest.missionId);
        AutoExecuteMission(quest.missionId, tranShowTip: false);
    }

    /// <summary>After a lesson the story goes on, unless he takes over before.</summary>
    public void AwaitMainMission()
    {
        const float secondsToOpen = 1;      // what the lesson's button opens may have to come from the server
        storyFrom = Clock.Time + secondsToOpen;
    }

    /// <summary>Takes up the story again, unless another quest runs.</summary>
    public void ReceiveMainMission()
    {
        if (Running is null) AutoExecuteMissionDungonNotLeave(Story);
    }

    /// <summary>Resumes the run after a pause, unless its quest has ended meanwhile.</summary>
    public void ReceiveAutoMission()
    {
        if (Running is not null) AutoExecuteMission(CurRuningMissionId, tranShowTip: false);
    }

    /// <summary>Whatever has brought him here has broken the step off, unless <see cref="ArriveByStep"/> follows.</summary>
    public void ChangeSceneFinish() => next = Running;

    /// <summary>It was the step itself that has brought him here: it leads him on, or leaves him the rest.</summary>
    public void ArriveByStep() => next = null;

    /// <summary>A quest whose dungeon has refused him, or out of which he has come, waits for his next click.</summary>
    public void StayOutOf(int dungeonId)
    {
        if (LeadsInto(dungeonId)) SetIsAutoMission(false);
    }

    /// <summary>He is in a team that somebody else leads.</summary>
    static bool IsTeamMember => TeamModule.Current is { TeamMemberCount: > 1, IsCaptain: false };

    /// <summary>Sets a running quest in motion.</summary>
    public void ExecuteMission(int missionId)
    {
        if (GetMissionInfo(missionId) is not { } quest) LogCtrl.Error(" Missiont Is Null " + missionId);
        else if (isPlayMovie) next = quest;
        else
        {
            HangUpManager.Instance.Stop();
            quest.OnStart();
        }
    }

    /// <param name="isPause">The mode stays on, and the quest goes on as soon as nothing holds him up.</param>
    public void StopAllMissionLogic(bool isPause)
    {
        if (IsInMotion) Running!.OnStop();      // the others have set nothing in motion
        next = isPause ? Running : null;
        if (!isPause) storyFrom = null;
        if (isPause || !isAutoMission || dic_Mission.Count == 0) return;
        (CurRuningMissionId, isAutoMission) = (none, false);
        SmallProgressManager.Instance.StopSmallProgress(false);     // or a flight that it has begun would still carry him off
        MapTransferManager.Instance.StopAutoFind();
    }

    public void PlayMovie(bool isPlay)
    {
        if (isPlay == isPlayMovie) return;
        isPlayMovie = isPlay;
        if (isPlay) StopAllMissionLogic(isPause: true);
        (var show, afterMovie) = (afterMovie, null);
        show?.Invoke();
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
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOff);
    }

    public void RefreshMountId(int mountId)
    {
        if (mountId > 0) return;
        var then = onFoot;
        onFoot = null;
        if (then is not null) then();
        else if (Running?.LogicType == EnumMissionLogicType.Collection) ReceiveAutoMission();
    }
}
