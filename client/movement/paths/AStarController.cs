/// <summary>Leads an entity to a target: asks for a path, and in each frame hands it the point that lies one step further along.</summary>
public sealed class AStarController(CharacterEntity? walker)
{
    /// <param name="arrived">False when there is no way, or the entity doesn't get on.</param>
    public delegate void MoveArrived(bool arrived);
    public delegate void FindWaySuccess();

    const float LeastOffset = .1f, SmoothDistance = 10;
    /// <summary>The point ahead waits for an entity that has fallen so many metres behind.</summary>
    const float Leash = .5f;
    /// <summary>A walk has failed when it gains less than so many metres in so many seconds.</summary>
    const float Headway = .05f, Patience = .5f;

    /// <summary>Without it the entity gets the first waypoint only; the others wait in <see cref="GetNextPos"/>.</summary>
    public static bool UseSmoother = true;

    readonly RuntimePathSmoother mAutoPathSmoother = new();
    readonly Queue<Vector3> _pathPosList = [];
    Vector3 m_NextPos, lastHeadway;
    float stuckFor;

    public MoveArrived? OnMoveArrived { get; set; }
    public FindWaySuccess? OnFindWaySuccess { get; set; }

    public CharacterEntity? entity { get; set; } = walker;
    public EPathState state { get; private set; }

    /// <summary>The target; zero after an arrival.</summary>
    public Vector3 position { get; set; }

    /// <summary>How near the target counts as there, on the level.</summary>
    public float offset { get; set => field = Math.Max(value, LeastOffset); }

    /// <summary>A point every five metres, from the end of the path back.</summary>
    public List<Vector3> smoothPathPos => mAutoPathSmoother.GetPath(5, reverse: true);

    public RuntimePathSmoother GetRuntimePathSmoother() => mAutoPathSmoother;

    public void Start()
    {
        if (entity is null)
        {
            LogCtrl.Error("Entity is null!!!");
            return;
        }
        state = EPathState.Start;
        StartInternal(entity);
    }

    public void Pause()
    {
        if (state == EPathState.Finding) state = EPathState.Pause;
    }

    public void Resume()
    {
        if (state == EPathState.Pause) state = EPathState.Finding;
    }

    public void Stop()
    {
        if (state == EPathState.Stop) return;
        state = EPathState.Stop;
        Forget();
        StopMove();
    }

    public void StopMove() => entity?.MoveToStop();

    public void Update(float deltaTime)
    {
        if (state == EPathState.Finding) OnUpdateFinding(deltaTime);
    }

    public bool GetNextPos(out Vector3 pos) => _pathPosList.TryDequeue(out pos);

    void StartInternal(CharacterEntity entity)
    {
        Forget();
        if (IsArrivedRange())
        {
            SetArrived();
            return;
        }
        state = EPathState.Finding;
        m_NextPos = entity.position;
        lastHeadway = entity.position;
        stuckFor = 0;
        if (entity.GetPathManager() is not { } planner) return;
        (planner.OnFindWay, planner.OnFindFailed) = (OnFindWay, OnFindFailed);
        planner.MoveToPosition(entity.position, position, precisionSeeking: false);
    }

    void OnUpdateFinding(float deltaTime)
    {
        if (IsArrivedRange()) SetArrived();
        else if (!UseSmoother || IsHeld || entity!.GetPathManager() is not { IsFindingWay: false }) return;
        else if (IsStuck(deltaTime)) OnFindFailed();
        else Lead(entity.GetCurSpeed() * deltaTime);
    }

    void OnFindWay(Vector3[] pathPos)
    {
        if (UseSmoother) mAutoPathSmoother.Init(entity!.position, pathPos, SmoothDistance);
        else
        {
            foreach (var point in pathPos) _pathPosList.Enqueue(point);
            entity!.SetServerPosition(pathPos[0]);
        }
        OnFindWaySuccess?.Invoke();
        if (EntityManager.IsUser(entity.entityId)) MapManager.Instance.RefreshUserPathList(MapPathPointData.CreateDataPath());
    }

    /// <summary>Stops first: whoever hears of it may begin another walk.</summary>
    void OnFindFailed()
    {
        Stop();
        OnMoveArrived?.Invoke(false);
    }

    void Lead(float step)
    {
        // The step of a slow frame doesn't lead him into a wall, and ends where he counts as there, not in the middle of whom he goes to.
        mAutoPathSmoother.Update();
        if (step > Leash) step = Math.Max(mAutoPathSmoother.BeforeCorner(step), Leash);
        step = Math.Min(step, Math.Max(CommonMathUtils.DistanceRejectY(m_NextPos, position) - offset, 0) + Headway);
        bool keepsUp = CommonMathUtils.LessThanDistance(entity!.position, m_NextPos, Leash + step);
        if (keepsUp && mAutoPathSmoother.Move(out var next, out _, step)) m_NextPos = next;
        if (!CommonMathUtils.Vector3EqualRejectY(entity.position, m_NextPos)) entity.SetServerPosition(m_NextPos);
    }

    /// <summary>It goes on when its skill is over, or whatever roots it to the spot.</summary>
    bool IsHeld => entity is { CanMove: false } || entity?.logicStateMgr?.CanMove() == false;

    bool IsStuck(float deltaTime)
    {
        if (CommonMathUtils.LessThanDistance(entity!.position, lastHeadway, Headway)) stuckFor += Math.Min(deltaTime, Patience / 4);
        else (lastHeadway, stuckFor) = (entity.position, 0);
        return stuckFor > Patience;
    }

    bool IsArrivedRange() => CommonMathUtils.LessThanDistance(entity!.position, position, offset);

    void SetArrived()
    {
        (position, state) = (Vector3.Zero, EPathState.Complete);
        Forget();
        StopMove();
        OnMoveArrived?.Invoke(true);
    }

    /// <summary>Drops the path, and the plan if one still runs.</summary>
    void Forget()
    {
        entity?.GetPathManager()?.Cancel();
        mAutoPathSmoother.Clear();
        _pathPosList.Clear();
    }
}
