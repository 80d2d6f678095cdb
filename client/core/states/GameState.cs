/// <summary>What the game is busy with as a whole: updating, logging in, playing.</summary>
public abstract class GameState
{
    int _stateID = -1;

    public void SetStateId(int stateId) => _stateID = stateId;

    public int GetStateID() => _stateID;

    public abstract void EnterState(GameState? preState, object? param);
    public abstract void LeaveState(GameState nextState);
    public abstract void OnUpdate(float deltaTime);

    public virtual bool TryEnterState(GameState? preState) => true;
    public virtual bool TryLeaveState(GameState nextState) => true;
    public virtual void OnLateUpdate(float deltaTime) { }
}
