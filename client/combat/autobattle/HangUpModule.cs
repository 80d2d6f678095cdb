/// <summary>Keeps the settings of the auto-battle, and the potions at hand, with the server. It answers none of these requests.</summary>
public sealed class HangUpModule : BaseObject, IServerMessage
{
    static NetManager Net => NetManager.Instance;

    public void RegisterMessageHandler()
    {
        Net.Register<GCHangupInfo>(HandleInitInfo);
        Net.Register<GCLoginPushDrug>(HandleLoginPushDrug);
        Net.Register<GCLoginPushDrugGroup>(HandleLoginPushDrugGroup);
    }

    public static void SendRequestHangUpInfo() => Send(new CGHangupInfoMsg());

    public static void SendAutoDrugSetting(IEnumerable<AutoMedicineInfo> settings)
    {
        var request = new CGSetAutoMedicineMsg();
        foreach (var setting in settings) request.AddAutoMediInfo(setting);
        Send(request);
    }

    public static void SendSetUseSkill(IEnumerable<SkillStateInfo> switches)
    {
        var request = new CGSetUseSkillMsg();
        foreach (var state in switches) request.AddSkillInfo(state);
        Send(request);
    }

    public static void SendUpdateHangUpInfo(HangUpPrototype.SettingType kind, IEnumerable<int> values)
    {
        var request = new CGUpdateHangupInfoMsg { Type = (int)kind };
        foreach (int value in values) request.AddParam(value);
        Send(request);
    }

    public static void SendSetMainUseDrug(int itemId) => Send(new CGSetDrug { DrugId = itemId });

    public static void SendSetMainUseDrugGroup(int itemId) => Send(new CGSetDrugGroup { DrugGroup = itemId });

    static void HandleInitInfo(GCHangupInfo message) => HangUpManager.Instance.Initialization(message);

    static void HandleLoginPushDrug(GCLoginPushDrug message) =>
        UseDrugManager.Instance.InitDrug(message.DrugId, UseDrugManager.Single);

    static void HandleLoginPushDrugGroup(GCLoginPushDrugGroup message) =>
        UseDrugManager.Instance.InitDrug(message.DrugGroup, UseDrugManager.Group);
}
