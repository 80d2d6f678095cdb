/*
 * Plays a server that writes raw bytes, to see how NetManager splits a stream into frames and when
 * it gives up. The constructor listens on a free local port, registers a handler that puts error
 * codes into arrived, and connects. Tests then write to line and run game frames until arrived or
 * closed shows the outcome.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using com.quarn.common.message;

namespace Tests.ClientRoom;

/// <summary>What a server may send that isn't neat frames.</summary>
public sealed class ByteStreamTests : IDisposable
{
    readonly TestGame game = TestGame.Start();
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<int> arrived = [];
    bool closed;
    Socket line = null!;

    public ByteStreamTests()
    {
        listener.Start();
        SingletonManager.RegisteSingleton(NetManager.Instance);
        NetManager.Instance.Register<GCPushErrorMsg>(message => arrived.Add(message.ErrorCode));
        Connect();
    }

    public void Dispose()
    {
        game.Dispose();
        listener.Dispose();
        line.Dispose();
    }

    void Connect()
    {
        // Both flags are reset first, because a test may connect a second time after its first
        // line has ended.
        bool connected = closed = false;
        NetManager.Instance.RegisterDisconnectDelegate(() => closed = true);
        NetManager.Instance.Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, answer => connected = answer);
        line = listener.AcceptSocket();
        // Without this the system could join small sends, and the cuts the tests make would not go
        // out as separate pieces.
        line.NoDelay = true;
        game.Until(() => connected);
    }

    /// <summary>
    /// Fills in only the body length and the message number, both big-endian. The other 16 bytes of
    /// the header stay zero.
    /// </summary>
    static byte[] Frame(int number, byte[] body)
    {
        var frame = new byte[24 + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, body.Length);
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), number);
        body.CopyTo(frame, 24);
        return frame;
    }

    static byte[] Push(int code) => Frame(316, new GCPushErrorMsg { ErrorCode = code, Type = 0 }.ToByteArray());

    [Fact]
    public void Frames_come_whole_however_they_are_cut()
    {
        byte[] stream = [.. Push(1), .. Push(200), .. Frame(2, "{}"u8.ToArray()), .. Push(30_000)];
        // Tries each cut position. At 0 the first send is empty and the second carries the whole
        // stream.
        for (int cut = 0; cut < stream.Length; cut++)
        {
            line.Send(stream, 0, cut, SocketFlags.None);
            game.Frames();
            line.Send(stream, cut, stream.Length - cut, SocketFlags.None);
        }
        foreach (byte one in stream) line.Send([one]);
        // One round per cut plus the round of single bytes makes stream.Length + 1. Each gives
        // three codes, as the frame numbered 2 adds none.
        game.Until(() => arrived.Count == 3 * (stream.Length + 1));
        Assert.Equal(Enumerable.Repeat<int[]>([1, 200, 30_000], stream.Length + 1).SelectMany(codes => codes), arrived);
    }

    [Theory]
    [InlineData("FFFFFFFF")]
    [InlineData("7FFFFFFF")]
    [InlineData("80000000")]
    [InlineData("00500000")]
    [InlineData("474554202F20485454502F312E310D0A0D0A474554202F20485454502F312E31")]
    public void Bytes_that_are_no_frames_end_the_connection(string start)
    {
        game.Expect("Parse Packet Error :");
        game.Expect("Invalid package length!");
        // Padding to 48 digits gives a full header of 24 bytes. The frame ahead of it must still
        // arrive, the one behind it must not.
        line.Send([.. Push(1), .. Convert.FromHexString(start.PadRight(48, '0')), .. Push(2)]);
        game.Until(() => closed);
        Assert.Equal([1], arrived);
    }

    [Fact]
    public void A_body_that_cant_be_read_is_dropped_alone()
    {
        game.Expect("Protocol Parse Error : ");
        // The lengths in these headers are right, so the reader can step over each body and find
        // the next frame.
        line.Send([.. Push(1), .. Frame(316, [0xFF]), .. Frame(199, []), .. Frame(-1, [1]), .. Frame(2, "no JSON"u8.ToArray()),
            .. Frame(2, """{"serverTime":1,"timezone":"east"}"""u8.ToArray()), .. Push(2)]);
        game.Until(() => arrived.Count == 2);
        Assert.Equal([1, 2], arrived);
        Assert.False(closed);
    }

    [Fact]
    public void Half_a_frame_of_the_last_connection_doesnt_spoil_the_next()
    {
        // Twenty bytes are less than a header. Were they kept, the next connection's first bytes
        // would be read as their continuation.
        line.Send(Push(1)[..20]);
        game.Frames(5);
        line.Dispose();
        game.Until(() => closed);
        Connect();
        line.Send(Push(2));
        game.Until(() => arrived.Count > 0);
        Assert.Equal([2], arrived);
    }

    [Fact]
    public void The_longest_frame_arrives_with_others_right_behind_it()
    {
        // A whole frame may have 5 MB: 24 bytes go to the header and 5 to the field's tag and
        // length inside the body.
        var text = new string('x', 5 * 1024 * 1024 - 24 - 5);
        string? long_ = null;
        NetManager.Instance.Register<GCPushErrorMsg>(message =>
        {
            if (message.paramsCount > 0) long_ = message.GetParams(0); else arrived.Add(message.ErrorCode);
        });
        var push = new GCPushErrorMsg();
        push.AddParams(text);
        var body = push.ToByteArray();
        Assert.Equal(5 * 1024 * 1024 - 24, body.Length);
        GameLog.LogCtrl.IsDebug = false;        // a line for each would take longer than all the rest
        // Sends from another thread, because a send of this size can block until the client reads,
        // and the client reads while this thread runs frames.
        _ = Task.Run(() => line.Send([.. Frame(316, body), .. Enumerable.Range(0, 50_000).SelectMany(Push)]));
        game.Until(() => arrived.Count == 50_000);
        GameLog.LogCtrl.IsDebug = true;
        Assert.Equal(text, long_);
    }
}
