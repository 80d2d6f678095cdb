/*
 * Checks over raw TCP sockets how the server keeps sessions apart, when a frame is damaged and
 * when clients use different keys. xUnit makes a new instance for each case, so each has its own
 * server and log. Packet.G_AesKey outlives the instance, which is why Dispose clears it for the
 * next test.
 */
using System.Net.Sockets;
using com.quarn.common.message;
using Server;

namespace Tests.ServerRoom;

public sealed class SessionTests : IDisposable
{
    readonly GameServer server = GameServer.Start();
    readonly List<string> log = [];

    public SessionTests() => server.Log = text => { lock (log) log.Add(text); };

    public void Dispose()
    {
        server.Dispose();
        Packet.G_AesKey = null;
    }

    [Theory]
    [InlineData(0, 0xFF, "no body has")]
    [InlineData(1, 0x7F, "no body has")]
    [InlineData(6, 0x7F, "no message has the number")]
    [InlineData(19, 0xFF, "check code")]
    [InlineData(25, 0x01, "check code")]
    public void A_frame_that_was_altered_ends_the_session_alone(int place, byte value, string reason)
    {
        using var other = Connect();
        using var client = Connect();
        var frame = Packet.Encode(308, new CGheartbeatClientSend { AccountID = 5 }.ToByteArray(), isHeader: true);
        byte[] altered = [.. frame];
        altered[place] = value;
        // One send carries a good frame, the altered one and 5000 zero bytes. The zeros must lead
        // neither to another counted message nor to a second line in the log.
        client.Send([.. frame, .. altered, .. new byte[5000]]);
        while (Read(client) > 0) { }
        Assert.Equal(1, server.Ask(server.CountOf<CGheartbeatClientSend>));
        lock (log) Assert.Contains(reason, Assert.Single(log));
        // The client that connected before the damage must still be served, which lifts the count
        // from 1 to 2.
        other.Send(Packet.Encode(308, new CGheartbeatClientSend().ToByteArray(), isHeader: true));
        while (server.CountOf<CGheartbeatClientSend>() < 2) Assert.True(Read(other) > 0);
    }

    [Fact]
    public void Several_clients_each_with_a_key_of_its_own_are_told_apart()
    {
        var heard = new List<(Session, long)>();
        // Ending the session from the handler is what lets the read loop below finish.
        server.On<CGheartbeatClientSend>((session, beat) => { heard.Add((session, beat.AccountID)); session.End(); });
        var clients = Enumerable.Range(0, 4).Select(_ => Connect()).ToArray();
        for (int i = 0; i < clients.Length; i++)
        {
            // Encode takes no key, so each client's key has to be in place before his frame is
            // made. The first client has none.
            Packet.G_AesKey = i == 0 ? null : server.NewKey();
            clients[i].Send(Packet.Encode(308, new CGheartbeatClientSend { AccountID = i }.ToByteArray(), isHeader: true));
        }
        foreach (var client in clients)
        {
            while (Read(client) > 0) { }
            client.Dispose();
        }
        // Sorted, because the sessions may be heard in any order.
        Assert.Equal([0L, 1L, 2L, 3L], heard.Select(one => one.Item2).Order());
        Assert.Equal(4, heard.Select(one => one.Item1).Distinct().Count());
    }

    Socket Connect()
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = (int)Frames.Patience.TotalMilliseconds };
        socket.Connect("127.0.0.1", server.Port);
        return socket;
    }

    /// <summary>How many bytes came; 0 when the server has hung up or cut the line.</summary>
    static int Read(Socket socket)
    {
        // A timeout is let through as an exception, so a silent server fails the test instead of
        // passing for one that hung up.
        try { return socket.Receive(new byte[4096]); }
        catch (SocketException e) when (e.SocketErrorCode != SocketError.TimedOut) { return 0; }
    }
}
