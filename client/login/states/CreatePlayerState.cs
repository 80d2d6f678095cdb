/// <summary>The player makes a new character.</summary>
public sealed class CreatePlayerState : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        Screens.OpenMutexUI(EnumUIType.CreatePlayerUI);
        LoginCamera.Look(closely: true);
    }

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState)
    {
        Screens.CloseMutexUI(EnumUIType.CreatePlayerUI);
        LoginCamera.Look(closely: nextState is SelectRolesState);
    }
}
