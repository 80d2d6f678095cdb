/// <summary>An act that a buff makes the figure do. Only force ends it early, and one that loops.</summary>
public sealed class LogicStateBuffAni(CharacterEntity entity) : LogicStateBase(entity)
{
    BuffPrototype.BuffAni? _aniInfo;

    public override EntityLogicStateType GetLogicStateType() => EntityLogicStateType.BuffAni;

    public override void OnEnter(object? param)
    {
        _aniInfo = param as BuffPrototype.BuffAni;
        PlayAnimation(_aniInfo?.aniName);
    }

    public override bool CanMove() => false;

    public override bool CanExit(EntityLogicStateType target) => false;

    public override void Update(float deltaTime)
    {
        if (_aniInfo is not { } act) return;
        if (act.aniName == "" || !act.loop && IsAnimationDone(act.aniName)) Entity.EnterState(EntityLogicStateType.Idle, force: true);
    }
}
