/// <summary>
/// Everything that the server has put into view, by the server's numbers. The player at this computer stands apart: that
/// entity outlives scene changes.
/// </summary>
public sealed class EntityManager : Singleton<EntityManager>
{
    readonly Dictionary<long, BaseEntity> _mapCharacter = [];
    UserEntity? _user;

    /// <summary>None before the player has entered the world.</summary>
    public static UserEntity? User => Instance._user;

    public static long UserId => User?.entityId ?? 0;

    public IReadOnlyDictionary<long, BaseEntity> MapCharacter => _mapCharacter;

    public static bool IsUser(long id) => id == UserId;

    public BaseEntity? GetEntity(long id) => _mapCharacter.GetValueOrDefault(id);

    /// <summary>Finds the player at this computer, too.</summary>
    public T? GetEntity<T>(long id) where T : BaseEntity
    {
        if (!_mapCharacter.TryGetValue(id, out var entity)) return IsUser(id) ? _user as T : null;
        if (entity is not T) LogCtrl.Debug($"GetType Is {typeof(T).Name}_Get Entity  Type Is Error   {entity.GetType().Name}");
        return entity as T;
    }

    /// <summary>Makes the player at this computer, or brings the entity up to date.</summary>
    public void CreateUser(PBCharacterInfo? record)
    {
        if (record is null)
        {
            LogCtrl.Error("创建主角时 PBCharacterInfo 为空");
            return;
        }
        if (_user is not null)
        {
            _user.RefreshEntity(record);
            return;
        }
        _user = new();
        _user.BuildEntity();
        _user.RefreshEntity(record);
        _user.BuildEntityEnd(record);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_ALL_SKILL_ICON);
        MessageController.Instance.SendNotification(NotificationNames.USER_BUILD_END);
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_USER_ATTRIBUTE, this, _user);
    }

    /// <summary>Makes an entity, or brings the one of that number up to date.</summary>
    public T CreateCharacter<T>(PacketDistributed record, long id) where T : BaseEntity, new()
    {
        var entity = GetEntity<T>(id);
        if (entity is null)
        {
            entity = new();
            entity.BuildEntity();
            entity.RefreshEntity(record);
            AddCharacterToMap(entity);
        }
        else entity.RefreshEntity(record);
        entity.BuildEntityEnd(record);
        return entity;
    }

    public void AddCharacterToMap(BaseEntity entity)
    {
        if (!_mapCharacter.TryAdd(entity.entityId, entity)) LogCtrl.Error("!!!!!!! 添加已经存在的entity {0}", entity.entityId);
    }

    public void RemoveCharacter(long id)
    {
        if (_mapCharacter.TryGetValue(id, out var entity))
        {
            entity.Release();
            _mapCharacter.Remove(id);
        }
        else LogCtrl.Debug(" RemoveCharacter  Is Error  " + id);
    }

    /// <summary>All but the player at this computer.</summary>
    public void RemoveAllCharacter()
    {
        foreach (var entity in _mapCharacter.Values) entity.Release();
        _mapCharacter.Clear();
    }

    public void DeleteAll()
    {
        RemoveAllCharacter();
        _user?.Release();
        _user = null;
    }

    /// <summary>The server has sent new numbers of somebody in view.</summary>
    public void RefreshPlayerAttribute(GCFreashPlayerAttr message)
    {
        if (_user is null)
        {
            LogCtrl.Debug("User == null, 玩家还没加载 收到刷属性消息 忽略");
            return;
        }
        if (!message.HasCharInfo) return;
        var record = message.CharInfo;
        var entity = GetEntity<BaseEntity>(record.ObjId);
        entity?.RefreshEntity(record);
        entity?.BuildEntityEnd(record);
        if (IsUser(record.ObjId)) MessageController.Instance.SendNotification(NotificationNames.REFRESH_USER_ATTRIBUTE, this, entity);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        foreach (var entity in _mapCharacter.Values) entity.OnUpdate(ElapsedSeconds);
    }

    public override void On_FixUpdate(float ElapsedSeconds) => _user?.OnUpdate(ElapsedSeconds);

    public override void On_Destroy()
    {
        DeleteAll();
        base.On_Destroy();
    }
}
