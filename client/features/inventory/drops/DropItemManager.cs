/// <summary>Asks for the drops that are ready, twice a second until the server answers, and lets those that go fly to the player.</summary>
public sealed class DropItemManager : Singleton<DropItemManager>
{
    const float _intervalTime = .5f, _nextTipTime = 30;

    /// <summary>Plus a quality: the setting that names the effect of its flight.</summary>
    const int flightSettings = 764;

    /// <summary>All that were shown in this scene, and those that are being asked for.</summary>
    readonly Dictionary<long, DropEntity> _mapTweenDatas = [], _mapSendDatas = [];

    readonly List<long> tempList = [];
    readonly Queue<Node> _cacheObjs = [];
    Node? _flyParent;
    Timer? checks;

    /// <summary>Seconds for which drops have waited at a full bag.</summary>
    float _tempTime;

    public void AddTweensData(DropEntity entity) => _mapTweenDatas.TryAdd(entity.entityId, entity);

    public void AddMapSend(DropEntity entity) => _mapSendDatas.TryAdd(entity.entityId, entity);

    public void RemoveMapSend(long id) => _mapSendDatas.Remove(id);

    public void EventCheckCacheCount()
    {
        if (_mapSendDatas.Count == 0 || ModuleHelper.packageModule is not { } bag) return;
        if (bag.IsFull())
        {
            RemindOfFullBag();
            return;
        }
        tempList.Clear();
        foreach (var (id, drop) in _mapSendDatas)
            if (IsWanted(drop)) tempList.Add(id);
        DropItemModule.SendMsgPickupItem(tempList);
    }

    /// <summary>Asks a last time for all drops of the scene that was left, and forgets them.</summary>
    public void Clear()
    {
        foreach (var drop in _mapTweenDatas.Values) AddMapSend(drop);
        EventCheckCacheCount();
        _mapTweenDatas.Clear();
        _mapSendDatas.Clear();
        DropFlyManager.Instance.ClearAllTween();
    }

    /// <summary>Lets a light in the colour of a quality fly from a place to the player.</summary>
    public void DropItemFollowPlayer(int qual, Vector3 pos)
    {
        int effect = SystemPrototype.GetIntParam(flightSettings + qual);
        if (effect <= 0) return;
        var marker = TakeMarker(pos);
        long light = ParticelAttachManager.Instance.AddAttachFxByEffectID(effect, 0, marker);
        if (light < 1) Arrive();
        else DropFlyManager.Instance.AddFlyAndFollow(marker, Arrive);

        void Arrive()
        {
            ParticelAttachManager.Instance.DestoryAttachedFx(light);
            marker.Active = false;
            _cacheObjs.Enqueue(marker);
        }
    }

    public override void On_Init() => checks = Timer.Start(0, EventCheckCacheCount, every: _intervalTime, count: int.MaxValue);

    public override void On_Destroy()
    {
        checks?.Cancel();
        _flyParent?.Destroy();
        base.On_Destroy();
    }

    static bool IsWanted(DropEntity drop) =>
        drop.Prototype is not EquipPrototype piece || HangUpManager.Instance.autoPickUpList.Contains(piece.Quality);

    void RemindOfFullBag()
    {
        _tempTime += _intervalTime;
        if (_tempTime <= _nextTipTime) return;
        _tempTime = 0;
        MessageTipsManager.ShowMessage(LangStringDefine.Storage_ToPackage_Full);
    }

    Node TakeMarker(Vector3 place)
    {
        if (_flyParent is null)
        {
            _flyParent = new("FlyNode");
            _flyParent.KeepAcrossScenes();
        }
        if (!_cacheObjs.TryDequeue(out var marker)) marker = new("marker", _flyParent);
        (marker.Active, marker.Position) = (true, place);
        return marker;
    }
}
