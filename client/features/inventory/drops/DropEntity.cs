/// <summary>Money, an item or a piece on the ground. It jumps up, lands, and is then asked for until the server gives it.</summary>
public sealed class DropEntity : CharacterEntity
{
    const string modelFolder = @"Role\Drop\";
    /// <summary>
    /// Counted from BuildEntity, the limit of 5 leaves room for the usual course: .5 until shown, a
    /// flight of about .54 to .7, then 1 on the ground, besides the loading of the model.
    /// </summary>
    const float secondsUntilShown = .5f, secondsOnTheGround = 1, _buildLimitTime = 5;

    static readonly Vector3 throwOffset = new(0, 2, 0), nameOffset = new(0, .7f, 0);

    DeviceInfo _packetData = new();
    Timer? nextStep;
    Node? nameAnchor;
    double _buildTime;
    long _effectId;
    int _showEffectId;
    /// <summary>
    /// _isDropFinish stops the time limit in OnUpdate; released turns away callbacks that come
    /// after Release, as a model's loading or an arc can outlast the entity.
    /// </summary>
    bool _isDropFinish, released;

    public EnumBID DropItemBid { get; private set; }

    /// <summary>The row of what lies there; none before it is shown, or where the tables lack it.</summary>
    public BasePrototype? Prototype { get; private set; }

    public long GetPlayerId() => _packetData.HasPlayerID ? _packetData.PlayerID : -1;

    public bool IsCurrency() => _packetData.IsCurrency == 1;

    public override EEntityType GetEntityType() => EEntityType.Drop;

    public override string GetModelPath()
    {
        string model = Prototype switch
        {
            InitPrototype money => money.model,
            ItemPrototype item => item.model,
            EquipPrototype piece => piece.ModelDrop,
            _ => "",
        };
        // A bare name such as sword becomes Role\Drop\sword; a path that has a backslash already,
        // or an empty one, is returned as it stands.
        return model == "" || model.Contains('\\') ? model : modelFolder + model;
    }

    public override void BuildEntity()
    {
        _buildTime = Clock.Time;
        nextStep = Timer.Start(secondsUntilShown, DelayCreateAndDrop);
    }

    public override void RefreshEntity(PacketDistributed record)
    {
        if (record is not DeviceInfo info) return;
        (_packetData, DropItemBid, EntityBid) = (info, (EnumBID)info.Bid, (EnumBID)info.DeviceType);
        SetEntityID(info.ObjId);
        position = serverPosition = OnGround(CommonUtils.ToVector3(info.Pos));
        if (info.HasDirection) forward = CommonUtils.ToVector3(info.Direction);
    }

    public override void LoadInstanceComplete()
    {
        if (released) return;
        base.LoadInstanceComplete();
        // Without a model there is nothing to throw, so the asking begins at once. Otherwise the
        // arc starts 2 above the spot, ends on it and calls DropFinish.
        if (characterInstance?.GetModelObj() is null) PlayPickAction();
        else TrajectoryManager.Instance.PlayDropEffect(characterInstance.tran, position + throwOffset, position, DropFinish);
    }

    /// <summary>The name waits over the spot; on the model it would whirl about with it.</summary>
    public override Node? GetHeadUIBone() => characterInstance is null ? null
        : nameAnchor ??= new Node("name", characterInstance.tran.Parent) { Position = position + nameOffset };

    /// <summary>Whatever became of its model and its arc, it is asked for in the end.</summary>
    public override void OnUpdate(float deltaTime)
    {
        // Covers a missing path or a load that never ends; PlayPickAction sets the flag, so this
        // fires no more than once.
        if (!_isDropFinish && Clock.Time - _buildTime > _buildLimitTime) PlayPickAction();
    }

    public override void Release()
    {
        // Set before the rest, so that late callbacks find it. nextStep holds whichever timer was
        // started last, so one Cancel serves both steps.
        released = true;
        nextStep?.Cancel();
        nameAnchor?.Destroy();
        ParticelAttachManager.Instance.DestoryAttachedFx(_effectId);
        // The light sets off from the spot whatever caused the release; without a row it takes
        // quality 0.
        DropItemManager.Instance.DropItemFollowPlayer(Prototype?.Quality ?? 0, position);
        DropItemManager.Instance.RemoveMapSend(entityId);
        base.Release();
    }

    void DelayCreateAndDrop()
    {
        if (characterInstance is not null) return;
        // The row has to be found before GetModelPath is called, which reads Prototype.
        Prototype = FindRow(_packetData.Sid);
        entityName = Prototype.ColouredName();
        if (Prototype is EquipPrototype piece) _showEffectId = SystemPrototype.GetQualEffectId(piece.Quality);
        string path = GetModelPath();
        if (path != "") CreateModel(path);
        else LogCtrl.Error($"读取掉落模型失败，BID ：{DropItemBid}   SID ： {_packetData.Sid}    Path :   {path}   ID : {entityId}");
        // Done even when no model could be named, so that DropItemManager.Clear still asks for
        // this drop when the scene is left.
        DropItemManager.Instance.AddTweensData(this);
    }

    BasePrototype? FindRow(int sid)
    {
        switch (DropItemBid)
        {
            case EnumBID.Money: return InitPrototype.Of(sid);
            case EnumBID.Item: return ItemPrototype.Of(sid);
            case EnumBID.Equip: return EquipPrototype.Of(sid);
            default:
                LogCtrl.Error($"  类型错误 Bid : {DropItemBid}   Sid : {sid}");
                return null;
        }
    }

    void DropFinish()
    {
        // The trajectory calls back even if the model's node was destroyed on the way.
        if (released) return;
        _effectId = ParticelAttachManager.Instance.AddAttachFxByEffectID(_showEffectId, entityId, position: position);
        nextStep = Timer.Start(secondsOnTheGround, PlayPickAction);
    }

    void PlayPickAction()
    {
        _isDropFinish = true;
        DropItemManager.Instance.AddMapSend(this);
    }
}
