namespace SkillState;

/// <summary>Plays a skill's three stages on a figure: the swing, the charging, the release. Those without an act are skipped.</summary>
public sealed class SkillStateManager
{
    readonly CharacterEntity _entity;
    readonly BaseSkillAniState forward, sing, cast;
    BaseSkillAniState? _curState;
    EnumSkillState _enumSkillState;

    public SkillStateManager(CharacterEntity entity)
    {
        _entity = entity;
        forward = new(EnumSkillState.Forward, entity, this);
        sing = new(EnumSkillState.Sing, entity, this);
        cast = new(EnumSkillState.Cast, entity, this);
    }

    public void RefreshSkill(SkillLogicPrototype? row)
    {
        if (row is null) return;
        (forward.AnimationName, forward.AnimationTime) = (row.animation, row.animationTime);
        (sing.AnimationName, sing.AnimationTime) = (row.singAnimation, row.singAnimationTime);
        (cast.AnimationName, cast.AnimationTime) = (row.handAnimation, row.handAnimationTime);
    }

    /// <summary>From the start, however far the last skill had come.</summary>
    public void Play() => EnterState(EnumSkillState.Forward);

    public void EnterState(EnumSkillState state)
    {
        if (state == EnumSkillState.None) return;
        _enumSkillState = state;
        _curState = state switch { EnumSkillState.Forward => forward, EnumSkillState.Sing => sing, EnumSkillState.Cast => cast, _ => null };
        if (_curState is not null) _curState.OnEnter();
        else if (_entity.GetEntityType() is not (EEntityType.User or EEntityType.UserPet)) _entity.PlayAnimation(LogicStateBase.IDLE);
    }

    public void Update(float deltaTime) => _curState?.Update(deltaTime);

    public bool IsFinish() => _enumSkillState == EnumSkillState.Finish;

    public void Clear() => (_enumSkillState, _curState) = (EnumSkillState.None, null);
}
