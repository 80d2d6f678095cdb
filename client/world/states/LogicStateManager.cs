using static EntityLogicStateType;

/// <summary>The one state that a figure is in. It answers whether the figure may move, turn, cast or do something else.</summary>
public sealed class LogicStateManager(CharacterEntity entity)
{
    readonly LogicStateBase?[] _stateList = new LogicStateBase?[(int)Gather + 1];

    /// <summary>None until the first has been entered.</summary>
    public LogicStateBase? curState { get; private set; }

    /// <summary>Was refused while a skill played, and comes when that is over.</summary>
    public EntityLogicStateType nextStateType { get; private set; }

    /// <summary>Each is made when it is first needed, and kept.</summary>
    public LogicStateBase? GetState(EntityLogicStateType type) => type is < None or > Gather ? null : _stateList[(int)type] ??= type switch
    {
        Idle => LogicStateDirector.CreateIdle(entity),
        Run => new LogicStateRun(entity),
        Walk => new LogicStateWalk(entity),
        Fight => new LogicStateFight(entity),
        Dead => new LogicStateDead(entity),
        Hit => new LogicStateHit(entity),
        Stun => new LogicStateStun(entity),
        Immobilize => new LogicStateImmobilize(entity),
        Down => new LogicStateHitDown(entity),
        BuffAni => new LogicStateBuffAni(entity),
        Gather => new LogicStateGather(entity),
        _ => null,
    };

    /// <summary>True when the state was entered. Force asks nobody, and enters the present state anew.</summary>
    public bool EnterState(EntityLogicStateType type, bool force = false, object? param = null)
    {
        if (!force && !CanEnterState(type))
        {
            nextStateType = curState?.GetOutStateType(type) ?? None;
            return false;
        }
        nextStateType = None;
        if (!force && curState?.GetLogicStateType() == type) return false;
        if (GetState(type) is not { } next)
        {
            LogCtrl.Error("切换状态，找不到对应状态 {0}", type);
            return false;
        }
        curState?.OnExit();
        curState = next;
        next.OnEnter(param);
        return true;
    }

    public bool CanEnterState(EntityLogicStateType type)
    {
        if (type is Run or Walk && !entity.CanMove) return false;
        return curState is null || curState.GetLogicStateType() == type || curState.CanExit(type);
    }

    public bool CanEnterMoveState() => CanEnterState(Run) || CanEnterState(Walk);

    /// <summary>Some skills carry a figure whatever its state.</summary>
    public bool CanMove() =>
        curState is null || entity.skillMoveState is ESkillMoveState.Charge or ESkillMoveState.JumpBack or ESkillMoveState.Drag
            || curState.CanMove();

    public bool CanRotate() => curState?.CanRotate() ?? true;

    public bool IsInFightState() => curState is LogicStateFight;

    public LogicStateFight EnterFight()
    {
        if (!IsInFightState()) EnterState(Fight, force: true);
        return (LogicStateFight)GetState(Fight)!;
    }

    /// <summary>The acts of a skill are over.</summary>
    public void ProcessMessage()
    {
        if (nextStateType != None) EnterState(nextStateType, force: true);
        else curState?.GoOn();
    }

    /// <summary>Shows a skill that the server tells of.</summary>
    public void PlaySkill(GCBroadcastuseSkill message)
    {
        if (SkillLogicPrototype.Of(message.SkillId) is not { } skill) return;
        LogCtrl.Debug("{0} 释放 {1}", entity.entityName, skill.Name);
        if (skill.ePosType != EPosType.None) PlaySkill(skill, CommonUtils.ToVector3(message.Pos));
        else if (EntityManager.Instance.GetEntity<BaseEntity>(message.MainTarget) is { } target)
            PlaySkill(skill, target, [.. message.targetIdsList]);
        else LogCtrl.Warn("服务器下发的技能目标找不到 {0} 放技能 {1} 目标ID {2}", entity.entityName, skill.Name, message.MainTarget);
    }

    public void PlaySkill(SkillLogicPrototype skill, Vector3 point) => EnterFight().PlaySkill(skill, point);

    public void PlaySkill(SkillLogicPrototype skill, BaseEntity? mainTarget, List<long> targetIds) =>
        EnterFight().PlaySkill(skill, mainTarget, targetIds);
}
