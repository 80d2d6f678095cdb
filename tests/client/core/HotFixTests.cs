/*
 * Packs small Lua scripts into a bundle, lets the game take the bundle up and checks by the
 * printed lines which scripts DoHotFix runs. The constructor collects the scripts, packs them and
 * starts the game, and only then listens to the log. Each test calls Update first, which brings
 * the bundle into the data folder, then loads it and runs the corrections.
 */
using Engine;
using Tests.ClientRoom.Content;

namespace Tests.ClientRoom;

public sealed class HotFixTests : IDisposable
{
    const string package = "pkg_lua_hotfix.dud";

    readonly TestContent content = new();
    readonly List<string> lines = [];
    readonly TestGame game;

    public HotFixTests()
    {
        // This script pulls in tools by require, so the line of tools comes first, and only once.
        // Script b fails, and c merely mentions game.hotfix without calling it, yet still runs.
        Add("a", """game.hotfix(game.Sphere, "At", function() end) print("a " .. require("tools").name)""");
        Add("b", "game.hotfix() error('b is broken')");
        Add("c", """local f = game.hotfix print("c")""");
        Add("tools", """print("tools") return { name = "from tools" }""");
        content.Package(content.Packaged, package, scripts);
        game = TestGame.Start();
        Log.Written += Listen;
    }

    string[] scripts = [];

    void Add(string name, string code) => scripts = [.. scripts, $"text {name} LuaScripts/{name}.lua.txt {code}"];

    void Listen(LogLevel level, string line)
    {
        if (level == LogLevel.Info) lines.Add(line);
    }

    public void Dispose()
    {
        // Log.Written is static and would go on calling this instance after its test.
        Log.Written -= Listen;
        game.Dispose();
        content.Dispose();
    }

    void Update()
    {
        ResourcesManager.Instance.InitUpdateTips();
        game.CheckPackages();
    }

    [Fact]
    public void Every_correction_runs_in_order_and_one_that_fails_stops_no_other()
    {
        Update();
        AssetBundleManager.Instance.LoadAssetBundle(package);
        game.Expect("The script b failed");
        LuaManager.Instance.DoHotFix();
        Assert.Equal(["tools", "a from tools", "c"], lines);
    }

    [Fact]
    public void Nothing_runs_from_a_package_that_was_tampered_with()
    {
        Update();
        AssetBundleManager.Instance.LoadAssetBundle(package);
        // The bundle is loaded already, so the refusal shows that DoHotFix looks at the file on
        // disk again.
        string file = Path.Combine(AppConst.GetDataPath(), package);
        byte[] bytes = File.ReadAllBytes(file);
        bytes[bytes.Length / 2] ^= 1;       // the last 20 bytes stay as they were
        File.WriteAllBytes(file, bytes);
        game.Expect("No script of pkg_lua_hotfix.dud runs");
        LuaManager.Instance.DoHotFix();
        Assert.Empty(lines);
    }
}
