using System.Numerics;

/// <summary>Walks the player to where a treasure map points, digs there, and offers him the next map.</summary>
public sealed partial class TreasureMapManager : Singleton<TreasureMapManager>
{
    /// <summary>Metres to each side of the spot within which he can dig.</summary>
    const float POS_OFFSET = 3;

    const int found = 1, guarded = 2;       // what a dig brings

    int _targetItemId, _targetSceneId;
    Vector3 _targetPosition;
    EnumItemSubType _currentTreasureMapType;

    /// <summary>The pid of the map that he follows.</summary>
    public long CurrentUseItem { get; private set; }

    static int SceneId => ModuleHelper.sceneModule?.sceneId ?? 0;

    /// <summary>The next ordinary map, one of this scene first; none while the bag is full.</summary>
    public static PackageItem? GetCanUseTreasureMap()
    {
        if (ModuleHelper.packageModule is not { } bag || bag.IsFull()) return null;
        var maps = bag.GetPackItemByItemType(EnumItemType.TreasureMap)
            .FindAll(map => KindOf(map) == EnumItemSubType.TreasureMap_NOR && map.info!.HasTreasureMapInfo);
        return maps.Find(map => map.info!.TreasureMapInfo.SceneId == SceneId) ?? maps.FirstOrDefault();
    }

    public void TryUseTreasureMap(PackageItem? item)
    {
        if (item?.info is not { HasTreasureMapInfo: true, TreasureMapInfo: var site }) return;
        if (item.GetItemPrototype()?.CheckLevel() != true) return;
        EndHunt();
        (CurrentUseItem, _targetItemId, _currentTreasureMapType) = (item.pid, item.prototypeId, KindOf(item));
        (_targetSceneId, _targetPosition) = (site.SceneId, CommonUtils.ToVector3(site.Pos));
        MapTransferManager.TransferMapNone(_targetSceneId, _targetPosition, _ => EventMovePositionEnd(), offset: 0);
    }

    public void OpenMapResult(GCPushOpenMap message)
    {
        if (message.EventId == found) AutoUseNextTreasureMap();
        else if (message.EventId == guarded) MonsterBorn(message.MonsterId);
    }

    /// <summary>Counts down to the next map. A rare map ends the chain.</summary>
    public void AutoUseNextTreasureMap()
    {
        if (_currentTreasureMapType == EnumItemSubType.TreasureMap_ADV || GetCanUseTreasureMap() is not { } next) return;
        long pid = next.pid;        // the bag may be arranged meanwhile
        var goOn = new ActionQueue();
        goOn.QueueAction(() => TryUseTreasureMap(ModuleHelper.packageModule?.GetPackItemByPid(pid)));
        SmallProgressManager.Instance.ShowSmallProgress(SystemPrototype.GetIntConfig(EnumSystemIntParam.TreasureUseTime),
            new SmallProgressTreasure { PackItem = next }, goOn, null, EnumUIType.Panel_AutoUseItemTipsUI, hideAll: false, isReplace: true);
    }

    static EnumItemSubType KindOf(PackageItem map) => (EnumItemSubType)(map.GetItemPrototype()?.typeDetail ?? 0);

    /// <summary>The walk may have ended elsewhere, and the map may have been sold on the way.</summary>
    void EventMovePositionEnd()
    {
        if (IsInAround(POS_OFFSET)) ModuleHelper.packageModule?.GetPackItemByPid(CurrentUseItem)?.UseItem();
    }

    bool IsInAround(float metres) => EntityManager.User is { } user && SceneId == _targetSceneId
        && Math.Abs(user.position.X - _targetPosition.X) <= metres && Math.Abs(user.position.Z - _targetPosition.Z) <= metres;
}
