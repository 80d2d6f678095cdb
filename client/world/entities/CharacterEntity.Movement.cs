/// <summary>
/// Moving and turning. The server tells where somebody starts and which way, and later where he stops; in between he
/// walks on by himself.
/// </summary>
public partial class CharacterEntity
{
    /// <summary>Speeds come in tenths of a metre a second.</summary>
    const float tenths = 10, _speed = 50;

    /// <summary>Radians a second.</summary>
    const float _rotateAngleSpeed = 15;

    /// <summary>Metres; whoever is further from where the server starts him jumps there.</summary>
    const float snapDistance = .2f;

    float _walkSpeed = -1, _skillMoveSpeed;
    bool _startSyncMove;
    double _startSyncMoveTime;

    /// <summary>A skill pushes, pulls or carries it.</summary>
    public ESkillMoveState skillMoveState { get; set; }

    /// <summary>It is on its way to something that it will attack.</summary>
    public bool moveToAttack { get; set; }

    /// <summary>Only for those that this client leads along paths.</summary>
    public AStarComponent? astarComponent { get; private set; }

    public void AttachAStarComponent() => astarComponent ??= new(this);
    public PathManager? GetPathManager() => astarComponent?.pathManager;
    public AStarController? GetAStarController() => astarComponent?.astarController;

    /// <summary>Metres a second; up to this it walks, above it runs.</summary>
    public float WalkSpeed => _walkSpeed >= 0 ? _walkSpeed : _walkSpeed = SystemPrototype.GetIntParam(SystemPrototype.WalkSpeed) / tenths;

    protected bool IsAtServerPosition => CommonMathUtils.Vector3EqualRejectY(position, serverPosition);

    /// <summary>Metres a second.</summary>
    public float GetCurSpeed()
    {
        if (skillMoveState != ESkillMoveState.None) return _skillMoveSpeed / tenths;
        return (EntityAttribute?.GetIntValue((int)EnumAttributeType.Speed) ?? _speed) / tenths;
    }

    public void EnterMoveState(bool force = false, object? param = null) =>
        EnterState(GetCurSpeed() <= WalkSpeed ? EntityLogicStateType.Walk : EntityLogicStateType.Run, force, param);

    /// <summary>Puts it on the ground at a place.</summary>
    public virtual void SetPosition(Vector3 pos)
    {
        position = OnGround(pos);
        curInstance?.SetPosition(position);
    }

    /// <summary>The same, and ends the way that it was on.</summary>
    public override void ForceMoveTo(Vector3 place)
    {
        TakePosition(OnGround(place));
        curInstance?.SetPosition(position);
    }

    public virtual void MoveToPosition(Vector3 pos) => serverPosition = pos;

    public virtual void MoveToStop()
    {
        serverPosition = position;
        SetPosition(serverPosition);
    }

    /// <summary>It faces a place and goes there.</summary>
    public virtual void SetServerPosition(Vector3 pos)
    {
        serverPosition = pos;
        LookAt(pos);
    }

    /// <param name="speed">Tenths of a metre a second.</param>
    public virtual void SetSkillMove(Vector3 pos, ESkillMoveState status, float speed)
    {
        (serverPosition, skillMoveState, _skillMoveSpeed) = (pos, status, speed);
        _startSyncMove = false;         // or it would fly on past the place for ever
    }

    public void SeverNotifyStartMove(Vector3 serverPos, Vector3 serverDir)
    {
        if (skillMoveState != ESkillMoveState.None) return;
        _startSyncMoveTime = Clock.Time;
        if (!CommonMathUtils.Vector3EqualRejectY(position, serverPos, snapDistance)) SetPosition(serverPos);
        (serverPosition, forward, _startSyncMove) = (serverPos, serverDir, true);
        EnterMoveState(force: true);
    }

    public void ServerNotifyStopMove(Vector3 serverPos, Vector3 serverDir)
    {
        (serverPosition, forward, _startSyncMove) = (serverPos, serverDir, false);
        if (IsAtServerPosition && !IsUser) EnterState(EntityLogicStateType.Idle);
    }

    public void ServerSetForward(Vector3 dir) => LookAtPoint(position + dir);

    /// <summary>Where the server has it by now.</summary>
    public Vector3 SimulateServerPos() =>
        _startSyncMove ? serverPosition + forward * (float)(Clock.Time - _startSyncMoveTime) * GetCurSpeed() : serverPosition;

    public virtual void OnUpdatePosition(float deltaTime)
    {
        if (logicStateMgr?.CanMove() != true) return;
        var target = SimulateServerPos();
        if (_startSyncMove || !CommonMathUtils.Vector3EqualRejectY(position, target))
        {
            EnterMoveState();
            SetPosition(StepTowards(target, deltaTime));
            return;
        }
        skillMoveState = ESkillMoveState.None;
        EnterState(EntityLogicStateType.Idle);
    }

    /// <summary>Lets the model catch up with where the entity faces.</summary>
    public void UpdateAngle(float deltaTime)
    {
        if (logicStateMgr?.CanRotate() == true) curInstance?.AngleRotation(Rotations.Look(forward), _rotateAngleSpeed * deltaTime);
    }

    /// <summary>Faces a point; the model turns in the next frames.</summary>
    public virtual void LookAt(Vector3 point)
    {
        const float samePlace = 1e-5f;
        if (!CommonMathUtils.Vector3EqualRejectY(position, point, samePlace))
            forward = Vector3.Normalize((point - position) with { Y = 0 });
    }

    /// <summary>Faces a point at once.</summary>
    public void LookAtPoint(Vector3 point)
    {
        LookAt(point);
        curInstance?.SetRotation(forward);
    }

    public virtual void LookAtTarget(BaseEntity? target)
    {
        if (target is not null) LookAtPoint(target.position);
    }

    public void LookAtTarget(long id)
    {
        if (EntityManager.Instance.GetEntity<CharacterEntity>(id) is { } target) LookAtPoint(target.position);
    }

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (key == (int)EnumAttributeType.Speed && _startSyncMove) TakePosition(position);      // the way so far was made at the old speed
        if (key == (int)EnumAttributeType.FightState) ChangeStance();
    }

    protected static Vector3 OnGround(Vector3 place) => place with { Y = CameraTools.Instance.ComputePosHeight(place) };

    /// <summary>Where one frame's way towards a place ends, at the present height.</summary>
    protected Vector3 StepTowards(Vector3 target, float deltaTime)
    {
        target.Y = position.Y;
        float distance = Vector3.Distance(position, target), step = GetCurSpeed() * deltaTime;
        return distance <= step ? target : Vector3.Lerp(position, target, step / distance);
    }

    /// <summary>One who is under way goes on from here and now.</summary>
    void TakePosition(Vector3 place) => (position, serverPosition, _startSyncMoveTime) = (place, place, Clock.Time);
}
