using static EnumAttributeType;

/// <summary>Something that the server has put into the world: a player, a person, a monster, a find.</summary>
public class BaseEntity
{
    Vector3 _forward = Vector3.UnitZ;

    /// <summary>The server's number for it. Figures that only a screen shows have one below 0.</summary>
    public long entityId { get; private set; }

    public bool IsInScreen => entityId < 0;

    public string entityName { get; protected set; } = "";
    public EnumBID EntityBid { get; protected set; }

    /// <summary>Its row in the table of its kind.</summary>
    public int EntitySid { get; protected set; }

    public float SacleModel { get; set; } = 1;

    /// <summary>Of its body; skills and talks reach so much further.</summary>
    public float entityRadius { get; set; }

    public bool CanSelect { get; set; } = true;

    public Vector3 position { get; protected set; }

    /// <summary>Where the server last saw it, or where it is going.</summary>
    public Vector3 serverPosition { get; protected set; }

    public Vector3 serverForward { get; set; } = Vector3.UnitZ;

    /// <summary>Level, and not longer than one.</summary>
    public Vector3 forward
    {
        get => _forward;
        set
        {
            if (value is { X: 0, Z: 0 }) LogCtrl.Error("set forward 000 {0}", entityName);
            else _forward = new((float)Math.Round((double)value.X, 4), 0, (float)Math.Round((double)value.Z, 4));
        }
    }

    /// <summary>None until the server has sent the first numbers.</summary>
    public AttributeData? EntityAttribute { get; private set; }

    /// <summary>The plate over its head; none until it has been near.</summary>
    public UIHeadInfo? uiHeadInfo { get; set; }

    public long curHp => GetLongAttribute((int)HP);
    public long maxHp => GetLongAttribute((int)MaxHP);
    public long curMp => GetIntAttribute((int)MP);
    public long maxMp => GetIntAttribute((int)MaxMP);
    public int campId => GetIntAttribute((int)Camp);
    public int coin => GetIntAttribute((int)Coin);
    public int glod => GetIntAttribute((int)Gold);
    public string glory => GetStringAttibute((int)Glory);
    public bool IsDeath => curHp < 1;

    public virtual EEntityType GetEntityType() => EEntityType.Base;

    public void SetEntityID(long id) => entityId = id;

    public void SetForward(Vector3 direction) => forward = direction;

    /// <summary>The highest SP is the same for all, and stands in the tables.</summary>
    public int GetIntAttribute(int type) =>
        type == (int)MaxSP ? SystemPrototype.GetMaxAttribute(type) : EntityAttribute?.GetIntValue(type) ?? 0;

    public long GetLongAttribute(int type) => EntityAttribute?.GetLongValue(type) ?? 0;

    public string GetStringAttibute(int type) => EntityAttribute?.GetStringValue(type) ?? "";

    /// <summary>Takes the numbers of a record over. The first ones tell nobody.</summary>
    public void SetAttributeData(PBCharacterInfo pbInfo)
    {
        var store = EntityAttribute ?? new();
        store.SetAttributeValue(pbInfo.charAttrList, pbInfo.pbAttrList);
        if (EntityAttribute is null) store.Initial(this);
        EntityAttribute = store;
    }

    // The registry's calls, in this order.
    public virtual void BuildEntity() { }
    public virtual void RefreshEntity(PacketDistributed record) { }
    public virtual void BuildEntityEnd(PacketDistributed? record) { }
    public virtual void OnUpdate(float deltaTime) { }

    public virtual void Release()
    {
        Notify(NotificationNames.DEL_HEAD_UI, null, entityId);
        TargetManager.Instance.ClearTarget(entityId);
    }

    public void OnDeath(long killerId)
    {
        PlayDead(killerId);
        TargetManager.Instance.TurnFrom(entityId);
    }

    public void OnReborn(int type) => PlayReborn(type);

    public virtual void PlayDead(long killerId) { }
    public virtual void PlayReborn(int type) { }

    /// <summary>Puts the entity somewhere.</summary>
    public virtual void ForceMoveTo(Vector3 place) => position = serverPosition = place;

    /// <summary>The server has sent another value.</summary>
    public virtual void AttributeChange(int key, long curValue, long lastValue)
    {
        if ((EnumAttributeType)key is GreatWallCamp or Camp or AttackRelation) RefreshHeadInfo();
        if ((EnumAttributeType)key is DivineShield && curValue > 0) TargetManager.Instance.TurnFrom(entityId);      // it goes home
    }

    public virtual void RefreshMissionState() => RefreshHeadInfo(EnumHeadType.Mission);

    public void RefreshHeadInfo()
    {
        uiHeadInfo?.Refresh();
        TargetManager.Instance.RelationChanged(this);
    }

    public void RefreshHeadInfo(EnumHeadType type) => uiHeadInfo?.RefreshType(type);

    /// <summary>A row of a table; numbers below 1 name none.</summary>
    protected static void Notify(string name, object? sender = null, object? content = null, params object?[] parameters) =>
        MessageController.Instance.SendNotification(name, sender, content, parameters);
}
