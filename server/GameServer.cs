using System.Net.Sockets;

namespace Server;

/// <summary>The game's servers on one machine: login, gate and world behind one port, the JSON services behind another.</summary>
public sealed partial class GameServer : IDisposable
{
    readonly List<Session> sessions = [];

    GameServer(ServerSettings settings)
    {
        (Settings, Log) = (settings, settings.Log);
        Dice = new(settings.Seed);
        Store = new(settings.Folder, text => Log(text));
        Call = new(this);
        Clock = new(this);
        Realms =
        [
            new(1, 1, ("丝路", "Silk Road"), settings.Ports.ElementAtOrDefault(1)),
            new(2, 1, ("雪山", "Snow Pass"), settings.Ports.ElementAtOrDefault(2)),
            new(3, 2, ("长城", "Great Wall"), settings.Ports.ElementAtOrDefault(3)),
        ];
        try
        {
            foreach (var realm in Realms) realm.Listener.Start();
            Web = new(this, settings.Ports.ElementAtOrDefault(0));
        }
        catch
        {
            foreach (var realm in Realms) realm.Listener.Dispose();     // or the next try finds these ports taken
            Store.Dispose();
            throw;
        }
        Players = new(this);
        Heartbeat.Join(this);
        Content.Join(this);
        Accounts = new(this);
        ServerList.Join(this);
        Gate = new(this);
        _ = new LoginDesk(this);
        World = new(this);
        Places = new(this);
        Features = new(this);
    }

    /// <summary>Listens on this machine only.</summary>
    public static GameServer Start(ServerSettings? settings = null)
    {
        var server = new GameServer(settings ?? new());
        server.Features.Start();
        server.Do(server.World.Recall);
        server.Clock.Start();
        server.Web.Start();
        foreach (var realm in server.Realms) _ = server.Accept(realm);
        return server;
    }

    public ServerSettings Settings { get; set; }

    /// <summary>Where the server tells what went wrong.</summary>
    public Action<string> Log { get; set; }

    /// <summary>The first server's port.</summary>
    public int Port => Realms[0].Port;

    /// <summary>All that it listens on, for another server that is to take its place.</summary>
    public int[] Ports => [Web.Port, .. Realms.Select(realm => realm.Port)];

    /// <summary>The servers that players choose from.</summary>
    public IReadOnlyList<Realm> Realms { get; }

    public ServerClock Clock { get; }
    public Dice Dice { get; }
    public Tables Tables => Tables.Built;
    public DocumentStore Store { get; }

    /// <summary>What has happened to the characters since the last start; none while all is well.</summary>
    public Damage? Damage => Store.Database.Damage;

    public Call Call { get; }
    public Places Places { get; }
    public Features Features { get; }
    public World World { get; }
    public WebServer Web { get; }
    public PlayerBook Players { get; }
    public AccountService Accounts { get; }
    public Gate Gate { get; }

    /// <summary>What players read before they log in. A text may be a JSON map from language numbers to texts.</summary>
    public List<(string Title, string Text)> Notices { get; } =
    [
        ("""{"40":"欢迎来到《灯火长路》","10":"Welcome to the Lamplit Road"}""",
         """{"40":"天黑之前，商队都在关下歇脚。点一盏灯，找几个同路人，明天一早出发。\n\n这是你自己电脑上的服务器，角色会一直留在这里。","""
        + """ "10":"Before dark every caravan rests below the gate. Light a lamp, find some company, and set out in the morning.\n\n"""
        + """This server runs on your own computer; your characters stay here."}"""),
    ];

    public void Dispose()
    {
        foreach (var realm in Realms) realm.Listener.Dispose();
        Web.Dispose();
        Clock.Stop();
        Do(World.SeeAllOff);
        Do(Clock.NoteProgress);
        Call.End();
        DropAll();
        Store.Dispose();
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
                var session = new Session(this, realm, await realm.Listener.AcceptSocketAsync().ConfigureAwait(false));
                lock (sessions) sessions.Add(session);
                session.Begin();
            }
            catch (Exception e) when (e is SocketException or IOException) { }      // that client left at the door
            catch (InvalidOperationException) { return; }                           // the listener was stopped
        }
    }
}
