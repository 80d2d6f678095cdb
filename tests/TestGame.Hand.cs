using System.Diagnostics;
using Engine;
using Engine.UI;

namespace Tests;

/// <summary>A game in a real window, in real time, played from outside with the machine's own mouse and keys.</summary>
public sealed partial class TestGame
{
    readonly Stopwatch played = Stopwatch.StartNew();
    double lastPlayed;

    /// <summary>As players get it: it updates itself and asks for their name.</summary>
    public static TestGame ForHands()
    {
        var window = new TestWindow(1280, 720, touchable: true);
        var server = global::Server.GameServer.Start();
        string before = App.DataFolder;
        App.DataFolder = contentFolder.Value;
        var game = new TestGame(new() { WebAddress = server.Web.Address }, GameStateManager.UpdateState, window) { folderBefore = before };
        game.Take(server);
        Hand("search --name ^test$ windowmove --sync 0 0 windowfocus --sync");
        return game;
    }

    /// <summary>Lets the game run until something is so.</summary>
    public void Play(Func<bool> until) => Tests.Frames.Await(until, meanwhile: () =>
    {
        double now = played.Elapsed.TotalSeconds;
        Runtime.Frame((float)(now - lastPlayed));
        lastPlayed = now;
    });

    public void Play(double seconds)
    {
        double end = played.Elapsed.TotalSeconds + seconds;
        Play(() => played.Elapsed.TotalSeconds > end);
    }

    /// <summary>Waits for a screen, and until it has come to rest.</summary>
    public T See<T>(EnumUIType type) where T : BaseUI
    {
        Play(() => Opened<T>(type) is { State: EnumObjectState.Ready });
        Play(.5);
        return Opened<T>(type)!;
    }

    public void Press(Component screen, string path)
    {
        var node = screen.Node.Find(path)!;
        var widget = node.Get<Widget>()!;
        var place = UIRoot.Current!.ToPixels(node.ToWorld(new((widget.Min + widget.Max) / 2, 0)));
        Hand($"mousemove {place.X:0} {Runtime.Devices.Screen.Height - place.Y:0} mousedown 1");
        Play(() => Input.Primary);
        Hand("mouseup 1");
        Play(() => !Input.Primary);
    }

    /// <summary>Moves the pressed mouse; the figure in the scene turns with it.</summary>
    public void Drag(int fromX, int fromY, int byX)
    {
        Hand($"mousemove {fromX} {fromY} mousedown 1");
        Play(() => Input.Primary);
        for (int i = 1; i <= 10; i++)
        {
            Hand($"mousemove {fromX + byX * i / 10} {fromY}");
            Play(.03);
        }
        Hand("mouseup 1");
        Play(() => !Input.Primary);
    }

    public void Strike(string key)
    {
        Hand("key " + key);
        Play(.2);
    }

    public void Type(string text)
    {
        using var hand = Process.Start("xdotool", ["type", "--delay", "60", text]);
        Play(() => hand.HasExited);
        Play(.2);
    }

    /// <summary>Keeps what is in the window, in build/road.</summary>
    public void Keep(string name)
    {
        using var picture = Picture();
        Pictures.Write(picture, Path.Combine(Pictures.Root(), "build", "road", name + ".jpg"));
    }

    /// <summary>Moves the machine's own mouse and keys.</summary>
    public static void Hand(string commands)
    {
        using var tool = Process.Start("xdotool", commands);
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
    }
}
