namespace PathComponents;

/// <summary>Plans for all agents of a scene: in each frame the request that has waited longest.</summary>
public sealed class PathManagerComponent : Component
{
    readonly List<PathRequest> m_activeRequests = [];

    [Setting] public PathTerrainComponent? m_pathTerrainComponent;
    [Setting] public int m_maxNumberOfNodesPerPlanner = 6000;

    public static PathManagerComponent? instance { get; private set; }

    public IPathTerrain? PathTerrain => m_pathTerrainComponent?.PathTerrain;

    public IPathRequestQuery RequestPathPlan(PathPlanParams wish, IPathAgent agent)
    {
        m_activeRequests.Add(new(wish, agent));
        return m_activeRequests[^1];
    }

    public void RemoveRequest(IPathRequestQuery? query) => m_activeRequests.RemoveAll(request => request == query);

    protected override void OnWake() => instance = this;

    protected override void OnStep()
    {
        if (m_activeRequests.MinBy(static request => request.Due) is { } next && next.Due <= Clock.Time
            && PathTerrain is IPlanningWorld world)
            next.Plan(PathTerrain, world, m_maxNumberOfNodesPerPlanner);
    }
}
