/// <summary>The player looks at his characters, or at the one to be: from near, behind a screen.</summary>
public abstract class CharactersState(EnumUIType screen) : GameState
{
    public override void EnterState(GameState? preState, object? param)
    {
        Screens.OpenMutexUI(screen);
        LoginCamera.Look(closely: true);
    }

    public override void OnUpdate(float deltaTime) { }

    public override void LeaveState(GameState nextState)
    {
        Screens.CloseAllMutexUI();      // with what he was asked about a character
        LoginCamera.Look(closely: nextState is CharactersState);
    }
}
