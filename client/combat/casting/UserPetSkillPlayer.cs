/// <summary>Casts for the player's pet: help when its master needs it, else a special skill, else a plain attack.</summary>
public sealed class UserPetSkillPlayer(UserPetEntity pet) : SkillPlayer(pet)
{
    /// <summary>Seconds between looks at how its master is.</summary>
    const float _intervalTime = 5;

    float _curTime;

    /// <summary>What the pet has learnt, in the order in which it tries them.</summary>
    static Dictionary<int, Skill>.ValueCollection Skills => PetManager.Instance.skillInstanceList.Values;

    public override bool IsOver() =>
        EntityManager.User is not { IsDeath: false, IsEnterFight: true }
        || TargetManager.Instance.curTarget is not { IsDeath: false }
        || !HangUpManager.Instance.IsHangUp && !PetFollowDirector.Instance.HasTarget();

    public override int GetNextSkillId() => GetNotNormalSkillId() is > 0 and var special
        ? special
        : Skills.FirstOrDefault(static skill => skill.IsNormal && !skill.IsCD())?.SkillId ?? 0;

    public int GetNotNormalSkillId() => FirstSpecial(static (row, master) => row.castConditionType switch
    {
        ECastCondtionType.TARGET_HP => row.castCondition is [] || IsHurt(row, master),
        ECastCondtionType.TARGET_STATE => IsAfflicted(row, master),
        _ => true,
    });

    public int GetHPUsefulSkillId() => FirstSpecial(IsHurt);

    public int GetBuffUsefullSkillId() => FirstSpecial(IsAfflicted);

    public override BaseEntity? GetMainTarget(SkillLogicPrototype? skillConfig)
    {
        _curSkillConfig = skillConfig;
        if (skillConfig?.targetType == ESkillTargetType.Master) return EntityManager.User;
        if (skillConfig?.targetType == ESkillTargetType.Self) return _selfEntity;
        var director = PetFollowDirector.Instance;
        if (TargetManager.Instance.SelectMainTarget(_selfEntity, SelectTargetFilter) is { } chosen) director.curEntityId = chosen.entityId;
        return Remembered(ref director.curEntityId) ?? Remembered(ref director.cacheEntityId);
    }

    public bool SelectTargetFilter(BaseEntity? entity) =>
        entity is not null && _curSkillConfig is { } row && TargetManager.TargetTypeIsRight(_selfEntity, entity, row.targetType)
        && !TargetManager.Instance.IsLetGo(entity);

    public override bool IsCanCastSkill(int skillId) => _selfEntity.CanUseSkill && Learnt(skillId) is { } skill && IsReady(skill);

    public override void CastSkillOk(SkillLogicPrototype skillConfig) { }

    public override void SetCacheSkill(int skillId)
    {
        if (Learnt(skillId)?.IsCD() == false) _cacheSkillId = skillId;
    }

    public override void DoOver()
    {
        if (_cacheSkillId > 0) TryCastSkill(_cacheSkillId);
    }

    public override void Update(float deltaTime)
    {
        _curTime += deltaTime;
        if (_curTime <= _intervalTime) return;
        _curTime = 0;
        if (GetHPUsefulSkillId() is > 0 and var healing) TryCastSkill(healing);
        if (GetBuffUsefullSkillId() is > 0 and var cure) TryCastSkill(cure);
    }

    static bool IsHurt(SkillLogicPrototype row, UserEntity master) =>
        row is { castConditionType: ECastCondtionType.TARGET_HP, castCondition: [var percent, ..] }
            && master.curHp * 100 <= master.maxHp * percent;

    static bool IsAfflicted(SkillLogicPrototype row, UserEntity master) =>
        row.castConditionType == ECastCondtionType.TARGET_STATE
            && row.castCondition.Any(state => master.buffManager?.HasBuffState(state) == true);

    static Skill? Learnt(int skillId) => PetManager.Instance.GetSkillInstanceById(skillId);

    bool IsReady(Skill skill) => !skill.IsCD() && skill.IsCostEnough(_selfEntity.curMp);

    int FirstSpecial(Func<SkillLogicPrototype, UserEntity, bool> isWanted)
    {
        if (EntityManager.User is not { IsDeath: false } master) return 0;
        foreach (var skill in Skills)
        {
            if (skill.SkillLogicConfig is not { isNormal: false, type: not (ESkillType.Passive or ESkillType.None) } row) continue;
            if (IsReady(skill) && isWanted(row, master)) return skill.SkillId;
        }
        return 0;
    }

    /// <summary>Forgets one who has gone, or is no longer to be attacked.</summary>
    BaseEntity? Remembered(ref long id)
    {
        if (id > 0 && EntityManager.Instance.GetEntity<BaseEntity>(id) is { } entity && SelectTargetFilter(entity)) return entity;
        id = 0;
        return null;
    }
}
