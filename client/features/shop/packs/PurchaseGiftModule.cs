/// <summary>Hears which gift packs there are and which are on offer, and orders them.</summary>
public sealed class PurchaseGiftModule : BaseObject, IServerMessage
{
    /// <summary>The operational activity whose packs are offered.</summary>
    public const int PG_Type = 1101;

    readonly Dictionary<int, PurchaseGiftLogic> logicDict = [];

    public static PurchaseGiftModule Instance => ModuleManager.Instance.GetModule<PurchaseGiftModule>()!;

    public static void SendCGOperateBagBuy(int templateId)
    {
        Send(new CGOperateBagBuy { TemplateId = templateId });
        ModuleDebug($"The gift pack {templateId} is ordered.");
    }

    public static void ModuleDebug(string text) => LogCtrl.Debug(text);

    public PurchaseGiftLogic? GetLogic(int logicId) => logicDict.GetValueOrDefault(logicId);

    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushOperateBagConfig>(HandleGCPushOperateBagConfig);
        NetManager.Instance.Register<GCPushOperateBagMsg>(HandleGCPushOperateBagMsg);
        NetManager.Instance.Register<GCOperateBagBuyResult>(HandleGCOperateBagBuyResult);
        Listen(NotificationNames.REFRESH_USER_ATTRIBUTE, EventRefreshUserAttribute);
        Listen(NotificationNames.PUSHOPERATEINFO_REFRESH, EventPushOperateInfo);
    }

    static void HandleGCOperateBagBuyResult(GCOperateBagBuyResult answer)
    {
        if (NetManager.ResultSuccess(answer.Result)) PurchaseGiftLogic.Tell(PurchaseGiftState.CloseUI);
        ModuleDebug($"The order of the gift pack {answer.TemplateId} has the result {answer.Result}.");
    }

    void HandleGCPushOperateBagConfig(GCPushOperateBagConfig push)
    {
        foreach (var template in push.configList.Select(PurchaseGiftPrototype.ConvertData).ToList())      // all or none
        {
            if (!logicDict.TryGetValue(template.Type, out var logic)) logicDict[template.Type] = logic = new();
            logic.AddDataToMap(template);
        }
        if (push.configList.Count > 0) ModuleDebug($"{push.configList.Count} gift packs were described.");
    }

    void HandleGCPushOperateBagMsg(GCPushOperateBagMsg push)
    {
        if (push.bagMsgList.Count == 0) return;
        if (GetLogic(PG_Type) is { } logic) logic.RefreshInfo(push.bagMsgList);
        else LogCtrl.Error("Gift packs are offered before they are described.");
        ModuleDebug($"The states of {push.bagMsgList.Count} gift packs were told.");
    }

    void EventRefreshUserAttribute(Notification notification) => GetLogic(PG_Type)?.ResfeshPurchaseGiftInfo();

    void EventPushOperateInfo(Notification notification)
    {
        bool hasEnded = notification.Content is List<OperateInfo> infos && infos.Exists(info => info.Sid == PG_Type && !info.IsRunning());
        if (hasEnded && logicDict.Remove(PG_Type, out var logic)) logic.ClosePurchase();
    }
}
