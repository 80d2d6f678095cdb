using static NotificationNames;

/// <summary>Asks to climb, sweep and leave both towers, and follows what the server says of each floor.</summary>
public sealed class ClimbTowerModule : BaseObject, IServerMessage
{
    const int success = 1;
    const int finished = 84, failed = 86, otherFloor = 87;      // reasons
    const float secondsToExit = 5;

    /// <summary>The next floor is the one that he has asked for: its screen has warned him already.</summary>
    bool _isFirst = true;

    /// <summary>Leads him out after a climb, unless he has gone by himself and climbs again.</summary>
    Timer? wayOut;

    public static ClimbTowerModule Instance => ModuleManager.Instance.GetModule<ClimbTowerModule>()!;

    static ClimbTowerManager Alone => ClimbTowerManager.Instance;
    static ClimbTowerMutilManager Together => ClimbTowerMutilManager.Instance;

    public static void SendMsgCGGetClimbTowerDataMsg() => Send(new CGGetClimbTowerDataMsg());

    public void SendMsgCGClimbTowerMsg()
    {
        Send(new CGClimbTowerMsg());
        _isFirst = true;
    }

    public static void SendMsgCGClimbTowerExitMsg() => Send(new CGClimbTowerExitMsg());

    public static void SendMsgCGSweepMsg() => Send(new CGSweepMsg());

    public static void SendMsgCGGetTeamTowerDataMsg() => ArenaModule.Instance.CheckIsMatching(() => Send(new CGGetTeamTowerDataMsg()));

    public static void SendMsgCGTeamTowerMsg() => ArenaModule.Instance.CheckIsMatching(() => Send(new CGTeamTowerMsg()));

    public static void SendMsgCGTeamTowerExitMsg() => Send(new CGTeamTowerExitMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCClimbTowerResult>(HandleGCClimbTowerResult);
        net.Register<GCSweepResult>(HandleGCSweepResult);
        net.Register<GCClimbTowerDataResult>(HandleGCClimbTowerDataResult);
        net.Register<GCClimbTowerDieCountMsg>(HandleGCClimbTowerDieCountMsg);
        net.Register<GCTeamTowerDataResult>(handleGCTeamTowerDataResult);
        net.Register<GCTeamTowerResult>(handleGCTeamTowerResult);
        net.Register<GCTeamTowerDieCountMsg>(handleGCTeamTowerDieCountMsg);
    }

    void HandleGCClimbTowerDataResult(GCClimbTowerDataResult data)
    {
        Alone.ClimpId = data.ClimpId;
        Alone.SetClimbTowerDataResult(data.SweepMaxId, data.PassMaxId, data.SweepState);
        Tell(CLIMB_TOWER_INITIAL);
    }

    void handleGCTeamTowerDataResult(GCTeamTowerDataResult data)
    {
        Together.PassMaxId = data.PassMaxId;
        Tell(CLIMB_TOWER_INITIAL);
    }

    void HandleGCClimbTowerResult(GCClimbTowerResult result)
    {
        LogCtrl.Debug($"tower: result {result.Result}, reason {result.Reason}, {result.LastTime} s left, first {_isFirst}");
        if (result.Result != success)
        {
            End(Alone, result.Reason, result.ClimpId, SendMsgCGClimbTowerExitMsg);
            return;
        }
        wayOut?.Cancel();
        Alone.SetlimbTowerResult(result.ClimpId, result.LastTime);
        Tell(CLIMB_TOWER_REFRESH, _isFirst);
        if (!_isFirst) Alone.WarnOfFloor(goOn: null, giveUp: SendMsgCGClimbTowerExitMsg);
        _isFirst = false;
    }

    void handleGCTeamTowerResult(GCTeamTowerResult result)
    {
        if (result.Result != success)
        {
            End(Together, result.Reason, result.ClimpId, SendMsgCGTeamTowerExitMsg);
            return;
        }
        wayOut?.Cancel();
        HangUpManager.Instance.Stop();
        Together.SetlimbTowerResult(result.ClimpId, result.LastTime);
        Tell(CLIMB_TOWER_REFRESH);
        RightMoment.Await(static () => SceneParamManager.Instance.EquipType(EnumSceneType.TeamClimb) && !LoadingManager.IsShowing, Warn);

        static void Warn()
        {
            if (!ClimbTowerMutilManager.HasTooFewMembers) Together.WarnOfFloor(goOn: null, giveUp: SendMsgCGTeamTowerExitMsg);
            else UIControlCenter.UIPanelManager.OpenMessageBox(Lang.TeamTower_TooFew, Clicks.Handler(SendMsgCGTeamTowerExitMsg));
        }
    }

    void HandleGCSweepResult(GCSweepResult result)
    {
        LogCtrl.Debug($"sweep: state {result.SweepState}, up to floor {result.SweepMaxId}");
        Alone.SweepState = result.SweepState;
        if (result.SweepState == ClimbTowerManager.SweepRefused) MessageTipsManager.ShowMessage(LangStringDefine.ClimbTower_NoSweep);
        if (result.SweepState != ClimbTowerManager.Swept) return;
        Alone.SweepResult(result.sweepAwardList);
        if (result.HasClimpId) Alone.ClimpId = result.ClimpId;
        if (result.HasSweepMaxId) Alone.SetClimbTowerDataResult(result.SweepMaxId, result.SweepMaxId, result.SweepState);
        Tell(CLIMB_TOWER_REFRESH);
        Tell(CLIMB_TOWER_SWEEP_FINISH);
    }

    void End(ITower tower, int reason, int climpId, Action sendExit)
    {
        if (reason == otherFloor) tower.ClimpId = climpId;
        if (reason == finished) ExitClimbTowerPlayEffect(EnumSystemIntParam.ClimbTowerFinish, sendExit);
        if (reason == failed) ExitClimbTowerPlayEffect(EnumSystemIntParam.ClimbTowerFail, sendExit);
        tower.CloseClimbTowerInfoUI();
    }

    void ExitClimbTowerPlayEffect(EnumSystemIntParam effect, Action sendExit)
    {
        MainUI.PlayEffect(SystemPrototype.GetIntConfig(effect));
        wayOut = Timer.Start(secondsToExit, sendExit);
    }

    static void HandleGCClimbTowerDieCountMsg(GCClimbTowerDieCountMsg deaths)
    {
        LogCtrl.Debug($"tower: {deaths.Count} deaths");
        WarnOfLastLife(deaths.Count);
    }

    static void handleGCTeamTowerDieCountMsg(GCTeamTowerDieCountMsg deaths) => WarnOfLastLife(deaths.Count);

    static void WarnOfLastLife(int deaths)
    {
        const int lastButOne = 2;
        if (deaths == lastButOne) MessageTipsManager.ShowMessage(LangStringDefine.ClimbTower_Two_Fail);
    }
}
