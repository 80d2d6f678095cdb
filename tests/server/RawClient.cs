using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using com.quarn.common.message;
using Server;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Tests.ServerRoom;

/// <summary>A client without a game around it: it sends what the test wants and waits for what the test expects.</summary>
public sealed class RawClient(string webAddress, int port) : IDisposable
{
    static readonly HttpClient http = new();

    System.Net.Sockets.TcpClient line = Connect(port);
    string? key;

    public RawClient(GameServer server, Realm? realm = null) : this(server.Web.Address, (realm ?? server.Realms[0]).Port) { }

    public long Account { get; private set; }
    public long Id { get; private set; }
    public string BossKey { get; private set; } = "";

    public JsonObject Ask(string service, object body) =>
        http.PostAsJsonAsync(webAddress + service, body).Result.Content.ReadFromJsonAsync<JsonObject>().Result!;

    /// <summary>As far as the characters of that name's account.</summary>
    public L2CLoginResult LogIn(string name)
    {
        var account = Ask("login/entry", new { uid = name, token = name, platform = -100 })["account"]!;
        (Account, BossKey) = ((long)account["accountId"]!, (string)account["bossKey"]!);
        Send(new C2LLogin { AccountID = Account, BossKey = BossKey });
        return Expect<L2CLoginResult>();
    }

    /// <summary>
    /// All the way into the world with the character of that name, which is made if there is none. The scene is still to be
    /// loaded.
    /// </summary>
    public GCEnterScene Play(string name, int career = 101)
    {
        if (LogIn(name).rolesList is [var role, ..]) Send(new C2LGate { RoleID = role.RoleID });
        else Send(new C2LCreateRole { Career = career, RoleName = name });
        PassGate(Expect<L2CGateResult>());
        var entry = Expect<GCEnterScene>();
        Id = entry.MySelf.ObjId;
        return entry;
    }

    /// <summary>Sends some requests, and gives all that the server has said by the time it is through with them.</summary>
    public List<PacketDistributed> Hear(params PacketDistributed[] requests)
    {
        foreach (var request in requests) Send(request);
        Send(new CGheartbeatClientSend());
        var heard = new List<PacketDistributed>();
        while (Expect<PacketDistributed>() is var message and not GCheartbeatServerBack) heard.Add(message);
        return heard;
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
        var frame = new byte[WireFrame.HeaderLength + body.Length];
        WriteInt32BigEndian(frame, body.Length);
        WriteInt32BigEndian(frame.AsSpan(WireFrame.Number), (int)MessageNumbers.Of(message));
        WriteInt32BigEndian(frame.AsSpan(WireFrame.Code), CheckCode.Of(plain));
        body.CopyTo(frame, WireFrame.HeaderLength);
        line.GetStream().Write(frame);
    }

    /// <summary>The next message of that kind; others that come before it are passed over.</summary>
    public T Expect<T>() where T : PacketDistributed
    {
        var header = new byte[WireFrame.HeaderLength];
        while (true)
        {
            line.GetStream().ReadExactly(header);
            var body = new byte[ReadInt32BigEndian(header)];
            line.GetStream().ReadExactly(body);
            if (PacketDistributed.CreatePacket((MessageID)ReadInt32BigEndian(header.AsSpan(WireFrame.Number))) is T message)
                return (T)message.ParseFrom(body);
        }
    }

    /// <summary>From now on all that comes is read and thrown away.</summary>
    public Task Discard() => line.GetStream().CopyToAsync(Stream.Null);

    public void Dispose() => line.Dispose();

    static System.Net.Sockets.TcpClient Connect(int port) =>
        new("127.0.0.1", port) { ReceiveTimeout = (int)Frames.Patience.TotalMilliseconds, NoDelay = true };
}
