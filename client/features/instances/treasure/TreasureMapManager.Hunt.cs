/// <summary>The fight with a treasure's guard: the auto-battle takes it on, and nobody else.</summary>
public sealed partial class TreasureMapManager
{
    /// <summary>Metres from the spot at which the player has left the guard behind.</summary>
    const float fled = 30;

    const float secondsUntilNextMap = 1;

    long _targetEntityID;
    double guardLeavesAt;       // nobody tells that it has gone
    Timer? nextMap;

    bool IsGuarded => Clock.Time <= guardLeavesAt;

    public void MonsterBorn(long id)
    {
        int seconds = SystemPrototype.GetIntConfig(EnumSystemIntParam.TreasureMonsterDisTime) / 1000;
        (_targetEntityID, guardLeavesAt) = (id, Clock.Time + seconds);
        BeginHunt();
        CloseMonsterUI();
        if (_currentTreasureMapType != EnumItemSubType.TreasureMap_ADV) return;
        var wayBack = new ActionQueue();
        wayBack.QueueAction(ContinueStartKillMonster);
        Screens.OpenUI(EnumUIType.Panel_TreasureMonsterUI, [_targetItemId, _targetPosition, seconds, wayBack]);
    }

    public void MonsterDie()
    {
        guardLeavesAt = 0;
        CloseMonsterUI();
        StopTreasure();
        nextMap = Timer.Start(secondsUntilNextMap, AutoUseNextTreasureMap);
    }

    /// <summary>The player has taken over, or has fallen.</summary>
    public void StopTreasure() => nextMap?.Cancel();

    /// <summary>Walks back to the spot, and fights on.</summary>
    public void ContinueStartKillMonster() =>
        MapTransferManager.TransferMapNone(_targetSceneId, _targetPosition, _ => BeginHunt(), offset: 0);

    public bool EventSelectTarget(BaseEntity? entity) =>
        entity is { EntityBid: EnumBID.Monster or EnumBID.ArenaRobot } && entity.entityId == _targetEntityID;

    static void CloseMonsterUI() => Screens.CloseUI(EnumUIType.Panel_TreasureMonsterUI);

    void BeginHunt()
    {
        if (IsGuarded) HangUpManager.Instance.Hunt(EventSelectTarget, () => IsGuarded && IsInAround(fled));
    }
}
