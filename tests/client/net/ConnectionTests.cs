/*
 * Checks how NetManager connects, delivers messages and reports the end of a connection, mostly
 * against the test server and twice against bare sockets. Handlers and delegates write what they
 * hear into local variables, and game.Until runs the game until the expected entry is there.
 * NetManager, the session key and HandleReturnCode are shared by the whole process, so tests that
 * set the key or the hook clear it again.
 */
using System.Net;
using System.Net.Sockets;
using com.quarn.common.message;

namespace Tests.ClientRoom;

public class ConnectionTests
{
    static NetManager Net => NetManager.Instance;

    [Fact]
    public void Messages_reach_the_server_plain_or_enciphered_and_answers_reach_their_handler()
    {
        using var game = TestGame.Start();
        game.Connect();
        GCheartbeatServerBack? answer = null;
        long begun = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        // A wrong number leaves answer null, so the wait below would run out instead of passing.
        Net.Register<GCheartbeatServerBack>(MessageID.GCheartbeatServerBack, (id, message) => answer = (int)id == 309 ? message : null);
        // The first round goes plain, the second with a key from the server. Clearing answer each
        // time keeps the first reply from passing for the second.
        foreach (string? key in new[] { null, game.Server.NewKey() })
        {
            answer = null;
            Packet.G_AesKey = key;
            var beat = new CGheartbeatClientSend();
            beat.AccountID = long.MaxValue;
            Net.Send(beat);
            game.Until(() => answer is not null);
            // The largest long shows that all 64 bits survive the way up.
            Assert.Equal(long.MaxValue, game.Server.Received<CGheartbeatClientSend>()!.AccountID);
        }
        Packet.G_AesKey = null;
        Assert.InRange(answer!.ServerTime, begun, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
    }

    [Fact]
    public void The_server_sets_the_clock_with_its_first_words()
    {
        // Starts with a clock that is far off, so that only the server's message can bring the
        // difference near zero.
        TimeManager.setServerTime(5_000_000_000_000, "1");
        using var game = TestGame.Start();
        game.Connect();
        // The difference is compared with milliseconds, whatever its name says. It may be as large
        // as the time the test is ready to wait.
        game.Until(() => Math.Abs(TimeManager.serverAheadSecond) < Frames.Patience.TotalMilliseconds);
        Assert.Equal(TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalHours, TimeManager.serverTimeZone);
    }

    [Fact]
    public void What_is_sent_too_early_does_not_end_the_attempt_to_connect()
    {
        using var game = TestGame.Start();
        SingletonManager.RegisteSingleton(Net);
        // Null means that no answer has come yet, which false could not be told apart from.
        bool? connected = null;
        Net.Connect("localhost", game.Server.Port, answer => connected = answer);       // a name has to be looked up first
        Net.Send(new CGheartbeatClientSend());
        game.Until(() => connected is not null);
        // Clears whatever errors the early message caused; the test only asks that the attempt
        // goes on and succeeds.
        game.TakeErrors();
        Assert.True(connected);
    }

    [Fact]
    public void A_port_that_nobody_listens_to_answers_once_and_closes_nothing()
    {
        using var game = TestGame.Start();
        game.Expect("refused");
        SingletonManager.RegisteSingleton(Net);
        using var deaf = new Socket(SocketType.Stream, ProtocolType.Tcp);
        deaf.Bind(new IPEndPoint(IPAddress.Loopback, 0));       // takes the port, and never listens
        var answers = new List<string>();
        Net.RegisterDisconnectDelegate(() => answers.Add("closed"));
        Net.Connect("127.0.0.1", ((IPEndPoint)deaf.LocalEndPoint!).Port, answer => answers.Add(answer.ToString()));
        game.Until(() => answers.Count > 0);
        // Some more frames give a second answer or a wrong "closed" time to show up.
        game.Frames(5);
        Assert.Equal(["False"], answers);
    }

    [Fact]
    public void A_connection_that_another_replaces_is_never_heard_of_again()
    {
        using var game = TestGame.Start();
        SingletonManager.RegisteSingleton(Net);
        // The system completes connections to a listening port even if nobody accepts them, so the
        // first attempt could succeed. Its answer must stay unheard all the same, and so must its
        // end.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var answers = new List<string>();
        Net.RegisterDisconnectDelegate(() => answers.Add("closed"));
        Net.Connect("127.0.0.1", ((IPEndPoint)silent.LocalEndpoint).Port, answer => answers.Add($"first {answer}"));
        Net.Connect("127.0.0.1", game.Server.Port, answer => answers.Add($"second {answer}"));
        game.Until(() => answers.Count > 0);
        game.Frames(5);
        Assert.Equal(["second True"], answers);
    }

    [Fact]
    public void When_the_server_hangs_up_its_last_words_still_arrive_then_the_game_hears_of_it()
    {
        using var game = TestGame.Start();
        game.Connect();
        var heard = new List<string>();
        Net.Register<GCPushErrorMsg>(message => heard.Add(message.ErrorCode.ToString()));
        Net.RegisterDisconnectDelegate(() => heard.Add("closed"));
        game.Server.SendAll(new GCPushErrorMsg { ErrorCode = 7 });
        // Ends the sessions right after sending, so the message and the end may reach the client
        // together. The list must still show the message first.
        foreach (var session in game.Server.Sessions) session.End();
        game.Until(() => heard.Contains("closed"));
        Assert.Equal(["7", "closed"], heard);
        game.Until(() => game.Server.Sessions.Length == 0);
    }

    [Fact]
    public void After_a_disconnect_neither_messages_nor_the_end_are_heard()
    {
        using var game = TestGame.Start();
        game.Connect();
        var heard = new List<int>();
        Net.Register<GCPushErrorMsg>(message =>
        {
            heard.Add(message.ErrorCode);
            // Disconnects from inside a handler while more of the five messages may already be
            // waiting. Only number 0 may be heard, and no -1, since leaving by oneself is not
            // reported.
            Net.DisConnect();
        });
        Net.RegisterDisconnectDelegate(() => heard.Add(-1));
        for (int i = 0; i < 5; i++) game.Server.SendAll(new GCPushErrorMsg { ErrorCode = i });
        game.Until(() => heard.Count > 0);
        game.Frames(5);
        Assert.Equal([0], heard);
    }

    [Fact]
    public void What_one_handler_throws_stops_no_other()
    {
        using var game = TestGame.Start();
        game.Expect("callback error=System.InvalidOperationException: broken handler");
        game.Expect("callback error=System.InvalidOperationException: broken hook");
        game.Expect("callback error=System.InvalidCastException");
        game.Expect("ignore unknown message,messageId=2002");
        game.Connect();
        int arrived = 0;
        Net.Register<GCPushErrorMsg>(message =>
        {
            if (message.ErrorCode == 1) throw new InvalidOperationException("broken handler");
            arrived++;
        });
        // Ties a handler for one message type to the number of another, which causes the expected
        // InvalidCastException when GCApplyChoice arrives.
        Net.Register<GCEnterScene>(MessageID.GCApplyChoice, (_, _) => arrived++);      // the next game puts that right
        NetManager.HandleReturnCode = (code, _) => throw new InvalidOperationException("broken hook");
        game.Server.SendAll(new GCPushErrorMsg { ErrorCode = 1 });
        game.Server.SendAll(new GCApplyChoice());
        // A result other than zero goes to HandleReturnCode, which throws here. The message itself
        // must not reach its handler.
        game.Server.Sessions[0].Send(new GCPushErrorMsg { ErrorCode = 2 }, result: 5);
        game.Server.SendAll((PacketDistributed)PacketDistributed.CreatePacket((MessageID)2002)!);
        game.Server.SendAll(new GCPushErrorMsg { ErrorCode = 3 });
        game.Until(() => arrived > 0);
        NetManager.HandleReturnCode = null;
        // Only code 3 counts: code 1 threw, code 2 was refused, and the two messages between them
        // and the end reached no working handler. As messages come in order, its arrival also
        // shows that the others were dealt with.
        Assert.Equal(1, arrived);
    }

    [Fact]
    public void Callbacks_that_throw_leave_the_connection_as_it_is()
    {
        using var game = TestGame.Start();
        game.Expect("broken welcome");
        game.Expect("broken farewell");
        SingletonManager.RegisteSingleton(Net);
        int arrived = 0;
        bool left = false;
        Net.Register<GCPushErrorMsg>(_ => arrived++);
        Net.RegisterDisconnectDelegate(() => { left = true; throw new InvalidOperationException("broken farewell"); });
        Net.Connect("127.0.0.1", game.Server.Port, _ => throw new InvalidOperationException("broken welcome"));
        // Waits for the server's session, because the client's own answer callback throws and
        // leaves nothing to wait for.
        game.Until(() => game.Server.Sessions.Length > 0);
        game.Server.SendAll(new GCPushErrorMsg { ErrorCode = 1 });
        game.Until(() => arrived == 1);
        game.Server.DropAll();
        game.Until(() => left && game.Server.Sessions.Length == 0);
        game.Connect();
        game.Server.SendAll(new GCPushErrorMsg { ErrorCode = 1 });
        // The handler was registered once, before the first connection, and must still work on the
        // second.
        game.Until(() => arrived == 2);
    }

    [Fact]
    public void A_refusal_is_told_on_the_main_thread_and_its_message_dropped()
    {
        using var game = TestGame.Start();
        game.Connect();
        var heard = new List<(int, object, int)>();
        // If the refused message got through, it would add an entry of zeros and spoil the
        // comparison.
        Net.Register<GCPushErrorMsg>(_ => heard.Add(default));
        NetManager.HandleReturnCode = (code, about) => { heard.Add((code, about[0], Environment.CurrentManagedThreadId)); return true; };
        game.Server.Sessions[0].Send(new GCPushErrorMsg(), result: 1003);
        game.Until(() => heard.Count > 0);
        NetManager.HandleReturnCode = null;
        // The hook gets the result, then the message number as its first argument. It must run on
        // the thread that runs the frames, which is this one.
        Assert.Equal([(1003, 316, Environment.CurrentManagedThreadId)], heard);
    }
}
