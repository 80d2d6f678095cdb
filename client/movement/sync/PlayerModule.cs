/// <summary>Everybody's moves, deaths and revivals, and what has no module of its own: attack mode, gathering, the world's level.</summary>
public sealed partial class PlayerModule : BaseObject, IServerMessage
{
    const int Success = 1;

    static NetManager Net => NetManager.Instance;

    public void RegisterMessageHandler()
    {
        Net.Register<GCSendMove>(MessageID.GCSendMove, HandleSendMove);
        Net.Register<GCStopMove>(MessageID.GCStopMove, HandleStopMove);
        Net.Register<GCPushObjDie>(MessageID.GCPushObjDie, HandlePushObjDie);
        Net.Register<GCPushReborn>(MessageID.GCPushReborn, HandlePushObjReborn);
        Net.Register<GCResetPos>(MessageID.GCResetPos, HandleResetEntityPos);
        Net.Register<GCRebornThereResult>(MessageID.GCRebornThereResult, HandleRebornResult);
        Net.Register<GCPushPlayerCountMsg>(MessageID.GCPushPlayerCountMsg, HandlePlayerCount);
        Net.Register<GCPushChangeEquip>(MessageID.GCPushChangeEquip, HandlePlayerChangeEquip);
        Net.Register<GCChangeAttackState>(MessageID.GCChangeAttackState, HandleChangeAttackStateResult);
        Net.Register<GCCurrencyExchange>(MessageID.GCCurrencyExchange, HandleMoneyBuyResult);
        Net.Register<GCChangeDirection>(MessageID.GCChangeDirection, HandleEntityDirChange);
        Net.Register<GCPushServerLevelMsg>(MessageID.GCPushServerLevelMsg, HandleGCPushServerLevelMsg);
        Net.Register<GCGather>(MessageID.GCGather, HandleGCGather);
    }

    /// <summary>Pays so much of one money for another.</summary>
    public static void SendMoneyBuy(int src, int dest, int num) =>
        Net.Send(new CGCurrencyExchange { MoneyType = dest, Target = src, Num = num });

    static void HandleMoneyBuyResult(int msgId, GCCurrencyExchange message)
    {
        if (message.Result == Success) MessageTipsManager.ShowMessage(LangStringDefine.BuyMoneySuccess);
        Screens.CloseMutexUI(EnumUIType.BuyMoneyPanel);
    }

    static void HandlePlayerChangeEquip(int msgId, GCPushChangeEquip message) =>
        EntityManager.Instance.GetEntity<PlayerEntity>(message.Guid)?.ChangeEquip(message.EquipInfo, false);
}
