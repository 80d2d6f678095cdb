/// <summary>He moves here first, by stick, keys or a path, and the server is told.</summary>
public sealed partial class UserEntity
{
    /// <summary>The stick aims at a place so far ahead, whatever the frame rate; while the picture hangs he doesn't run farther.</summary>
    const float secondsAhead = .5f;

    /// <summary>Metres above the ground.</summary>
    const float markLift = .01f;

    /// <summary>Scripted walks take the steering away for a while.</summary>
    bool _controllerOn = true;

    /// <summary>The stick has given a heading for the next step.</summary>
    bool TargetForce;

    /// <summary>Where he was last put: another body puts him there anew.</summary>
    Vector3 lastPlace;

    /// <summary>Neither a script nor his captain leads him, and he isn't in the wardrobe.</summary>
    bool IsFree => _controllerOn && !HodgepodgeManager.Instance.SurfaceUIIsShow && !TeamModule.Follows;

    /// <summary>Whoever follows his captain is told why he doesn't go.</summary>
    bool MayGo()
    {
        if (TeamModule.Follows) MessageTipsManager.ShowMessage(LangStringDefine.Team_FollowerCantLeave);
        return IsFree;
    }

    public bool IsLedByScript => !_controllerOn;

    public void SetControllerOnOff(bool on) => _controllerOn = on;

    /// <summary>Whether he steers is seen in <see cref="HeedHand"/>.</summary>
    public void OnJoyStickMoveBegin() => MayGo();

    /// <param name="dir">In the world.</param>
    public void FaceToDirMove(Vector3 dir)
    {
        if (!IsFree || skillMoveState != ESkillMoveState.None || dir == Vector3.Zero || logicStateMgr?.CanRotate() == false) return;
        forward = Vector3.Normalize(dir);
        TargetForce = true;
    }

    /// <summary>A heading from before a leap doesn't count after it.</summary>
    public void OnJoyStickMoveEnd() => TargetForce = false;

    /// <summary>A click on the ground.</summary>
    public void MouseClickMove(Vector3 pos)
    {
        if (!SystemSettingManager.Instance.IsTouchOperator || UserActionListener.PushJoy || !MayGo() || IsWall(pos)) return;
        ParticelAttachManager.Instance.AddAttachFxByEffectID(MouseClickGroundEffect, 0, position: pos + Vector3.UnitY * markLift);
        if (HangUpManager.Instance.IsHangUp) HangUpManager.Tell(LangStringDefine.HangUp_EndedByWalk);
        DoMoveEvent<AStarMoveEvent>(pos);
    }

    /// <summary>
    /// Sets him on a way of his own will; false when he doesn't start. While he casts, or something holds him, he goes there afterwards.
    /// </summary>
    public bool DoMoveEvent<T>(Vector3 pos, float offset = 0, params object?[] param) where T : AStarBaseEvent, new()
    {
        if (!_controllerOn) return false;
        UserActionListener.ListenInitiativeMove();
        skillPlayer.ClearCachePos();
        if (logicStateMgr?.IsInFightState() != true && !skillPlayer.IsHeld) return AIController.Instance.DoMove<T>(this, pos, offset, param);
        skillPlayer.SetMovePosition(pos);
        return false;
    }

    public override void OnUpdatePosition(float deltaTime)
    {
        if (!CanMove || IsDeath || logicStateMgr?.CanMove() != true) return;
        if (TargetForce && skillMoveState == ESkillMoveState.None && !TeamModule.Follows) AimAhead(deltaTime);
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
        UserActionListener.ListenUpdatePosition(pos, hasMoved: position != lastPlace);
        lastPlace = position;
    }

    public override void ForceMoveTo(Vector3 place)
    {
        base.ForceMoveTo(place);
        UserMoveToPosition(place);
    }

    /// <summary>A skill that moves him isn't cut short: the server has him at its end already.</summary>
    public override void MoveToStop()
    {
        if (skillMoveState != ESkillMoveState.None) return;
        base.MoveToStop();
        _sendMoveComponent.StopSendMove();
    }

    /// <summary>A path leads on once a skill has set him down.</summary>
    public override void SetServerPosition(Vector3 pos)
    {
        if (skillMoveState != ESkillMoveState.None) return;
        base.SetServerPosition(pos);
        MapManager.Instance.MovePosition(pos);
    }

    public override void SetSkillMove(Vector3 pos, ESkillMoveState status, float speed)
    {
        skillPlayer.BreakOff(isBlow: status == ESkillMoveState.Charge);
        base.SetSkillMove(pos, status, speed);
        EnterState(EntityLogicStateType.Idle, force: status is not (ESkillMoveState.JumpBack or ESkillMoveState.Blink));
    }

    public override void LookAtTarget(BaseEntity? target)
    {
        base.LookAtTarget(target);
        PlayerModule.SendLookAt(forward, entityId);
    }

    /// <summary>He is on a path, or one is being looked for.</summary>
    internal bool IsFindingPath => AIController.Instance.GetAIPathState(entityId) == EPathState.Finding;

    static bool IsWall(Vector3 place) => SimpleWorld.Instance.IsBlocked(place);

    static bool IsBlocked(Vector3 place) => IsWall(place) || DynamicEntityBlockMgr.Instance.IsBlock(place);

    /// <summary>Against a wall he slides along it, and round its corners.</summary>
    void AimAhead(float deltaTime)
    {
        var ahead = forward * (GetCurSpeed() * secondsAhead);
        serverPosition = CanStep(position + ahead * Math.Min(deltaTime / secondsAhead, 1))
            ? position + ahead
            : SimpleWorld.Instance.SideStep(position, forward) ?? SimpleWorld.Instance.Move(position, ahead);
        TargetForce = false;
    }

    /// <summary>
    /// Whether he steers is what his hand does now: he may have taken the stick, or let it go, while a script or a blow held him.
    /// </summary>
    void HeedHand()
    {
        bool steers = IsFree && CustomManager.Instance.IsSteering;
        if (steers == UserActionListener.PushJoy) return;
        if (steers)
        {
            skillPlayer.LetGo();
            UserActionListener.ListenControlJoyStickBegin(this);
            return;
        }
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
        if (deltaTime <= 0) return;
        var next = StepTowards(serverPosition, deltaTime);
        bool backwards = skillMoveState is ESkillMoveState.JumpBack or ESkillMoveState.HitBack;
        if (!backwards && !CommonMathUtils.Vector3EqualRejectY(next, serverPosition)) LookAt(serverPosition);
        if (!CanStep(next)) next = RoundCorner(next) ?? LastFreeBefore(next);
        if (next == position)
        {
            // He stands before what stops him, and doesn't run on the spot; a skill's move ends there too.
            serverPosition = position;
            EnterState(EntityLogicStateType.Idle);
            _sendMoveComponent.StopSendMove();
            return;
        }
        EnterMoveState();
        SetPosition(next);
        if (skillMoveState == ESkillMoveState.None) _sendMoveComponent.SendMove();
    }

    /// <summary>In a slow frame the point that leads him along a path gets round a corner before he does: he follows by the wall.</summary>
    Vector3? RoundCorner(Vector3 next)
    {
        if (!IsFindingPath || skillMoveState != ESkillMoveState.None || IsBlocked(next)) return null;
        foreach (var bend in (ReadOnlySpan<Vector3>)[position with { X = next.X }, position with { Z = next.Z }])
            if (CanStep(bend) && !SimpleWorld.Instance.IsBlocked(bend, next, checkAirWall: false) && bend != position) return bend;
        return null;
    }

    Vector3 LastFreeBefore(Vector3 next)
    {
        const float inch = .03f;
        var (free, step) = (position, Vector3.Normalize(next - position) * inch);
        for (float left = Vector3.Distance(position, next); left > inch && !IsBlocked(free + step); left -= inch) free += step;
        return free;
    }

    /// <summary>The long step of a slow frame mustn't leap a fence.</summary>
    bool CanStep(Vector3 next)
    {
        const float look = .5f;
        int looks = (int)(Vector3.Distance(position, next) / look) + 1;
        for (int i = 1; i < looks; i++)
            if (IsBlocked(Vector3.Lerp(position, next, (float)i / looks))) return false;
        return !IsBlocked(next);
    }
}
