/// <summary>Knows through which portals one walks from scene to scene.</summary>
public static class PortalManager
{
    public static PortalPath? GetProtalPath(int startSceneId, int endSceneId) =>
        PortalHelper.GetProtalPath(InitPortal(), startSceneId, endSceneId);

    /// <summary>From where the player is.</summary>
    public static PortalPath? GetProtalPath(int endSceneId) => GetProtalPath(SceneParamManager.Instance.SceneId, endSceneId);

    /// <summary>A portal takes whoever passes it: the player's next way keeps clear of those at which it doesn't end.</summary>
    public static void KeepClear(Vector3 from, Vector3 to)
    {
        const float reach = 1.5f;
        var (world, here) = (SimpleWorld.Instance, SceneParamManager.Instance.SceneId);
        foreach (var portal in ConfigListData())
        {
            bool takes = portal.sceneId == here && portal.targetSceneId != here
                && !CommonMathUtils.LessThanDistance(portal.pos, from, reach);      // whom it has refused can step out of it
            if (takes && !CommonMathUtils.LessThanDistance(portal.pos, to, reach + MapTransferManager.Near))
                world.Avoided.UnionWith(world.GetAllCells(new Circle { position = new(portal.pos.X, portal.pos.Z), radius = reach }));
        }
    }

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
