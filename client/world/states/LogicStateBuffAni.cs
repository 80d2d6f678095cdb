/// <summary>An act that a buff makes the figure do. Only force ends it early, and one that loops.</summary>
public sealed class LogicStateBuffAni(CharacterEntity entity) : LogicStateBase(entity)
{
    //+combat BuffPrototype.BuffAni? _aniInfo;

    public override EntityLogicStateType GetLogicStateType() => EntityLogicStateType.BuffAni;

    public override void OnEnter(object? param)
    {
        //+combat _aniInfo = param as BuffPrototype.BuffAni;
        //+combat PlayAnimation(_aniInfo?.aniName);
    }

    public override bool CanMove() => false;

    public override bool CanExit(EntityLogicStateType target) => false;

    public override void Update(float deltaTime)
    {
        //+combat if (_aniInfo is not { } act) return;
        //+combat if (act.aniName == "" || !act.loop && IsAnimationDone(act.aniName)) Entity.EnterState(EntityLogicStateType.Idle, force: true);
    }
}
