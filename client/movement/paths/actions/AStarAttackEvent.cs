/// <summary>Walks to where a foe stood, and casts as soon as he is within reach. It takes the skill's id, the foe and the reach.</summary>
public sealed class AStarAttackEvent : AStarBaseEvent
{
    int _skillId;
    CharacterEntity? attackTarget;
    float attackDistance;
    bool arrived;

    public override void Start()
    {
        if (_param is not [var skill, var target, var reach]) return;
        (_skillId, attackTarget, attackDistance) = (skill as int? ?? 0, target as CharacterEntity, reach as float? ?? 0);
        _entity!.moveToAttack = true;
        StartWalking();
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (attackTarget is null) return;
        bool inReach = CommonMathUtils.DistanceRejectY(_entity!.position, attackTarget.position) <= attackDistance;
        // Nobody runs to a corpse, or behind one who goes home.
        bool isLost = attackTarget.IsDeath || TargetManager.Instance.IsLetGo(attackTarget);
        bool walkedOff = arrived && attackTarget.entityId == TargetManager.Instance.curTargetId;
        if (!inReach && !walkedOff && !isLost) return;
        AIController.Instance.StopAIAction(entityId);
        _entity.CastSkill(isLost ? 0 : _skillId);
    }

    public override void Stop()
    {
        base.Stop();
        _entity?.moveToAttack = false;
    }

    /// <summary>The action goes on: the foe may yet come within reach, and after a selected one the cast sets out anew.</summary>
    public override void MoveArrived(bool result)
    {
        (_entity!.moveToAttack, arrived) = (false, result);
        if (!result && IsUser && _entity.CanMove && attackTarget is not null)
            HangUpManager.Instance.GiveUp(attackTarget.entityId, attackDistance);
    }
}
