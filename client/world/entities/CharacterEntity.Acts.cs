/// <summary>What the figure is seen to do.</summary>
public partial class CharacterEntity
{
    const int defaultActLevel = 1;

    readonly Dictionary<string, ActState> _actStates = [];
    ActLevelPrototype? actLevel;
    ActState? _curState;

    /// <summary>The act that plays.</summary>
    public ActState? GetActState() => _curState;

    /// <summary>None when the figure has no such act. Each is made when it is first asked for.</summary>
    public ActState? GetActState(string name)
    {
        if (_actStates.TryGetValue(name, out var act)) return act;
        if (actLevel is null || !actLevel.actLevelDic.TryGetValue(name, out var state)) return null;
        return _actStates[name] = new(name, state, this);
    }

    /// <summary>Gives the figure the acts of a row; 0 stands for the usual ones.</summary>
    public void InitActStateList(int type)
    {
        int id = type == 0 ? defaultActLevel : type;
        if (characterInstance is null) LogCtrl.Error("初始化 ActStateManager entity is null");
        else if (type < 0) LogCtrl.Error("{0} {1} actlevel 是 0", entityName, entityId);
        else if (ActLevelPrototype.Of(id) is not { } row) LogCtrl.Error("初始化 ActStateManager 获取actlevel config 失败 {0}", id);
        else if (row.actLevelDic.Count == 0) LogCtrl.Error("初始化 ActStateManager 这家伙没有一个动作吗 ? ? ? ! ! !");
        else
        {
            _actStates.Clear();
            actLevel = row;
        }
    }

    /// <summary>Plays an act, unless it plays already or the figure hasn't got it.</summary>
    public void PlayAnimation(string? name)
    {
        if (string.IsNullOrEmpty(name) || name == _curState?.actName || GetActState(name) is not { } act) return;
        _curState = act;
        act.Play();
    }

    /// <summary>Plays the act again, for a body or mount that is new.</summary>
    public void ReplayMountAct()
    {
        if (_curState is not null) _curState.Play();
        else EnterState(EntityLogicStateType.Idle);
    }

    /// <summary>Who stands about takes guard when a fight begins, and is at ease when it is over.</summary>
    void ChangeStance()
    {
        if (mountInstance is null && GetStateBase() is LogicStateIdle) _curState?.Play();
    }

    public void FreezeAnimation()
    {
        characterInstance?.FreezeAnimation();
        mountInstance?.FreezeAnimation();
    }

    public void RestoreAnimation()
    {
        characterInstance?.RestoreAnimation();
        mountInstance?.RestoreAnimation();
    }

    /// <summary>
    /// A new body begins at rest; but the dead don't stand up for it, and nobody shakes off a spell, or stops fighting or gathering.
    /// </summary>
    protected void RestAfterLoad()
    {
        bool lasts = GetStateBase() is LogicStateDead or LogicStateFight or LogicStateGather or LogicStateHeld or LogicStateBuffAni;
        if (!lasts) EnterState(EntityLogicStateType.Idle, force: true);
    }
}
