/*
 * Loads small scenes from two packages through SceneResMgr and checks answers, progress and which
 * packages stay loaded. The constructor writes the packages before it starts the game and checks
 * them, because the game reads what lies on the disk. Load records each callback as a line in
 * answers, and the tests step frames until the expected lines are there.
 */
using Engine;
using Karvell.Common.Resource;

namespace Tests.ClientRoom.Content;

public sealed class SceneTests : IDisposable
{
    readonly TestContent content = new();
    readonly TestGame game;
    readonly List<string> answers = [];

    public SceneTests()
    {
        content.Package(content.Packaged, "town.dud", ["place Town", "place Market"]);
        content.Package(content.Packaged, "wood.dud", ["place Wood"]);
        game = TestGame.Start();
        game.CheckPackages();
    }

    public void Dispose()
    {
        // The game ends first, while its folders still exist; the using block cleans those up even
        // if that throws.
        using (content) game.Dispose();
    }

    /// <summary>
    /// The 7 travels through the loader and must come back as args[0], so a good load of Town
    /// answers "Town True 7".
    /// </summary>
    void Load(string package, string scene) =>
        SceneResMgr.Instance.LoadScene(package, scene, (name, success, args) => answers.Add($"{name} {success} {args![0]}"), 7);

    [Fact]
    public void Scenes_follow_each_other_and_let_go_of_the_last_ones_package()
    {
        game.Expect("Nowhere");
        float progress = 0;
        // The order covers a new package, a second scene of the same package, a change of package,
        // the same scene again, a missing scene, and a load after that failure.
        foreach (var (package, scene) in (ReadOnlySpan<(string, string)>)[("town.dud", "Town"),
            ("town.dud", "Market"), ("wood.dud", "Wood"), ("wood.dud", "Wood"), ("wood.dud", "Nowhere"), ("town.dud", "Town")])
        {
            answers.Clear();
            Load(package, scene);
            // Progress may start again with each load but must not fall within one.
            progress = 0;
            game.Until(() =>
            {
                Assert.True(SceneResMgr.Instance.progress >= progress);
                progress = SceneResMgr.Instance.progress;
                return answers.Count > 0;
            });
            bool exists = scene != "Nowhere";
            Assert.Equal([$"{scene} {exists} 7"], answers);
            if (exists) Assert.Equal([scene + " tree"], Scenes.Current.Roots.Select(r => r.Name));
            // Just the package of the latest request stays loaded, even when its scene was
            // missing.
            Assert.Equal((package == "town.dud", package == "wood.dud"),
                (AssetBundleManager.Instance.IsContainsAssetBundle("town.dud"),
                    AssetBundleManager.Instance.IsContainsAssetBundle("wood.dud")));
        }
        Assert.Equal(1, progress, .001f);
    }

    [Fact]
    public void The_latest_of_two_loads_wins()
    {
        Load("town.dud", "Town");
        Load("wood.dud", "Wood");
        game.Until(() => answers.Count > 0);
        // Twenty more frames give the overtaken load time to answer, which it must not do.
        game.Frames(20);
        Assert.Equal(["Wood True 7"], answers);
        Assert.Equal("Wood", SceneResMgr.Instance.CurrentSceneName);
    }

    [Fact]
    public void A_scene_beside_the_main_one_can_take_its_place()
    {
        Load("town.dud", "Town");
        game.Until(() => answers.Count == 1);
        SceneResMgr.Instance.LoadSceneAddition("wood.dud", "Wood", (_, success, _) => answers.Add($"beside {success}"));
        game.Until(() => answers.Count == 2);
        Assert.Equal(["Town", "Wood"], Scenes.Loaded.Select(s => s.Name));
        // Wood already stands beside Town here, yet the load must leave one Wood and no Town.
        Load("wood.dud", "Wood");
        game.Until(() => answers.Count == 3);
        Assert.Equal(["Town True 7", "beside True", "Wood True 7"], answers);
        Assert.Equal(["Wood"], Scenes.Loaded.Select(s => s.Name));
    }

    [Fact]
    public void A_synchronous_load_has_the_scene_before_it_returns_and_answers_later()
    {
        SceneResMgr.Instance.LoadSceneSync("town.dud", "Town", (name, success, _) => answers.Add($"{name} {success}"));
        // The scene is there at once, but the callback has not run; it comes within the next three
        // frames.
        Assert.Equal(("Town tree", 0), (Scenes.Current.Roots.Single().Name, answers.Count));
        game.Frames(3);
        Assert.Equal(["Town True"], answers);
        SceneResMgr.Instance.UnloadSceneSync("");
        Assert.Equal((Scenes.Empty, ""), (Scenes.Current.Name, SceneResMgr.Instance.CurrentSceneName));
    }

    [Fact]
    public void A_scene_that_is_left_while_it_is_made_never_comes()
    {
        Load("town.dud", "Town");
        // Progress above 0 means that Town is under way, so the next load interrupts it halfway.
        game.Until(() => SceneResMgr.Instance.loadlevel_progress > 0);
        SceneResMgr.Instance.LoadScene(Scenes.Empty, (name, _, _) => answers.Add(name));
        game.Until(() =>
        {
            // Checked on each frame, since Town could otherwise appear briefly and be replaced
            // unnoticed.
            Assert.NotEqual("Town", Scenes.Current.Name);
            return answers.Count > 0;
        });
        game.Frames(20);
        Assert.Equal([Scenes.Empty], answers);
    }
}
