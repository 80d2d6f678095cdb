/// <summary>The pet of the player at this computer: like him it moves and chooses its skills here, and the server is told.</summary>
public sealed class UserPetEntity : OtherPetEntity
{
    readonly EntitySendMoveComponent _sendMoveComponent;

    public UserPetEntity() => (_sendMoveComponent, skillPlayer) = (new(this), new(this));

    public UserPetSkillPlayer skillPlayer { get; }

    public override EEntityType GetEntityType() => EEntityType.UserPet;

    public override void BuildEntity()
    {
        AttachAStarComponent();
        base.BuildEntity();
    }

    public override void OnUpdate(float deltaTime)
    {
        base.OnUpdate(deltaTime);
        if (PetManager.Instance.GetPetState() == PetManager.EnumPetFightState.Fight) skillPlayer.Update(deltaTime);
    }

    public override void OnUpdatePosition(float deltaTime)
    {
        if (logicStateMgr?.CanMove() != true) _sendMoveComponent.StopSendMove();
        else if (IsAtServerPosition)
        {
            skillMoveState = ESkillMoveState.None;
            if (EntityManager.User is not { IsFindingPath: true }) EnterState(EntityLogicStateType.Idle);
            _sendMoveComponent.StopSendMove();
        }
        else
        {
            EnterMoveState();
            _sendMoveComponent.SendMove();
            SetPosition(StepTowards(serverPosition, deltaTime));
        }
    }

    /// <summary>Who is thrown in his own cast has to leave it, or he would stay where he was.</summary>
    public override void SetSkillMove(Vector3 pos, ESkillMoveState status, float speed)
    {
        base.SetSkillMove(pos, status, speed);
        EnterState(EntityLogicStateType.Idle, force: status is not (ESkillMoveState.JumpBack or ESkillMoveState.Blink));
    }

    public override void CastSkill(int skillId)
    {
        serverPosition = position;
        skillPlayer.TryCastSkill(skillId);
    }

    public override void LookAtTarget(BaseEntity? target)
    {
        base.LookAtTarget(target);
        PlayerModule.SendPetLookAt(forward, entityId);
    }

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (key == (int)EnumAttributeType.HP) Notify(NotificationNames.PET_ATTRIBUTE_HP_CHANGE);
        if (key == (int)EnumAttributeType.MP) Notify(NotificationNames.PET_ATTRIBUTE_MP_CHANGE);
    }

    public override void ChangeLayer() => SetLayers(UserController.UserPetLayer);

    public override void Release()
    {
        PetFollowDirector.Instance.Clear();
        base.Release();
    }
}
