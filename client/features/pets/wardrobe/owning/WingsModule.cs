/// <summary>The player's wings.</summary>
public sealed class WingsModule() : AppearanceModule(EnumSystemOpen.Apperance_wing), IServerMessage
{
    public static WingsModule Instance => ModuleManager.Instance.GetModule<WingsModule>()!;

    /// <summary>
    /// Leaves rows whose transformWing is 1 out of the wardrobe's offer. Find still resolves them,
    /// so their names can appear in messages.
    /// </summary>
    protected override IEnumerable<AppearancePrototype> Rows => WingsPrototype.All.Where(row => row.transformWing != 1);

    protected override AppearancePrototype? Find(int id) => WingsPrototype.Of(id);

    public static void SendMsgCGWingsUnlockMsg(int id) => Send(new CGWingsUnlockMsg { WingsId = id });

    public static void SendMsgCGEquipWingsMsg(int id) => Send(new CGEquipWingsMsg { WingsId = id });

    public static void SendMsgCGDebugWingsMsg() => Send(new CGDebugWingsMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCWingsInfo>(HandleGCWingsInfo);
        net.Register<GCWingsUnlockResult>(HandleGCWingsUnlockResult);
        net.Register<GCEquipWingsResult>(HandleGCEquipWingsResult);
        net.Register<GCDebugWingsResult>(HandleGCDebugWingsResult);
        net.Register<GCWingsTimeOutId>(HandleGCWingsTimeOutId);
    }

    /// <summary>
    /// A full replacement of the map and of the worn id, so it also drops wings that the server no
    /// longer lists.
    /// </summary>
    void HandleGCWingsInfo(GCWingsInfo all) =>
        TakeAll(all.wingsInfoList.Select(one => new OwnedLook(one.WingsId, one.TimeLimit)), all.EquipWingsId);

    void HandleGCWingsUnlockResult(GCWingsUnlockResult answer) =>
        TakeUnlocked(answer.Result, new(answer.WingsId, answer.TimeLimit));

    // Unlike other looks, wings tell nobody of a refusal.
    void HandleGCEquipWingsResult(GCEquipWingsResult answer)
    {
        // TakeWorn tests the result as well, but its closing Changed runs either way. This outer
        // test is what holds back the notification and the red point check after a refusal.
        if (NetManager.ResultSuccess(answer.Result)) TakeWorn(answer.Result, answer.WingsId, LangStringDefine.Transform_Use_Wings);
    }

    void HandleGCDebugWingsResult(GCDebugWingsResult answer)
    {
        // Guarded for the same reason: TakeOff would call Changed even when CurrentSelectId stays
        // as it was.
        if (NetManager.ResultSuccess(answer.Result)) TakeOff(answer.Result);
    }

    /// <summary>
    /// Each expired id is removed and gets its own message if it has a row, then one Changed covers
    /// the batch: two ids give one MOUNT_REFRESH_DATA.
    /// </summary>
    void HandleGCWingsTimeOutId(GCWingsTimeOutId push) => TakeExpired(push.wingsIdList);
}
