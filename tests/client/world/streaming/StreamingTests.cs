using System.Numerics;
using System.Text;
using System.Xml.Linq;
using Builder;
using Engine;
using Karvell.Common.Resource;

namespace Tests.ClientRoom.World;

public sealed class StreamingTests : IDisposable
{
    const int oasis = 1002;

    static readonly Vector3 village = new(128, 0, 92), banditCamp = new(86, 0, 206);

    readonly TestGame game = TestGame.WithContent();

    public void Dispose() => game.Dispose();

    static DynamicLoadManager Manager => DynamicLoadManager.Instance;

    static SceneMapPrototype Row(int id) => PrototypeManager.Instance.GetPrototype<SceneMapPrototype>(id)!;

    static List<Node> Streamed =>
        [.. SceneUtils.GetActiveSceneMainObj()!.Find("Buildings")!.Children.Where(n => n.Name is not ("Building" or "Lamp"))];

    void Enter(int id)
    {
        bool loaded = false;
        SceneResMgr.Instance.LoadSceneAssetbundle(Row(id));
        Manager.CreateQuadTree(Row(id));
        Manager.UpdatePos(village);     // the player is put in his place while the old scene still stands
        SceneResMgr.Instance.LoadScene(Row(id).SceneFileName, Row(id).loadResouce, (_, _, _) => loaded = true);
        game.Until(() => loaded);
    }

    /// <summary>Until the five by five cells around the place stand.</summary>
    void StayAt(Vector3 place) => game.Until(() =>
    {
        Manager.UpdatePos(place);
        var (tree, around) = (Manager.QuadTree!, new Vector2(place.X, place.Z));
        return tree.HoldingLeaves.Count(leaf =>
            QuadtreeAlgo.Intersects(leaf.Bound, tree.FindLeaf(around)!.Centre, QuadtreeConfig.CellSwapInDist)) == 25;
    });

    [Theory]
    [InlineData(512, .5f, .5f, 0)]
    [InlineData(512, 32.5f, .5f, 1)]
    [InlineData(512, .5f, 32.5f, 2)]
    [InlineData(512, 511.5f, 511.5f, 255)]
    [InlineData(512, 512, 10, null)]
    [InlineData(50, 25, 25, 3)]
    public void Cells_are_numbered_as_the_descriptions_are_named(float size, float x, float z, int? id) =>
        Assert.Equal(id, new Quadtree(new(0, 0, size, size)).FindLeaf(new(x, z))?.id);

    [Fact]
    public void A_walk_brings_the_next_column_in_and_lets_go_two_columns_later_but_not_outside_the_map()
    {
        var tree = new Quadtree(new(0, 0, 512, 512));
        var (came, went) = (0, 0);
        tree.CellSwapIn += _ => came++;
        tree.CellSwapOut += _ => went++;
        foreach (var (x, cameSoFar, wentSoFar) in new[] { (240, 9, 0), (272, 12, 0), (304, 15, 3), (600, 15, 3) })
        {
            game.Frames(1, seconds: .3f);
            game.Frames(1, seconds: .3f);
            tree.Update(new(x, 240));
            tree.Update(new(10, 10));       // too soon to count
            Assert.Equal((cameSoFar, wentSoFar), (came, went));
        }
    }

    [Fact]
    public void Buildings_come_in_ahead_go_behind_and_are_not_doubled_by_a_jump_within_the_map()
    {
        Enter(oasis);
        Assert.Empty(Streamed);
        StayAt(village);
        var well = Assert.Single(Streamed, node => node.Name == "well");
        Assert.Equal((128, 94), (well.Position.X, well.Position.Z));
        Enter(oasis);
        StayAt(village);
        Assert.Same(well, Assert.Single(Streamed, node => node.Name == "well"));
        StayAt(banditCamp);
        Assert.True(well.Destroyed);
        Assert.Contains(Streamed, node => node.Name == "palisade");
        Enter(1001);
        Assert.Null(Manager.QuadTree);
        Enter(oasis);
        Manager.UpdatePos(village);
        Enter(1001);        // while the village is on its way
        Enter(oasis);
        StayAt(village);
        Assert.Single(Streamed, node => node.Name == "well");
    }

    [Theory]
    [InlineData(EnumGraphicQualityType.Low, false)]
    [InlineData(EnumGraphicQualityType.High, true)]
    public void The_lowest_quality_leaves_small_things_out(EnumGraphicQualityType quality, bool jars)
    {
        SystemSettingManager.Instance.GraphicQualityType = quality;
        Enter(oasis);
        StayAt(village);
        Assert.Contains(Streamed, node => node.Name == "house");
        Assert.Equal(jars, Streamed.Exists(node => node.Name == "jars"));
    }

    [Fact]
    public void A_missing_object_holds_nothing_up_and_one_that_comes_too_late_is_dropped()
    {
        Enter(oasis);
        game.Expect("no-such-house");
        DynamicLoadPrefabData late = Entry("well"), missing = Entry("no-such-house");
        late.SwapIn();
        missing.SwapIn();
        late.SwapOut();
        Assert.False(missing.IsSwapInCompleted());
        game.Until(missing.IsSwapInCompleted);
        Assert.Empty(Streamed);

        static DynamicLoadPrefabData Entry(string name) =>
            new(XElement.Parse($"""<o parentName="Buildings" name="{name}" scale="1,1,1" />"""));
    }

    [Theory]
    [InlineData("<objects><o")]
    [InlineData("""<objects><o parentName="a" name="well" lod="many" /></objects>""")]
    [InlineData("""<objects><o name="well" /></objects>""")]
    public void A_damaged_description_is_reported_and_the_walk_goes_on(string text)
    {
        using var folder = new TempFolder();
        string file = Path.Combine(folder.Path, "damaged.dud");
        var package = new PackageWriter();
        package.Add("text", "M_0", "M.map", Encoding.UTF8.GetBytes(text));
        package.Write(file);
        game.Expect(file);      // no version file knows it
        AssetBundleManager.Instance.LoadAssetBundle(file);
        TestGame.PutRows<SceneMapPrototype>(
            $"""<s id="7" loadResouce="empty" mapFile="M" assetbundleName="{file}" dynamicLoading="1" mapSize="50*50" />""");
        game.Expect("M_0 can't be read");
        Manager.CreateQuadTree(Row(7));
        game.Until(() =>
        {
            Manager.UpdatePos(Vector3.One);
            return Manager.QuadTree!.HoldingLeaves.Count == 4;
        });
    }

    [Theory]
    [InlineData("1，2，3", 1, 2, 3)]
    [InlineData("1,x,3", 1, 0, 3)]
    [InlineData("1,2", 0, 0, 0)]
    public void Places_are_read_leniently(string text, float x, float y, float z)
    {
        var entry = new DynamicLoadXMLData();
        entry.Load(XElement.Parse($"""<o parentName="" name="n" position="{text}" />"""));
        Assert.Equal((new Vector3(x, y, z), Vector3.Zero, 0), (entry.position, entry.scale, entry.lightMapIndex));
    }

    [Fact]
    public void Every_streamed_map_is_cut_as_its_row_says()
    {
        foreach (var row in PrototypeManager.Instance.GetTableList<SceneMapPrototype>().Where(row => row.isDynamicLoad))
        {
            Manager.CreateQuadTree(row);
            foreach (var cell in Packed.Open(Path.GetFileNameWithoutExtension(row.AssetBundleName)).LoadAll<TextAsset>())
                foreach (var place in XElement.Parse(cell.Text).Elements()
                    .Select(entry => new DynamicLoadPrefabData(entry).xmlData.position))
                    Assert.Equal(cell.Name, Manager.GetSceneXmlPath(Manager.QuadTree!.FindLeaf(new(place.X, place.Z))!.id));
        }
    }
}
