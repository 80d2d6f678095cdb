/// <summary>Everybody's moves, deaths and revivals, and what has no module of its own: attack mode, gathering, the world's level.</summary>
public sealed partial class PlayerModule : BaseObject, IServerMessage
{
    const int Success = 1;

    static NetManager Net => NetManager.Instance;

    public void RegisterMessageHandler()
    {
        Net.Register<GCSendMove>(HandleSendMove);
        Net.Register<GCStopMove>(HandleStopMove);
        Net.Register<GCPushObjDie>(HandlePushObjDie);
        Net.Register<GCPushReborn>(HandlePushObjReborn);
        Net.Register<GCResetPos>(HandleResetEntityPos);
        Net.Register<GCRebornThereResult>(HandleRebornResult);
        Net.Register<GCPushPlayerCountMsg>(HandlePlayerCount);
        Net.Register<GCPushChangeEquip>(HandlePlayerChangeEquip);
        Net.Register<GCChangeAttackState>(HandleChangeAttackStateResult);
        Net.Register<GCCurrencyExchange>(HandleMoneyBuyResult);
        Net.Register<GCChangeDirection>(HandleEntityDirChange);
        Net.Register<GCPushServerLevelMsg>(HandleGCPushServerLevelMsg);
        Net.Register<GCGather>(HandleGCGather);
    }

    /// <summary>Pays so much of one money for another.</summary>
    public static void SendMoneyBuy(int src, int dest, int num) =>
        Send(new CGCurrencyExchange { MoneyType = dest, Target = src, Num = num });

    static void HandleMoneyBuyResult(GCCurrencyExchange message)
    {
        if (message.Result == Success) MessageTipsManager.ShowMessage(LangStringDefine.BuyMoneySuccess);
        Screens.CloseMutexUI(EnumUIType.BuyMoneyPanel);
    }

    static void HandlePlayerChangeEquip(GCPushChangeEquip message) =>
        EntityManager.Instance.GetEntity<PlayerEntity>(message.Guid)?.ChangeEquip(message.EquipInfo, false);
}
