/// <summary>
/// Shows one hit: carries its effect from the caster's hand, and on landing sets off sparks, sound and the target's flinch.
/// </summary>
public abstract class SkillMissiles : Component
{
    const float chestHeight = 1.5f, ankleHeight = .2f;

    protected SkillLogicPrototype _config = null!;
    protected CharacterEntity? _targetEntity;
    protected Vector3 _targetPos;

    ParticelPrototype? _particelConfig;
    long _particleId;
    int _srcProfession;

    /// <summary>Seconds since it landed.</summary>
    float _curTime;

    public long id { get; private set; }

    /// <summary>0 when it is aimed at the ground.</summary>
    public long targetId { get; private set; }

    public bool isDone { get; private set; }
    public bool isDestory { get; private set; }

    /// <summary>The flinch and the sound of a hit.</summary>
    public static void PlayHurt(CharacterEntity? targetEntity, SkillLogicPrototype? config)
    {
        if (targetEntity is null || config is null) return;
        targetEntity.EnterState(EntityLogicStateType.Hit, false, null);
        if (config.hitAudioId <= 0 || targetEntity.curInstance == null) return;
        long sound =
            AudioManager.Instance.PlayAudio(config.hitAudioId, targetEntity.curInstance!.Node, mustPlay: targetEntity is UserEntity);
        targetEntity.CollectAudioInstance(sound);
    }

    /// <summary>Where a caster's missiles start. Beasts have no hand, and spit.</summary>
    public static Vector3 HandOf(CharacterEntity caster) => BoneOf(caster, EStickBone.LeftHand) ?? ChestOf(caster);

    /// <summary>False when its target has left the view meanwhile.</summary>
    public bool Create(long missileId, in SkillMissilesManager.DalayParam param)
    {
        id = missileId;
        _config = param.config;
        targetId = param.targetId;
        _srcProfession = param.srcEntity.qigongType;
        _targetEntity = targetId == 0 ? null : EntityManager.Instance.GetEntity<CharacterEntity>(targetId);
        if (targetId != 0 && _targetEntity is null) return false;
        _targetPos = _targetEntity is null ? param.targetPos : ChestOf(_targetEntity);
        Node.Position = param.pos;
        FaceTarget();

        int[] effects = OwnOr(SkillEffectStatePrototype.GetMissilesEffect(_config.PrototypeId, _srcProfession), _config.missilesEffect);
        if (param.damageNum < effects.Length && effects[param.damageNum] is > 0 and var effect)
        {
            _particelConfig = ParticelPrototype.Of(effect);
            _particleId = ParticelAttachManager.Instance.AddAttachFxByEffectID(effect, id, isUsers: param.srcEntity.IsUser);
        }
        Initialization();
        return true;
    }

    /// <summary>Moves it until it lands; its effect then lingers for as long as its row says.</summary>
    public void UpdateLife(float deltaTime)
    {
        if (!isDone)
        {
            if (Advance(deltaTime)) Done();
            return;
        }
        _curTime += deltaTime;
        if (_particelConfig is not null && _curTime * 1000 <= _particelConfig.missilesTime) return;
        if (_particleId != 0) ParticelAttachManager.Instance.DestoryAttachedFx(_particleId, 0);
        isDestory = true;
    }

    public void Release() => Node.Destroy();

    protected virtual void Initialization() { }

    /// <summary>True when it has arrived.</summary>
    protected abstract bool Advance(float deltaTime);

    protected void FaceTarget()
    {
        if (_targetPos != Node.Position) Node.Forward = Vector3.Normalize(_targetPos - Node.Position);
    }

    protected static Vector3 ChestOf(CharacterEntity entity) =>
        BoneOf(entity, EStickBone.Damage) ?? entity.position + new Vector3(0, chestHeight, 0);

    void Done()
    {
        isDone = true;
        var effects = ParticelAttachManager.Instance;
        foreach (int effect in OwnOr(SkillEffectStatePrototype.GetHitEffect(_config.PrototypeId, _srcProfession), _config.hitEffect))
            if (!effects.HasJustBegun(targetId, effect)) effects.AddAttachFxByEffectID(effect, targetId);
        if (_config.groundEffect > 0) effects.AddAttachFxByEffectID(_config.groundEffect, targetId, position: _targetPos);
        if (EntityManager.Instance.GetEntity<CharacterEntity>(targetId) == _targetEntity) PlayHurt(_targetEntity, _config);
    }

    /// <summary>None where the figure lacks the bone, and its root stands in for it.</summary>
    static Vector3? BoneOf(CharacterEntity entity, EStickBone which)
    {
        var bone = entity.GetBoneByIndex((int)which);
        return bone != null && bone!.Position.Y > entity.position.Y + ankleHeight ? bone.Position : null;
    }

    static int[] OwnOr(int[]? ofQigong, int[] ofSkill) => ofQigong is { Length: > 0 } ? ofQigong : ofSkill;
}
