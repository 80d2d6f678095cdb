namespace PathComponents;

/// <summary>Asks the scene's manager for one path at a time.</summary>
public sealed class PathAgentComponent : Component, IPathAgent
{
    IPathRequestQuery? m_query;

    /// <summary>The scene's own, unless another is set.</summary>
    [Setting] public PathManagerComponent? m_pathManager;

    public PathManagerComponent? PathManager => m_pathManager ?? PathManagerComponent.instance;

    public bool RequestPath(PathPlanParams wish)
    {
        CancelActiveRequest();
        m_query = PathManager?.RequestPathPlan(wish, this);
        return m_query is not null;
    }

    public void CancelActiveRequest()
    {
        PathManager?.RemoveRequest(m_query);
        m_query = null;
    }

    public Vector3 GetPathAgentFootPos() => Node.Position;

    public void OnPathAgentRequestSucceeded(IPathRequestQuery request) =>
        Node.Get<NavigationAgentComponent>()?.OnPathRequestSucceeded(request);

    public void OnPathAgentRequestFailed() => Node.Get<NavigationAgentComponent>()?.OnPathRequestFailed();

    protected override void OnDestroyed() => CancelActiveRequest();
}
