/*
 * Checks the package cache and the resource facade above it: how long packages stay open, how
 * waiting and immediate loads mix, and who gets an answer. Both a.dud and b.dud depend on
 * base.dud, so the count of base.dud shows whether dependencies are held and released correctly.
 * The constructor writes the packages and the version list before the game starts, because the
 * game checks them right afterwards. Background loads only make progress while the game runs
 * frames.
 */
using Engine;

namespace Tests.ClientRoom.Content;

public sealed class PackageCacheTests : IDisposable
{
    readonly TestContent content = new();
    readonly TestGame game;

    public PackageCacheTests()
    {
        content.Package(content.Packaged, "base.dud", ["text shared"]);
        content.Package(content.Packaged, "a.dud", ["text one", "text two", "thing sword"], "base.dud");
        content.Package(content.Packaged, "b.dud", ["text one"], "base.dud");
        // The text is no package, but its name is entered in the version list, so the file is
        // known to the game and fails only when it is opened.
        File.WriteAllText(Path.Combine(content.Packaged, "broken.dud"), "no package at all");
        var version = content.Version(content.Packaged);
        version.ItemList.Add(new() { Name = "broken.dud" });
        content.Write(content.Packaged, version);

        game = TestGame.Start();
        game.CheckPackages();
    }

    public void Dispose()
    {
        using (content) game.Dispose();
    }

    static AssetBundleManager Cache => AssetBundleManager.Instance;

    /// <summary>
    /// A package that is not loaded counts as 0, so closed and never opened look the same.
    /// </summary>
    static int Count(string name) => Cache.GetLoadedAssetBundle(name)?.ReferenceCount ?? 0;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Packages_stay_open_as_long_as_somebody_needs_them(bool inBackground)
    {
        // Asking twice for a.dud leaves its count at 1, so a single unload closes it. The count of
        // base.dud is 2 because two open packages need it, and it falls by one as each of them
        // closes.
        Load("a.dud", "b.dud", "a.dud");
        Assert.Equal((1, 1, 2), (Count("a.dud"), Count("b.dud"), Count("base.dud")));
        var shared = Cache.LoadAsset<TextAsset>("base.dud", "shared");
        Cache.UnloadAssetBundle("a.dud");
        Cache.UnloadAssetBundle("never loaded");
        Assert.Equal((0, 1), (Count("a.dud"), Count("base.dud")));
        Cache.UnloadAssetBundle("b.dud");
        Assert.Equal(0, Count("base.dud"));
        // The variable is never reassigned, so the comparison itself has to treat an asset whose
        // package was closed as null.
        Assert.True(shared == null);

        void Load(params string[] names)
        {
            int done = 0;
            foreach (string name in names)
                if (inBackground) Cache.LoadAssetBundleAsync(name, () => done++); else Cache.LoadAssetBundle(name);
            // Every request must call back, the repeated one too, since done has to reach three.
            if (inBackground) game.Until(() => done == names.Length && Count("base.dud") > 0);
        }
    }

    [Fact]
    public void Who_can_not_wait_overtakes_a_read_that_is_under_way()
    {
        int told = 0;
        Cache.LoadAssetBundleAsync("a.dud", () => told++);
        Cache.LoadAssetBundle("b.dud");
        Assert.NotNull(Cache.LoadAsset<TextAsset>("b.dud", "one"));
        // The immediate load does not wait for the read begun above. The package is open at once
        // with a count of 1, not 2, while the earlier caller is told only in a later frame.
        Cache.LoadAssetBundle("a.dud");
        Assert.Equal((1, 2, 0), (Count("a.dud"), Count("base.dud"), told));
        game.Until(() => told == 1);
        Cache.UnloadAssetBundle("a.dud");
        Cache.UnloadAssetBundle("b.dud");
        // Gives the overtaken read time to finish; it must not open the packages again after they
        // were unloaded.
        game.Frames(5);
        Assert.False(Cache.IsContainsAssetBundle("a.dud") || Cache.IsContainsAssetBundle("base.dud"));
    }

    [Fact]
    public void Requests_for_one_asset_share_its_load_and_failures_are_told()
    {
        game.Expect("没有nothing素材");
        game.Expect("broken.dud");
        var answers = new List<string>();
        Cache.LoadAssetAsync("broken.dud", "x", Note("broken"));
        game.Expect("a bad caller");
        Cache.LoadAssetAsync("a.dud", "folder/one", Note("first"));
        // The exception of one caller is logged and must not keep the next one, who shares the
        // same load, from getting the asset.
        Cache.LoadAssetAsync("a.dud", "one", _ => throw new InvalidOperationException("a bad caller"));
        Cache.LoadAssetAsync("a.dud", "one", Note("second"));
        Cache.LoadAssetAsync("a.dud", "nothing", Note("missing"));
        Cache.LoadAssetAsync("b.dud", "one", Note("other"));
        // The missing asset is left out of the list and not passed as null, or reading its Name
        // would throw. What remains is one+two.
        Cache.LoadAssetBatchAsync([new("a.dud", "one"), new("a.dud", "nothing"), new("a.dud", "two")],
            assets => answers.Add(string.Join('+', assets.Select(a => a!.Name))));
        // No callback may run inside the request itself, not even for a package that can't be
        // read.
        Assert.Empty(answers);
        game.Until(() => answers.Count == 6);
        Assert.Equal(["broken:", "first:one", "second:one", "missing:", "other:one", "one+two"], answers);

        Action<EngineObject?> Note(string who) => asset => answers.Add($"{who}:{asset?.Name}");
    }

    [Fact]
    public void A_package_that_could_not_be_read_is_tried_again()
    {
        game.Expect("a.dud");
        string file = Path.Combine(content.Downloaded, "a.dud");
        // With the file renamed the load fails, and the failure must not be remembered as an open
        // package. Once the name is restored, the same call succeeds.
        File.Move(file, file + "x");
        Cache.LoadAssetBundle("a.dud");
        Assert.False(Cache.IsContainsAssetBundle("a.dud"));
        File.Move(file + "x", file);
        Cache.LoadAssetBundle("a.dud");
        Assert.Equal(1, Count("a.dud"));
    }

    sealed class Screen : Component
    {
        public int Calls;
        /// <summary>
        /// This lambda uses nothing but the screen, so the delegate's Target is the screen and the
        /// facade can tell whose call it is although the owner is null. In AskWithMore it also
        /// captures more, which makes Target a closure object, so the screen is passed as owner.
        /// </summary>
        public void Ask() =>
            ResourcesManager.Instance.LoadAsync("a.dud", "sword", (_, _) => Calls++, null, isInstance: true, isInPool: true);
        public void AskWithMore(int more) =>
            ResourcesManager.Instance.LoadAsync("a.dud", "sword", (_, _) => Calls += more, this, isInstance: true);
    }

    [Fact]
    public void The_facade_copies_pools_and_skips_callers_that_are_gone()
    {
        game.Expect("还没有加载AssetBundle:a.dud");
        var resources = ResourcesManager.Instance;
        // Folder and extension are ignored, so this finds the asset sword. As the copy was made
        // for the pool, Delete only switches it off, and the next request for a copy gets the same
        // node back.
        var sword = (Node)resources.Load("a.dud", "Things/sword.xml", isInstance: true, isInPool: true)!;
        Assert.NotSame(sword, resources.Load("a.dud", "sword"));
        resources.Delete(sword);
        Assert.False(sword.Active);
        Assert.Same(sword, resources.Load("a.dud", "sword", isInstance: true));

        var (stays, goes) = (new Node("stays").Add<Screen>(), new Node("goes").Add<Screen>());
        foreach (var screen in (Screen[])[stays, goes])
        {
            screen.Ask();
            screen.AskWithMore(10);
        }
        goes.Node.DestroyNow();
        // The screen that stays gets both answers, 1 + 10 = 11. The other was destroyed before any
        // could arrive, and the extra frames would reveal a late one.
        game.Until(() => stays.Calls == 11);
        game.Frames(5);
        Assert.Equal(0, goes.Calls);
    }

    /// <summary>
    /// The package name is built from the folders starting at the last Role in the path, in lower
    /// case and joined by underscores, so Role\Pet before it drops out. The file name without its
    /// extension is the asset.
    /// </summary>
    [Theory]
    [InlineData(@"Assets\Role\Monster\wolf.prefab", "pkg_role_monster.dud", "wolf")]
    [InlineData(@"Role\Pet\Role\Monster\wolf", "pkg_role_monster.dud", "wolf")]
    public void A_model_is_found_by_its_path(string path, string package, string asset)
    {
        var batch = Cache.GetRoleBatch(path);
        Assert.Equal((package, asset), (batch.AssetBundleName, batch.AssetName));
    }
}
