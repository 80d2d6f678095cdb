/*
 * Keeps the entities in view in a map by the server's number, with the player at this computer
 * held apart in _user. The server's messages end in CreateUser or in CreateCharacter, which both
 * run BuildEntity, RefreshEntity and BuildEntityEnd in that order. Entities leave the map through
 * RemoveCharacter, which releases them first. On_Update steps the models and then the map's
 * entities, while the player has his turn in On_FixUpdate.
 */
using static NotificationNames;

/// <summary>
/// Everything that the server has put into view, by the server's numbers. The player at this computer stands apart: that
/// entity outlives scene changes.
/// </summary>
public sealed partial class EntityManager : Singleton<EntityManager>
{
    /// <summary>
    /// CreateUser doesn't put the player here, so a walk through the map passes him by. Figures of
    /// screens are here too, with the negative numbers that PlayerEntity.CreateRole hands out.
    /// </summary>
    readonly Dictionary<long, BaseEntity> _mapCharacter = [];
    UserEntity? _user;
    /// <summary>
    /// Set by CreateUserPet and left standing when the pet goes: UserPet looks it up in the map,
    /// where a missing number gives null.
    /// </summary>
    long userPetId;

    /// <summary>None before the player has entered the world.</summary>
    public static UserEntity? User => Instance._user;

    /// <summary>None while it isn't out.</summary>
    public static UserPetEntity? UserPet => Instance.GetEntity(Instance.userPetId) as UserPetEntity;

    /// <summary>Known as soon as the server has let him into a scene.</summary>
    public static long UserId => User?.entityId ?? ModuleHelper.sceneModule?.PBSelf?.ObjId ?? 0;

    public IReadOnlyDictionary<long, BaseEntity> MapCharacter => _mapCharacter;

    public static bool IsUser(long id) => id == UserId;

    /// <summary>The player at this computer, or his pet.</summary>
    public static bool IsUserCampEntity(long id) => IsUser(id) || UserPet?.entityId == id;

    /// <summary>
    /// Looks in the map alone, so the player's own number gives null here, unlike in the generic
    /// form.
    /// </summary>
    public BaseEntity? GetEntity(long id) => _mapCharacter.GetValueOrDefault(id);

    /// <summary>Finds the player at this computer, too.</summary>
    public T? GetEntity<T>(long id) where T : BaseEntity
    {
        if (!_mapCharacter.TryGetValue(id, out var entity)) return IsUser(id) ? _user as T : null;
        if (entity is not T) LogCtrl.Debug($"GetType Is {typeof(T).Name}_Get Entity  Type Is Error   {entity.GetType().Name}");
        return entity as T;
    }

    /// <summary>
    /// Grouped in the order of bids; one given twice lists its entities twice.
    /// </summary>
    public List<BaseEntity> GetEntityForType(params EnumBID[] bids) =>
        [.. bids.SelectMany(bid => _mapCharacter.Values.Where(entity => entity.EntityBid == bid))];

    public List<T> GetEntityForType<T>(EEntityType type) where T : BaseEntity =>
        [.. _mapCharacter.Values.OfType<T>().Where(entity => entity.GetEntityType() == type)];

    public List<BaseEntity> GetEntityForSid(int sid) => GetEntityForSid<BaseEntity>(sid);

    public List<T> GetEntityForSid<T>(int sid) where T : BaseEntity =>
        [.. _mapCharacter.Values.OfType<T>().Where(entity => entity.EntitySid == sid)];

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
            MessageController.Instance.SendNotification(REFRESH_USER_ATTRIBUTE, this, _user);       // a scene may lend health
            FollowUser(_user);
            return;
        }
        // Assigned before it is built, so that code reached from the build steps finds it through
        // User. The notices wait until BuildEntityEnd is through.
        _user = new();
        _user.BuildEntity();
        _user.RefreshEntity(record);
        _user.BuildEntityEnd(record);
        MessageController.Instance.SendNotification(REFRESH_ALL_SKILL_ICON);
        MessageController.Instance.SendNotification(USER_BUILD_END);
        MessageController.Instance.SendNotification(REFRESH_USER_ATTRIBUTE, this, _user);
        FollowUser(_user);
        TPCamera.instance.SetCameraInfo();
    }

    public UserPetEntity? CreateUserPet(PBCharacterInfo? record)
    {
        if (record is null) return null;
        // Noted before the pet is made: CreateCharacter enters it in the map ahead of
        // BuildEntityEnd, so UserPet answers from that step on.
        userPetId = record.ObjId;
        return CreateCharacter<UserPetEntity>(record, record.ObjId);
    }

    public void CreateCharactorEntitysInView(IEnumerable<PBCharacterInfo> records)
    {
        // True sorts above false, so monsters come first, and the sort is stable: Player, Monster,
        // Pet, Monster is handled as Monster, Monster, Player, Pet.
        foreach (var record in records.OrderByDescending(static record => (EnumBID)record.Bid == EnumBID.Monster))
        {
            LogCtrl.Debug("创建entity Bid:{0}  Sid:{1}  Name:{2}  LID:{3}  Time:{4}", record.Bid, record.Sid, record.CharName,
                record.ObjId, Clock.Frame);
            switch ((EnumBID)record.Bid)
            {
                case EnumBID.Player:
                    CreateCharacter<PlayerEntity>(record, record.ObjId);
                    TeamModule.Current?.StartFollow(record.ObjId);
                    break;
                case EnumBID.NPC or EnumBID.Monster or EnumBID.ArenaRobot or EnumBID.Car:
                    CreateCharacter<NPCEntity>(record, record.ObjId);
                    break;
                // The guarded case has to stand before the plain one, which would take the
                // player's own pet too.
                case EnumBID.Pet when PetManager.Instance.IsUserPet(record.ObjId): PetManager.Instance.CreatePet(record); break;
                case EnumBID.Pet: CreateCharacter<OtherPetEntity>(record, record.ObjId); break;
                default: LogCtrl.Error($"暂未扩展的类型 ： {(EnumBID)record.Bid}  Int {record.Bid}"); break;
            }
        }
    }

    public void HandlePutDeviceInfo(GCPutDeviceInfo message)
    {
        foreach (var info in message.deviceInfoList)
        {
            LogCtrl.Debug("创建entity {0} {1} {2}", info.DeviceType, info.ObjId, Clock.Frame);
            if ((EnumBID)info.DeviceType is EnumBID.Gather or EnumBID.Link or EnumBID.Flag) CreateCharacter<DeviceEntity>(info, info.ObjId);
            else if ((EnumBID)info.DeviceType == EnumBID.Drop) CreateCharacter<DropEntity>(info, info.ObjId);
            else LogCtrl.Error($"Device暂未扩展的类型 ： {(EnumBID)info.DeviceType}  Int {info.ObjId}");
        }
    }

    /// <summary>Makes an entity, or brings the one of that number up to date. None when the number is another kind's.</summary>
    public T? CreateCharacter<T>(PacketDistributed record, long id) where T : BaseEntity, new()
    {
        // Null means absent or of another kind. If 7 is an NPCEntity and another player's pet
        // comes as 7, a pet is built, TryAdd refuses it and the NPC stays. The player's own number
        // finds _user if T fits, and nothing enters the map.
        var entity = GetEntity<T>(id);
        if (entity is null)
        {
            entity = new();
            entity.BuildEntity();
            entity.RefreshEntity(record);
            // The map files it under entityId, not under the parameter, so that has to be set by
            // now.
            if (!AddCharacterToMap(entity)) return null;
        }
        else entity.RefreshEntity(record);
        // Runs after a mere refresh as well, so an override must bear repeated calls, as
        // OtherPetEntity does by making its model only while there is none.
        entity.BuildEntityEnd(record);
        return entity;
    }

    /// <summary>False when the number is taken.</summary>
    public bool AddCharacterToMap(BaseEntity entity)
    {
        if (_mapCharacter.TryAdd(entity.entityId, entity)) return true;
        LogCtrl.Error("!!!!!!! 添加已经存在的entity {0}", entity.entityId);
        return false;
    }

    public void DelPlayer(GCDelObject message)
    {
        foreach (long id in message.objectIdsList)
        {
            LogCtrl.Debug("删除周围玩家数据  ID {0} {1} ", id, Clock.Frame);
            RemoveCharacter(id);
        }
        // Once, after the whole list is gone, so that the places are counted among those who
        // remain.
        FillGaps();
    }

    public void RemoveCharacter(long id)
    {
        if (_mapCharacter.TryGetValue(id, out var entity))
        {
            // Released while still in the map, so that whatever Release calls can still find it by
            // number.
            entity.Release();
            _mapCharacter.Remove(id);
        }
        else LogCtrl.Debug(" RemoveCharacter  Is Error  " + id);
    }

    /// <summary>All but the player at this computer, and the figures of screens: those may stay open while the world changes.</summary>
    public void RemoveAllCharacter()
    {
        // A Dictionary lets entries be removed while it is walked; adding one makes the next step
        // throw, so no Release may bring in an entity.
        foreach (var (id, entity) in _mapCharacter)
            if (!entity.IsInScreen) RemoveCharacter(id);
    }

    public void DeleteAll()
    {
        foreach (long id in _mapCharacter.Keys) RemoveCharacter(id);
        _user?.Release();
        _user = null;
    }

    /// <summary>The server has sent new numbers of somebody in view.</summary>
    public void RefreshPlayerAttribute(GCFreashPlayerAttr message)
    {
        // Until the player exists, news of anybody is dropped, not kept for later.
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
        // At most one notice goes out, the first that fits: the player's pet, when it is also the
        // target, is announced only as the pet.
        if (IsUser(record.ObjId)) MessageController.Instance.SendNotification(REFRESH_USER_ATTRIBUTE, this, entity);
        else if (entity is UserPetEntity) MessageController.Instance.SendNotification(REFRESH_PET_ATTRIBUTE, this, entity);
        else if (record.ObjId == TargetManager.Instance.curTargetId)
            MessageController.Instance.SendNotification(REFRESH_TARGET_ATTIBUTE, this, entity);
    }

    public override void On_Init() => Listen(REFRESH_TEAM_DATA, EventRefreshTeamMember);

    public override void On_Update(float ElapsedSeconds)
    {
        ActorManager.Instance.Models.Step();
        // An OnUpdate may remove entities but not add them, or the walk throws.
        foreach (var entity in _mapCharacter.Values) entity.OnUpdate(ElapsedSeconds);
    }

    /// <summary>The player comes after everybody else.</summary>
    public override void On_FixUpdate(float ElapsedSeconds) => _user?.OnUpdate(ElapsedSeconds);

    public override void On_Destroy()
    {
        // Entities go first, so that their Release runs while ActorManager still stands.
        DeleteAll();
        ActorManager.Instance.Destroy();
        base.On_Destroy();
    }

    static void FollowUser(UserEntity user)
    {
        user.AimCamera();
        TPCamera.instance.cameraView = TPCamera.ECameraView.FreeView;
    }
}
