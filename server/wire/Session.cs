using System.Net.Sockets;

namespace Server;

/// <summary>One connected client.</summary>
public sealed partial class Session
{
    readonly GameServer server;
    readonly Socket socket;
    readonly NetworkStream stream;
    readonly Notes notes;

    internal Session(GameServer server, Realm realm, Socket socket)
    {
        notes = new(server.Call);
        socket.NoDelay = true;
        ClientPort = ((System.Net.IPEndPoint)socket.RemoteEndPoint!).Port;
        this.server = server;
        Realm = realm;
        this.socket = socket;
        stream = new(socket, ownsSocket: true);
    }

    /// <summary>The server that the client has chosen.</summary>
    public Realm Realm { get; }

    public int ClientPort { get; }

    /// <summary>Who plays over this line; none before the world's login.</summary>
    public Player? Player { get; internal set; }

    /// <summary>Called in a call of its own when the client is gone.</summary>
    public event Action? Ended;

    /// <summary>What a feature keeps about this client, made at the first question.</summary>
    public T Get<T>() where T : class, new() => notes.Get<T>();

    /// <summary>Sends a message; a result other than 0 tells the client that its request was refused.</summary>
    /// <remarks>Within a call it leaves when the call has been kept.</remarks>
    public void Send(PacketDistributed message, int result = 0) => server.Call.Post(this, new(message, result));

    /// <summary>The login server's way to say why something can't be, by the number of a text.</summary>
    public void Refuse(int text, params ReadOnlySpan<string> words)
    {
        var refusal = new ErrorMessage { ErrorCode = text };
        foreach (string word in words) refusal.AddParams(word);
        Send(refusal);
    }

    /// <summary>Hangs up once all that was sent is on its way.</summary>
    public void End() => server.Call.Then(() =>
    {
        Flush();
        lock (gate)
        {
            ending = true;
            if (!sending) EndSending();
        }
    });

    /// <summary>False once the line is cut or has ended.</summary>
    public bool IsOpen => stream.CanRead;

    /// <summary>Cuts the line.</summary>
    public void Drop() => stream.Dispose();

    internal void Begin()
    {
        string clock = $$"""{"serverTime":{{server.Clock.Read()}},"timezone":"{{server.Clock.Zone}}"}""";
        Write(new(WireFrame.ConnectionReply, System.Text.Encoding.UTF8.GetBytes(clock), 0));
        Flush();
        _ = Task.Run(Read);
    }

    async Task Read()
    {
        try
        {
            while (await ReadMessage() is { } message)
            {
                lock (server.Door) server.Handle(this, message);
                Interlocked.Increment(ref framesHandled);
            }
        }
        catch (Exception e) when (e is InvalidDataException or InvalidMessageException)
        {
            if (keyIsLost) await SendAway();
            else server.Log($"A client was cut off: {e.Message}");
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { }      // the line is gone
        Drop();
        server.Do(() => Ended?.Invoke());
        server.Forget(this);
    }

    /// <summary>The client's key has been forgotten: its player has to log in again.</summary>
    async Task SendAway()
    {
        Send(new G2CRelogin());
        End();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(5));
        try { await stream.CopyToAsync(Stream.Null, patience.Token); }     // hanging up on unread bytes would take the message back
        catch (Exception e) when (e is IOException or ObjectDisposedException or OperationCanceledException) { }
    }
}
