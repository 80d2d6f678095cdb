using static NotificationNames;

/// <summary>What the server tells of forts and sieges. Here every result but 0 is a success.</summary>
public sealed partial class FortressModule
{
    const int won = 1, victoryEffect = 756, defeatEffect = 757;     // a result, and two settings

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCFortWarInfoResult>(MessageID.GCFortWarInfoResult, OnInfo);
        net.Register<GCFortWarSignUpResult>(MessageID.GCFortWarSignUpResult, OnSignedUp);
        net.Register<GCFortWarCancelSignUpResult>(MessageID.GCFortWarCancelSignUpResult, OnCancelled);
        net.Register<GCFortWarDropResult>(MessageID.GCFortWarDropResult, OnDropped);
        net.Register<GCSignUpInfoResult>(MessageID.GCSignUpInfoResult, msg => SetSignId(msg.FortWarId));
        net.Register<GCFortWarMasterResult>(MessageID.GCFortWarMasterResult, OnHolders);
        net.Register<GCCanJoinFortWarResult>(MessageID.GCCanJoinFortWarResult, OnSieges);
        net.Register<GCPushHeartHurtMsg>(MessageID.GCPushHeartHurtMsg, OnHeartHurt);
        net.Register<GCGetReliveIndexResult>(MessageID.GCGetReliveIndexResult, msg => Tell(FORTRESS_REFRESH_RELIVE_POINT, msg));
        net.Register<GCSetReliveIndexResult>(MessageID.GCSetReliveIndexResult,
            static msg => LogCtrl.Debug(msg.Result == 0 ? "复活点设置失败" : "复活点设置成功：" + msg.Index));
        net.Register<GCHeartDiedMsg>(MessageID.GCHeartDiedMsg, OnHeartDied);
        net.Register<GCExitFortWarResult>(MessageID.GCExitFortWarResult, static msg => LogCtrl.Debug("退出要塞战结果：" + msg.Result));
        net.Register<GCPushFortWarResult>(MessageID.GCPushFortWarResult, OnDecided);
        net.Register<GCPushMonsterHp>(MessageID.GCPushMonsterHp, OnGates);
        net.Register<GCPushWarMemberPos>(MessageID.GCPushWarMemberPos, OnComrades);
    }

    static void OnInfo(int msgId, GCFortWarInfoResult msg)
    {
        UIControlCenter.UIPanelManager.CloseConnectingUI();
        if (Screens.GetUI<FortressInfoUI>(EnumUIType.FortressInfoUI) is { } open) open.Refresh(msg);
        else Screens.OpenMutexUI(EnumUIType.FortressInfoUI, [msg]);
    }

    void OnSignedUp(int msgId, GCFortWarSignUpResult msg)
    {
        if (msg.Result == 0) return;
        WarGroupManager.Instance.fortWarSign = 1;
        SetSignId(msg.FortWarId);
        Tell(FORTRESS_SIGN_UP);
    }

    void OnCancelled(int msgId, GCFortWarCancelSignUpResult msg)
    {
        if (msg.Result == 0) return;
        WarGroupManager.Instance.fortWarSign = 0;
        SetSignId(0);
        Tell(FORTRESS_SIGN_CANCEL, msg.FortWarId);
    }

    void OnDropped(int msgId, GCFortWarDropResult msg)
    {
        if (msg.Result != 0) MapDict?.Remove(msg.FortWarId);
    }

    void OnHolders(int msgId, GCFortWarMasterResult msg)
    {
        MapDict = [];
        foreach (var held in msg.masterInfoList) MapDict[held.FortWarId] = held;
        Tell(MAP_REFRESH_WORLD);
    }

    static void OnSieges(int msgId, GCCanJoinFortWarResult msg)
    {
        if (msg.Result != 0) Screens.OpenMutexUI(EnumUIType.FortressEnterUI, [msg]);
    }

    void OnHeartHurt(int msgId, GCPushHeartHurtMsg msg)
    {
        IsAttacker = !IsOwnGroup(msg.MasterId);
        if (Screens.GetUI<FortressFightUI>(EnumUIType.FortressFightUI) is { } open) open.RefreshUI(msg);
        else Screens.OpenUI(EnumUIType.FortressFightUI, false, msg);
    }

    static void OnHeartDied(int msgId, GCHeartDiedMsg msg)
    {
        if (msg.HasTimes) Screens.OpenMutexUI(EnumUIType.GreatWallCountDownUI, [msg.Times, EnumCountDownType.Fortress]);
    }

    static void OnDecided(int msgId, GCPushFortWarResult msg) => ParticelAttachManager.Instance.AddAttachFxByEffectID(
        SystemPrototype.GetIntParam(msg.Result == won ? victoryEffect : defeatEffect), EntityManager.UserId);

    void OnGates(int msgId, GCPushMonsterHp msg)
    {
        dictGate.Clear();
        foreach (var gate in msg.monsterHpList) dictGate.TryAdd(gate.NpcId, gate);
        Tell(FORTRESS_REFRESH_GATE_HP);
    }

    static void OnComrades(int msgId, GCPushWarMemberPos msg) => MapManager.Instance.AddIfNoExistMovePath(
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
