/*
 * Runs the start-up update against a real local GameServer, from the first screen until the game
 * starts or a box tells why it can't. The constructor puts the same three packages into the
 * installation and the served folder and then changes the served font, so a plain start has one
 * thing to fetch. Start boots a game over the folders as they are, Finish answers the questions,
 * and AssertFresh compares the result with the server. Tests spoil files, records, settings or
 * server answers between these calls.
 */
using System.Diagnostics;
using Engine;
using Engine.UI;
using Server;

namespace Tests.ClientRoom.Content;

public sealed class UpdateTests : IDisposable
{
    readonly TestContent content = new();
    readonly GameServer server = GameServer.Start();
    TestGame? game;
    /// <summary>
    /// Counts the downloads that Finish has agreed to since the last Start; clicks made by a test
    /// itself are not counted.
    /// </summary>
    int questions;

    public UpdateTests()
    {
        foreach (string folder in (string[])[content.Packaged, Served])
        {
            content.Package(folder, "pkg_config.dud", ["text table"]);
            content.Package(folder, "pkg_font.dud", ["text font"], ballast: 300_000);
            content.Package(folder, "pkg_shader.dud", ["text shader"]);
        }
        server.Web.Share("content", Served);
        // Served now has had four packages written and the installation three, so the served
        // number is one higher.
        Change("pkg_font.dud", "new");
    }

    string Served => content["served"];

    public void Dispose()
    {
        // Ends the game first, then the server it talks to, then the folders both use; each step
        // runs even if an earlier one throws.
        using (content)
        using (server) game?.Dispose();
    }

    /// <summary>
    /// An empty state in place of the real game's first one, so that arriving there ends the update
    /// and loads nothing further.
    /// </summary>
    sealed class Arrived : GameState
    {
        public override void EnterState(GameState? preState, object? param) { }
        public override void LeaveState(GameState nextState) { }
        public override void OnUpdate(float deltaTime) { }
    }

    /// <summary>The server gets another content of a package.</summary>
    void Change(string package, string text) => content.Package(Served, package, ["text " + text], ballast: 400_000);

    void Start(params string[] expectedErrors) => Start(new DeviceSettings { WebAddress = server.Web.Address }, expectedErrors);

    void Start(DeviceSettings settings, params string[] expectedErrors)
    {
        // The old game must be gone before another boots over the same folders.
        game?.Dispose();
        questions = 0;
        game = TestGame.Boot(settings);
        // Registered after the boot, and before any frame is stepped by the test, so the update
        // finds this state when it finishes.
        GameStateManager.Instance.RegisterState<Arrived>(GameStateManager.StartGameState);
        foreach (string error in expectedErrors) game.Expect(error);
    }

    /// <summary>What stands in the box; none while there is no box.</summary>
    static string? Box => Node.FindInScenes("MainGame/UIRoot/UpdateUI/window") is { Active: true } window
        ? window.Find("lblerror")!.Get<Label>()!.Text
        : null;

    static bool Done => GameStateManager.Instance.GetCurrentStateId() == GameStateManager.StartGameState;

    /// <summary>Agrees to every download, until the game goes on or can't.</summary>
    void Finish() => game!.Until(() =>
    {
        // The order matters: an ended update is noticed first, and while there is no box the
        // frames go on.
        if (Done || ResourcesManager.Instance.CurrentStatus == EnumUpdateStatus.UPDATE_ERROR) return true;
        if (Box is null) return false;
        // A download question names its size in MB. Any other box is a final message and is left
        // standing for the test to read.
        if (!Box.Contains("MB")) return true;
        questions++;
        game.Click(Node.FindInScenes("MainGame/UIRoot/UpdateUI/window/ok")!);
        return false;
    });

    /// <summary>
    /// Compares the version number and the list, then hashes the files themselves, since a correct
    /// list could lie over damaged packages.
    /// </summary>
    void AssertFresh()
    {
        Assert.True(Done, Box);
        var (here, there) = (content.Version(content.Downloaded), content.Version(Served));
        Assert.Equal(there.ConfigVersion, here.ConfigVersion);
        Assert.Equal(there.ItemList.Select(i => i.Name + i.Hash), here.ItemList.Select(i => i.Name + i.Hash));
        foreach (var item in here.ItemList) Assert.Equal(item.Hash, PackageCheck.Hash(Path.Combine(content.Downloaded, item.Name)));
    }

    [Fact]
    public void A_start_fetches_what_is_newer_and_the_next_one_has_nothing_to_do()
    {
        Start();
        var bar = Node.FindComponent<ProgressBar>()!;
        float shown = 0;
        // The bar must not run backwards, even where one step of the update gives way to the next.
        bar.Changed += value =>
        {
            Assert.True(value >= shown);
            shown = value;
        };
        Finish();
        AssertFresh();
        // One changed package means one question, and the bar has to end at exactly 1.
        Assert.Equal((1, 1), (questions, shown));

        Start();
        Finish();
        AssertFresh();
        Assert.Equal(0, questions);
    }

    [Theory]
    [InlineData("one bit")]
    [InlineData("half of the file")]
    [InlineData("the whole file")]
    [InlineData("the list")]
    [InlineData("a record")]
    public void What_is_damaged_on_the_disk_is_made_whole_again(string damage)
    {
        Start();
        Finish();
        // The list and the record live in version.cfg; the other three cases damage the font
        // package.
        string file = Path.Combine(content.Downloaded, damage is "the list" or "a record" ? "version.cfg" : "pkg_font.dud");
        byte[] bytes = File.ReadAllBytes(file);
        // Flipping a bit in the middle leaves the length as it was, so just a check of the content
        // can find it.
        if (damage == "one bit") bytes[bytes.Length / 2] ^= 1;
        // The remaining cases first write half of the file; the next two lines then go further for
        // two of them.
        File.WriteAllBytes(file, damage == "one bit" ? bytes : bytes[..(bytes.Length / 2)]);
        if (damage == "the whole file") File.Delete(file);
        // Valid JSON with a null record and a number far above the server's, which must not pass
        // for a newer version.
        if (damage == "a record") File.WriteAllText(file, """{ "ItemList": [null], "ConfigVersion": 99 }""");
        // A checksum error is logged just where a spoiled package is still there to be checked.
        Start([.. damage is "the list" or "a record" or "the whole file" ? (string[])[] : ["pkg_font.dudCRC校验失败"]]);
        Finish();
        AssertFresh();
        // Start has set the count back to 0, so this is the one question for the repair.
        Assert.Equal(1, questions);
    }

    [Theory]
    [InlineData("an older copy's content")]
    [InlineData("another copy's content")]
    [InlineData("a newer copy's content")]
    [InlineData("what a content server has brought")]
    [InlineData("a larger number and no packages")]
    [InlineData("a package is missing")]
    [InlineData("a package is cut short")]
    [InlineData("its own content")]
    public void Without_a_content_server_a_program_plays_with_just_what_came_with_it(string found)
    {
        // With these settings the update must not ask the web address, although a server with
        // newer content is listening there.
        var alone = new DeviceSettings { WebAddress = server.Web.Address, Till = true, UseUpdate = false };
        // The installation's own list and font are remembered, so another copy's content can be
        // put in its place for the first run and taken out again.
        var own = content.Version(content.Packaged);
        string package = Path.Combine(content.Packaged, "pkg_font.dud");
        byte[] bytes = File.ReadAllBytes(package);
        if (found.EndsWith("copy's content"))
        {
            content.Package(content.Packaged, "pkg_font.dud", ["text theirs"]);
            var theirs = content.Version(content.Packaged);
            // Package has just raised the number by one. It is set anew to lie one below, level
            // with or one above the installation's own number.
            theirs.ConfigVersion = own.ConfigVersion + (found.StartsWith("an older") ? -1 : found.StartsWith("a newer") ? 1 : 0);
            content.Write(content.Packaged, theirs);
        }
        // The first run lays down what the second one will find: content from the server or from
        // the installation as it stands now.
        if (found == "what a content server has brought") Start();
        else Start(alone);
        Finish();
        File.WriteAllBytes(package, bytes);
        content.Write(content.Packaged, own);
        string laidDown = Path.Combine(content.Downloaded, "pkg_font.dud");
        // The list promises a far newer version without a single package, so the number alone must
        // not decide.
        if (found == "a larger number and no packages") content.Write(content.Downloaded, new() { ConfigVersion = 1_000_000 });
        if (found == "a package is missing") File.Delete(laidDown);
        if (found == "a package is cut short") File.WriteAllBytes(laidDown, bytes[..1000]);
        // Taken just before the second start, to see whether that start writes the version file.
        var before = File.GetLastWriteTimeUtc(PackageFolder.VersionFile);

        Start(alone);
        Finish();
        Assert.True(Done, Box);
        Assert.Equal(own.ConfigVersion, ResourcesManager.Instance.CurrentVersionInfo!.ConfigVersion);
        foreach (var item in own.ItemList) Assert.Equal(item.Hash, PackageCheck.Hash(Path.Combine(content.Downloaded, item.Name)));
        // The comparison works both ways: content that is already right must not be written again,
        // and in the other cases the file must have been rewritten.
        Assert.Equal(found == "its own content", File.GetLastWriteTimeUtc(PackageFolder.VersionFile) == before);
    }

    [Fact]
    public void A_newer_program_keeps_what_a_content_server_has_brought_since()
    {
        Start();
        Finish();
        // This lifts the installation's number level with the server's, while its font is still
        // the older one. The downloaded content must stay as the server gave it.
        content.Package(content.Packaged, "pkg_shader.dud", ["text newer program"]);
        Start();
        Finish();
        AssertFresh();
        Assert.Equal(0, questions);
    }

    [Fact]
    public void What_was_damaged_on_its_way_is_fetched_again_and_never_used()
    {
        string file = Path.Combine(Served, "pkg_font.dud");
        byte[] whole = File.ReadAllBytes(file), damaged = (byte[])whole.Clone();
        // One flipped bit; the served version.cfg still records the hash of the whole file.
        damaged[1000] ^= 1;
        File.WriteAllBytes(file, damaged);
        Start();
        // Waits for the download question itself, then agrees by hand because Finish would go on
        // agreeing.
        game!.Until(() => Box is not null && ResourcesManager.Instance.CurrentStatus == EnumUpdateStatus.DOWNLOAD_UPDATE);
        game.Click(Node.FindInScenes("MainGame/UIRoot/UpdateUI/window/ok")!);
        game.Until(() => Box is not null);
        // After the failed fetch the package from the installation still lies there; the damaged
        // one did not replace it.
        Assert.Equal(content.Version(content.Packaged).GetHash("pkg_font.dud"),
            PackageCheck.Hash(Path.Combine(content.Downloaded, "pkg_font.dud")));
        // The server is mended while the box is open, so agreeing again in the same run must
        // succeed.
        File.WriteAllBytes(file, whole);
        Finish();
        AssertFresh();

        // A new record makes the font due again, and the next line puts the old damaged bytes
        // under it.
        Change("pkg_font.dud", "newer");
        File.WriteAllBytes(file, damaged);
        Start("CRC校验失败！");
        Finish();
        // The fetch is offered five times before the update gives up with the checksum message.
        Assert.Equal((5, ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.CRC_ERROR)), (questions, Box));
    }

    [Fact]
    public void A_package_that_is_longer_than_its_record_says_is_not_taken_although_it_is_whole()
    {
        var version = content.Version(Served);
        // The file has at least 400,000 bytes, about .38 MB, but the record now says .1; its hash
        // stays correct.
        version.FindItem("pkg_font.dud")!.Size = .1f;
        content.Write(Served, version);
        Start("CRC校验失败！");
        Finish();
        Assert.Equal(ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.CRC_ERROR), Box);
        // The refused download leaves the installed package in place.
        string kept = PackageCheck.Hash(Path.Combine(content.Downloaded, "pkg_font.dud"));
        Assert.Equal(content.Version(content.Packaged).GetHash("pkg_font.dud"), kept);
    }

    /// <summary>
    /// Each case gives a trouble, the number of the tip that the box must show, and the errors the
    /// log may expect. The address cases cover an empty answer, one address where more are needed,
    /// a scheme other than http, and a third entry that is no address.
    /// </summary>
    [Theory]
    [InlineData("missing server", 5, "httpError:", "获取CDN信息失败")]
    [InlineData("no version file", 5)]
    [InlineData("full disk", 13)]
    [InlineData("silent window", 22)]
    [InlineData("old program", 14)]
    [InlineData("broken installation", 5, "The update stopped")]
    [InlineData("missing package", 20)]
    [InlineData("cut package", 20)]
    [InlineData("address: ", 7)]
    [InlineData("address: http://a/", 8, "非有效的热更新地址")]
    [InlineData("address: ftp://http/;ftp://http/", 8, "非有效的热更新地址")]
    [InlineData("address: http://a/;http://b/;x", 8, "非有效的热更新地址")]
    public void What_keeps_the_game_from_starting_is_said_in_a_box(string trouble, int tip, params string[] errors)
    {
        var settings = new DeviceSettings { WebAddress = server.Web.Address };
        if (trouble == "missing server") settings = settings with { WebAddress = "http://127.0.0.1:1/" };
        if (trouble == "full disk") settings = settings with { FreeDiskSpace = 1000 };
        if (trouble == "silent window") settings = settings with { StartTip = tip, StartTipPath = "/somewhere" };
        // With Till set the packages have to come from the installation, so a missing or shortened
        // file there can't be made good by a download.
        if (trouble is "missing package" or "cut package")
        {
            settings = settings with { Till = true };
            string package = Path.Combine(content.Packaged, "pkg_font.dud");
            byte[] bytes = File.ReadAllBytes(package);
            File.Delete(package);
            if (trouble == "cut package") File.WriteAllBytes(package, bytes[..1000]);
        }
        if (trouble == "no version file") File.Delete(Path.Combine(Served, "version.cfg"));
        // The JSON breaks off in the middle, so the list of the installation itself can't be read.
        if (trouble == "broken installation") File.WriteAllText(Path.Combine(content.Packaged, "version.cfg"), "{ \"ItemList\": [");
        if (trouble == "old program")
        {
            var version = content.Version(Served);
            version.MiniCode = 2;
            content.Write(Served, version);
        }
        // The server's address answer becomes what follows "address: ", which may be nothing.
        if (trouble.StartsWith("address: ")) server.Web.Answer("ver/res", _ => new { res = trouble["address: ".Length..] });
        Start(settings, errors);
        Finish();
        Assert.NotNull(Box);
        // A tip may have places for values, filled in the box but not here, so the texts are
        // compared up to the first brace.
        Assert.StartsWith(ResourcesManager.Instance.GetUpdateTips(tip).Split('{')[0], Box);
        // Another hundred frames show that the game does not go on behind the box.
        game!.Frames(100);
        Assert.False(Done);
        // A higher queue is drawn later, so the message must have a higher one than the
        // background.
        Assert.True(QueueOf("window/lblerror") > QueueOf("BG"), "The picture is drawn over the box.");
        // Agreeing logs this line and quits; an old program quits too, but without it.
        if (trouble != "old program") game.Expect("退出应用");
        game.Click(Node.FindInScenes("MainGame/UIRoot/UpdateUI/window/ok")!);
        Assert.True(Runtime.Quitting);

        static int QueueOf(string part) => Node.FindInScenes("MainGame/UIRoot/UpdateUI/" + part)!.Get<Widget>()!.DrawCall!.Queue;
    }

    [Fact]
    public void The_first_screen_waits_for_the_games_own_server_and_tells_of_damaged_characters_before_it_goes_on()
    {
        var server = new TaskCompletionSource();
        // The local server is the task the first screen waits for and hides the field, hence
        // this.server.
        var settings = new DeviceSettings { WebAddress = this.server.Web.Address };
        try
        {
            // A task that is not finished holds the first screen back. Settled is static, so the
            // finally block has to reset it for later tests.
            DeviceSettings.Settled = server.Task;
            Start(settings);
            game!.Frames(100);
            Assert.Equal((false, null), (Done, Box));
            // The tip is set before the task completes, because the screen may read the settings
            // as soon as it goes on.
            DeviceSettings.Current = settings with { StartTip = ResourceStringDefine.CHARACTERS_RESTORED, StartTipPath = "/old/game.db" };
            server.SetResult();
            game.Until(() => Box is not null);
            Assert.Contains("/old/game.db", Box);
            game.Click(Node.FindInScenes("MainGame/UIRoot/UpdateUI/window/ok")!);
            Finish();
            AssertFresh();
        }
        finally { DeviceSettings.Settled = Task.CompletedTask; }
    }

    [Fact]
    public void Killed_at_any_moment_it_recovers_at_the_next_start()
    {
        // The fixed seed repeats the waiting times, though where the update stands after them
        // still depends on the machine.
        var random = new Random(7);
        for (int round = 0; round < 20; round++)
        {
            // Two packages change in each round, so there is something to fetch whenever the round
            // is cut off.
            Change("pkg_shader.dud", $"shader{round}");
            Change("pkg_font.dud", $"font{round}");
            // Rounds 0, 4, 8, 12 and 16 begin with no downloaded folder, which also cuts into the
            // first laying down.
            if (round % 4 == 0 && Directory.Exists(content.Downloaded)) Directory.Delete(content.Downloaded, recursive: true);
            Start();
            // Up to 159 milliseconds of real time, which falls at different steps of the update.
            var (watch, end) = (Stopwatch.StartNew(), random.Next(160));
            game!.Until(() =>
            {
                if (Box is not null) game.Click(Node.FindInScenes("MainGame/UIRoot/UpdateUI/window/ok")!);
                return watch.ElapsedMilliseconds > end;
            });

            // What lies on the disk at this moment is all that the next start has.
            string rest = content[$"data{round}"];
            // The files are copied while the old game still exists. Start disposes it later, so an
            // orderly end can't tidy up what the copy holds.
            Directory.CreateDirectory(Path.Combine(rest, "dud"));
            if (Directory.Exists(content.Downloaded))
                foreach (string file in Directory.GetFiles(content.Downloaded))
                    try { File.Copy(file, Path.Combine(rest, "dud", Path.GetFileName(file))); }
                    catch (IOException) { }     // gone since it was listed
            // From here content.Downloaded means the copied folder, for the next start and the
            // following rounds.
            App.DataFolder = rest;
            Start();
            Finish();
            AssertFresh();
            // Three packages and version.cfg; half-finished downloads must not stay behind.
            Assert.Equal(4, Directory.GetFiles(content.Downloaded).Length);
        }
    }

    [Fact]
    public void Packages_stay_in_their_folder()
    {
        var version = content.Version(Served);
        // Names that climb out of the folder, are absolute, use a drive or a subfolder, or would
        // hit the version file itself. They must be dropped without stopping the update.
        foreach (string name in (string[])["../out.dud", "/tmp/out.dud", @"..\out.dud", "C:out.dud", "a/b.dud", "..", "version.cfg", ""])
            version.ItemList.Add(new() { Name = name, Hash = "x" });
        version.FindItem("pkg_font.dud")!.Dep = ["../out.dud", "pkg_shader.dud", null!];
        version.ConfigVersion++;
        content.Write(Served, version);
        Start();
        Finish();
        Assert.True(Done, Box);
        // Of the three needs, the path outside and the null are dropped and the proper name
        // remains.
        Assert.Equal(["pkg_shader.dud"], ResourcesManager.Instance.CurrentVersionInfo!.GetDepend("pkg_font.dud"));
        Assert.Equal(["pkg_config.dud", "pkg_font.dud", "pkg_shader.dud"],
            content.Version(content.Downloaded).ItemList.Select(i => i.Name));
    }

    [Theory]
    [InlineData(false, "pkg_config.dud")]
    [InlineData(true, "pkg_config_dev.dud")]
    public void An_edition_keeps_the_tables_fresh_that_it_reads_and_no_others(bool hasItsOwn, string read)
    {
        // The edition's own table package exists in one case alone; without it the edition reads
        // the common one.
        string[] all = hasItsOwn ? ["pkg_config.dud", "pkg_config_kr.dud", "pkg_config_dev.dud"] : ["pkg_config.dud", "pkg_config_kr.dud"];
        foreach (string name in all)
        {
            content.Package(content.Packaged, name, ["text old"]);
            // The installation gets "old" and the server "new", so a matching hash proves a
            // download.
            Change(name, "new");
        }
        Start(new DeviceSettings { WebAddress = server.Web.Address, Language = EnumLanguageType.DEV });
        Finish();
        Assert.True(Done, Box);
        // Exactly the one that is read may be fresh; the other editions' tables are not fetched.
        Assert.Equal([read], all.Where(IsFresh));

        bool IsFresh(string name) => PackageCheck.Hash(Path.Combine(content.Downloaded, name)) == content.Version(Served).GetHash(name);
    }

    [Fact]
    public void A_small_hot_update_takes_the_place_of_a_package()
    {
        var hot = content.Package(content["hot"], "pkg_shader.dud", ["text mended"]);
        var version = content.Version(content["hot"]);
        // The number also names the folder inside Served, 57, where the next lines put the mended
        // package.
        version.ConfigVersion = 57;
        content.Write(content["hot"], version);
        File.Copy(content["hot/pkg_shader.dud"], Path.Combine(Directory.CreateDirectory(Path.Combine(Served, "57")).FullName, hot.Name));
        server.Web.Share("hot", content["hot"]);
        string home = server.Web.Address;
        // The third address is the one for small hot updates; the first two are the ordinary
        // content servers.
        server.Web.Answer("ver/res", _ => new { res = $"{home}content/;{home}content/;{home}hot/" });
        Start();
        Finish();
        // The hash is that of the mended package, not of the one the ordinary list records.
        Assert.Equal((true, hot.Hash), (Done, PackageCheck.Hash(Path.Combine(content.Downloaded, hot.Name))));
    }

    [Fact]
    public void The_second_server_is_asked_when_the_first_keeps_failing()
    {
        // The first server has the list but no packages, so the update begins well and each fetch
        // from there fails.
        File.Copy(Path.Combine(Served, "version.cfg"), Path.Combine(Directory.CreateDirectory(content["first"]).FullName, "version.cfg"));
        server.Web.Share("first", content["first"]);
        server.Web.Answer("ver/res", _ => new { res = $"{server.Web.Address}first/;{server.Web.Address}content/" });
        Start();
        Finish();
        AssertFresh();
        // One changed package would need one question; the failures on the first server bring it
        // to four.
        Assert.Equal(4, questions);
    }

    [Fact]
    public void Content_from_another_machine_is_asked_for_over_https()
    {
        // The invalid domain is reserved and never resolves, so no real machine is reached.
        server.Web.Answer("ver/res", _ => new { res = "http://content.invalid/;http://content.invalid/;http://hot.invalid/" });
        Start();
        game!.Until(() => ResourcesManager.Instance.HasSmallHot);
        // The answer said http, and the address that is kept says https.
        Assert.Equal("https://hot.invalid/", ResourcesManager.Instance.getCDNSmallHotAddress());
    }

    [Fact]
    public void A_package_that_the_server_no_longer_lists_is_checked_all_the_same()
    {
        // Put into the installation alone, so it is laid down but does not appear in the server's
        // list.
        content.Package(content.Packaged, "old.dud", ["text old"]);
        Start();
        Finish();
        File.WriteAllText(Path.Combine(content.Downloaded, "old.dud"), "garbage");
        Start("CRC校验失败！");
        Finish();
        // The server can't supply this package, so the damage can't be repaired and the update
        // ends with the checksum message.
        Assert.Equal(ResourcesManager.Instance.GetUpdateTips(ResourceStringDefine.CRC_ERROR), Box);
    }

    [Fact]
    public void Waiting_long_at_its_question_neither_opens_a_screen_nor_slows_the_game()
    {
        Start();
        game!.Idles = true;
        game.Until(() => Box is not null);
        // Two hundred seconds of game time pass while the question is open.
        game.Frames(200, 1);
        // The frame rate must still be 60 and no screen may have opened.
        Assert.Equal((60, 0), (game.Screen.FrameRate, UIControlCenter.UIManager.OpenScreens.Count));
    }
}
