/*
 * Packs small assets into files in a temporary folder and checks how they open, load, close and
 * withstand damage. The constructor starts the runtime and registers two asset kinds before a
 * package is opened, and Dispose stops the runtime before it removes the folder. Tests hand their
 * assets to Write, then read them back through Package or, for scenes, through Scenes, with
 * Frames.Until running frames until a load is done. Place.Last is static, so it carries the node
 * of the scene built last to the test that looks at it.
 */
using System.Diagnostics;
using Builder;
using Engine;

namespace Tests.EngineRoom;

public sealed class PackageTests : IDisposable
{
    readonly TempFolder folder = new();

    public PackageTests()
    {
        Runtime.Start(new Devices());
        AssetKinds.Register("place", data => new Place(data.Text()));
        // Add returns the component, so the chain ends in .Node: the asset has to be the node
        // itself for Load<Node> to find it.
        AssetKinds.Register("figure", data => new Node(data.Text(), data.Shelf).Add<Sleeper>().Node, makesNodes: true);
    }

    public void Dispose()
    {
        Runtime.Stop();
        folder.Dispose();
    }

    /// <summary>
    /// Build is an iterator: the node is made when the first value is asked for, and the load then
    /// rests at .5 until the next one. That leaves a moment in which a scene is begun but not done.
    /// </summary>
    sealed class Place(string text) : EngineObject, ISceneSource
    {
        public static Node? Last;

        public IEnumerable<float> Build(Scene scene)
        {
            Last = new Node(text);
            yield return .5f;
            yield return .9f;
        }
        protected override void End() { }
    }

    sealed class Sleeper : Component
    {
        public bool Woke;
        protected override void OnWake() => Woke = true;
    }

    /// <summary>
    /// Calls in one test share the path a.dud, so a test that needs a second file beside it must
    /// write that elsewhere, as the damage test does with b.dud.
    /// </summary>
    string Write(params (string Kind, string Name, string Text)[] assets)
    {
        var package = new PackageWriter();
        foreach (var (kind, name, text) in assets) package.Add(kind, name, $"{kind}/{name}.txt", System.Text.Encoding.UTF8.GetBytes(text));
        package.Write(folder["a.dud"]);
        return folder["a.dud"];
    }

    [Fact]
    public void Assets_load_by_name_type_and_path_and_go_when_the_package_closes()
    {
        // Two kinds share the name b, so a load has to go by type as well as by name.
        var package = Package.Open(Write(("text", "b", "one"), ("bytes", "b", "two"), ("text", "a", "three")))!;
        var text = package.Load<TextAsset>("B")!;
        Assert.Equal(("b", "one"), (text.Name, text.Text));
        Assert.Same(text, package.Load<TextAsset>("b"));
        Assert.Equal("three", package.LoadPath<TextAsset>("assets/text/a.txt")!.Text);
        // The order is that of packing, b before a, not that of the names.
        Assert.Equal(["one", "three"], package.LoadAll<TextAsset>().Select(t => t.Text));
        Assert.Null(package.Load<Texture>("b"));
        Assert.Null(package.Load<TextAsset>("c"));
        package.Close();
        // Close can't change this local, so the comparison is true only because the engine's ==
        // treats an ended object as null. Assert.Null would look at the bare reference and fail.
        Assert.True(text == null);
    }

    [Fact]
    public void A_load_in_the_background_takes_a_frame_and_gives_the_same_object_as_others()
    {
        var opening = Package.OpenAsync(Write(("text", "a", "one")));
        Assert.False(opening.Done);
        Frames.Until(() => opening.Done);
        var first = opening.Package!.LoadAsync<TextAsset>("a");
        // Asked for before the first load is done, so both must end up with one shared object.
        var second = opening.Package!.LoadAsync<TextAsset>("a");
        var missing = opening.Package!.LoadAsync<TextAsset>("x");
        Frames.Until(() => first.Done && second.Done && missing.Done);
        Assert.Equal("one", first.Asset!.Text);
        Assert.Same(first.Asset, second.Asset);
        Assert.NotNull(missing.Error);
    }

    [Fact]
    public void Scenes_of_open_packages_load_and_figures_sleep_until_copied()
    {
        var package = Package.Open(Write(("place", "Town", "well"), ("figure", "hero", "Hero")))!;
        var load = Scenes.Load("Town");
        Frames.Until(() => load.Done);
        Assert.Equal("well", Scenes.Current.Roots.Single().Name);
        var hero = package.Load<Node>("hero")!;
        // The loaded figure is a pattern that stays asleep; only the copy gets its OnWake.
        Assert.False(hero.Get<Sleeper>()!.Woke);
        Assert.True(hero.Copy().Get<Sleeper>()!.Woke);
        package.Close();
        var late = Scenes.Load("Town");
        Frames.Until(() => late.Done);
        Assert.NotNull(late.Error);
    }

    [Fact]
    public void A_scene_that_is_half_loaded_ends_with_the_game()
    {
        Package.Open(Write(("place", "Town", "well")));
        var load = Scenes.Load("Town");
        // Stops at the first yield, when Place has made its node but the scene is unfinished.
        Frames.Until(() => load.Progress > 0);
        Assert.False(load.Done || Place.Last == null);
        // Dispose stops the runtime once more, so Stop has to bear a second call.
        Runtime.Stop();
        Assert.True(Place.Last == null);
    }

    [Fact]
    public void A_damaged_file_never_throws_and_never_gives_wrong_content()
    {
        string text = string.Concat(Enumerable.Range(0, 60).Select(i => $"line {i} "));
        byte[] whole = File.ReadAllBytes(Write(("text", "a", text), ("texture", "t", "12345678")));
        var random = new Random(1);
        // One above the highest level used here, so the errors of some hundred damaged files stay
        // out of the log.
        Log.Least = LogLevel.Error + 1;
        for (int round = 0; round < 400; round++)
        {
            // Even rounds cut the file, down to nothing at times; odd rounds keep its length. Both
            // make a new array, since the next line flips one bit in place and whole must stay
            // intact.
            byte[] bytes = round % 2 == 0 ? whole[..random.Next(whole.Length)] : (byte[])whole.Clone();
            if (bytes.Length > 0) bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
            File.WriteAllBytes(folder["b.dud"], bytes);
            var package = Package.Open(folder["b.dud"]);
            // A package or asset that is refused passes; only text that differs from what was
            // packed fails.
            if (package?.Load<TextAsset>("a") is { } asset) Assert.Equal(text, asset.Text);
            package?.Close();
        }
        Assert.Null(Package.Open(folder["missing.dud"]));
        Log.Least = LogLevel.Debug;
    }

    [Fact]
    public void A_thousand_assets_open_in_no_time()
    {
        string file = Write([.. Enumerable.Range(0, 1000).Select(i => ("text", $"asset{i}", "x"))]);
        // Opened once untimed, so that the cost of the first run isn't measured.
        Package.Open(file)!.Close();
        double best = Enumerable.Range(0, 20).Min(_ =>      // a busy machine slows some of them
        {
            long begin = Stopwatch.GetTimestamp();
            Package.Open(file)!.Close();
            return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        });
        Assert.InRange(best, 0, 5);
    }
}

static class AssetTexts
{
    public static string Text(this AssetData data) => System.Text.Encoding.UTF8.GetString(data.Bytes);
}
