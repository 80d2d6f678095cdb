/// <summary>Keeps whom the player has selected, and knows whom a skill may strike.</summary>
public sealed partial class TargetManager : Singleton<TargetManager>
{
    const int untouchable = 1;

    readonly List<int> _taskTargetList = [];

    /// <summary>Whom the switch button has offered in this round.</summary>
    readonly HashSet<long> switchTargetFilter = [];

    long _selectTargetCampEffectId;

    /// <summary>The ring and the colour that show the selection.</summary>
    (int Ring, string Line) mark;

    public delegate bool DelegateSelectTargetFilter(BaseEntity entity);

    public BaseEntity? curTarget { get; private set; }
    public long curTargetId => curTarget?.entityId ?? 0;

    /// <summary>Who attacked while somebody else was selected.</summary>
    public BaseEntity? cacheTarget { get; private set; }

    /// <summary>Narrows the player's targets while a quest or a treasure hunt leads him.</summary>
    public DelegateSelectTargetFilter? ExtraSelectTargetFilter { get; set; }

    public void SelectTarget(long entityId) => SelectTarget(EntityManager.Instance.GetEntity<BaseEntity>(entityId));

    public void SelectTarget(BaseEntity? entity)
    {
        if (entity is not { CanSelect: true } || entity.GetEntityType() == EEntityType.Drop || EntityManager.IsUser(entity.entityId))
            return;
        bool again = entity.entityId == curTargetId;
        if (!again) Mark(entity);
        string name = again ? NotificationNames.SELECT_PLAYER_AGAIN : NotificationNames.SELECT_PLAYER;
        MessageController.Instance.SendNotification(name, this, entity.entityId);
    }

    public void SetCacheTarget(BaseEntity? entity)
    {
        if (entity is null) return;
        if (curTarget is null) SelectTarget(entity);
        else cacheTarget = entity;
    }

    /// <summary>Drops the selection if it is this one.</summary>
    public void ClearTarget(long entityId)
    {
        if (entityId != curTargetId) return;
        ClearSelectPlayer();
        if (cacheTarget?.entityId == entityId) cacheTarget = null;
    }

    public void ClearCurrentTarget() => ClearTarget(curTargetId);

    /// <summary>
    /// It has fallen, or gone home. Whoever fights the player is next, or he would stand there and be bitten. Who was on his way
    /// goes on instead.
    /// </summary>
    public void TurnFrom(long entityId)
    {
        if (entityId != curTargetId) return;
        ClearTarget(entityId);
        if (EntityManager.User is { IsDeath: false } user && MapTransferManager.Instance.MoveState != EnumTransMoveState.AfterFight)
            SelectTarget(NearestFoe(user.position, foe => user.IsInBattle(foe.entityId)));
    }

    public void ClearSelectPlayer()
    {
        MessageController.Instance.SendNotification(NotificationNames.CLEAR_SELECT_PLAYER, this, curTarget);
        Mark(null);
    }

    /// <summary>At his death, and when he leaves a scene: those that he was after are no longer there.</summary>
    public void Clear()
    {
        ClearCurrentTarget();
        cacheTarget = null;
    }

    public void SetTaskTarget(IEnumerable<int>? ids)
    {
        int[] distinct = [.. (ids ?? []).Distinct()];
        _taskTargetList.Clear();
        _taskTargetList.AddRange(distinct);
    }

    /// <summary>While a quest names some, the player fights on.</summary>
    public List<int> GetTaskTargetIdList() => _taskTargetList;

    /// <summary>Whether a skill may strike the entity. Camps don't count: the server marks whom the player may not attack.</summary>
    public static bool TargetTypeIsRight(BaseEntity? source, BaseEntity? entity, ESkillTargetType targetType)
    {
        if (source is null || entity is null || targetType == ESkillTargetType.None || !Lives(entity) || !entity.CanSelect) return false;
        if (entity.EntityBid is EnumBID.Drop or EnumBID.Gather or EnumBID.Flag) return false;
        if (entity is NPCEntity { EntityBid: EnumBID.Monster or EnumBID.ArenaRobot } monster && !monster.CanAttack()) return false;
        return !IsSpared(entity);
    }

    /// <summary>The server has marked it as one whom the player may not attack.</summary>
    public static bool IsSpared(BaseEntity entity) => entity.GetIntAttribute((int)EnumAttributeType.AttackRelation) == untouchable;

    /// <summary>
    /// On its way home nothing hurts it, or it is somebody else's boss: he strikes it only if he has selected it himself.
    /// </summary>
    public bool IsLetGo(BaseEntity entity) => entity.entityId != curTargetId
        && (entity.GetIntAttribute((int)EnumAttributeType.DivineShield) > 0 || BossHomeModule.Instance.IsForOthers(entity));

    /// <summary>Whether there is anybody for him. Whom he strikes <see cref="UserSkillPlayer.SelectTargetFilter"/> says.</summary>
    public BaseEntity? NearestFoe(Vector3 from, TargetFilterHandler? filter = null) => EntityManager.Instance.GetNearestEntity(from,
        foe => TargetTypeIsRight(EntityManager.User, foe, ESkillTargetType.Enemy) && !IsLetGo(foe) && filter?.Invoke(foe) != false);

    public bool TargetInRange(Vector3 source, BaseEntity? entity, float range) =>
        entity is not null && CommonMathUtils.DistanceRejectY(source, entity.position) <= range;

    /// <summary>The selected one if the filter takes it, else the nearest that it takes.</summary>
    public BaseEntity? SelectMainTarget(BaseEntity? source, TargetFilterHandler? filter)
    {
        if (source is null) return null;
        if (curTarget is { } selected && Lives(selected) && filter?.Invoke(selected) == true) return selected;
        return EntityManager.Instance.GetNearestEntity(source.position, filter);
    }

    /// <summary>Whom a cast reaches, nearest first. The main target is always among them.</summary>
    public List<long>? GetTargetListByAreaInfo(CharacterEntity? caster, long targetId, SkillLogicPrototype? config, bool includeSelf)
    {
        if (caster is null || targetId == 0 || config is null) return null;
        List<long>? ids = config.selectType switch
        {
            ESkillSelectType.SingleTarget => [targetId],
            ESkillSelectType.TargetWithRect => InLine(caster, targetId, config),
            ESkillSelectType.TargetWithCircle => EntityManager.Instance.GetEntityInRange(targetId, config.targetRange1, config.targetType),
            ESkillSelectType.Master => [EntityManager.UserId],
            _ => [],
        };
        if (ids is null) return null;
        if (includeSelf && !ids.Contains(caster.entityId)) ids.Add(caster.entityId);
        if (!ids.Contains(targetId)) ids.Add(targetId);
        return ids;
    }

    /// <summary>The nearest enemy that hasn't had its turn; 0 when none is near.</summary>
    public long SwitchNextTarget()
    {
        if (EntityManager.User is not { } user) return 0;
        int radius = SystemPrototype.GetSwitchTargetMaxDistance();
        var near = EntityManager.Instance.GetEntityInRange(user, user.position, radius, ESkillTargetType.Enemy);
        if (near is not { Count: > 0 }) return 0;
        foreach (long id in near)
            if (switchTargetFilter.Add(id)) return id;
        switchTargetFilter.Clear();
        switchTargetFilter.Add(near[0]);
        return near[0];
    }

    static List<long>? InLine(CharacterEntity caster, long targetId, SkillLogicPrototype config)
    {
        if (EntityManager.Instance.GetEntity<CharacterEntity>(targetId) is not { } target) return [];
        var towards = target.position - caster.position;
        var direction = towards == Vector3.Zero ? caster.forward : Vector3.Normalize(towards);
        return EntityManager.Instance.GetEntityDirLine_Rect(
            caster.entityId, config.targetRange1, direction, config.targetRange2, 0, 0, config.targetType);
    }

    /// <summary>The selected one may stand to the player as it didn't before.</summary>
    public void RelationChanged(BaseEntity entity)
    {
        if (ReferenceEquals(entity, curTarget) && MarkOf(entity) != mark) Mark(entity);
    }

    /// <summary>The selected one may have another body.</summary>
    public void ModelChanged(BaseEntity entity)
    {
        if (!ReferenceEquals(entity, curTarget)) return;
        TargetOutline.Hide(entity);
        TargetOutline.Show(entity, mark.Line);
    }

    (int Ring, string Line) MarkOf(BaseEntity? entity) => (GetTargetCampEffectId(entity), GetTargetCampColor(entity));

    static bool Lives(BaseEntity entity) => !entity.IsDeath && (entity as CharacterEntity)?.IsInDeathState() != true;

    /// <summary>Moves the ring and the line that show the selection.</summary>
    void Mark(BaseEntity? entity)
    {
        var effects = ParticelAttachManager.Instance;
        if (_selectTargetCampEffectId != 0) effects.DestoryAttachedFx(_selectTargetCampEffectId, 0);
        TargetOutline.Hide(curTarget);
        (curTarget, mark) = (entity, MarkOf(entity));
        _selectTargetCampEffectId = entity is null ? 0 : effects.AddAttachFxByEffectID(mark.Ring, entity.entityId, isUsers: true);
        TargetOutline.Show(entity, mark.Line);
    }
}
