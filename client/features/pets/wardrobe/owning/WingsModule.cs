/// <summary>The player's wings.</summary>
public sealed class WingsModule() : AppearanceModule(EnumSystemOpen.Apperance_wing), IServerMessage
{
    public static WingsModule Instance => ModuleManager.Instance.GetModule<WingsModule>()!;

    protected override IEnumerable<AppearancePrototype> Rows =>
        PrototypeManager.Instance.GetTableList<WingsPrototype>().Where(row => row.transformWing != 1);

    protected override AppearancePrototype? Find(int id) => PrototypeManager.Instance.GetPrototype<WingsPrototype>(id);

    public override void SendUnlock(int id) => NetManager.Instance.Send(new CGWingsUnlockMsg { WingsId = id });

    public override void SendGetOn(int id) => NetManager.Instance.Send(new CGEquipWingsMsg { WingsId = id });

    public override void SendGetOff(int id) => NetManager.Instance.Send(new CGDebugWingsMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCWingsInfo>(MessageID.GCWingsInfo, (_, all) =>
            TakeAll(all.wingsInfoList.Select(one => new OwnedLook(one.WingsId, one.TimeLimit)), all.EquipWingsId));
        net.Register<GCWingsUnlockResult>(MessageID.GCWingsUnlockResult, (_, answer) =>
            TakeUnlocked(answer.Result, new(answer.WingsId, answer.TimeLimit)));
        net.Register<GCEquipWingsResult>(MessageID.GCEquipWingsResult, (_, answer) =>
            TakeWorn(answer.Result, answer.WingsId, LangStringDefine.Transform_Use_Wings));
        net.Register<GCDebugWingsResult>(MessageID.GCDebugWingsResult, (_, answer) => TakeOff(answer.Result));
        net.Register<GCWingsTimeOutId>(MessageID.GCWingsTimeOutId, (_, push) => TakeExpired(push.wingsIdList));
    }
}
