/// <summary>The player's mounts. Whether he sits on one is told by his entity.</summary>
public sealed class MountModule() : AppearanceModule(EnumSystemOpen.Apperance_ride), IServerMessage
{
    public const int GetOff = 0, GetOn = 1;
    const int carriesFlag = 7906;

    public static MountModule Instance => ModuleHelper.mountModule!;

    protected override IEnumerable<AppearancePrototype> Rows => PrototypeManager.Instance.GetTableList<MountPrototype>();

    public static void SendMsgCGGetMountMsg(int state) => NetManager.Instance.Send(new CGGetMountMsg { State = state });

    /// <summary>Gets on without a word, if he has a mount and is free to.</summary>
    public void RideIfAble()
    {
        if (CurrentSelectId < 1 || TransformersModule.Instance.IsTransformers) return;
        if (EntityManager.User is { mountId: < 1, HasFlag: false } && !SurfaceManager.InFight) SendMsgCGGetMountMsg(GetOn);
    }

    protected override AppearancePrototype? Find(int id) => PrototypeManager.Instance.GetPrototype<MountPrototype>(id);

    public override void SendUnlock(int id) => NetManager.Instance.Send(new CGMountUnlockMsg { MountId = id });

    public override void SendGetOn(int id)
    {
        if (EntityManager.User is { HasFlag: true }) MessageTipsManager.ShowMessage(carriesFlag);
        else NetManager.Instance.Send(new CGEquipMountMsg { MountId = id });
    }

    public override void SendGetOff(int id) => NetManager.Instance.Send(new CGDebugMountMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCMountInfo>(MessageID.GCMountInfo, (_, all) =>
            TakeAll(all.mountInfoList.Select(one => new OwnedLook(one.MountId, one.TimeLimit)), all.EquipMountId));
        net.Register<GCMountUnlockResult>(MessageID.GCMountUnlockResult, (_, answer) =>
            TakeUnlocked(answer.Result, new(answer.MountId, answer.TimeLimit)));
        net.Register<GCEquipMountResult>(MessageID.GCEquipMountResult, (_, answer) =>
            TakeWorn(answer.Result, answer.MountId, LangStringDefine.Transform_Use_Mount));
        net.Register<GCDebugMountResult>(MessageID.GCDebugMountResult, (_, answer) => TakeOff(answer.Result));
        net.Register<GCMountTimeOutId>(MessageID.GCMountTimeOutId, (_, push) => TakeExpired(push.mountIdList));
        net.Register<GCGetMountResult>(MessageID.GCGetMountResult, (_, answer) => LogCtrl.Debug("riding: {0}", answer.Result));
    }
}
