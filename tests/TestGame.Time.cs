using Server;

namespace Tests;

/// <summary>Time that passes for client and server alike. In the world each frame moves it, and waits for what is on the line.</summary>
public sealed partial class TestGame
{
    readonly TestTime time = new();
    int knownPort;
    Session? line;
    bool hasPlayed;

    /// <summary>Runs what is no work of the client: the server's rules, and waiting for the line. A bench stops its watch there.</summary>
    public Action<Action> Aside { get; set; } = static work => work();

    /// <summary>Lets the game run for so many seconds.</summary>
    /// <param name="frame">Up to 2 s the server still has every tick; long frames are for a client that only watches.</param>
    public void Pass(double seconds, float frame = ServerClock.TickSeconds) => Frames((int)Math.Round(seconds / frame), frame);

    /// <summary>Lets the game run until something is so; it fails after so many of the game's seconds.</summary>
    /// <param name="meanwhile">Is done before each step.</param>
    public void PlayUntil(Func<bool> done, int seconds = 30, Action? meanwhile = null, double step = .2)
    {
        for (int steps = 0; steps < Math.Round(seconds / step) && !done(); steps++)
        {
            meanwhile?.Invoke();
            Pass(step);
        }
        Assert.True(done(), $"Not within {seconds} s, in scene {SceneParamManager.Instance.SceneId}.");
    }

    /// <summary>Somebody sets the machine's clock back.</summary>
    public void SetClockBack(TimeSpan span) => time.SetBack(span);

    /// <summary>Leaps ahead, as if the machine had slept: timers that fall into the gap run once, at its end.</summary>
    public void Skip(TimeSpan span)
    {
        time.Advance(span);
        Frames(2);
    }

    /// <summary>Before the world, and while a scene loads, the time stands still: how fast the disk is, is no part of any test.</summary>
    void KeepInStep(bool inStep = true)
    {
        Tests.Frames.BeforeEach = inStep ? Step : null;
        hasPlayed |= inStep;
    }

    void TakeTurns(bool inTurns = true) =>
        (Tests.Frames.One, TcpClient.ReadsInCrowds) = (inTurns ? FrameInTurn : Engine.Runtime.Frame, !inTurns);

    /// <summary>The server answers between the frames, never within one; so a test takes the same course on every machine.</summary>
    void FrameInTurn(float seconds)
    {
        Settle();
        lock (Server.Door) Engine.Runtime.Frame(seconds);
        Settle();
    }

    void Settle() => Aside(() =>
    {
        AwaitLine();
        Tests.Frames.Await(static () => !HttpTranslateManager.Instance.IsAsking, "A web service never answered.");
        AwaitQuiet();
    });

    void Step(float seconds)
    {
        Settle();
        if (Array.Exists(Server.Sessions, one => one.ClientPort == NetManager.Instance.Traffic.Port && one.Player is { IsLoading: true }))
            return;
        if (!isGuest) time.Advance(TimeSpan.FromSeconds(seconds));
        Aside(() =>
        {
            Server.CatchUp();
            AwaitQuiet();
        });
    }

    /// <summary>Until both ends know that a connection has begun or ended. Else game time would race a busy machine's sockets.</summary>
    void AwaitLine()
    {
        if (line is { IsOpen: false } lost)
            Tests.Frames.Await(() => NetManager.Instance.Traffic.Port != lost.ClientPort && !Server.Sessions.Contains(lost),
                "A broken line was never noticed.");
        Tests.Frames.Await(static () => !NetManager.Instance.IsConnecting, "An attempt to connect never ended.");
        int port = NetManager.Instance.Traffic.Port;
        if (port == 0) line = null;
        if (port == 0 || port == knownPort) return;
        knownPort = port;
        line = null;
        bool isOurs = Server.Realms.All(realm => realm.Entry == realm.Port);       // else the server never sees this port
        if (isOurs)
            Tests.Frames.Await(() => (line = Array.Find(Server.Sessions, one => one.ClientPort == port)) is not null
                || NetManager.Instance.Traffic.Port != port, "The server never took the line.");
    }

    /// <summary>Until each side has all that the other sent. A line that a test has put between them isn't waited for.</summary>
    void AwaitQuiet()
    {
        Tests.Frames.Await(IsQuiet, "The line never came to rest.");

        bool IsQuiet()
        {
            var (port, sent, arrived) = NetManager.Instance.Traffic;
            return Array.Find(Server.Sessions, one => one.ClientPort == port) is not { } session || session.Frames == (arrived, sent);
        }
    }
}
