/// <summary>Flinching from a blow.</summary>
public sealed class LogicStateHit(CharacterEntity entity) : LogicStateBase(entity)
{
    public override EntityLogicStateType GetLogicStateType() => EntityLogicStateType.Hit;

    public override void OnEnter(object? param) => PlayAnimation(HIT);

    public override bool CanExit(EntityLogicStateType target) => target != EntityLogicStateType.Idle && base.CanExit(target);

    public override void Update(float deltaTime)
    {
        if (IsAnimationDone(HIT)) Entity.EnterState(EntityLogicStateType.Idle, force: true);
    }
}
