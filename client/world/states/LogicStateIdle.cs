/// <summary>Standing about.</summary>
public class LogicStateIdle(CharacterEntity entity) : LogicStateBase(entity)
{
    /// <summary>Seconds until it does something for a change.</summary>
    const int soonest = 20, latest = 39;

    float _curTime, _freeTime;
    bool _isPlayFree;

    public override EntityLogicStateType GetLogicStateType() => EntityLogicStateType.Idle;

    public override void OnEnter(object? param)
    {
        PlayAnimation(IDLE);
        (_curTime, _freeTime) = (0, Chance.Dice.Next(soonest, latest + 1));
    }

    public override void Update(float deltaTime)
    {
        if (Entity.characterInstance is not { } model || Entity.mountInstance is not null) return;
        if (_isPlayFree)
        {
            if (!model.IsPlayOver(Free)) return;
            PlayAnimation(IDLE);
            _isPlayFree = false;
            return;
        }
        _curTime += deltaTime;
        if (_curTime < _freeTime) return;
        PlayAnimation(Free);
        (_curTime, _isPlayFree) = (0, true);
    }
}
