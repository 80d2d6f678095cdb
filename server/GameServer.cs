using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using com.quarn.common.message;

namespace Server;

/// <summary>
/// The game's servers on one machine: login, gate and world behind one port, the JSON services behind another.
/// All that decides runs on one thread, call after call, so features need no locks; sockets read and write beside it.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    readonly TcpListener listener;
    readonly BlockingCollection<Action> calls = [];
    readonly Thread thread;
    readonly Dictionary<Type, Action<Session, PacketDistributed>> handlers = [];
    readonly List<Session> sessions = [];

    GameServer(int port, int webPort)
    {
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        Web = new(this, webPort);
        thread = new(Run) { IsBackground = true, Name = "game server" };

        // A feature joins by its line.
        Heartbeat.Join(this);
        Content.Join(this);
    }

    /// <summary>Listens on this machine only; port 0 takes a free one.</summary>
    public static GameServer Start(int port = 0, int webPort = 0)
    {
        var server = new GameServer(port, webPort);
        server.thread.Start();
        _ = server.Accept();
        return server;
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public WebServer Web { get; }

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
        listener.Dispose();
        Web.Dispose();
        DropAll();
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

    async Task Accept()
    {
        try
        {
            while (true)
            {
                var session = new Session(this, await listener.AcceptSocketAsync());
                lock (sessions) sessions.Add(session);
                session.Begin();
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }      // the listener was stopped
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
