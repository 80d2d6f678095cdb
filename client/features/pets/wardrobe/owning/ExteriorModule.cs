/// <summary>The player's fashions.</summary>
public sealed class ExteriorModule() : AppearanceModule(EnumSystemOpen.Apperance_fashion), IServerMessage
{
    public static ExteriorModule Instance => ModuleManager.Instance.GetModule<ExteriorModule>()!;

    /// <summary>
    /// Narrows the wardrobe's offer to the player's sex. Find doesn't look at the sex, so an id of
    /// either one still resolves to its row and name.
    /// </summary>
    protected override IEnumerable<AppearancePrototype> Rows =>
        ExteriorPrototype.All.Where(row => row.sexLimit == EntityManager.User?.sex);

    protected override AppearancePrototype? Find(int id) => ExteriorPrototype.Of(id);

    public static void SendMsgCGExteriorUnlockMsg(int id) => Send(new CGExteriorUnlockMsg { ExteriorId = id });

    public static void SendMsgCGEquipExteriorMsg(int id) => Send(new CGEquipExteriorMsg { ExteriorId = id });

    public static void SendMsgCGDebugExteriorMsg() => Send(new CGDebugExteriorMsg());

    /// <summary>
    /// The requests above change no state; these handlers do, so a look counts as owned or worn
    /// once the server has said so.
    /// </summary>
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCExteriorInfo>(HandleGCExteriorInfo);
        net.Register<GCExteriorUnlockResult>(HandleGCExteriorUnlockResult);
        net.Register<GCEquipExteriorResult>(HandleGCEquipExteriorResult);
        net.Register<GCDebugExteriorResult>(HandleGCDebugExteriorResult);
        net.Register<GCExteriorTimeOutId>(HandleGCExteriorTimeOutId);
    }

    /// <summary>
    /// TakeAll clears the map before it runs through this lazy Select, so the projection must read
    /// from the message and not from _mapDatas.
    /// </summary>
    void HandleGCExteriorInfo(GCExteriorInfo all) =>
        TakeAll(all.exteriorInfoList.Select(one => new OwnedLook(one.ExteriorId, one.TimeLimit)), all.EquipExteriorId);

    /// <summary>
    /// Stored under its id, so unlocking a look that he owns already replaces its TimeLimit with
    /// the one in the answer.
    /// </summary>
    void HandleGCExteriorUnlockResult(GCExteriorUnlockResult answer) =>
        TakeUnlocked(answer.Result, new(answer.ExteriorId, answer.TimeLimit));

    void HandleGCEquipExteriorResult(GCEquipExteriorResult answer) =>
        TakeWorn(answer.Result, answer.ExteriorId, LangStringDefine.Transform_Use_Exterior);

    void HandleGCDebugExteriorResult(GCDebugExteriorResult answer) => TakeOff(answer.Result);

    void HandleGCExteriorTimeOutId(GCExteriorTimeOutId push) => TakeExpired(push.exteriorIdList);
}
