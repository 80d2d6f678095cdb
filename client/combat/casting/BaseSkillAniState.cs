namespace SkillState;

/// <summary>One stage of a skill's animation. It ends after its time or with its act; only the charging outlasts its act.</summary>
public sealed class BaseSkillAniState(EnumSkillState type, CharacterEntity entity, SkillStateManager stateManager)
{
    float _curTime;

    public string AnimationName { get; set; } = "";

    /// <summary>Milliseconds.</summary>
    public int AnimationTime { get; set; }

    public EnumSkillState GetStateType() => type;

    public void OnEnter()
    {
        _curTime = 0;
        if (AnimationName == "" || AnimationTime <= 0) OnExit();
        else if (entity.GetActState() is { } act && act.actName == AnimationName) act.Play();     // the same blow twice in a row
        else entity.PlayAnimation(AnimationName);
    }

    public void Update(float deltaTime)
    {
        bool actIsOver = type != EnumSkillState.Sing && _curTime > 0 && IsAnimationDone(AnimationName);
        if (_curTime * 1000 >= AnimationTime || actIsOver) OnExit();
        else _curTime += deltaTime;
    }

    public void OnExit() => stateManager.EnterState(type + 1);

    /// <summary>Also when another act has taken its place.</summary>
    public bool IsAnimationDone(string name) => entity.GetActState() is not { } act || act.actName != name || act.IsOver();

    public bool IsLoopAnimation() => entity.GetActState() is { } act && act.actName == AnimationName && act.IsLoopAnimation();
}
