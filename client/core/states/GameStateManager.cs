/// <summary>Holds the game's states by number; one of them is current and gets a step per frame.</summary>
[Unlisted]
public sealed class GameStateManager : Singleton<GameStateManager>
{
    public const int StartGameState = 0;
    public const int UpdateState = 1;
    public const int LoginState = 2;
    public const int CreatePlayerState = 3;
    public const int SelectPlayerState = 4;
    public const int LoadSceneState = 5;
    public const int MainGameState = 6;
    public const int SDKLoginState = 7;
    public const int ReLoginState = 8;
    public const int HalsenState = 9;
    public const int ReSelectPlayerState = 10;
    public const int ChangeLanguageState = 11;

    Dictionary<int, GameState> _stateMap = [];
    GameState? _currentState, _preState;

    public override void On_Init()
    {
        (_currentState, _preState, _stateMap) = (null, null, []);
        InitGameState();
    }

    /// <summary>Registers the game's states and enters the first.</summary>
    public void InitGameState()
    {
        RegisterState<StartGameState>(StartGameState);
        RegisterState<UpdateState>(UpdateState);
        RegisterState<MainGameState>(MainGameState);
        RegisterState<LoginState>(LoginState);
        RegisterState<CreatePlayerState>(CreatePlayerState);
        RegisterState<SDKLoginState>(SDKLoginState);
        RegisterState<SelectRolesState>(SelectPlayerState);
        RegisterState<ReLoginState>(ReLoginState);
        RegisterState<HalsenAlphaTestState>(HalsenState);
        RegisterState<ReSelectPlayerState>(ReSelectPlayerState);
        RegisterState<ChangeLanguageState>(ChangeLanguageState);
        if (Game.Instance.firstState >= 0) SetActiveState(Game.Instance.firstState);
    }

    public void RegisterState<T>(int stateId) where T : GameState, new()
    {
        var state = new T();
        state.SetStateId(stateId);
        _stateMap[stateId] = state;
    }

    public void UnRegisterState(int stateId) => _stateMap.Remove(stateId);

    /// <summary>
    /// Goes over to another state when both it and the current one agree. Entering a state may itself ask for the next;
    /// this call still says true then.
    /// </summary>
    public bool SetActiveState(int stateId, object? param = null)
    {
        if (stateId != HalsenState && _currentState?.GetStateID() == stateId) return false;
        if (!_stateMap.TryGetValue(stateId, out var next))
        {
            LogCtrl.Error("切换游戏错误： 要切换的状态不存在", stateId);
            return false;
        }
        bool leaves = _currentState?.TryLeaveState(next) ?? true;
        bool enters = next.TryEnterState(_currentState);
        if (!leaves || !enters) return false;
        Leave(next);
        (_preState, _currentState) = (_currentState, next);
        next.EnterState(_preState, param);
        return true;
    }

    /// <summary>A state that fails to tidy up doesn't hold the player back.</summary>
    void Leave(GameState next)
    {
        try { _currentState?.LeaveState(next); }
        catch (Exception e) { Log.Error($"{_currentState!.GetType().Name} didn't end well: {e}"); }
    }

    public void SetActivePreState()
    {
        if (_preState is not null) SetActiveState(_preState.GetStateID());
    }

    /// <summary>-1 before the first state.</summary>
    public int GetCurrentStateId() => _currentState?.GetStateID() ?? -1;

    public override void On_Update(float deltaTime) => _currentState?.OnUpdate(deltaTime);

    public void ExitGame(bool needLogin) { }
}
