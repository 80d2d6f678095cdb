using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using com.quarn.common.message;
using Server;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Tests.ServerRoom;

/// <summary>A client without a game around it: it sends what the test wants and waits for what the test expects.</summary>
public sealed class RawClient(GameServer server, Realm? realm = null) : IDisposable
{
    static readonly HttpClient http = new();

    System.Net.Sockets.TcpClient line = Connect((realm ?? server.Realms[0]).Port);
    string? key;

    public long Account { get; private set; }
    public string BossKey { get; private set; } = "";

    /// <summary>The server has hung up.</summary>
    public bool Ended => line.Client.Poll(0, SelectMode.SelectRead) && line.Available == 0;

    public JsonObject Ask(string service, object body) =>
        http.PostAsJsonAsync(server.Web.Address + service, body).Result.Content.ReadFromJsonAsync<JsonObject>().Result!;

    /// <summary>As far as the characters of that name's account.</summary>
    public L2CLoginResult LogIn(string name)
    {
        var account = Ask("login/entry", new { uid = name, token = name, platform = -100 })["account"]!;
        (Account, BossKey) = ((long)account["accountId"]!, (string)account["bossKey"]!);
        Send(new C2LLogin { AccountID = Account, BossKey = BossKey });
        return Expect<L2CLoginResult>();
    }

    /// <summary>Goes through the gate; the server's answer to its key is still to come.</summary>
    public void PassGate(L2CGateResult gate)
    {
        string[] keys = gate.LoginKey.Split('@');
        line.Dispose();
        line = Connect(int.Parse(gate.Address.Split(':')[1]));
        key = keys[0];
        Send(new C2GLogin { AccountID = Account, LoginKey = keys[1] });
    }

    public void Send(PacketDistributed message)
    {
        byte[] plain = message.ToByteArray(), body = key is null ? plain : Packet.EncryptAes(plain, key);
        var frame = new byte[Frame.HeaderLength + body.Length];
        WriteInt32BigEndian(frame, body.Length);
        WriteInt32BigEndian(frame.AsSpan(Frame.Number), (int)MessageNumbers.Of(message));
        WriteInt32BigEndian(frame.AsSpan(Frame.Code), CheckCode.Of(plain));
        body.CopyTo(frame, Frame.HeaderLength);
        line.GetStream().Write(frame);
    }

    /// <summary>The next message of that kind; others that come before it are passed over.</summary>
    public T Expect<T>() where T : PacketDistributed
    {
        var header = new byte[Frame.HeaderLength];
        while (true)
        {
            line.GetStream().ReadExactly(header);
            var body = new byte[ReadInt32BigEndian(header)];
            line.GetStream().ReadExactly(body);
            if (PacketDistributed.CreatePacket((MessageID)ReadInt32BigEndian(header.AsSpan(Frame.Number))) is T message) return (T)message.ParseFrom(body);
        }
    }

    public void Dispose() => line.Dispose();

    static System.Net.Sockets.TcpClient Connect(int port) => new("127.0.0.1", port) { ReceiveTimeout = 5000, NoDelay = true };
}
