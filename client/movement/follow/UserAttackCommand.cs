namespace Kw.Follow;

/// <summary>Holds the following back while the player fights beside his captain.</summary>
public sealed class UserAttackCommand : ICommand
{
    public EnumCommondType GetCommandType() => EnumCommondType.Attack;

    public bool Finish() => EntityManager.User?.skillPlayer?.IsOver() != false;

    public void Excute() => HangUpManager.Instance.SetState(true);
}
