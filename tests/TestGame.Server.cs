using Server;

namespace Tests;

/// <summary>The game's server, for tests that talk to one.</summary>
public sealed partial class TestGame
{
    /// <summary>To expect where a test asks in his place what his own clicks never could.</summary>
    public const string NoClickAsks = "The game asked what its server says no click can ask, and the player heard no reason.";

    GameServer? server;
    string called = Name;

    /// <summary>Server and time are another game's.</summary>
    bool isGuest;

    /// <summary>Started at the first question. What goes wrong in it fails the test like the game's own errors.</summary>
    public GameServer Server
    {
        get
        {
            if (server is not null) return server;
            Take(GameServer.Start());
            return server!;
        }
    }

    void Take(GameServer started)
    {
        server = started;
        server.Log = text => Engine.Log.Error(text);
        server.Unanswered += request => Engine.Log.Error($"No rule of the server answers {request.GetType().Name}.");
        server.Unforeseen += refusal => Engine.Log.Error($"{NoClickAsks} {refusal.StackTrace}");
    }

    /// <summary>The player as the server has him, to read; <see cref="OnServer"/> changes him.</summary>
    public Player Me => Server.World.Players.First(player => player.Role.Name == called);

    /// <summary>Does something on the server as one call, and lets the client hear of it.</summary>
    public void OnServer(Action<Player> work) => OnServer(me =>
    {
        work(me);
        return true;
    });

    public T OnServer<T>(Func<Player, T> work)
    {
        Settle();
        T answer = default!;
        Aside(() => answer = Server.Ask(() => work(Me)));
        Frames(2);
        return answer;
    }

    /// <summary>The line breaks; the player agrees to connect again, and is back in the world.</summary>
    /// <param name="away">Seconds that he waits before.</param>
    /// <param name="unheard">What still happens on the server; the news of it is lost.</param>
    public void CutLine(int away = 0, Action<Player>? unheard = null)
    {
        var lost = Me.Session!;
        Server.Ask(() =>
        {
            unheard?.Invoke(Me);
            lost.Drop();
            return true;
        });
        Pass(away, frame: 1);
        Until(() => Box is not null || IsBack(), seconds: .1f);
        if (!IsBack()) Answer(ok: true);
        Until(IsBack, seconds: .1f);

        bool IsBack() => ModuleHelper.loginModule is { ReconnectState: EnumReconnectState.Normal } && !IsLoading
            && Server.World.Players.Any(player => player is { IsLoading: false, Session: { } again }
            && again != lost && player.Role.Name == called);
    }

    /// <summary>Connects the game to its server.</summary>
    public void Connect()
    {
        SingletonManager.RegisteSingleton(NetManager.Instance);
        bool? connected = null;
        NetManager.Instance.Connect("127.0.0.1", Server.Port, answer => connected = answer);
        Until(() => connected is not null);
        Assert.True(connected);
        Until(() => Server.Sessions.Length > 0);        // the server takes its turn, too
    }
}
