/*
 * Drives the client's NetManager against a GameServer in one process. The caller repeats Step,
 * which connects if there is no session, sends messages both ways, and then either ends the
 * connection or handles what came. HearDown and HearUp compare each number with the one that is
 * due and put differences into Errors, which the caller reads afterwards.
 */
using com.quarn.common.message;
using Server;

namespace Tests.ClientRoom;

/// <summary>
/// Messages both ways over connections that end at random, now by the client, now by the server, now by a cut line.
/// Every message carries a number; any that is lost, doubled or out of its turn while its connection lives is an error.
/// </summary>
public sealed class Traffic : IDisposable
{
    readonly GameServer server = GameServer.Start();
    readonly Random random;
    readonly string[] texts;
    Session? session;
    /// <summary>
    /// sentUp, sentDown and arrived start again with each connection; connection and the two
    /// message totals run on.
    /// </summary>
    long connection, sentUp, sentDown, arrived, messagesDown, messagesUp;
    bool? connected;
    bool closed;

    public Traffic(int seed)
    {
        random = new Random(seed);
        // The random upper limit favours short texts: lengths run from 0 to 1998, and an upper
        // limit of 0 gives an empty one.
        texts = [.. Enumerable.Range(0, 50).Select(_ => new string('灯', random.Next(random.Next(2000))))];
        // Whatever the server logs counts as an error of the run.
        server.Log = Fail;
        server.On<CGheartbeatClientSend>((_, _) => { });        // an answer would only disturb the count
        server.Heard += (from, message) => HearUp(from, message);
        var net = NetManager.Instance;
        net.Register<GCheartbeatServerBack>(message => HearDown(message.ServerTime));
        net.Register<GCPushErrorMsg>(message => HearDown(long.Parse(message.GetParams(0))));
    }

    /// <summary>
    /// Kept with each session on the server; an Id of 0 means that nothing has come yet.
    /// </summary>
    sealed class LastUp { public long Id; }

    public List<string> Errors { get; } = [];
    public int Connections { get; private set; }
    public long Messages => messagesDown + messagesUp;

    /// <summary>One frame: sends so many messages each way, perhaps ends the connection, and lets what came be handled.</summary>
    public void Step(int messages, double chanceToEnd)
    {
        if (session is null) Connect();
        for (int i = 0; i < messages; i++)
        {
            SendDown();
            SendUp();
        }
        // An ending step skips the update, so the messages just sent may still be on their way
        // when the connection ends.
        if (random.NextDouble() < chanceToEnd) End();
        else NetManager.Instance.On_Update(0);
    }

    public void Dispose()
    {
        NetManager.Instance.Destroy();
        Packet.G_AesKey = null;
        server.Dispose();
    }

    void Connect()
    {
        connection++;
        sentUp = sentDown = arrived = 0;
        connected = null;
        closed = false;
        Packet.G_AesKey = random.Next(2) == 0 ? null : server.NewKey();
        NetManager.Instance.RegisterDisconnectDelegate(() => closed = true);
        NetManager.Instance.Connect("127.0.0.1", server.Port, answer => connected = answer);
        Engine.Runtime.Frame(0);        // the frame that asked doesn't hear the answer
        // Both sides have to be ready: the server's session is needed for sending down, the
        // client's answer for sending up.
        Until(() => server.Sessions.Length > 0 && connected is not null, "a connection");
        session = server.Sessions[^1];
        Connections++;
    }

    void End()
    {
        int way = random.Next(3);
        if (way == 0)
        {
            NetManager.Instance.DisConnect();
            // Taken after the client has left, so anything the next update still delivers shows as
            // a difference.
            long before = arrived;
            NetManager.Instance.On_Update(0);
            if (arrived != before) Fail("Messages came after the client had left.");
        }
        else
        {
            if (way == 1) session!.End();
            else session!.Drop();
            Until(() => closed, "the connection's end");
            // Only a server that hangs up in order owes all it sent. A dropped line may lose its
            // last messages.
            if (way == 1 && arrived != sentDown)
                Fail($"Connection {connection}: the server sent {sentDown} before it hung up, {arrived} came.");
        }
        // Connect takes the server's last session as the new one, so the old one must be gone
        // first.
        Until(() => server.Sessions.Length == 0, "the session's end");
        session = null;
    }

    void SendDown()
    {
        long id = Number(sentDown++);
        if (random.Next(3) > 0) session!.Send(new GCheartbeatServerBack { ServerTime = id, Timezone = "8" });
        else
        {
            var push = new GCPushErrorMsg { ErrorCode = 1 };
            push.AddParams(id.ToString());
            push.AddParams(texts[random.Next(texts.Length)]);
            session!.Send(push);
        }
    }

    void SendUp()
    {
        long id = Number(sentUp++);
        if (random.Next(3) > 0) NetManager.Instance.Send(new CGheartbeatClientSend { AccountID = id });
        else NetManager.Instance.Send(new CGSendChatMsg { TargetId = id, Content = texts[random.Next(texts.Length)] });
    }

    void HearDown(long id)
    {
        if (id != Number(arrived)) Fail($"Connection {connection}: {id} came down instead of {Number(arrived)}.");
        // Goes on from the number that came, so one gap gives one error. If 4 is due and 6 comes,
        // that is reported and 7 is due next.
        arrived = id % 1_000_000_000 + 1;
        messagesDown++;
    }

    void HearUp(Session from, PacketDistributed message)
    {
        long id = message is CGheartbeatClientSend beat ? beat.AccountID : ((CGSendChatMsg)message).TargetId;
        var last = from.Get<LastUp>();
        // The first message of a session must have sequence 0, each later one the last number plus
        // one.
        if (last.Id == 0 ? id % 1_000_000_000 != 0 : id != last.Id + 1) Fail($"{id} came up after {last.Id}.");
        last.Id = id;
        messagesUp++;
    }

    /// <summary>
    /// Errors can come from the server's threads as well as from the test's.
    /// </summary>
    void Fail(string error) { lock (Errors) Errors.Add(error); }

    /// <summary>
    /// Message 4 of connection 3 is 3,000,000,004. Connections count from 1, so no number is 0,
    /// which LastUp needs.
    /// </summary>
    long Number(long sequence) => connection * 1_000_000_000 + sequence;

    /// <summary>
    /// Updates the client while waiting, since its callbacks, and so most of the conditions, depend
    /// on that.
    /// </summary>
    static void Until(Func<bool> condition, string what) =>
        Frames.Await(condition, $"There was never {what}.", static () => NetManager.Instance.On_Update(0));
}
