using System.Net;
using System.Net.Sockets;

namespace Server;

/// <summary>One of the servers that players choose from. Each has its own port and its own characters.</summary>
public sealed class Realm
{
    readonly (string Chinese, string English) names;

    internal Realm(int id, int group, (string Chinese, string English) names, int port)
    {
        (Id, Group, this.names) = (id, group, names);
        Listener = new(IPAddress.Loopback, port);
    }

    public int Id { get; }
    public int Group { get; }
    public string Name => Words.Say(names.Chinese, names.English);
    public int Port => ((IPEndPoint)Listener.LocalEndpoint).Port;

    /// <summary>The port that players are told; another one where something stands between them and the server.</summary>
    public int Entry { get => field == 0 ? Port : field; set; }

    /// <summary>Under maintenance: clients see it, and can't enter.</summary>
    public bool Closed { get; set; }

    /// <summary>How many may play at once; the others wait in line.</summary>
    public int MostPlayers { get; set; } = 200;

    internal TcpListener Listener { get; }

    /// <summary>0 closed, 1 quiet, 2 busy, 3 full.</summary>
    public int Status(int playing) => Closed ? 0 : playing >= MostPlayers ? 3 : playing * 2 >= MostPlayers ? 2 : 1;
}
