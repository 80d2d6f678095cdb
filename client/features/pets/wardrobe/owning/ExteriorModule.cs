/// <summary>The player's fashions.</summary>
public sealed class ExteriorModule() : AppearanceModule(EnumSystemOpen.Apperance_fashion), IServerMessage
{
    public static ExteriorModule Instance => ModuleManager.Instance.GetModule<ExteriorModule>()!;

    protected override IEnumerable<AppearancePrototype> Rows =>
        PrototypeManager.Instance.GetTableList<ExteriorPrototype>().Where(row => row.sexLimit == EntityManager.User?.sex);

    protected override AppearancePrototype? Find(int id) => PrototypeManager.Instance.GetPrototype<ExteriorPrototype>(id);

    public override void SendUnlock(int id) => NetManager.Instance.Send(new CGExteriorUnlockMsg { ExteriorId = id });

    public override void SendGetOn(int id) => NetManager.Instance.Send(new CGEquipExteriorMsg { ExteriorId = id });

    public override void SendGetOff(int id) => NetManager.Instance.Send(new CGDebugExteriorMsg());

    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCExteriorInfo>(MessageID.GCExteriorInfo, (_, all) =>
            TakeAll(all.exteriorInfoList.Select(one => new OwnedLook(one.ExteriorId, one.TimeLimit)), all.EquipExteriorId));
        net.Register<GCExteriorUnlockResult>(MessageID.GCExteriorUnlockResult, (_, answer) =>
            TakeUnlocked(answer.Result, new(answer.ExteriorId, answer.TimeLimit)));
        net.Register<GCEquipExteriorResult>(MessageID.GCEquipExteriorResult, (_, answer) =>
            TakeWorn(answer.Result, answer.ExteriorId, LangStringDefine.Transform_Use_Exterior));
        net.Register<GCDebugExteriorResult>(MessageID.GCDebugExteriorResult, (_, answer) => TakeOff(answer.Result));
        net.Register<GCExteriorTimeOutId>(MessageID.GCExteriorTimeOutId, (_, push) => TakeExpired(push.exteriorIdList));
    }
}
