using static NotificationNames;

/// <summary>What the server tells of forts and sieges. Here every result but 0 is a success.</summary>
public sealed partial class FortressModule
{
    const int won = 1, victoryEffect = 756, defeatEffect = 757;     // a result, and two settings

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCFortWarInfoResult>(OnInfo);
        net.Register<GCFortWarSignUpResult>(OnSignedUp);
        net.Register<GCFortWarCancelSignUpResult>(OnCancelled);
        net.Register<GCFortWarDropResult>(OnDropped);
        net.Register<GCSignUpInfoResult>(msg => SetSignId(msg.FortWarId));
        net.Register<GCFortWarMasterResult>(OnHolders);
        net.Register<GCCanJoinFortWarResult>(OnSieges);
        net.Register<GCPushHeartHurtMsg>(OnHeartHurt);
        net.Register<GCGetReliveIndexResult>(msg => Tell(FORTRESS_REFRESH_RELIVE_POINT, msg));
        net.Register<GCSetReliveIndexResult>(static msg => LogCtrl.Debug(msg.Result == 0 ? "复活点设置失败" : "复活点设置成功：" + msg.Index));
        net.Register<GCHeartDiedMsg>(OnHeartDied);
        net.Register<GCExitFortWarResult>(static msg => LogCtrl.Debug("退出要塞战结果：" + msg.Result));
        net.Register<GCPushFortWarResult>(OnDecided);
        net.Register<GCPushMonsterHp>(OnGates);
        net.Register<GCPushWarMemberPos>(OnComrades);
    }

    static void OnInfo(GCFortWarInfoResult msg)
    {
        UIControlCenter.UIPanelManager.CloseConnectingUI();
        if (Screens.GetUI<FortressInfoUI>(EnumUIType.FortressInfoUI) is { } open) open.Refresh(msg);
        else Screens.OpenMutexUI(EnumUIType.FortressInfoUI, [msg]);
    }

    void OnSignedUp(GCFortWarSignUpResult msg)
    {
        if (msg.Result == 0) return;
        WarGroupManager.Instance.fortWarSign = 1;
        SetSignId(msg.FortWarId);
        Tell(FORTRESS_SIGN_UP);
    }

    void OnCancelled(GCFortWarCancelSignUpResult msg)
    {
        if (msg.Result == 0) return;
        WarGroupManager.Instance.fortWarSign = 0;
        SetSignId(0);
        Tell(FORTRESS_SIGN_CANCEL, msg.FortWarId);
    }

    void OnDropped(GCFortWarDropResult msg)
    {
        if (msg.Result == 0) return;
        MapDict?.Remove(msg.FortWarId);
        if (FortressPrototype.Of(msg.FortWarId) is { } fort) MessageTipsManager.ShowMessage(LangStringDefine.FortGivenUp, fort.Name);
    }

    void OnHolders(GCFortWarMasterResult msg)
    {
        MapDict = [];
        foreach (var held in msg.masterInfoList) MapDict[held.FortWarId] = held;
        Tell(MAP_REFRESH_WORLD);
    }

    static void OnSieges(GCCanJoinFortWarResult msg)
    {
        if (msg.Result != 0) Screens.OpenMutexUI(EnumUIType.FortressEnterUI, [msg]);
    }

    void OnHeartHurt(GCPushHeartHurtMsg msg)
    {
        IsAttacker = !IsOwnGroup(msg.MasterId);
        if (Screens.GetUI<FortressFightUI>(EnumUIType.FortressFightUI) is { } open) open.RefreshUI(msg);
        else Screens.OpenUI(EnumUIType.FortressFightUI, [msg]);
    }

    void OnHeartDied(GCHeartDiedMsg msg)
    {
        if (!msg.HasTimes) return;
        hasHeartFallen = true;
        Tell(DUNGEON_RESET_TIME, msg.Times * TimeSpan.MillisecondsPerSecond);
        Screens.OpenMutexUI(EnumUIType.GreatWallCountDownUI, [msg.Times, EnumCountDownType.Fortress]);
    }

    void OnDecided(GCPushFortWarResult msg)
    {
        const int secondsToStay = 10;
        bool hasWon = msg.Result == won;
        Post(DUNGEON_OVER);
        ReviveManager.Instance.CloseReviveUI();     // he rises outside
        ParticelAttachManager.Instance.AddAttachFxByEffectID(
            SystemPrototype.GetIntParam(hasWon ? victoryEffect : defeatEffect), EntityManager.UserId);
        if (hasHeartFallen) return;     // that counts down already
        Screens.OpenUI(EnumUIType.DungeonFinishUI,
            [secondsToStay, hasWon ? LangStringDefine.SiegeWon : LangStringDefine.SiegeLost, (Action)SendExitWar]);
    }

    void OnGates(GCPushMonsterHp msg)
    {
        dictGate.Clear();
        foreach (var gate in msg.monsterHpList) dictGate.TryAdd(gate.NpcId, gate);
        Tell(FORTRESS_REFRESH_GATE_HP);
    }

    static void OnComrades(GCPushWarMemberPos msg) => MapManager.Instance.AddIfNoExistMovePath(
    [
        .. msg.memberPosList.Where(member => !EntityManager.IsUser(member.PlayerID))
            .Select(member => new MapPathPointData(member.PlayerID, CommonUtils.ToVector3(member.Pos), EnumMapPointDataType.Fortress)),
    ], EnumMapPointDataType.Fortress);

    void SetSignId(int fortId)
    {
        SignId = fortId;
        Tell(MAP_REFRESH_WORLD_TIPS, fortId != 0 ? LangStringDefine.SignedUpForFort : LangStringDefine.NotSignedUpForFort);
        Tell(MAP_REFRESH_FORT, fortId);
    }
}
