/// <summary>
/// Casts for an entity that this client steers: picks skill and target, walks into range, plays the cast at once and tells
/// the server, which decides what it hits.
/// </summary>
public abstract class SkillPlayer(CharacterEntity entity)
{
    enum Deed { GoOn, Walk, Rest, Strike }

    protected readonly CharacterEntity _selfEntity = entity;

    /// <summary>The skill for which a target is being looked for.</summary>
    protected SkillLogicPrototype? _curSkillConfig;

    /// <summary>What was asked for when it couldn't be cast; 0 for nothing.</summary>
    protected int _cacheSkillId;

    /// <summary>Where the player asked to go in the middle of a skill.</summary>
    Vector3? _cacheMovePos;

    /// <summary>The cooldown that all skills share.</summary>
    public ClientCDInstance commomCD { get; } = new();

    /// <summary>Nothing is left to fight for.</summary>
    public abstract bool IsOver();

    /// <summary>Something else steers the entity by now, so a walk that was asked for earlier no longer counts.</summary>
    protected virtual bool IsLedAway => false;

    /// <summary>It has only warded or healed itself on its way, and goes on.</summary>
    protected virtual bool IsOnItsWay => false;

    protected bool IsToldToWalk => _cacheMovePos is not null;

    public abstract int GetNextSkillId();
    public abstract BaseEntity? GetMainTarget(SkillLogicPrototype? skillConfig);

    /// <summary>Whether this skill could be cast: it is learnt, has cooled down, and there is mana for it.</summary>
    public abstract bool IsCanCastSkill(int skillId);

    public abstract void CastSkillOk(SkillLogicPrototype skillConfig);
    public abstract void SetCacheSkill(int skillId);
    public virtual void DoOver() { }
    public virtual void Update(float deltaTime) { }

    public void SetMovePosition(Vector3 pos) => _cacheMovePos = pos;

    public void ClearCachePos() => _cacheMovePos = null;

    public void StartCommonCD(SkillLogicPrototype? config)
    {
        if (config is not null) commomCD.StartCD(config.commonCDTime, config.commonCDTime);
    }

    /// <param name="skillId">Below 1 for whatever comes next.</param>
    public void TryCastSkill(int skillId)
    {
        switch (NextDeed(isAsked: skillId > 0))
        {
            case Deed.GoOn:
                ClearCachePos();        // he has chosen another way since
                break;
            case Deed.Walk:
                AIController.Instance.DoMove<AStarMoveEvent>(_selfEntity, _cacheMovePos!.Value, 0, null);
                ClearCachePos();
                break;
            case Deed.Rest:
                ClearCachePos();
                DoOver();
                break;
            case Deed.Strike:
                if (!IsCanCastSkill() || !CastSkill(skillId)) SetCacheSkill(skillId);
                break;
        }
    }

    /// <summary>Who was told to walk during a blow goes there, also when that has ended the fight.</summary>
    Deed NextDeed(bool isAsked) =>
        !isAsked && IsOnItsWay ? Deed.GoOn
        : _cacheMovePos is not null && (isAsked || !IsLedAway) ? Deed.Walk
        : !isAsked && IsOver() ? Deed.Rest
        : Deed.Strike;

    /// <summary>Whether the entity is free to cast, whatever the skill: it lives, and nothing holds it.</summary>
    public bool IsCanCastSkill()
    {
        if (_selfEntity.IsDeath) return Refuse("死亡不能放技能");
        if (commomCD.IsCD()) return Refuse("公共CD中");
        if (!_selfEntity.CanCastSkill()) return Refuse("战斗技能正在播动作");
        if (_selfEntity.buffManager?.HasControlState() == true) return Refuse("有控制状态，不能放技能");
        if (_selfEntity.skillMoveState == ESkillMoveState.HitBack) return Refuse("No cast while being thrown back");
        return true;
    }

    /// <summary>True when the cast was sent, or the entity has set out to get into range.</summary>
    public bool CastSkill(int id)
    {
        if (id < 1) id = GetNextSkillId();
        if (SkillLogicPrototype.Of(id) is not { } row) return false;
        if (GetMainTarget(row) is not { } target) return Refuse("CastSkill 没有可以攻击的主目标 {0}", _selfEntity.entityName);
        if (!IsCanCastSkill(id)) return Refuse("CastSkill 不能释放技能 {0}", id);
        if (_selfEntity is UserEntity)
        {
            TargetManager.Instance.SelectTarget(target.entityId);
            if (row.targetType == ESkillTargetType.Enemy) MapTransferManager.Instance.HoldWalk();
        }

        float reach = row.castDistance + target.entityRadius;
        if (row.castDistance > 0 && CommonMathUtils.DistanceRejectY(_selfEntity.position, target.position) > reach)
        {
            var approach = new AStarAttackEvent();
            approach.Create(_selfEntity, target.position, reach, [id, target, reach]);
            AIController.Instance.DoMove(approach, _selfEntity);
            return true;
        }

        var targets = TargetManager.Instance.GetTargetListByAreaInfo(_selfEntity, target.entityId, row, false);
        if (targets is not { Count: > 0 }) return Refuse("没有可选择的目标");
        if (id == _cacheSkillId) _cacheSkillId = 0;
        StartCommonCD(row);
        Play(row, target, targets);
        Send(id, target, targets);
        CastSkillOk(row);
        return true;
    }

    void Play(SkillLogicPrototype row, BaseEntity target, List<long> targets)
    {
        if (_selfEntity is UserEntity) UserActionListener.ListenCastSkill();
        if (row.targetType == ESkillTargetType.Enemy) EndWalk();
        if (!row.canMove) _selfEntity.MoveToStop();     // or the others would see it run on

        // A charge shows when the server has said where it ends.
        if (row.state == ESkillMoveState.Charge) _selfEntity.LookAtTarget(target as CharacterEntity);
        else _selfEntity.logicStateMgr?.PlaySkill(row, target, targets);
    }

    /// <summary>Who strikes somebody gives up the way that he was on.</summary>
    void EndWalk()
    {
        if (AIController.Instance.GetAIPathState(_selfEntity.entityId) == EPathState.Finding)
            AIController.Instance.StopAIAction(_selfEntity.entityId);
    }

    void Send(int id, BaseEntity target, List<long> targets)
    {
        var (self, now) = (_selfEntity, TimeManager.GetTimeStamp());
        if (self is UserEntity) SkillModule.SendUserSkill(self.entityId, self.position, self.forward, targets, id, target.entityId, now);
        else SkillModule.SendPetUseSkill(self.entityId, self.position, self.forward, targets, id, target.entityId, now);
    }

    static bool Refuse(string why, params object?[] details)
    {
        LogCtrl.Debug(why, details);
        return false;
    }
}
