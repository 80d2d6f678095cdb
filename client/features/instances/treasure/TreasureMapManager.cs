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

    /// <summary>The count-down's words; {0} is the seconds.</summary>
    public static string GetAutoUseLang() => Lang.Item_Auto_Use_Time;

    /// <summary>The next ordinary map, one of this scene first; none while the bag is full.</summary>
    public static PackageItem? GetCanUseTreasureMap()
    {
        if (ModuleHelper.packageModule is not { } bag) return null;
        if (bag.IsFull())
        {
            LogCtrl.Debug(" 背包已满，自动停止 ！");
            return null;
        }
        var maps = bag.GetPackItemByItemType(EnumItemType.TreasureMap)
            .FindAll(map => KindOf(map) == EnumItemSubType.TreasureMap_NOR && map.info!.HasTreasureMapInfo);
        return maps.Find(map => map.info!.TreasureMapInfo.SceneId == SceneId) ?? maps.FirstOrDefault();
    }

    public void TryUseTreasureMap(PackageItem? item)
    {
        if (item?.info is not { HasTreasureMapInfo: true, TreasureMapInfo: var site }) return;
        if (item.GetItemPrototype()?.CheckLevel() != true) return;

        // An offer that still ran would lead him away from the map that he has chosen.
        StopTreasure();
        SetUseTreasureMap(KindOf(item));
        (CurrentUseItem, _targetItemId) = (item.pid, item.prototypeId);
        SmallProgressManager.Instance.StopSmallProgressWithType(EnumUIType.Panel_AutoUseItemTipsUI, false);
        (_targetSceneId, _targetPosition) = (site.SceneId, CommonUtils.ToVector3(site.Pos));
        MapTransferManager.TransferMapNone(_targetSceneId, _targetPosition, _ => EventMovePositionEnd(), offset: 0);
    }

    public void SetUseTreasureMap(EnumItemSubType type) => _currentTreasureMapType = type;

    public void OpenMapResult(GCPushOpenMap message)
    {
        if (message.EventId == found) DropItem();
        else if (message.EventId == guarded) MonsterBorn(message.MonsterId);
    }

    public void DropItem() => AutoUseNextTreasureMap();

    /// <summary>Counts down to the next map. A rare map ends the chain.</summary>
    public void AutoUseNextTreasureMap()
    {
        if (_currentTreasureMapType == EnumItemSubType.TreasureMap_ADV)
        {
            LogCtrl.Debug(" 使用了一张高级藏宝图，不自动执行了 。 ");
            return;
        }
        if (GetCanUseTreasureMap() is not { } next)
        {
            LogCtrl.Debug(" 没有普通藏宝图可用 ");
            return;
        }
        LogCtrl.Debug("使用了一张藏宝图，自动开始查找下一张藏宝图 。 ");
        var (pid, dug) = (next.pid, CurrentUseItem);        // the bag may be arranged meanwhile
        var (goOn, brokenOff) = (new ActionQueue(), new ActionQueue());
        brokenOff.QueueAction(() =>
        {
            if (CurrentUseItem == dug) MessageTipsManager.ShowMessage(LangStringDefine.Treasure_BrokenOff);     // he hasn't chosen another
        });
        goOn.QueueAction(() =>
        {
            if (Screens.IsWindowInUse) OfferAgain();
            else TryUseTreasureMap(ModuleHelper.packageModule?.GetPackItemByPid(pid));
        });
        SmallProgressManager.Instance.ShowSmallProgress(SystemPrototype.GetIntConfig(EnumSystemIntParam.TreasureUseTime),
            new SmallProgressTreasure { PackItem = next }, goOn, brokenOff, EnumUIType.Panel_AutoUseItemTipsUI,
            hideAll: false, isReplace: true);
    }

    /// <summary>
    /// Who has opened a window meanwhile isn't led out of it. He is offered the map again when he has closed it, unless it
    /// sends him elsewhere.
    /// </summary>
    void OfferAgain()
    {
        int scene = SceneId;
        RightMoment.Await(static () => !Screens.IsWindowInUse && !LoadingManager.IsShowing, calm: PopUps.SecondsOfCalm, call: () =>
        {
            if (SceneId == scene && !PopUps.IsOnHisWay) AutoUseNextTreasureMap();
        });
    }

    static EnumItemSubType KindOf(PackageItem map) => (EnumItemSubType)(map.GetItemPrototype()?.typeDetail ?? 0);

    /// <summary>
    /// The walk may have ended elsewhere, and the map may have been sold on the way. Digging closes all windows: it waits for the one
    /// that he has opened on the way.
    /// </summary>
    void EventMovePositionEnd()
    {
        if (Screens.IsWindowInUse) RightMoment.Await(static () => !Screens.IsWindowInUse, EventMovePositionEnd);
        else if (!IsInAround(POS_OFFSET)) LogCtrl.Debug("Move Position Error TreasureMap  ");
        else if (ModuleHelper.packageModule?.GetPackItemByPid(CurrentUseItem) is { } map) TreasureMapItem(map);
        else LogCtrl.Error($"Move Position Use Item Is Null   {CurrentUseItem}");
    }

    void TreasureMapItem(PackageItem map)
    {
        if (!map.UseItem()) LogCtrl.Debug($" 使用藏宝图 失败{map.prototypeId}");
        else LogCtrl.Debug($" 使用藏宝图 {map.prototypeId}  宝图坐标： {_targetPosition}  我的坐标： {EntityManager.User?.position}");
    }

    bool IsInAround(float metres) => EntityManager.User is { } user && SceneId == _targetSceneId
        && Math.Abs(user.position.X - _targetPosition.X) <= metres && Math.Abs(user.position.Z - _targetPosition.Z) <= metres;
}
