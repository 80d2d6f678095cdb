/// <summary>Gathering; anything ends it but merely standing still.</summary>
public sealed class LogicStateGather(CharacterEntity entity) : LogicStateBase(entity)
{
    public override EntityLogicStateType GetLogicStateType() => EntityLogicStateType.Gather;

    public override void OnEnter(object? param) =>
        PlayAnimation(SystemPrototype.GetStringParam((int)EnumSystemIntParam.Player_Animation_Name_Collect));

    public override bool CanExit(EntityLogicStateType target) => target != EntityLogicStateType.Idle;
}
