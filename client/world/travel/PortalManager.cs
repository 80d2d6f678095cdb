/// <summary>Knows through which portals one walks from scene to scene.</summary>
public static class PortalManager
{
    public static PortalPath? GetProtalPath(int startSceneId, int endSceneId) =>
        PortalHelper.GetProtalPath(InitPortal(), startSceneId, endSceneId);

    /// <summary>From where the player is.</summary>
    public static PortalPath? GetProtalPath(int endSceneId) => GetProtalPath(SceneParamManager.Instance.SceneId, endSceneId);

    static List<SceneLinkPrototype> ConfigListData() => SceneLinkPrototype.All;

    static PortalGraph InitPortal()
    {
        var graph = new PortalGraph();
        foreach (var row in ConfigListData())
        {
            if (graph.Find(row.sceneId) is not { } node) graph.AddNode(node = new(row.sceneId));
            node.AddEdge(new(row));
        }
        return graph;
    }
}
