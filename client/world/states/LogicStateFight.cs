using SkillState;
using static EntityLogicStateType;

/// <summary>Shows a skill: warning, sound, acts, effects, missiles. Whom it hits, and how hard, the server has decided.</summary>
public sealed class LogicStateFight(CharacterEntity entity) : LogicStateBase(entity)
{
    /// <summary>Metres above the ground, for a skill that is aimed at a place.</summary>
    const float pointLift = .1f;

    readonly EffectGroup _castEffectId = new();
    readonly SkillStateManager _skillStateManager = new(entity);

    /// <summary>The skill whose acts play.</summary>
    SkillLogicPrototype? _config;

    long _audioInsId;

    bool IsPlaying => _config is not null;

    /// <summary>Only the player's own skills and those of monsters warn, shake the view and leave trails.</summary>
    bool IsShownInFull => Entity.GetEntityType() is EEntityType.User or EEntityType.Npc;

    public override EntityLogicStateType GetLogicStateType() => Fight;

    public override void OnEnter(object? param) => Entity.TakeUpWeapon();

    public override void OnExit()
    {
        _castEffectId.Clear();
        Entity.HandleWeaponState();
        AudioManager.Instance.StopAudio(_audioInsId);
        _audioInsId = 0;
        EndSkill();
    }

    public override bool CanMove() => _config?.canMove ?? true;

    public override bool CanRotate() => !IsPlaying && base.CanRotate();

    public override bool CanCastSkill() => !IsPlaying;

    public override bool CanExit(EntityLogicStateType target) =>
        base.CanExit(target) && (!IsPlaying || target is Stun or Immobilize or Down);

    public override EntityLogicStateType GetOutStateType(EntityLogicStateType requested) =>
        requested is Idle or Run or Walk ? requested : None;

    public override void GoOn() => Entity.CastSkill(0);

    public override void Update(float deltaTime)
    {
        _skillStateManager.Update(deltaTime);
        _skillStateManager.Update(0);       // what is over now doesn't wait for the next frame, which may be long in coming
        if (!IsPlaying || !_skillStateManager.IsFinish()) return;
        EndSkill();
        Entity.logicStateMgr?.ProcessMessage();
    }

    /// <summary>A skill that is aimed at a place.</summary>
    public void PlaySkill(SkillLogicPrototype skill, Vector3 point)
    {
        point.Y = CameraTools.Instance.ComputePosHeight(point) + pointLift;
        Entity.LookAtPoint(point);
        Warn(skill, null, point);
        PlaySkill(skill);
        SkillMissilesManager.Instance.CreateMissiles(skill, Entity, point);
    }

    /// <summary>A skill that is aimed at somebody.</summary>
    public void PlaySkill(SkillLogicPrototype skill, BaseEntity? mainTarget, List<long> targetIds)
    {
        if (mainTarget is not null)
        {
            Entity.LookAtTarget(mainTarget);
            Warn(skill, (mainTarget as CharacterEntity)?.curInstance, Vector3.Zero);
            if (skill.missilesNumType == EMissilesNumType.Single) targetIds = [mainTarget.entityId];
        }
        PlaySkill(skill);
        SkillMissilesManager.Instance.CreateMissiles(skill, targetIds, Entity);
    }

    /// <summary>What the caster himself does.</summary>
    public void PlaySkill(SkillLogicPrototype skill)
    {
        _audioInsId = Entity.PlayAudio(skill.castAudioId);
        if (IsShownInFull)
        {
            Shake(skill);
            if (skill.ghostParams is [var begin, var show, var interval, var fadeBegin, var fade] && Entity.characterInstance is { } model)
                GhostEffect.Begin(model.tran, begin, show, interval, fadeBegin, fade);
        }
        _skillStateManager.RefreshSkill(skill);
        _skillStateManager.Play();
        _config = skill;
        var ofPath = SkillEffectStatePrototype.GetCastEffect(skill.PrototypeId, Entity.qigongType);
        var facing = Rotations.ToAngles(Entity.curInstance?.tran.Rotation ?? Quaternion.Identity);
        _castEffectId.Add(Entity, ofPath is { Length: > 0 } ? ofPath : skill.castEffect, facing);
    }

    void EndSkill()
    {
        _skillStateManager.Clear();
        if (Entity.IsUser) GhostEffect.End(Entity.characterInstance?.tran);
        _config = null;
    }

    /// <summary>Marks the ground that a skill will hit: a circle at a place or below a figure, or a lane from the caster.</summary>
    void Warn(SkillLogicPrototype skill, CharacterInstance? below, Vector3 place)
    {
        if (skill.alertEffectId < 1 || !IsShownInFull) return;
        var from = skill.selectType == ESkillSelectType.TargetWithRect ? Entity.position : place;
        bool isOnHisSide = Entity.IsUser || TargetManager.IsSpared(Entity);     // as the gate that he defends, and its oil
        ShowSkillRange.Instance.ShowRange(
            isOnHisSide, skill.selectType, below?.tran, skill.targetRange1, skill.targetRange2, skill.singTime,
            from, Entity.forward, Entity);
    }

    static void Shake(SkillLogicPrototype skill)
    {
        if (skill is not { shakeDelayTime: > 0, shakeRange: > 0, shakeTime: > 0 }) return;
        Timer.Start(skill.shakeDelayTime / 1000, () => TPCamera.instance.Shake(0, 0, skill.shakeRange, skill.shakeTime));
    }
}
