/// <summary>A thing that stands in the world: herbs and ore, a link, a flag. It never moves and never dies.</summary>
public sealed class DeviceEntity : CharacterEntity
{
    /// <summary>
    /// Health given to each device, and the value of BodiesDisappear with which the model is hidden
    /// after gathering.
    /// </summary>
    const int life = 999, hidesWhenGathered = 1;

    /// <summary>
    /// An empty marker means that no quest mark is shown; CreateMissionEffect relies on it.
    /// </summary>
    readonly EffectGroup _birthEffects = new(), marker = new();

    /// <summary>
    /// Null until a record brings a sid, and also when the table has no such row; then no model is
    /// made.
    /// </summary>
    public NPCPrototype? NpcPrototype { get; private set; }

    /// <summary>It may be gathered now.</summary>
    public bool CanCollection { get; private set; } = true;

    /// <summary>
    /// TakeRow overwrites this with the row's CanSelect.
    /// </summary>
    public bool CanInteraction { get; set; } = true;

    public override EEntityType GetEntityType() => EEntityType.Device;

    public override string GetModelPath() => NpcPrototype?.ModelName ?? "";

    /// <summary>
    /// Takes only what the record has. The base version isn't called, as it reads another type of
    /// record; position and facing reach the model when LoadInstanceComplete refreshes it.
    /// </summary>
    public override void RefreshEntity(PacketDistributed record)
    {
        if (record is not DeviceInfo info) return;
        if (info.HasObjId) SetEntityID(info.ObjId);
        if (info.HasBid) EntityBid = (EnumBID)info.Bid;
        if (info.HasSid) TakeRow(info.Sid);
        if (info.HasPos) position = OnGround(CommonUtils.ToVector3(info.Pos));
        if (info.HasDirection) forward = CommonUtils.ToVector3(info.Direction);
    }

    public override void BuildEntityEnd(PacketDistributed? record)
    {
        // A DeviceInfo passes by the base's model refresh, so only its check of the death state
        // matters here.
        base.BuildEntityEnd(record);
        MissionManager.Instance.EntityEnterView(this);
        // The null check keeps a second call from loading the model again.
        if (NpcPrototype is { } row && characterInstance is null) CreateModel(row.ModelName);
    }

    public override void LoadInstanceComplete()
    {
        // Goes first: it places, names and scales the model before effects are hung on it.
        base.LoadInstanceComplete();
        PlanesManager.Instance.EnterPlanes(this);
        if (NpcPrototype is not { } row) return;
        characterInstance?.SetControllerBound(row.Body);
        _birthEffects.Replace(this, row.birthEffectList);
        RefreshMissionState();
    }

    /// <summary>
    /// Left empty so that the per-frame update neither moves it nor puts it into the idle state;
    /// turning still runs.
    /// </summary>
    public override void OnUpdatePosition(float deltaTime) { }

    public override void Release()
    {
        // Effects and quest tracking end while the entity still has its model, which the base then
        // removes.
        _birthEffects.Clear();
        DestoryMissionEffect();
        MissionManager.Instance.EntityLeaveView(this);
        base.Release();
    }

    /// <summary>False once it has been gathered, true when it is there again.</summary>
    public void SetCollectionState(bool value)
    {
        // An unchanged value stops here, so the head plate isn't made or deleted twice.
        if (value == CanCollection) return;
        CanCollection = value;
        // Other rows keep their model and plate in view after gathering, and only the quest mark
        // changes.
        if (NpcPrototype is { BodiesDisappear: hidesWhenGathered } && characterInstance is not null)
        {
            ActiveCharacterInstance(value);
            Notify(value ? NotificationNames.CREAT_HEAD_UI : NotificationNames.DEL_HEAD_UI, null, entityId);
        }
        if (value) CreateMissionEffect();
        else DestoryMissionEffect();
    }

    public override void RefreshMissionState()
    {
        if (CanCollection && MissionManager.Instance.GetMissionNPCType(this) == MissionStatusType.NotComplete) CreateMissionEffect();
        else DestoryMissionEffect();
    }

    /// <summary>Marks it as wanted by a quest.</summary>
    public void CreateMissionEffect()
    {
        // Repeated calls leave a running mark alone instead of starting it afresh.
        if (NpcPrototype is { } row && marker.IsEmpty) marker.Replace(this, [row.ModelEffectID]);
    }

    public void DestoryMissionEffect() => marker.Clear();

    void TakeRow(int sid)
    {
        (EntitySid, NpcPrototype) = (sid, NPCPrototype.Of(sid));
        // With an unknown sid the name, scale and attributes stay as they were.
        if (NpcPrototype is not { } row) return;
        (entityName, SacleModel, CanInteraction) = (row.Name, row.ScaleRate, row.CanSelect);
        // The table's row gives no health here, so a record is made up by hand: HP 999 of MaxHP
        // 999, a full bar.
        var numbers = new PBCharacterInfo();
        numbers.AddPbAttr(new() { Key = (int)EnumAttributeType.HP, Value = life });
        numbers.AddPbAttr(new() { Key = (int)EnumAttributeType.MaxHP, Value = life });
        SetAttributeData(numbers);
    }
}
