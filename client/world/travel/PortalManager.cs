/// <summary>Knows through which portals one walks from scene to scene.</summary>
public static class PortalManager
{
    public static PortalPath? GetProtalPath(int startSceneId, int endSceneId) =>
        PortalHelper.GetProtalPath(InitPortal(), startSceneId, endSceneId);

    /// <summary>From where the player is.</summary>
    public static PortalPath? GetProtalPath(int endSceneId) => GetProtalPath(SceneParamManager.Instance.SceneId, endSceneId);

    static PortalGraph InitPortal()
    {
        var byScene = PrototypeManager.Instance.GetTableList<SceneLinkPrototype>().GroupBy(row => row.sceneId, row => new PortalEdge(row));
        return new([.. byScene.Select(edges => new PortalNode(edges.Key, [.. edges]))]);
    }
}
