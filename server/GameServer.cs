using System.Collections.Concurrent;
using System.Net.Sockets;
using com.quarn.common.message;

namespace Server;

/// <summary>
/// The game's servers on one machine: login, gate and world behind one port, the JSON services behind another.
/// All that decides runs on one thread, call after call, so features need no locks; sockets read and write beside it.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    readonly BlockingCollection<Action> calls = [];
    readonly Thread thread;
    readonly Dictionary<Type, Action<Session, PacketDistributed>> handlers = [];
    readonly List<Session> sessions = [];

    GameServer(int port, int webPort, string? folder)
    {
        Realms = [new(1, 1, Words.Say("丝路", "Silk Road"), port), new(2, 1, Words.Say("雪山", "Snow Pass"), 0), new(3, 2, Words.Say("长城", "Great Wall"), 0)];
        Players = new(folder is null ? null : Path.Combine(folder, "players.json"), text => Log(text));
        Web = new(this, webPort);
        thread = new(Run) { IsBackground = true, Name = "game server" };

        // A feature joins by its line.
        Heartbeat.Join(this);
        Content.Join(this);
        Accounts = new(this);
        ServerList.Join(this);
        Gate = new(this);
        _ = new LoginDesk(this);
        World = new(this);
        Lines.Join(this);
    }

    /// <summary>Listens on this machine only; port 0 takes a free one.</summary>
    /// <param name="folder">Where characters are kept; without one they end with the server.</param>
    public static GameServer Start(int port = 0, int webPort = 0, string? folder = null)
    {
        var server = new GameServer(port, webPort, folder);
        server.thread.Start();
        foreach (var realm in server.Realms) _ = server.Accept(realm);
        return server;
    }

    /// <summary>The first server's port.</summary>
    public int Port => Realms[0].Port;

    /// <summary>The servers that players choose from.</summary>
    public IReadOnlyList<Realm> Realms { get; }

    public WebServer Web { get; }
    public PlayerBook Players { get; }
    public AccountService Accounts { get; }
    public Gate Gate { get; }
    public World World { get; }

    /// <summary>What players read before they log in. A text may be a JSON map from language numbers to texts.</summary>
    public List<(string Title, string Text)> Notices { get; } =
    [
        ("""{"40":"欢迎来到灯火长路","10":"Welcome to the Lamplit Road"}""",
         """{"40":"天黑之前，商队都在关下歇脚。点一盏灯，找几个同路人，明天一早出发。\n\n这是你自己电脑上的服务器，角色会一直留在这里。","10":"Before dark every caravan rests below the gate. Light a lamp, find some company, and set out in the morning.\n\nThis server runs on your own computer; your characters stay here."}"""),
    ];

    /// <summary>Where the server tells what went wrong.</summary>
    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>Sets what happens with a kind of message; the last handler set counts.</summary>
    public void On<T>(Action<Session, T> handler) where T : PacketDistributed =>
        handlers[typeof(T)] = (session, message) => handler(session, (T)message);

    /// <summary>Calls on the server's thread, after all that was asked for before.</summary>
    public void Do(Action call)
    {
        try { calls.Add(call); }
        catch (InvalidOperationException) { }       // the server has ended
    }

    /// <summary>As <see cref="Do"/>, with an answer to wait for.</summary>
    public Task<T> Ask<T>(Func<T> call)
    {
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Do(() =>
        {
            try { answer.SetResult(call()); }
            catch (Exception e) { answer.SetException(e); }
        });
        return answer.Task;
    }

    public void Dispose()
    {
        foreach (var realm in Realms) realm.Listener.Dispose();
        Web.Dispose();
        DropAll();
        Do(Players.Save);
        calls.CompleteAdding();
        if (Thread.CurrentThread != thread) thread.Join();
    }

    internal void Handle(Session session, PacketDistributed message)
    {
        received.AddOrUpdate(message.GetType(), _ => (message, 1), (_, seen) => (message, seen.Count + 1));
        Heard?.Invoke(session, message);
        if (handlers.TryGetValue(message.GetType(), out var handler)) handler(session, message);
    }

    internal void Forget(Session session)
    {
        lock (sessions) sessions.Remove(session);
    }

    async Task Accept(Realm realm)
    {
        while (true)
        {
            try
            {
                var session = new Session(this, realm, await realm.Listener.AcceptSocketAsync());
                lock (sessions) sessions.Add(session);
                session.Begin();
            }
            catch (Exception e) when (e is SocketException or IOException) { }      // that client left at the door
            catch (InvalidOperationException) { return; }                           // the listener was stopped
        }
    }

    void Run()
    {
        foreach (var call in calls.GetConsumingEnumerable())
        {
            try { call(); }
            catch (Exception e) { Log(e.ToString()); }
        }
    }
}
