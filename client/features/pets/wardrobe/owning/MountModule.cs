/// <summary>The player's mounts. Whether he sits on one is told by his entity.</summary>
public sealed class MountModule() : AppearanceModule(EnumSystemOpen.Apperance_ride), IServerMessage
{
    /// <summary>
    /// Values for the State of CGGetMountMsg. Riding is separate from CurrentSelectId, which names
    /// the equipped mount whether or not he sits on it.
    /// </summary>
    public const int GetOff = 0, GetOn = 1;

    public static MountModule Instance => ModuleHelper.mountModule!;

    protected override IEnumerable<AppearancePrototype> Rows => MountPrototype.All;

    public static void SendMsgCGGetMountMsg(int state) => Send(new CGGetMountMsg { State = state });

    /// <summary>Gets on without a word, if he has a mount and is free to.</summary>
    public void RideIfAble()
    {
        // The request names no mount, so one must be equipped already; an id below 1 means that
        // none is.
        if (CurrentSelectId < 1 || TransformersModule.Instance.IsTransformers) return;
        // A mountId below 1 on the entity means that he isn't riding yet, which keeps a rider from
        // asking again. The pattern also fails without a User, and then nothing is sent.
        if (EntityManager.User is { mountId: < 1, HasFlag: false } && !SurfaceManager.InFight) SendMsgCGGetMountMsg(GetOn);
    }

    protected override AppearancePrototype? Find(int id) => MountPrototype.Of(id);

    public static void SendMsgCGMountUnlockMsg(int id) => Send(new CGMountUnlockMsg { MountId = id });

    public static void SendMsgCGEquipMountMsg(int id) => Send(new CGEquipMountMsg { MountId = id });

    public static void SendMsgCGDebugMountMsg() => Send(new CGDebugMountMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCMountInfo>(HandleGCMountInfo);
        net.Register<GCMountUnlockResult>(HandleGCMountUnlockResult);
        net.Register<GCEquipMountResult>(HandleGCEquipMountResult);
        net.Register<GCDebugMountResult>(HandleGCDebugMountResult);
        net.Register<GCMountTimeOutId>(HandleGCMountTimeOutId);
        net.Register<GCGetMountResult>(HandleGCGetMountResult);
    }

    /// <summary>
    /// The list replaces what was known: a mount missing from it is no longer owned, and
    /// EquipMountId becomes CurrentSelectId.
    /// </summary>
    void HandleGCMountInfo(GCMountInfo all) =>
        TakeAll(all.mountInfoList.Select(one => new OwnedLook(one.MountId, one.TimeLimit)), all.EquipMountId);

    void HandleGCMountUnlockResult(GCMountUnlockResult answer) =>
        TakeUnlocked(answer.Result, new(answer.MountId, answer.TimeLimit));

    void HandleGCEquipMountResult(GCEquipMountResult answer) =>
        TakeWorn(answer.Result, answer.MountId, LangStringDefine.Transform_Use_Mount);

    /// <summary>
    /// Success sets CurrentSelectId to -1, after which RideIfAble sends nothing until another mount
    /// is equipped.
    /// </summary>
    void HandleGCDebugMountResult(GCDebugMountResult answer) => TakeOff(answer.Result);

    void HandleGCMountTimeOutId(GCMountTimeOutId push) => TakeExpired(push.mountIdList);

    /// <summary>
    /// Stores nothing, because the riding state is read from the player's entity.
    /// </summary>
    static void HandleGCGetMountResult(GCGetMountResult answer) => LogCtrl.Debug("riding: {0}", answer.Result);
}
