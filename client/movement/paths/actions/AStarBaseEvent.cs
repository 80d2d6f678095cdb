/// <summary>One wish to walk an entity to a point; the kinds differ in what happens there.</summary>
public abstract class AStarBaseEvent
{
    /// <summary>Shared by all actions of the entity; none while this one is bound to nobody.</summary>
    protected AStarController? _controller;
    protected CharacterEntity? _entity;
    protected object?[]? _param;

    /// <summary>It is over, and will be dropped.</summary>
    public bool isDelete { get; set; }

    public long entityId { get; private set; }

    /// <summary>So many metres beside a portal the way may end and still be meant to lead through it.</summary>
    protected virtual float AimsAtPortalsWithin => 0;

    protected bool IsUser => _entity?.GetEntityType() == EEntityType.User;

    public void Create(CharacterEntity? entity, Vector3 targetPos, float targetOffset, object?[]? args)
    {
        if (entity is null) LogCtrl.Error("{0} create, entity is null", GetType().Name);
        else if (entity.GetAStarController() is not { } controller)
            LogCtrl.Error("{0} AStarController is null, entityId {1}", GetType().Name, entity.entityId);
        else
        {
            (controller.OnFindWaySuccess, controller.position, controller.offset) = (OnFindWaySuccess, targetPos, targetOffset);
            _controller = controller;
            _entity = entity;
            entityId = entity.entityId;
            _param = args;
        }
    }

    public virtual void Start()
    {
        if (IsUser && TeamModule.Follows) MoveArrived(false);
        else StartWalking();
    }

    public virtual void Pause() => _controller?.Pause();

    public virtual void Update(float deltaTime) => _controller?.Update(deltaTime);

    public virtual void Resume() => _controller?.Resume();

    public virtual void Stop()
    {
        if (IsUser) SimpleWorld.Instance.Avoided.Clear();       // his pet must get to him wherever he goes by himself
        _controller?.Stop();
    }

    /// <summary>Where he has come to, he fights on by himself.</summary>
    /// <param name="result">False when the walk has failed.</param>
    public virtual void MoveArrived(bool result)
    {
        if (_entity is not null) AIController.Instance.StopAIAction(entityId);
        if (IsUser) HangUpManager.Instance.FollowUser();
    }

    public EPathState GetPathState() => _controller?.state ?? EPathState.None;

    /// <summary>An entity that is there already arrives within this call.</summary>
    protected void StartWalking()
    {
        if (IsUser) PortalManager.KeepClear(_entity!.position, _controller!.position, AimsAtPortalsWithin);
        _controller?.OnMoveArrived = MoveArrived;
        _controller?.Start();
    }

    void OnFindWaySuccess() => _entity!.EnterMoveState(false, null);
}
