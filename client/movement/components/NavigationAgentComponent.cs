namespace PathComponents;

/// <summary>Finds ways from its node, through the path agent beside it, and hands them on smoothed.</summary>
public sealed class NavigationAgentComponent : Component
{
    public delegate void FindPathSuccessed(Vector3[] path, IPathTerrain terrain);

    /// <summary>Hears the paths of all agents.</summary>
    public static FindPathSuccessed? findPathSuccessed;

    [Setting] public bool m_usePathSmoothing = true;

    PathAgentComponent? m_pathAgent => Node.Get<PathAgentComponent>();

    public IPathTerrain? PathTerrain => m_pathAgent?.PathManager?.PathTerrain;

    public bool MoveToPosition(Vector3 target, float replanInterval) =>
        PathTerrain is { } terrain && m_pathAgent!.RequestPath(new(Node.Position, new NavTargetPos(target, terrain), replanInterval));

    public bool FindPathToPostion(Vector3 target, float replanInterval) => MoveToPosition(target, replanInterval);

    public bool MoveToObject(Node target, float replanInterval) =>
        PathTerrain is { } terrain && m_pathAgent!.RequestPath(new(Node.Position, new NavTargetObject(target, terrain), replanInterval));

    public void CancelActiveRequest() => m_pathAgent?.CancelActiveRequest();

    public void OnPathRequestSucceeded(IPathRequestQuery request)
    {
        const float shortWay = 2;
        const int fewPoints = 3;
        var (terrain, start, goal) = (PathTerrain!, request.GetStartPos(), request.GetGoalPos());
        var path = request.GetSolutionPath(terrain);
        if (m_usePathSmoothing && path.Length > fewPoints && !CommonMathUtils.LessThanDistance(start, goal, shortWay))
        {
            terrain.ComputePortalsForPathSmoothing(path, out var lefts, out var rights);
            path = PathSmoother.Smooth(path, start, goal, lefts, rights);
        }
        findPathSuccessed?.Invoke(path, terrain);
    }

    public void OnPathRequestFailed() => TellUpwards(static listener => listener.OnNavigationRequestFailed());

    public void OnSteeringRequestSucceeded() => TellUpwards(static listener => listener.OnNavigationRequestSucceeded());

    void TellUpwards(Action<INavigationListener> tell)
    {
        for (var node = Node; node is not null; node = node.Parent) node.GetAll<INavigationListener>().ToList().ForEach(tell);
    }
}
