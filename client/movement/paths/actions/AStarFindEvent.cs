/// <summary>Walks the player to a place, looks for somebody there, and goes up to him.</summary>
public sealed class AStarFindEvent : AStarShowUIEvent
{
    /// <summary>Who is looked for may come into view only after the player has arrived.</summary>
    const int Retries = 10;
    const float RetrySeconds = .2f;

    int retriesLeft = Retries;
    double? nextTry;

    public AStarFindEventData? FindData { get; private set; }

    /// <summary>The names of portals on the map stand behind them.</summary>
    protected override float AimsAtPortalsWithin => MapTransferManager.Near;

    public override void Start()
    {
        FindData = _param is [AStarFindEventData data] ? data : null;
        if (_entity is not null && FindData is null) LogCtrl.Error("AStarFindEvent  Param Is Error ");
        if (_entity is UserEntity && FindData is not null) SurfaceManager.OnMount(FindData.Position);
        base.Start();
    }

    public override void Update(float deltaTime)
    {
        if (nextTry is null) base.Update(deltaTime);
        else if (Clock.Time >= nextTry) TryFindEntity(FindData!);
    }

    public override void MoveArrived(bool result)
    {
        base.MoveArrived(result);
        if (!result) MapTransferManager.Instance.GoRound(FindData);
        else if (FindData is { FindEventFilter: not null }) TryFindEntity(FindData);
        else if (FindData is not null) MoveFinish(null, FindData);
    }

    void TryFindEntity(AStarFindEventData data)
    {
        isDelete = true;
        var found = FindNearbyEntity();
        if (found is null) Retry(data);
        else if (CommonMathUtils.LessThanDistance(found.position, _entity!.position, _controller!.offset)) MoveFinish(found, data);
        else
        {
            var there = new ActionQueue();
            there.QueueAction(MoveFinish, found, data);
            AIController.Instance.DoMove<AStartMovePosition>(_entity, found.position, _controller.offset, [there]);
        }
    }

    BaseEntity? FindNearbyEntity() => EntityManager.Instance.GetNearestEntity(_entity!.position, EventFilter);

    bool EventFilter(BaseEntity entity) => FindData?.FindEventFilter?.Invoke(entity) == true;

    /// <summary>The action stays alive meanwhile, so that whatever ends a walk ends the search too.</summary>
    void Retry(AStarFindEventData data)
    {
        string where = $"  目标点： {data.Position}  当前坐标：{_entity!.position}";
        if (retriesLeft == 0)
        {
            LogCtrl.Error(" 查找失败！！！" + where);
            FindData = null;
            return;
        }
        LogCtrl.Warn(" 查找失败！" + where + (retriesLeft == Retries ? $" 即将开始 再次寻找 。Count {Retries}" : $" Number : {retriesLeft}/{Retries}"));
        retriesLeft--;
        (isDelete, nextTry) = (false, Clock.Time + RetrySeconds);
    }

    void MoveFinish(BaseEntity? found, AStarFindEventData data)
    {
        FindData = null;
        if (found is not null && data.IsSelect) TargetManager.Instance.SelectTarget(found.entityId);
        data.ActionCallback?.Invoke(new(found));
    }
}
