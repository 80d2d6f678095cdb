/// <summary>Finds the way with the fewest portals; of two as good, the one through the scene that comes first in the graph.</summary>
public static class PortalHelper
{
    /// <summary>None when no portal names that scene; a way without portals when none leads there from the start.</summary>
    public static PortalPath? GetProtalPath(PortalGraph graph, int startNodeId, int endNodeId)
    {
        var paths = InitOriginNode(graph, startNodeId);
        Dijkstra(graph, paths);
        if (paths.Find(path => path.id == endNodeId) is { } found) return found;
        LogCtrl.Error("I can't find the valid path!!! startNodeId:{0} -> endNodeId:{1}", startNodeId, endNodeId);
        return null;
    }

    /// <summary>A record for every scene, dead ends too; those next to the start are reached.</summary>
    static List<PortalPath> InitOriginNode(PortalGraph graph, int startNodeId)
    {
        var scenes = graph.nodes.Select(node => node.id).Union(graph.nodes.SelectMany(node => node.edges).Select(edge => edge.endNodeId));
        List<PortalPath> paths = [.. scenes.Select(id => new PortalPath(id))];
        if (graph.Find(startNodeId) is null) LogCtrl.Error("I can't find the start node!!!");
        foreach (var (edge, end) in Steps(graph, paths, startNodeId)) Reach(end, edge.weight, [edge.portal]);
        return paths;
    }

    static void Dijkstra(PortalGraph graph, List<PortalPath> paths)
    {
        while (GetPortalNodeWithMinWeight(paths) is { weight: < PortalPath.Unreached } nearest)
        {
            foreach (var (edge, end) in Steps(graph, paths, nearest.id))
            {
                int weight = nearest.weight + edge.weight;
                if (weight < end.weight) Reach(end, weight, [.. nearest.portals, edge.portal]);
            }
            nearest.isProcessed = true;
        }
    }

    static PortalPath? GetPortalNodeWithMinWeight(List<PortalPath> paths) =>
        paths.Where(path => !path.isProcessed).MinBy(path => path.weight);

    static void Reach(PortalPath path, int weight, SceneLinkPrototype[] way)
    {
        path.weight = weight;
        path.Clear();
        foreach (var portal in way) path.AddPortal(portal);
    }

    /// <summary>The portals of a scene, each with the record of where it leads.</summary>
    static IEnumerable<(PortalEdge Edge, PortalPath End)> Steps(PortalGraph graph, List<PortalPath> paths, int sceneId) =>
        from edge in graph.Find(sceneId)?.edges ?? []
        select (edge, paths.First(path => path.id == edge.endNodeId));
}
