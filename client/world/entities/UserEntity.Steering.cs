/// <summary>He moves here first, by stick, keys or a path, and the server is told.</summary>
public sealed partial class UserEntity
{
    /// <summary>The stick aims at a place so many steps ahead.</summary>
    const int stepsAhead = 30;

    /// <summary>Metres above the ground.</summary>
    const float markLift = .01f;

    bool _controllerOn = true;

    /// <summary>The stick was let go, and he hasn't stopped yet.</summary>
    bool m_JoyStickFree;

    /// <summary>The stick has given a heading for the next step.</summary>
    bool TargetForce;

    /// <summary>Scripted walks take the steering away for a while.</summary>
    public void SetControllerOnOff(bool on) => _controllerOn = on;

    public void OnJoyStickMoveBegin()
    {
        //+combat skillPlayer.ClearCachePos();
        if (!_controllerOn) return;
        m_JoyStickFree = false;
        UserActionListener.ListenControlJoyStickBegin(this);
    }

    /// <param name="dir">In the world.</param>
    public void FaceToDirMove(Vector3 dir)
    {
        if (skillMoveState != ESkillMoveState.None || dir == Vector3.Zero || !_controllerOn || logicStateMgr?.CanRotate() == false) return;
        forward = Vector3.Normalize(dir);
        TargetForce = true;
    }

    public void OnJoyStickMoveEnd()
    {
        if (_controllerOn) m_JoyStickFree = true;
    }

    /// <summary>A click on the ground.</summary>
    public void MouseClickMove(Vector3 pos)
    {
        if (!SystemSettingManager.Instance.IsTouchOperator || !_controllerOn || IsWall(pos)) return;
        ParticelAttachManager.Instance.AddAttachFxByEffectID(MouseClickGroundEffect, 0, position: pos + Vector3.UnitY * markLift);
        //+movement DoMoveEvent<AStarMoveEvent>(pos);
    }

    //+movement /// <summary>Sets him on a way of his own will; false when he doesn't start. While he casts, he goes there afterwards.</summary>
    //+movement public bool DoMoveEvent<T>(Vector3 pos, float offset = 0, params object?[] param) where T : ..., new()
    //+movement {
    //+movement     if (!_controllerOn) return false;
    //+movement     UserActionListener.ListenInitiativeMove();
    //+movement     if (logicStateMgr?.IsInFightState() != true) return AIController.Instance.DoMove<T>(this, pos, offset, param);
    //+combat     skillPlayer.SetMovePosition(pos);
    //+movement     return false;
    //+movement }

    public override void OnUpdatePosition(float deltaTime)
    {
        if (!CanMove || IsDeath || logicStateMgr?.CanMove() != true) return;
        if (TargetForce && skillMoveState == ESkillMoveState.None)
        {
            AimAhead(deltaTime);
            if (IsAtServerPosition) return;
        }
        _DoJoyStickMoveEnd();
        if (IsAtServerPosition) Arrive();
        else Step(deltaTime);
    }

    /// <summary>Goes there, unless something is in the way.</summary>
    public void UserMoveToPosition(Vector3 p)
    {
        if (!IsBlocked(p)) SetPosition(p);
    }

    public override void SetPosition(Vector3 pos)
    {
        base.SetPosition(pos);
        UserActionListener.ListenUpdatePosition(pos);
    }

    public override void ForceMoveTo(Vector3 place)
    {
        base.ForceMoveTo(place);
        UserMoveToPosition(place);
    }

    public override void MoveToStop()
    {
        base.MoveToStop();
        _sendMoveComponent.StopSendMove();
    }

    public override void SetServerPosition(Vector3 pos)
    {
        base.SetServerPosition(pos);
        //+scenes MapManager.Instance.MovePosition(pos);
    }

    public override void SetSkillMove(Vector3 pos, ESkillMoveState status, float speed)
    {
        base.SetSkillMove(pos, status, speed);
        EnterState(EntityLogicStateType.Idle, force: status is not (ESkillMoveState.JumpBack or ESkillMoveState.Blink));
    }

    public override void LookAtTarget(BaseEntity? target)
    {
        base.LookAtTarget(target);
        //+movement PlayerModule.SendLookAt(forward, entityId);
    }

    /// <summary>A path for him is being looked for.</summary>
    internal bool IsFindingPath => false; //+movement AIController.Instance.GetAIPathState(entityId) == Finding;

    static bool IsWall(Vector3 place) => SimpleWorld.Instance.IsBlocked(place);

    static bool IsBlocked(Vector3 place) => IsWall(place) || DynamicEntityBlockMgr.Instance.IsBlock(place);

    /// <summary>Against a wall he slides along it.</summary>
    void AimAhead(float deltaTime)
    {
        var step = forward * deltaTime * GetCurSpeed();
        serverPosition = position + step * stepsAhead;
        if (IsWall(position + step)) serverPosition = SimpleWorld.Instance.Move(position, step * stepsAhead);
        TargetForce = false;
    }

    void _DoJoyStickMoveEnd()
    {
        if (!_controllerOn || !m_JoyStickFree) return;
        m_JoyStickFree = false;
        if (skillMoveState == ESkillMoveState.None) serverPosition = position;
        UserActionListener.ListenControlJoyStickEnd(this);
    }

    void Arrive()
    {
        skillMoveState = ESkillMoveState.None;
        if (!IsFindingPath) EnterState(EntityLogicStateType.Idle);
        _sendMoveComponent.StopSendMove();
    }

    void Step(float deltaTime)
    {
        EnterMoveState();
        var next = StepTowards(serverPosition, deltaTime);
        bool backwards = skillMoveState is ESkillMoveState.JumpBack or ESkillMoveState.HitBack;
        if (!backwards && !CommonMathUtils.Vector3EqualRejectY(next, serverPosition)) LookAt(serverPosition);
        bool blocked = IsBlocked(next);
        if (!blocked) SetPosition(next);
        if (skillMoveState != ESkillMoveState.None)
        {
            if (blocked) serverPosition = position;         // the skill's move ends at the wall
        }
        else if (blocked) _sendMoveComponent.StopSendMove();
        else _sendMoveComponent.SendMove();
    }
}
