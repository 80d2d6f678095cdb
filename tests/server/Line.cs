using System.Net;
using System.Net.Sockets;
using Server;

namespace Tests.ServerRoom;

/// <summary>A line between players and a server that can be cut: nothing gets through then, and nobody is told.</summary>
public sealed class Line : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<System.Net.Sockets.TcpClient> ends = [];
    readonly Realm realm;

    /// <summary>From now on players are told to take this way.</summary>
    public Line(Realm realm)
    {
        this.realm = realm;
        listener.Start();
        realm.Entry = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Accept();
    }

    public volatile bool Cut;

    /// <summary>Ends the connections there are, as a router does that has forgotten them.</summary>
    public void Drop()
    {
        lock (ends) foreach (var end in ends) end.Dispose();
    }

    public void Dispose()
    {
        listener.Dispose();
        Drop();
    }

    async Task Accept()
    {
        try
        {
            while (true)
            {
                var player = await listener.AcceptTcpClientAsync();
                var server = new System.Net.Sockets.TcpClient("127.0.0.1", realm.Port);
                lock (ends) ends.AddRange([player, server]);
                _ = Carry(player, server);
                _ = Carry(server, player);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    async Task Carry(System.Net.Sockets.TcpClient from, System.Net.Sockets.TcpClient to)
    {
        var buffer = new byte[4096];
        try
        {
            while (await from.GetStream().ReadAsync(buffer) is > 0 and var length)
            {
                while (Cut) await Task.Delay(1);
                await to.GetStream().WriteAsync(buffer.AsMemory(0, length));
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException or InvalidOperationException) { }
        to.Dispose();
    }
}
