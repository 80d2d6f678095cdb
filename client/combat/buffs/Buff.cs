using State = EntityLogicStateType;

/// <summary>One buff on one figure: puts on its effects, control, act, tint and body, and takes them off again.</summary>
public sealed class Buff(CharacterEntity entity)
{
    /// <summary>What a figure under control shows, the worst first. Ice only stops it in whatever it does.</summary>
    static readonly (EnumBuffEffectState Control, State State)[] held =
    [
        (EnumBuffEffectState.Down, State.Down), (EnumBuffEffectState.Dizziness, State.Stun),
        (EnumBuffEffectState.Immobilize, State.Immobilize),
    ];

    // Attachments by effect: those that last, those of the start, and those of the last time that it hurt.
    readonly Dictionary<int, long> _particleInstanceId = [], _addParticleInstanceId = [], _hitParticleInstanceId = [];

    public long guid { get; private set; }
    public int buffId { get; private set; }

    /// <summary>Milliseconds since 1970 by the server's clock.</summary>
    public long endTime { get; private set; }

    /// <summary>None when the table doesn't have it; such a buff does nothing.</summary>
    public BuffPrototype? config { get; private set; }

    public string buffName => config?.Name ?? $"配置未找到:{buffId}";
    public bool canMove => config?.canMove ?? true;
    public bool canUseSkill => config?.canUseSkill ?? true;

    /// <summary>Tells the screens how much is left of a shield. Other buffs tell nothing.</summary>
    /// <param name="left">None for all of it.</param>
    public static void TellShield(BuffPrototype? row, long entityId, int? left, bool show = true)
    {
        if (row is not { effectType: (int)EnumBuffEffectType.Shield, effectTypeParam: [var full, ..] }) return;
        MessageController.Instance.SendNotification(
            NotificationNames.PLAYER_SHIELD_HP_CHANGE, null, null, left ?? full, full, show, entityId);
    }

    public int GetEffectState() => config is { effectType: (int)EnumBuffEffectType.AddState } ? config.effectState : 0;

    /// <summary>Starts it, or renews it.</summary>
    public void InitInfo(BuffInfo info)
    {
        (guid, buffId, endTime) = (info.Guid, info.BuffId, info.DeleteTime);
        config = BuffPrototype.Of(buffId);
        if (config is null)
        {
            LogCtrl.Error("创建 or 刷新Buff 找不到配置 {0}", buffId);
            return;
        }
        Attach(config.addEffect, _addParticleInstanceId);
        Attach(config.effect, _particleInstanceId);
        TellShield(config, entity.entityId, left: null);
        AddBuffState(config.Control);
        if (config.addAnimation != "") Force(State.BuffAni, new BuffPrototype.BuffAni(config.addAnimation, config.buffAnimationloop));
        Tint();
        if (config.equipId > 0) entity.BuffChangeBody(config.equipId);
    }

    /// <summary>Ends it; it has left its manager's list by now.</summary>
    public void Destory()
    {
        Release();
        if (config is null) return;
        TellShield(config, entity.entityId, 0, show: false);
        DelBuffState(config.Control);
        if (config.delAnimation != "") Force(State.BuffAni, new BuffPrototype.BuffAni(config.delAnimation));
        else if (config is { addAnimation: not "", buffAnimationloop: true } && CurrentState == State.BuffAni) Force(State.Idle);
        if (config.color is [_, _, _]) RevertTint();
        if (config.equipId > 0) RevertBody();
    }

    /// <summary>Takes only its effects off.</summary>
    public void Release()
    {
        Detach(_particleInstanceId);
        Detach(_addParticleInstanceId);
        Detach(_hitParticleInstanceId);
    }

    public void PlayBuffHurt()
    {
        Detach(_hitParticleInstanceId);
        Attach(config?.hitEffect ?? [], _hitParticleInstanceId);
    }

    public void ShowBuffEffect(bool show)
    {
        foreach (long attachment in _particleInstanceId.Values) ParticelAttachManager.Instance.ShowAttachedFxById(attachment, show);
    }

    State? CurrentState => entity.GetStateBase()?.GetLogicStateType();

    bool IsFrozen => entity.buffManager?.HasBuffState((int)EnumBuffEffectState.Freeze) == true;

    void AddBuffState(EnumBuffEffectState? control)
    {
        if (control == EnumBuffEffectState.Freeze && !IsFrozen) entity.FreezeAnimation();
        if (control is not null) (entity as UserEntity)?.skillPlayer.BreakOff();
        foreach (var (kind, state) in held)
            if (kind == control) entity.EnterState(state, false, null);
    }

    /// <summary>Lets the figure go, unless another buff still holds it; then that one shows.</summary>
    void DelBuffState(EnumBuffEffectState? control)
    {
        if (control is null) return;
        if (control == EnumBuffEffectState.Freeze && !IsFrozen) entity.RestoreAnimation();
        var worst = Array.Find(held, other => entity.buffManager?.HasBuffState((int)other.Control) == true);
        if (worst.State != State.None) Force(worst.State);
        else if (!IsFrozen) Resume();
    }

    void Resume()
    {
        bool underWay = entity is UserEntity
            && (HangUpManager.Instance.IsHangUp || TeamModule.Follows || RunBusinessManager.Instance.IsAfterCar
                || AIController.Instance.GetAIPathState(entity.entityId) == EPathState.Finding);
        Force(underWay ? State.Run : State.Idle);
    }

    /// <summary>No buff raises the dead.</summary>
    void Force(State state, object? parameter = null)
    {
        if (!entity.IsDeath && !entity.IsInDeathState()) entity.EnterState(state, true, parameter);
    }

    void Tint()
    {
        if (config?.color is [var red, var green, var blue]) entity.ChangeMainColor(red, green, blue);
    }

    void RevertTint()
    {
        entity.RevertMainColor();
        if (entity.buffManager is not { } remaining) return;
        foreach (var other in remaining.buffList.Values) other.Tint();
    }

    /// <summary>Back to the body that another buff has lent him, or to his own.</summary>
    void RevertBody()
    {
        var other = entity.buffManager?.buffList.Values.LastOrDefault(static buff => buff.config is { equipId: > 0 });
        if (other is not null) entity.BuffChangeBody(other.config!.equipId);
        else if (entity is PlayerEntity player) player.ChangeEquip(false, true);
        else if (entity.GetModelPath() is { Length: > 0 } path) entity.characterInstance?.Create(path, entity.ReplayMountAct, isAsync: true);
    }

    void Attach(int[] effects, Dictionary<int, long> attached)
    {
        foreach (int effect in effects)
            if (!attached.ContainsKey(effect))
                attached[effect] = ParticelAttachManager.Instance.AddAttachFxByEffectID(effect, entity.entityId);
    }

    static void Detach(Dictionary<int, long> attached)
    {
        foreach (long attachment in attached.Values) ParticelAttachManager.Instance.DestoryAttachedFx(attachment, 0);
        attached.Clear();
    }
}
