/// <summary>A portal, as a step from one scene to another.</summary>
public sealed record PortalEdge(SceneLinkPrototype portal)
{
    public int startNodeId => portal.sceneId;
    public int endNodeId => portal.targetSceneId;
    public int weight => 1;
}

/// <summary>A scene with its portals, in the table's order.</summary>
public sealed record PortalNode(int id, List<PortalEdge> edges);

/// <summary>The scenes that have portals, in the table's order.</summary>
public sealed record PortalGraph(List<PortalNode> nodes);
