/// <summary>One act of one entity: a state of its model, at a speed of its own, with or without weapons.</summary>
public sealed class ActState(string name, ActLevelPrototype.ActLevelState state, CharacterEntity entity)
{
    const int beingBorn = 1;

    int _frameCount;

    public string actName { get; } = name;
    public float speed { get; set; } = state.speed;
    public bool showWeapon { get; set; } = state.showWeapon;

    /// <summary>From its start.</summary>
    public void Play()
    {
        PlayAnimation();
        _frameCount = Clock.Frame;
    }

    public bool IsOver() => entity.curInstance is not { } model || Clock.Frame > _frameCount + 1 && !model.IsPlaying(actName);

    public bool IsLoopAnimation() => Clock.Frame != _frameCount && entity.curInstance?.IsLoopAnimation(actName) == true;

    /// <summary>What a rider does while his mount does this.</summary>
    public string GetCharacterMountAnimation() =>
        entity.mountConfig is not { } row ? actName : actName == LogicStateBase.RUN ? row.actRun : row.actIdle;

    /// <summary>Every way of standing about becomes the one that fits the moment.</summary>
    public string SwithAnimation(string wanted)
    {
        if (wanted is not (LogicStateBase.IDLE or LogicStateBase.ATTACKIDLE or LogicStateBase.Free)) return wanted;
        if (entity.IsEnterFight) return LogicStateBase.ATTACKIDLE;
        bool born = entity.GetIntAttribute((int)EnumAttributeType.IdleState) == beingBorn;
        return born && entity is NPCEntity { npcPrototype.bornAction: { Length: > 0 } action } ? action : LogicStateBase.IDLE;
    }

    void PlayAnimation()
    {
        if (entity.mountInstance is { } mount)
        {
            entity.characterInstance?.PlayAnimation(GetCharacterMountAnimation(), 1, showWeapon);
            mount.PlayAnimation(actName, 1, showWeapon);
        }
        else entity.characterInstance?.PlayAnimation(SwithAnimation(actName), speed, showWeapon);
        entity.ShowWeaponEffect(showWeapon);
    }
}
