/// <summary>The fight with a treasure's guard: the auto-battle takes it on, and nobody else.</summary>
public sealed partial class TreasureMapManager
{
    /// <summary>Metres from the spot at which the player has left the guard behind.</summary>
    const float fled = 30;

    const float secondsUntilNextMap = 1;

    long _targetEntityID;
    double guardLeavesAt;
    bool isHunting;
    Timer? nextMap;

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
    public void StopTreasure()
    {
        nextMap?.Cancel();
        EndHunt();
    }

    /// <summary>Walks back to the spot, and fights on.</summary>
    public void ContinueStartKillMonster() =>
        MapTransferManager.TransferMapNone(_targetSceneId, _targetPosition, _ => BeginHunt(), offset: 0);

    public bool EventSelectTarget(BaseEntity? entity) =>
        entity is { EntityBid: EnumBID.Monster or EnumBID.ArenaRobot } && entity.entityId == _targetEntityID;

    /// <summary>Nobody tells that the guard has gone, and a filter that stayed would let the player strike nothing.</summary>
    public override void On_Update(float ElapsedSeconds)
    {
        if (isHunting && (Clock.Time > guardLeavesAt || !IsInAround(fled))) EndHunt();
    }

    static void CloseMonsterUI() => Screens.CloseUI(EnumUIType.Panel_TreasureMonsterUI);

    void BeginHunt()
    {
        if (Clock.Time > guardLeavesAt) return;
        (isHunting, TargetManager.Instance.ExtraSelectTargetFilter) = (true, EventSelectTarget);
        HangUpManager.Instance.SetState(true);
    }

    void EndHunt()
    {
        if (!isHunting) return;
        (isHunting, TargetManager.Instance.ExtraSelectTargetFilter) = (false, null);
        HangUpManager.Instance.Stop();
    }
}
