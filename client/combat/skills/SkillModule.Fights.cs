/// <summary>Casts, hits and buffs.</summary>
public sealed partial class SkillModule
{
    /// <summary>
    /// Only sends. No cooldown starts here: handleUserSkillResult does that once the server has
    /// accepted the cast.
    /// </summary>
    public static void SendUserSkill(
        long entityId, Vector3 entityPos, Vector3 entityDir, IReadOnlyList<long>? targetList, int skillId, long mainTarget, long castTime)
    {
        var cast = new CGUseSkill
        {
            ObjectId = entityId, Pos = CommonUtils.ToPBVector3(entityPos), Direction = CommonUtils.ToPBVector3(entityDir),
            SkillId = skillId, ClientTime = castTime, MainTarget = mainTarget,
        };
        // A null list sends no target ids; MainTarget has gone into the message all the same.
        foreach (long target in targetList ?? []) cast.AddTargetIds(target);
        Send(cast);
    }

    /// <summary>
    /// Like SendUserSkill, but with the pet's message. The pet's cooldown starts in
    /// handleUserSkillResult, when a result names the user's pet.
    /// </summary>
    public static void SendPetUseSkill(
        long entityId, Vector3 entityPos, Vector3 entityDir, IReadOnlyList<long>? targetList, int skillId, long mainTarget, long castTime)
    {
        var cast = new CGPetUseSkill
        {
            ObjectId = entityId, Pos = CommonUtils.ToPBVector3(entityPos), Direction = CommonUtils.ToPBVector3(entityDir),
            SkillId = skillId, ClientTime = castTime, MainTarget = mainTarget,
        };
        foreach (long target in targetList ?? []) cast.AddTargetIds(target);
        Send(cast);
    }

    /// <summary>The cast is playing already; only its cooldown has waited for this.</summary>
    void handleUserSkillResult(GCUseSkillResult message)
    {
        // 0 is a refusal and is only logged; any other value counts as accepted, unlike the
        // learning results, where only 1 does.
        if (message.Result == 0) LogCtrl.Debug("释放技能失败");
        else if (EntityManager.User is { } user && user.entityId == message.ObjectId)
        {
            user.StartSkillCD(message.SkillId);
            Tell(NotificationNames.USER_CAST_SKILL, message.SkillId);
            PetFollowDirector.Instance.UserStartAttack();
        }
        else if (PetManager.Instance.IsUserPet(message.ObjectId)) PetManager.Instance.StartSkillCD(message.SkillId);
    }

    static void handleBroadCastUseSkill(GCBroadcastuseSkill message)
    {
        if (Find(message.ObjectId) is not { } caster) return;
        // The user's own cast at someone else isn't played from the broadcast; it only moves the
        // selection to the main target. A cast whose main target is the user himself goes on below
        // and is played.
        if (caster is UserEntity && message.MainTarget != caster.entityId)
        {
            TargetManager.Instance.SelectTarget(message.MainTarget);
            return;
        }
        caster.logicStateMgr?.PlaySkill(message);
        if (caster is PlayerEntity) TeamModule.Current?.StartTeamHangUp(caster, message.MainTarget);
        bool aimsAtHis = IsUserOrPet(message.MainTarget) || RunBusinessManager.Instance.IsSelfCar(message.MainTarget);
        // Blows from the user or his pet are left out, so a skill that he casts on himself or his
        // pet isn't reported as a hit.
        if (aimsAtHis && !IsUserOrPet(caster.entityId)) UserActionListener.ListenHit(caster);
    }

    static void handlePushSkillHurtInfo(GCPushSkillHurtInfo message)
    {
        var row = SkillLogicPrototype.Of(message.SkillId);
        // A skill without a row fails this pattern too, so PlayHurt below is reached only with a
        // row that isn't null.
        bool noMissileLands = row is
            { ePosType: EPosType.TargetPos, selectType: ESkillSelectType.TargetWithCircle or ESkillSelectType.TargetWithRect };
        foreach (var hurt in message.hurtInfosList)
        {
            // An entity that isn't found costs only its own entry; the others in the message are
            // still shown.
            if (Find(hurt.ObjectId) is not { } entity) continue;
            entity.PlayHurtInfo(CharacterHelp.ConvertHUDData(hurt));
            if (noMissileLands) SkillMissiles.PlayHurt(entity, row);
            // An entry with 0 damage still gets its hurt info above, but no flash.
            if (hurt.Damage > 0) HitFlash.Play(entity);
        }
    }

    static void handleCancelSkill(GCPushCanCelSkill message)
    {
        if (Find(message.ObjectId) is not { } caster) return;

        // The refusal of a cast may come after the blow that struck its caster down.
        bool held = caster.IsInDeathState() || caster.buffManager?.HasControlState() == true;
        // A caster without a buffManager counts as free of control, so only death keeps him from
        // going idle.
        if (!held) caster.EnterState(EntityLogicStateType.Idle, true, null);
        // Runs for a held caster as well: his state is left alone, but his missiles must still
        // stop.
        SkillMissilesManager.Instance.StopCreateMissiles(message.SkillId, message.ObjectId);
    }

    static void handlePushSkillStatus(GCPushSkillStatus message)
    {
        if (Find(message.ObjectId) is not { } entity) return;
        var row = SkillLogicPrototype.Of(message.SkillId);
        // Without a row the entity moves at the speed it has now.
        float speed = row?.moveSpeed ?? entity.GetCurSpeed();
        entity.SetSkillMove(CommonUtils.ToVector3(message.TargetPos), (ESkillMoveState)message.Status, speed);
        // Only the charge plays the skill here, with no target and an empty list. It needs the
        // row, whereas the movement above is set without one.
        if (message.Status == (int)ESkillMoveState.Charge && row is not null) entity.logicStateMgr?.PlaySkill(row, null, []);
    }

    static void handleServerBuffInfo(GCBuffInfo message) =>
        Find(message.Guid)?.buffManager?.OperateBuff(message.Operate, message.BuffInfoList);

    static void handlePushBuffDamage(GCPushBuffDamage message)
    {
        if (Find(message.Guid) is not { } entity) return;
        // Numbers appear only if the user or his pet gives or takes the damage; the buff's effect
        // below plays for whoever is hurt.
        if (IsUserOrPet(message.Guid) || IsUserOrPet(message.FromID)) entity.PlayHurtInfo(CharacterHelp.ConvertHUDData(message));
        entity.buffManager?.PlayBuffHurtEffect(message.BuffID);
    }

    static void handlePushShieldHp(GCPushShieldHp message)
    {
        // A BuffId of 0 or less is ignored, so BuffPrototype is asked only for positive ids.
        if (message.BuffId > 0)
            Buff.TellShield(BuffPrototype.Of(message.BuffId), message.Guid, message.Hp);
    }

    /// <summary>
    /// An id whose entity isn't found gives null, which matches neither type, so the answer is
    /// false.
    /// </summary>
    static bool IsUserOrPet(long id) => Find(id)?.GetEntityType() is EEntityType.User or EEntityType.UserPet;
}
