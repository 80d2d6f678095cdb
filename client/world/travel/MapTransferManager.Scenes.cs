/// <summary>From scene to scene: flying behind a bar, or on foot through the portals.</summary>
public sealed partial class MapTransferManager
{
    const float secondsToFly = 3, secondsToAnswer = 10;
    const int firstSceneHeldByFights = 310000, lastSceneHeldByFights = 310005;

    const int anyScene = 0;

    /// <summary>Runs after the entry into the awaited scene; an entry into another one drops it. There is one for all features.</summary>
    Action<bool>? _sceneCallback;

    /// <summary>What he has chosen when it was too late to stay. It begins where he arrives, or here if he isn't let in.</summary>
    Action? lateWish;

    int _awaitedScene;
    double askedAt = double.MinValue;

    /// <summary>The bar before a flight runs.</summary>
    public bool SmallProgressState { get; private set; }

    /// <summary>The same, and until the server has let him in.</summary>
    public bool IsLeaving => SmallProgressState || IsAwaited;

    /// <summary>The server has been asked to let him in: it is too late to stay.</summary>
    public bool IsAwaited => Clock.Time < askedAt + secondsToAnswer;

    static int CurrentSceneId => SceneParamManager.Instance.SceneId;

    /// <param name="action">Gets true after the entry, or false at once when the player is there already.</param>
    /// <param name="isFly">Else he walks through the portals.</param>
    /// <param name="showTip">Asks before an instance is left.</param>
    /// <param name="showProgress">The flight takes a few seconds, in which he must stand still.</param>
    /// <param name="isOwnWish">It ends his quests' walks, too, whose next step would break the flight off.</param>
    public void ChangeScene(
        int sceneId, Action<bool>? action, bool isFly = true, bool showTip = true, bool showProgress = true, bool isOwnWish = false)
    {
        if (IsHeld(sceneId) || sceneId != CurrentSceneId && !CanEnterScene(sceneId, showTip: true)) return;
        if (IsAwaited)
        {
            if (isOwnWish) UserActionListener.ListenInitiativeMove(sceneId);
            (_sceneCallback, lateWish) = (null, GoOn);
        }
        else if (sceneId == CurrentSceneId) action?.Invoke(false);
        else if (!LeavesInstanceFirst(showTip, Retry))
            ShowExitTips(ShrineModule.IsUnderWay ? Lang.Shrine_Leave : "", showTip, GoIfSure);

        void GoOn()
        {
            if (sceneId == CurrentSceneId) action?.Invoke(true);
            else Retry(true);
        }

        void Retry(bool goOn)
        {
            if (goOn) ChangeScene(sceneId, action, isFly, showTip, showProgress, isOwnWish);
        }

        void GoIfSure(bool isSure)
        {
            if (isSure) Go();
        }

        void Go()
        {
            if (isFly)
            {
                if (isOwnWish) UserActionListener.ListenInitiativeMove(sceneId);
                SendMsgChangeScene(sceneId, action, showProgress);
            }
            else if (PortalManager.GetProtalPath(sceneId)?.target is { } portal)
            {
                AwaitScene(anyScene, Retry);
                TransferMapNone(portal.pos, null, 0);
            }
        }
    }

    /// <summary>He follows a captain, has fallen, or fights where one can't leave a fight; and reads so.</summary>
    static bool IsHeld(int sceneId)
    {
        if (TeamModule.Follows) MessageTipsManager.ShowMessage(LangStringDefine.Team_FollowerCantLeave);
        else if (HeldByFight(CurrentSceneId) || HeldByFight(sceneId)) MessageTipsManager.ShowMessage(LangStringDefine.CannotLeaveInFight);
        else if (EntityManager.User is { IsDeath: true }) MessageTipsManager.ShowMessage(LangStringDefine.RiseFirst);
        else return false;
        return true;
    }

    /// <param name="left">Told whether he has left, or stays.</param>
    bool LeavesInstanceFirst(bool showTip, Action<bool> left)
    {
        if (ShowDungeonExitTips(showTip, left)) return true;
        if (ITower.Here is { } tower) tower.SendMsgClimbTowerExit(showTip, left);
        else if (LimitDungeonManager.IsInside) LimitDungeonManager.Exit(showTip, left);
        else if (!GreatWallModule.IsInside) return false;
        else if (ModuleHelper.playerModule is { IsGather: true } player)
            player.SendCGGather(0, 0, PlayerModule.GatherStop, _ => left(true));
        else GreatWallModule.Instance.ShowGreatWallExitTips(showTip, left);
        return true;
    }

    public static bool CanEnterScene(int sceneId, bool showTip)
    {
        if (sceneId == CurrentSceneId)
        {
            if (showTip) LogCtrl.Debug("场景相同，无需传送！");
            return false;
        }
        if (SceneMapPrototype.Of(sceneId) is not { transmit: not 0 } row || EntityManager.User is not { } user) return false;
        if (row.SceneType == EnumSceneType.WarGroup && user.warGroupId < 1)
        {
            if (showTip) MessageTipsManager.ShowMessage(LangStringDefine.NoWarGroupYet);
            return false;
        }
        if (user.level >= row.openLv) return true;
        if (!showTip) return false;
        MessageTipsManager.ShowMessage(LangStringDefine.ChangeScene_NotLevel, row.openLv);
        LogCtrl.Debug($" Lv Error {user.level}  Scene Lv {row.openLv}   {row.Name}");
        return false;
    }

    /// <summary>Whether the request has left, or will after the bar.</summary>
    public bool SendMsgChangeScene(int sceneId, Action<bool>? callback, bool showProgress)
    {
        MoveState = EnumTransMoveState.None;        // a walk that still waits would break the bar off
        AIController.Instance.StopAIAction(EntityManager.UserId);
        if (SceneParamManager.Instance.CurrentPrototype is not { } here || SceneMapPrototype.Of(sceneId) is not { } there) return false;
        if (showProgress && here.loadResouce != there.loadResouce) Fly(there, callback);
        else SendMsgToServerChangeScene(sceneId, callback);
        return true;
    }

    public void SendMsgToServerChangeScene(int sceneId, Action<bool>? callback)
    {
        bool toManor = SceneParamManager.EquipSceneType(EnumSceneType.WarGroup, sceneId);
        if (toManor && EntityManager.User is not { warGroupId: > 0 })
        {
            LogCtrl.Error(" 玩家没有战盟 ，无法传送至 战盟领地 ");
            return;
        }
        AwaitScene(sceneId, callback);
        askedAt = Clock.Time;
        if (toManor)
        {
            WarGroupModule.SendEnterManor();
            LogCtrl.Debug("发送传送  战盟领地 ");
        }
        else ModuleHelper.sceneModule?.SendEnterScene(sceneId);
    }

    public void SetChangeSceneCallback(Action<bool>? action) => AwaitScene(anyScene, action);

    /// <summary>He isn't let in. What was to follow would else run at some later entry.</summary>
    public void StayOutside() => (_sceneCallback, askedAt) = (null, double.MinValue);

    void AwaitScene(int sceneId, Action<bool>? callback) => (_awaitedScene, _sceneCallback) = (sceneId, callback);

    /// <summary>A scene has loaded. What the callback stores waits for the next one.</summary>
    public void ChangeSceneFinish()
    {
        var callback = _awaitedScene == anyScene || _awaitedScene == CurrentSceneId ? _sceneCallback : null;
        (_sceneCallback, askedAt) = (null, double.MinValue);
        MoveState = EnumTransMoveState.None;        // a walk that still waits was meant for the scene before
        callback?.Invoke(true);
    }

    void BeginLateWish()
    {
        if (lateWish is not { } begin || IsAwaited || ModuleHelper.sceneModule is { isLoading: true }) return;
        lateWish = null;
        begin();
    }

    static bool HeldByFight(int sceneId) =>
        sceneId is >= firstSceneHeldByFights and <= lastSceneHeldByFights
        && EntityManager.User is { IsEnterFight: true }
        && Game.Instance.languageType == EnumLanguageType.CN;

    void Fly(SceneMapPrototype there, Action<bool>? callback)
    {
        // A bar that runs ends first, or its end would clear the flag of this one.
        SmallProgressManager.Instance.StopSmallProgressWithType(EnumUIType.Panel_SmallProgress, false);
        HangUpManager.Instance.Stop();      // he would step up to the next foe, and not fly
        long effect = EntityManager.User?.AddEffect(SystemPrototype.GetIntParam(SystemPrototype.ChangeScene)) ?? 0;
        SmallProgressState = true;
        ActionQueue success = new(), failure = new();
        failure.QueueAction(EndEffect, effect);
        success.QueueAction(EndEffect, effect);
        success.QueueAction(Depart, there.PrototypeId, callback);
        string caption = Lang.Go_To_Map.With(there.Name);
        SmallProgressManager.Instance.ShowSmallProgress(secondsToFly, new(caption), success, failure,
            EnumUIType.Panel_SmallProgress, hideAll: true, isReplace: true);
    }

    /// <summary>The journey would tear away what he has opened meanwhile: his quest's run sets out anew after it.</summary>
    void Depart(int sceneId, Action<bool>? callback)
    {
        var quests = MissionManager.Instance;
        if (quests.IsInMotion && quests.WaitsForWindows(quests.Running!)) return;
        SendMsgToServerChangeScene(sceneId, callback);
    }

    void EndEffect(long handle)
    {
        ParticelAttachManager.Instance.DestoryAttachedFx(handle);
        SmallProgressState = false;
    }
}
