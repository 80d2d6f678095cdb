/// <summary>A portal, as a step from one scene to another.</summary>
public sealed record PortalEdge(SceneLinkPrototype portal)
{
    public int startNodeId => portal.sceneId;
    public int endNodeId => portal.targetSceneId;
    public int weight => 1;
}

/// <summary>A scene with its portals, in the table's order.</summary>
public sealed class PortalNode(int mId)
{
    readonly List<PortalEdge> mEdges = [];

    public int id => mId;
    public IReadOnlyList<PortalEdge> edges => mEdges;

    public void AddEdge(PortalEdge edge) => mEdges.Add(edge);
}

/// <summary>The scenes that have portals, in the table's order.</summary>
public sealed class PortalGraph
{
    readonly List<PortalNode> mNodes = [];

    public IReadOnlyList<PortalNode> nodes => mNodes;

    public void AddNode(PortalNode node) => mNodes.Add(node);

    public PortalNode? Find(int sceneId) => mNodes.Find(node => node.id == sceneId);
}
