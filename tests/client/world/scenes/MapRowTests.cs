using System.Numerics;
using Engine;

namespace Tests.ClientRoom.World;

/// <summary>The rows of every place against its map.</summary>
public sealed class MapRowTests : IDisposable
{
    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    static IEnumerable<T> All<T>() where T : BasePrototype => PrototypeManager.Instance.GetTableList<T>();

    static IEnumerable<(SceneMapPrototype Row, Package Package)> Places() =>
        All<SceneMapPrototype>().Where(row => !row.isArea).Select(row =>
    {
        AssetBundleManager.Instance.LoadAssetBundle(row.AssetBundleName);
        return (row, AssetBundleManager.Instance.GetLoadedAssetBundle(row.AssetBundleName)!.AB);
    });

    [Fact]
    public void Labels_stand_near_those_whom_they_lead_to()
    {
        const float shownSize = 564, near = 80;
        foreach (var label in All<NpcListPrototype>().Where(label => label.NpcId != 0))
        {
            var row = All<SceneMapPrototype>().First(scene => scene.mapPic == label.MapPic);
            var places = All<SceneNPCPrototype>().Where(npc => npc.SceneID == row.PrototypeId && npc.NPCID == label.NpcId)
                .Select(npc => new Vector3(npc.BirthPositon.X - row.mapCenterPos[0], npc.BirthPositon.Z - row.mapCenterPos[1], 0)
                    * shownSize / row.mapPicSize.Max()).ToList();
            Assert.True(places.Exists(place => Vector3.Distance(place, label.pos) < near),
                $"Label {label.PrototypeId} belongs near {string.Join(" or ", places)}.");
        }
    }

    [Fact]
    public void Every_place_has_its_picture_and_glowing_portals_and_comes_alive_without_a_fault()
    {
        foreach (var (row, package) in Places())
        {
            if (row.mapPic != "") Assert.NotNull(package.Load<Texture>(row.mapPic));
            var load = Scenes.Load(row.loadResouce);
            game.Until(() => load.Done);
            game.Frames(50, seconds: .5f);
            var glows = SceneUtils.GetActiveSceneMainObj()!.GetAllBelow<Emitter>().Select(emitter => emitter.Node.Position).ToList();
            foreach (var portal in
                All<SceneLinkPrototype>().Where(link => link.sceneId == row.PrototypeId && link.targetSceneId != link.sceneId))
                Assert.Contains(glows, glow => InteractManager.GetDistance(glow, portal.pos) < 1);
        }
    }
}
