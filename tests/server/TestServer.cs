using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

/// <summary>
/// A server without a game around it, on the test's time. What it logs fails the test, unless the test takes it from <see
/// cref="Log"/>.
/// </summary>
public sealed class TestServer : IDisposable
{
    readonly TestTime time;
    readonly List<RawClient> clients = [];
    TempFolder? folder;

    /// <param name="keeps">Whether it still knows its players after a restart.</param>
    public TestServer(ServerSettings? settings = null, bool keeps = false, TestTime? time = null)
    {
        this.time = time ??= new();
        folder = keeps ? new() : null;
        Server = Start((settings ?? new()) with { Time = time, Seed = settings?.Seed ?? 1, Log = Log.Add, Folder = folder?.Path });
    }

    /// <summary>Where it keeps what it knows.</summary>
    public TempFolder Folder => folder ?? throw new InvalidOperationException("This server keeps nothing.");

    public GameServer Server { get; private set; }
    public List<string> Log { get; } = [];

    /// <summary>A client that stands in the world, and has heard all that it was told on the way.</summary>
    public RawClient Join(string name = "Lin", int career = 101)
    {
        var client = Connect();
        client.Play(name, career);
        client.Hear(new CGEnterSceneOk { Flag = 1 });
        return client;
    }

    public RawClient Connect()
    {
        clients.Add(new(Server));
        return clients[^1];
    }

    /// <summary>Breaks a client's line, and waits until the server has noticed.</summary>
    public void Cut(RawClient client)
    {
        client.Dispose();
        Frames.Await(() => Server.Ask(() => Server.World.Find(client.Id)?.Session is null));
    }

    public Player this[RawClient client] => Server.World.Find(client.Id)!;

    /// <summary>Does something with a client's player as one call; what it throws is thrown here.</summary>
    public void Do(RawClient client, Action<Player> work) => Server.Ask(() =>
    {
        work(this[client]);
        return true;
    });

    public void Pass(double seconds)
    {
        for (double left = seconds; left > 0; left--) Skip(TimeSpan.FromSeconds(Math.Min(left, 1)));
    }

    public void Skip(TimeSpan span)
    {
        time.Advance(span);
        Server.CatchUp();
    }

    /// <param name="meanwhile">Called while no server runs.</param>
    public void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = Start(Server.Settings);
    }

    /// <summary>As after a crash or a power cut: the next server begins with the data as it lies while this one still runs.</summary>
    public void Crash()
    {
        var (before, copy) = (Folder, new TempFolder());
        Server.Ask(() =>
        {
            foreach (string file in Directory.GetFiles(before.Path)) File.Copy(file, copy[Path.GetFileName(file)]);
            return true;
        });
        Server.Dispose();
        before.Dispose();
        folder = copy;
        Server = Start(Server.Settings with { Folder = copy.Path });
    }

    public void Dispose()
    {
        Server.Dispose();
        foreach (var client in clients) client.Dispose();
        folder?.Dispose();
        Assert.True(Log is [], string.Join('\n', Log));
    }

    GameServer Start(ServerSettings settings)
    {
        var server = GameServer.Start(settings);
        server.Unanswered += request => Log.Add($"No rule of the server answers {request.GetType().Name}.");
        return server;
    }
}
