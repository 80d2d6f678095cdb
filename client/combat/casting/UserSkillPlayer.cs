/// <summary>Casts for the player at this computer.</summary>
public sealed class UserSkillPlayer(CharacterEntity entity) : SkillPlayer(entity)
{
    /// <summary>A skill that was pressed in vain comes as soon as it can, but not minutes later out of the blue.</summary>
    const float secondsWanted = 3;

    double wantedSince;

    /// <summary>His blows were broken off, and go on as soon as they can.</summary>
    bool strikesOn;

    /// <summary>When he took the stick. His blows go on by themselves once he has asked for another, or has been led to strike.</summary>
    double steeredAt = double.MinValue;

    static UserSkillManager Skills => UserSkillManager.Instance;

    static HangUpManager AutoBattle => HangUpManager.Instance;

    protected override bool IsLedAway =>
        UserActionListener.PushJoy || !HangUpManager.MayFight || TeamModule.IsLeftBehind(metres: 10)
        || MapTransferManager.Instance.MoveState == EnumTransMoveState.TryMove
        || SmallProgressManager.Instance.IsBusy;        // a blow would break off what he stands still for

    protected override bool IsOnItsWay =>
        !AutoBattle.IsHangUp && Wanted == 0 && AIController.Instance.GetAIPathState(_selfEntity.entityId) == EPathState.Finding;

    int Wanted => Clock.Time < wantedSince + secondsWanted ? _cacheSkillId : 0;

    bool IsCoolingDown => commomCD.IsCD() || Skills.GetSkillByID(Skills.CurNormalSkillId)?.IsCD() == true;

    public bool IsHeld => _selfEntity.skillMoveState != ESkillMoveState.None || _selfEntity.buffManager?.HasControlState() == true;

    /// <summary>
    /// Something holds him, or carries him away, as his own leap does. If he was striking, he strikes on when it lets go.
    /// </summary>
    /// <param name="isBlow">It is a blow of his own that carries him.</param>
    public void BreakOff(bool isBlow = false) => strikesOn |= isBlow || _selfEntity.logicStateMgr?.IsInFightState() == true;

    /// <summary>He steers himself now: neither an earlier way nor his blows go on by themselves.</summary>
    public void LetGo()
    {
        ClearCachePos();
        steeredAt = Clock.RealTime;
    }

    public override void Update(float deltaTime)
    {
        if (!strikesOn && !IsToldToWalk || IsHeld || IsCoolingDown || !_selfEntity.CanCastSkill()) return;
        strikesOn = false;
        TryCastSkill(0);
    }

    public override bool IsOver()
    {
        if (IsLedAway) return true;
        if (TargetManager.Instance.GetTaskTargetIdList().Count > 0 || AutoBattle.IsHangUp) return false;
        return EntityManager.User?.StruckAt < steeredAt
            || TargetManager.Instance.curTarget is not { IsDeath: false } target || TargetManager.IsSpared(target);
    }

    public override int GetNextSkillId()
    {
        int wanted = Wanted;
        _cacheSkillId = 0;
        if (IsReady(wanted)) return wanted;
        return AutoBattle.IsHangUp && AutoBattle.GetNextCastSkillId() is > 0 and var next ? next : Skills.CurNormalSkillId;
    }

    public override BaseEntity? GetMainTarget(SkillLogicPrototype? skillConfig)
    {
        if (skillConfig is null)
        {
            LogCtrl.Error("选择目标是技能配置为空");
            return null;
        }
        _curSkillConfig = skillConfig;
        if (skillConfig.targetType == ESkillTargetType.Self) return _selfEntity;
        return TargetManager.Instance.SelectMainTarget(_selfEntity, SelectTargetFilter);
    }

    public bool SelectTargetFilter(BaseEntity? entity) =>
        entity is not null && _curSkillConfig is { } row && TargetManager.TargetTypeIsRight(_selfEntity, entity, row.targetType)
        && !TargetManager.Instance.IsLetGo(entity)
        && (!AutoBattle.IsHangUp || AutoBattle.SelectTargetFilter(entity))
        && (TargetManager.Instance.ExtraSelectTargetFilter?.Invoke(entity) ?? true);

    public override bool IsCanCastSkill(int skillId)
    {
        if (skillId <= 0)
        {
            LogCtrl.Error("No skill has the id {0}", skillId);
            return false;
        }
        if (!_selfEntity.CanUseSkill || Skills.GetSkillByID(skillId) is not { } skill) return false;
        if (skill.SkillLogicConfig is null) LogCtrl.Error("技能没有配置" + skillId);
        else if (!skill.IsCostEnough(_selfEntity.curMp)) MessageTipsManager.ShowMessage(LangStringDefine.PlayerMPNotEnough);
        else return !skill.IsCD();
        return false;
    }

    public override void CastSkillOk(SkillLogicPrototype skillConfig)
    {
        (strikesOn, steeredAt) = (false, double.MinValue);
        if (skillConfig.isNormal) Skills.SetNextNormalSkillId();
    }

    /// <summary>Who presses a skill and strikes on gets both: plain blows come by themselves.</summary>
    public override void SetCacheSkill(int skillId)
    {
        strikesOn |= skillId < 1 && (IsHeld || IsCoolingDown);      // when frames are uneven a blow may end before its cooldown
        if (skillId == Skills.CurNormalSkillId && Wanted > 0) return;
        if (IsReady(skillId)) (_cacheSkillId, wantedSince, strikesOn) = (skillId, Clock.Time, strikesOn || IsHeld);
    }

    static bool IsReady(int skillId) => Skills.GetSkillByID(skillId)?.IsCD() == false;
}
