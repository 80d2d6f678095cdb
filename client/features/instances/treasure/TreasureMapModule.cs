/// <summary>Hears what a dig has brought, and that a treasure's guard has fallen.</summary>
public sealed class TreasureMapModule : BaseObject, IServerMessage
{
    public void RegisterMessageHandler()
    {
        NetManager.Instance.Register<GCPushOpenMap>(HandleGCPushOpenMap);
        NetManager.Instance.Register<GCPushMapMonsterDie>(HandleGCPushMapMonsterDie);
    }

    protected override void OnRelease() => TreasureMapManager.Instance.StopTreasure();

    static void HandleGCPushOpenMap(GCPushOpenMap dug)
    {
        if (NetManager.ResultSuccess(dug.Result)) TreasureMapManager.Instance.OpenMapResult(dug);
        LogCtrl.Debug($"{dug.MonsterId}  HandleGCPushOpenMap    {dug.Result}  Event Id{dug.EventId}");
    }

    static void HandleGCPushMapMonsterDie(GCPushMapMonsterDie message)
    {
        LogCtrl.Debug("  HandleGCPushMapMonsterDie   ");
        TreasureMapManager.Instance.MonsterDie();
    }
}
