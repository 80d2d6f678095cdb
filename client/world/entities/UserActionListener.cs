/// <summary>The one place from which the rest of the game hears what the player does, and what happens to him.</summary>
public static class UserActionListener
{
    const int inFight = 1;

    /// <summary>He holds the stick.</summary>
    public static bool PushJoy { get; private set; }

    public static void Clear() => PushJoy = false;

    public static void ListenControlJoyStickBegin(UserEntity user)
    {
        PushJoy = true;
        EndWays();
        MapManager.Instance.ClearPathList();
        RunBusinessManager.Instance.PauseFlowCar();
    }

    public static void ListenControlJoyStickEnd(UserEntity user)
    {
        PushJoy = false;
        HangUpManager.Instance.FollowUser();
    }

    /// <summary>He sets out on a way of his own will.</summary>
    /// <param name="scene">To where, if not within this one.</param>
    public static void ListenInitiativeMove(int? scene = null)
    {
        StopAutomatics(scene);
        RunBusinessManager.Instance.PauseFlowCar();
    }

    /// <summary>A scene has loaded.</summary>
    public static void ListenTransfer()
    {
        ShowSkillUIForCastSkill();
        HangUpManager.Instance.Stop();
        MissionManager.Instance.ChangeSceneFinish();
        MapTransferManager.Instance.ChangeSceneFinish();
        ClimbTowerManager.Instance.ExitAndOpenClimbTowerUI();
        LimitDungeonManager.Instance.ExitAndOpenLimitDungeonPanel();
    }

    /// <summary>Nobody casts from the saddle.</summary>
    public static void ListenCastSkill()
    {
        HangUpManager.Instance.CastTransform();
        if (EntityManager.User is not { isMount: true } user) return;
        MountModule.SendMsgCGGetMountMsg(MountModule.GetOff);
        user.SetMount(0);
    }

    public static void ListenDeath(UserEntity user)
    {
        ReviveManager.Instance.OpenReviveUI();
        TargetManager.Instance.Clear();
        StopAutomatics();
        FollowDirector.Instance.Clear();
        LogCtrl.Debug("died at {0}", user.position);
    }

    public static void ListenRevive()
    {
        RunBusinessManager.Instance.PlayerRevive();
        if (TeamModule.Current is { CaptainInfo: { } captain } team) team.StartFollow(captain.PlayerID);
    }

    /// <summary>Somebody attacks him, or what is his.</summary>
    public static void ListenHit(BaseEntity hitUserEntity)
    {
        SurfaceManager.Instance.ListenHit();
        if (hitUserEntity.GetEntityType() == EEntityType.Player) StrikeBack(hitUserEntity);
        if (hitUserEntity.entityId != TargetManager.Instance.curTargetId) TargetManager.Instance.SetCacheTarget(hitUserEntity);
        PetFollowDirector.Instance.ListionHit(hitUserEntity);
    }

    public static void LevelUp(UserEntity user)
    {
        PeakLevelUp(user);
        HangUpManager.Instance.InitSkillStateInfo();
        Game.Instance.SDKHelper.LevelUpSendData();
        UserSkillManager.Instance.CheckRedPoint();
        PendingManager.Instance.RefreshPackageBag();
    }

    public static void PeakLevelUp(UserEntity user) => user.AddEffect(SystemPrototype.GetIntParam(SystemPrototype.LevelUpEffect));

    public static void RefreshFightState(long state)
    {
        if (state == inFight) ShowSkillUIForCastSkill();
        MapTransferManager.ChangeFightState(state == inFight);
    }

    public static void HangupStateChange(bool on)
    {
        if (on) ShowSkillUIForCastSkill();
    }

    public static void ShowSkillUIForCastSkill()
    {
        if (Screens.GetUI<MainUI>(EnumUIType.MainUI) is not { IsShowSkill: false } main) return;
        main.PlayTweenTrue();
        Engine.UI.Intent.Uncovered();     // a click was meant for a function, an Esc to fold them
    }

    public static void ListenMountState(int mountId)
    {
        MissionManager.Instance.RefreshMountId(mountId);
        MessageController.Instance.SendNotification(NotificationNames.MOUNT_REFRESH_BUTTONICON);
    }

    /// <summary>After every step, and whenever he is put in place anew, as with another body.</summary>
    public static void ListenUpdatePosition(Vector3 p, bool hasMoved)
    {
        DynamicLoadManager.Instance.UpdatePos(p);
        CustomManager.Instance.UserPositionToUI?.Invoke(p);
        TPCamera.instance.AudioListenerTransform?.Position = p;
        if (!hasMoved || !SmallProgressManager.Instance.IsBusy) return;
        if (MapTransferManager.Instance.SmallProgressState && !MissionManager.Instance.IsInMotion)
            MessageTipsManager.ShowMessage(LangStringDefine.FlightBrokenOff);
        SmallProgressManager.Instance.StopSmallProgress(false);
        MissionManager.Instance.ReceiveAutoMission();       // if the run is still on, the step wasn't his own
    }

    static void StrikeBack(BaseEntity attacker)
    {
        var autoBattle = HangUpManager.Instance;
        if (!autoBattle.IsHangUp || !autoBattle.Has(HangUpPrototype.OtherSettingType.BeatBack)) return;
        if (TargetManager.Instance.curTarget is { IsDeath: false }) return;
        TargetManager.Instance.SelectTarget(attacker);
        EntityManager.User?.CastSkill(0);
    }

    /// <summary>Ends all that the game does for him by itself.</summary>
    static void StopAutomatics(int? scene = null)
    {
        EndWays(scene);
        HangUpManager.Instance.Stop();
        TreasureMapManager.Instance.StopTreasure();
    }

    /// <summary>
    /// He steers himself, or follows his captain: that ends all ways on which the game leads him. His auto-battle goes on where he lets the
    /// stick go.
    /// </summary>
    public static void EndWays(int? scene = null)
    {
        MissionManager.Instance.StopAllMissionLogic(isPause: MissionManager.Instance.WaitsOutside(scene));
        SmallProgressManager.Instance.StopSmallProgress(false);
        MapTransferManager.Instance.StopAutoFind();
    }
}
