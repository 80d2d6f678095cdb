/// <summary>Under way; a blow doesn't show meanwhile.</summary>
public abstract class LogicStateMove(CharacterEntity entity, EntityLogicStateType type, string act) : LogicStateBase(entity)
{
    public override EntityLogicStateType GetLogicStateType() => type;

    public override void OnEnter(object? param) => PlayAnimation(act);

    public override bool CanExit(EntityLogicStateType target) => target != EntityLogicStateType.Hit && base.CanExit(target);
}

/// <summary>Moves at a run.</summary>
public sealed class LogicStateRun(CharacterEntity entity) : LogicStateMove(entity, EntityLogicStateType.Run, RUN);

/// <summary>Moves at a walk.</summary>
public sealed class LogicStateWalk(CharacterEntity entity) : LogicStateMove(entity, EntityLogicStateType.Walk, WALK);
