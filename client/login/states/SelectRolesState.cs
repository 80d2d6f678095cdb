/// <summary>The player chooses one of his characters.</summary>
public sealed class SelectRolesState : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        Screens.OpenMutexUI(EnumUIType.SelectRoleUI);
        LoginCamera.Look(closely: true);
    }

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState)
    {
        Screens.CloseMutexUI(EnumUIType.SelectRoleUI);
        LoginCamera.Look(closely: nextState is CreatePlayerState);
    }
}
