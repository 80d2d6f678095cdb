/*
 * Runs Lua snippets against the engine and compares what they print or log with expected lines.
 * The constructor starts the runtime and hooks the log. Run notes the calling thread and hands the
 * code to LuaManager, and Listen gathers the lines that this thread writes. Script globals outlive
 * one Run, so a test can prepare something in one snippet and use it in the next.
 */
using Engine;

namespace Tests.ClientRoom;

public class LuaTests : IDisposable
{
    readonly List<string> lines = [];
    int thread;         // others may still have something to say

    public LuaTests()
    {
        Runtime.Start(new Devices());
        Log.Written += Listen;
    }

    public void Dispose() => Log.Written -= Listen;

    /// <summary>
    /// The level is ignored, so print, Info and error lines land in one list, in the order they
    /// were written.
    /// </summary>
    void Listen(LogLevel level, string line)
    {
        if (Environment.CurrentManagedThreadId == thread) lines.Add(line);
    }

    void Run(string code)
    {
        // Set before the code runs, because Listen compares thread ids at the moment a line is
        // written.
        thread = Environment.CurrentManagedThreadId;
        LuaManager.Instance.DoHotFixOnline(code);
    }

    [Fact]
    public void Scripts_reach_nodes_vectors_and_lists()
    {
        Run("""
            local node = game.Node("door")
            node.LocalPosition = game.Vector3(1, 2, 3) + game.Vector3(1, 0, 0) * 2
            node.Layer = 8
            local child = game.Node("handle", node)
            print(node:Find("handle").Path, node.LocalPosition.X, child.Parent == node, node:Find("none") == nil)
            local list = game.List()
            list:Add(4)
            game.Log.Info("count " .. list.Count)
            """);
        Assert.Equal(["door/handle\t3\ttrue\ttrue", "count 1"], lines);
        Assert.Equal(8, Node.FindInScenes("door")!.Layer);
    }

    [Fact]
    public void Scripts_hear_buttons()
    {
        var button = new Node("button");
        Run("""
            game.UIExtraManager.SetButtonEventHandler(game.Node.FindInScenes("button"), 0,
                function(button, args, price) print(button.Node.Name, args, price) end, 5)
            """);
        // The click hands over no arguments, so the script sees nil between the button and the 5
        // it gave when subscribing.
        button.Get<ButtonScript>()!.OnClick();
        Assert.Equal(["button\tnil\t5"], lines);
    }

    [Fact]
    public void Scripts_hear_notifications_until_they_stop_and_their_threads_run_them_on_the_main_one()
    {
        Run("""
            local bus = game.MessageController.Instance
            local function hear(notification) print(notification.Content) end
            bus:AddNotification("lit", hear)
            bus:SendNotification("lit", nil, "lamp")
            bus:RemoveNotification("lit", hear)
            bus:SendNotification("lit", nil, "unheard")
            local worker = game.MyThread()
            worker.OnUpdateEvent = function() worker:OnStop(); print(game.Util.GetParamsLength(nil)) end
            worker:Start()
            """);
        // The worker's function can print only once On_Update is pumped here. Listen drops lines
        // from other threads, so the arrival of "0" also proves that the function ran on this one.
        Frames.Until(() =>
        {
            LuaManager.Instance.On_Update(0);
            return lines.Count == 2;
        });
        Assert.Equal(["lamp", "0"], lines);
    }

    [Fact]
    public void A_fix_takes_the_place_of_an_operation_for_all_scripts_after_it()
    {
        Run("""game.hotfix(game.Curve, "At", function(curve, time) return 7 end)""");
        // A separate run, so the replacement must outlast the script that made it. It returns 7
        // whatever the curve and time.
        Run("""print(game.Curve.Linear:At(0.5))""");
        Assert.Equal(["7"], lines);
    }

    [Theory]
    [InlineData("io.open('/etc/passwd')")]
    [InlineData("os.execute('true')")]
    [InlineData("dofile(script)")]
    [InlineData("assert(loadfile(script))")]
    [InlineData("package.path = script; require('sound')")]
    [InlineData("require('nothing')")]
    [InlineData("game.Node('a'):GetType()")]
    [InlineData("game.WebRequest('file:///etc/passwd')")]
    [InlineData("game.Node('a').Nonsense = 1")]
    [InlineData("this is no code")]
    public void What_scripts_may_not_do_fails_to_its_caller_and_can_be_caught(string code)
    {
        using var folder = new TempFolder();
        // The file exists and is valid Lua, so dofile, loadfile and require can't fail merely
        // because nothing is there.
        folder.Write("sound.lua", "return 1");
        // Long brackets keep backslashes in the path from being read as escapes.
        Run($"script = [[{folder["sound.lua"]}]]");
        Assert.ThrowsAny<Exception>(() => Run(code));
        // Code that doesn't parse would break the wrapping script too, so pcall would never get to
        // run.
        if (code.StartsWith("this")) return;
        Run($"print(pcall(function() {code} end))");
        // The first line has to be pcall's answer, so the uncaught failure before it must not have
        // logged anything on this thread.
        Assert.StartsWith("false\t", lines[0]);
    }

    [Fact]
    public void Empty_code_is_an_error_in_the_log()
    {
        Run("");
        Assert.Equal(["在线注入的代码为空！"], lines);
    }
}
