using static EntityLogicStateType;

/// <summary>It can't move, turn or cast.</summary>
/// <param name="worse">The only states that it makes way for.</param>
public abstract class LogicStateHeld(CharacterEntity entity, EntityLogicStateType type, string act, params EntityLogicStateType[] worse)
    : LogicStateBase(entity)
{
    public override EntityLogicStateType GetLogicStateType() => type;

    public override void OnEnter(object? param) => PlayAnimation(act);

    public override bool CanMove() => false;
    public override bool CanRotate() => false;
    public override bool CanCastSkill() => false;

    public override bool CanExit(EntityLogicStateType target) => Array.IndexOf(worse, target) >= 0;
}

/// <summary>Rooted to the spot.</summary>
public sealed class LogicStateImmobilize(CharacterEntity entity) : LogicStateHeld(entity, Immobilize, IDLE, Stun, Down);

/// <summary>Stunned.</summary>
public sealed class LogicStateStun(CharacterEntity entity) : LogicStateHeld(entity, Stun, STUN, Down);

/// <summary>Knocked to the ground.</summary>
public sealed class LogicStateHitDown(CharacterEntity entity) : LogicStateHeld(entity, Down, KUNCKDOWN);

/// <summary>Dead, and off its mount, until it has life again.</summary>
public sealed class LogicStateDead(CharacterEntity entity) : LogicStateHeld(entity, Dead, DEAD)
{
    public override void OnEnter(object? param)
    {
        Entity.ReleaseMount();
        base.OnEnter(param);
    }

    public override bool CanExit(EntityLogicStateType target) => !Entity.IsDeath;
}
