/// <summary>The player stands about. A captain who has paused following his caravan takes it up again after a while.</summary>
public sealed class UserLogicStateIdle(CharacterEntity entity) : LogicStateIdle(entity)
{
    const float secondsOfPause = 5;

    float idleTime;

    public override void OnEnter(object? param)
    {
        idleTime = 0;
        base.OnEnter(param);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        idleTime += deltaTime;
        if (idleTime <= secondsOfPause || SceneParamManager.Instance.IsInstance) return;
        if (RunBusinessManager.Instance.FindCarState != EnumRunBusinessFlowState.PauseFlow) return;
        idleTime = 0;       // a car out of sight is asked for once, not in each frame until the answer
        RunBusinessManager.Instance.SendMsgFindCarPosition();
    }
}
