namespace Kw.Follow;

/// <summary>Holds the following back while the player fights beside his captain.</summary>
public sealed class UserAttackCommand : ICommand
{
    const float leftBehindBeyond = 12;

    public EnumCommondType GetCommandType() => EnumCommondType.Attack;

    public bool Finish() => EntityManager.User?.skillPlayer?.IsOver() != false || TeamModule.IsLeftBehind(leftBehindBeyond);

    public void Excute()
    {
        if (!HangUpManager.Instance.IsHangUp) HangUpManager.Instance.Hunt(null, static () => TeamModule.Follows);
    }
}
