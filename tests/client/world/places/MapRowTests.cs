using System.Numerics;
using Engine;
using Maps;

namespace Tests.Client;

/// <summary>The rows of every place against its map.</summary>
public sealed class MapRowTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    static IEnumerable<T> All<T>() where T : BasePrototype => PrototypeManager.Instance.GetTableList<T>();

    static IEnumerable<(SceneMapPrototype Row, Package Package)> Places() => All<SceneMapPrototype>().Where(row => !row.isArea).Select(row =>
    {
        AssetBundleManager.Instance.LoadAssetBundle(row.AssetBundleName);
        return (row, AssetBundleManager.Instance.GetLoadedAssetBundle(row.AssetBundleName)!.AB);
    });

    [Fact]
    public void Everybody_and_every_portal_can_be_walked_to_from_the_first_portal_of_its_place()
    {
        var lost = new List<string>();
        foreach (var (row, package) in Places())
        {
            var areas = new Areas(BlockFile.Read(package.Load<BytesAsset>(BlockFile.AssetName(row.mapFile))!.Bytes));
            var portals = All<SceneLinkPrototype>().Where(link => link.sceneId == row.PrototypeId).Select(link => (link.PrototypeId, link.pos));
            var figures = All<SceneNPCPrototype>().Where(npc => npc.SceneID == row.PrototypeId).Select(npc => (npc.PrototypeId, npc.BirthPositon));
            List<(int Id, Vector3 Place)> goals = [.. portals, .. figures];
            lost.AddRange(goals.Where(goal => areas.At(goal.Place) == Areas.Blocked || areas.At(goal.Place) != areas.At(goals[0].Place)).Select(goal => $"{goal}"));
        }
        Assert.True(lost.Count == 0, $"Out of reach: {string.Join(' ', lost)}");
    }

    [Fact]
    public void Every_place_has_its_picture_and_comes_alive_without_a_fault()
    {
        foreach (var (row, package) in Places())
        {
            if (row.mapPic != "") Assert.NotNull(package.Load<Texture>(row.mapPic));
            var load = Scenes.Load(row.loadResouce);
            game.Until(() => load.Done);
            game.Frames(50, seconds: .5f);
            Assert.NotNull(SceneUtils.GetActiveSceneMainObj());
        }
    }
}
