/// <summary>Knows through which portals one walks from scene to scene.</summary>
public static class PortalManager
{
    public static PortalPath? GetProtalPath(int startSceneId, int endSceneId) =>
        PortalHelper.GetProtalPath(InitPortal(), startSceneId, endSceneId);

    /// <summary>From where the player is.</summary>
    public static PortalPath? GetProtalPath(int endSceneId) => GetProtalPath(SceneParamManager.Instance.SceneId, endSceneId);

    /// <summary>A portal takes whoever passes it: the player's next way keeps clear of those at which it doesn't end.</summary>
    /// <param name="aim">So many metres beside a portal the way may end and still be meant to lead through it.</param>
    public static void KeepClear(Vector3 from, Vector3 to, float aim)
    {
        const float reach = 1.5f;
        var (world, here) = (SimpleWorld.Instance, SceneParamManager.Instance.SceneId);
        world.Avoided.Clear();
        foreach (var portal in ConfigListData())
        {
            if (portal.sceneId != here || portal.targetSceneId == here) continue;
            bool endsHere = CommonMathUtils.LessThanDistance(portal.pos, to, reach + aim);
            bool standsHere = CommonMathUtils.LessThanDistance(portal.pos, from, reach);       // whom it has refused can step out of it
            if (endsHere || standsHere) continue;
            world.Avoided.UnionWith(world.GetAllCells(new Circle { position = new(portal.pos.X, portal.pos.Z), radius = reach }));
        }
        world.Avoided.Remove(world.GetCellCoordinateByPos(to));     // he may stand right at its edge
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
