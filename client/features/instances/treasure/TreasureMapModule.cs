/// <summary>Hears what a dig has brought, and that a treasure's guard has fallen.</summary>
public sealed class TreasureMapModule : BaseObject, IServerMessage
{
    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushOpenMap>(MessageID.GCPushOpenMap, HandleGCPushOpenMap);
        NetManager.Instance.Register<GCPushMapMonsterDie>(MessageID.GCPushMapMonsterDie, HandleGCPushMapMonsterDie);
    }

    protected override void OnRelease() => TreasureMapManager.Instance.StopTreasure();

    static void HandleGCPushOpenMap(int msgId, GCPushOpenMap dug)
    {
        if (NetManager.ResultSuccess(dug.Result)) TreasureMapManager.Instance.OpenMapResult(dug);
        LogCtrl.Debug($"{dug.MonsterId}  HandleGCPushOpenMap    {dug.Result}  Event Id{dug.EventId}");
    }

    static void HandleGCPushMapMonsterDie(int msgId, GCPushMapMonsterDie message)
    {
        LogCtrl.Debug("  HandleGCPushMapMonsterDie   ");
        TreasureMapManager.Instance.MonsterDie();
    }
}
