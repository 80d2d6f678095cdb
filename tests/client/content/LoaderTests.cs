/*
 * Checks how the loader orders its queue, shares loads between requests and reports batches, using
 * small packages written for each test. The packages must exist before the game starts and checks
 * them, so the constructor keeps to that order. Ask sends a single request whose result Note turns
 * into a text, and Load sends a batch whose callback joins the names it got. The tests then
 * compare the texts in answers.
 */
using Engine;

namespace Tests.ClientRoom.Content;

public sealed class LoaderTests : IDisposable
{
    readonly TestContent content = new();
    readonly TestGame game;
    readonly List<string> answers = [];

    public LoaderTests()
    {
        content.Package(content.Packaged, "a.dud", ["thing a", "thing b", "thing c", "thing d", "thing e"]);
        content.Package(content.Packaged, "b.dud", ["text a"]);
        game = TestGame.Start();
        SingletonManager.RegisteSingleton(PoolManager.Instance);
        game.CheckPackages();
    }

    public void Dispose()
    {
        // The using statement disposes the content after the game, even if disposing of the game
        // throws.
        using (content) game.Dispose();
    }

    static AssetBundleBatch Thing(string name) => new("a.dud", name);

    void Ask(string name, bool copy = false, EResType type = EResType.AssetType_Default, string package = "a.dud") =>
        LoaderManager.Instance.Load(new AssetBundleBatch(package, name), false, copy, true, this, null, Note, 0, type);

    /// <summary>
    /// Tells the outcomes apart by their text: null is missing, a node below the loader's own node
    /// is a copy, and anything else is given by its path alone.
    /// </summary>
    void Note(string path, EngineObject? asset) =>
        answers.Add(asset is null ? path + " missing" : asset is Node { Parent.Name: nameof(LoaderManager) } ? path + " copy" : path);

    [Fact]
    public void One_load_runs_at_a_time_and_the_latest_of_the_most_wanted_kind_comes_next()
    {
        // The load of a starts at once and the rest wait. The particle d goes first, then the
        // default ones from the latest back: e, then b, whose single load answers both requests,
        // then c.
        foreach (string name in (string[])["a", "b", "c", "b", "e"]) Ask(name);
        Ask("d", type: EResType.AssetType_Particle);
        game.Until(() => answers.Count == 6);
        Assert.Equal(["a", "d", "e", "b", "b", "c"], answers);
    }

    [Fact]
    public void Requests_for_one_asset_share_its_load_but_not_their_copies_and_packages_are_kept_apart()
    {
        game.Expect("没有x素材");
        game.Expect("x文件不存在");
        Ask("a", copy: true);
        Ask("a", copy: true);
        Ask("a");
        Ask("a", package: "b.dud");
        Ask("x");
        game.Until(() => answers.Count == 5);
        // Sorted, since the order is not the point here. One of the two plain answers for a comes
        // from a.dud and the other from the asset of the same name in b.dud.
        Assert.Equal(["a", "a", "a copy", "a copy", "x missing"], answers.Order());
    }

    [Fact]
    public void A_batch_reports_once_with_all_that_it_named()
    {
        game.Expect("路径已存在 a");
        game.Expect("没有x素材");
        game.Expect("x文件不存在");
        var owner = new Node("owner");
        var batch = Load(owner, "a", "b", "a");
        game.Until(() => answers.Count == 1);
        Assert.Equal("a+b", answers[0]);
        Assert.Equal((false, 1f), (batch.isError, batch.progress));

        // Deleting the copies hands them to the pool. The next batch can then be answered within
        // the call itself, so its answer is read without waiting.
        foreach (var copy in batch.LoadAssertList.Values) ResourcesManager.Instance.Delete((Node)copy!);
        Load(owner, "a", "a");
        Assert.Equal("a", answers[1]);          // the pool had it, and the second naming changes nothing

        batch = Load(owner, "x");
        game.Until(() => answers.Count == 3);
        Assert.True(batch.isError);

        // The owner disappears while c is loading. The load still ends and its copy goes to the
        // pool, but the callback is not run, so the count stays at 3.
        var gone = new Node("gone");
        Load(gone, "c");
        gone.DestroyNow();
        game.Until(() => PoolManager.Instance.IsInPool("c"));
        Assert.Equal(3, answers.Count);
    }

    LoaderBatch Load(Node owner, params string[] names)
    {
        return LoaderManager.Instance.LoadBatchAsset([.. names.Select(Thing)], isInPool: true, isInstance: true, isAsync: true, owner,
            (assets, _) => answers.Add(string.Join('+', assets.Keys.Order())));
    }
}
