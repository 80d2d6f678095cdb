using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Server;

/// <summary>How a session reads and writes frames.</summary>
public sealed partial class Session
{
    readonly byte[] header = new byte[WireFrame.HeaderLength];
    readonly Lock gate = new();         // guards what follows
    ArrayBufferWriter<byte> waiting = new(), leaving = new();
    bool sending, ending;
    int framesWritten, framesHandled;

    /// <summary>The key under which the client's bodies come; found among the server's keys by the first one that fits.</summary>
    string? key;

    /// <summary>The first body was enciphered, but not under a key of this server.</summary>
    bool keyIsLost;

    /// <summary>How many frames went each way so far; a test that counts the client's knows when the line is quiet.</summary>
    public (int Written, int Handled) Frames => (Volatile.Read(ref framesWritten), Volatile.Read(ref framesHandled));

    /// <summary>None until an enciphered body has come.</summary>
    public string? Key => key;

    /// <summary>The client's next message, or none when it has hung up.</summary>
    async Task<PacketDistributed?> ReadMessage()
    {
        if (await stream.ReadAtLeastAsync(header, header.Length, throwOnEndOfStream: false) < header.Length) return null;
        int length = ReadInt32BigEndian(header), number = ReadInt32BigEndian(header.AsSpan(WireFrame.Number));
        if (length is < 0 or > WireFrame.MaxLength - WireFrame.HeaderLength) throw new InvalidDataException($"no body has {length} bytes.");
        var body = new byte[length];
        await stream.ReadExactlyAsync(body);

        var message = PacketDistributed.CreatePacket((MessageID)number)
            ?? throw new InvalidDataException($"no message has the number {number}.");
        message.ParseFrom(Open(body, ReadInt32BigEndian(header.AsSpan(WireFrame.Code))));
        return message;
    }

    /// <summary>The plain body, which alone fits the check code.</summary>
    byte[] Open(byte[] body, int code)
    {
        if (key is not null) return Decipher(body, key) is { } opened && CheckCode.Of(opened) == code ? opened : throw Altered();
        if (body.Length > 0 && body.Length % 16 == 0)
            foreach (string candidate in server.Keys)
                if (Decipher(body, candidate) is { } plain && CheckCode.Of(plain) == code)
                {
                    key = candidate;
                    return plain;
                }
        if (CheckCode.Of(body) == code) return body;
        keyIsLost = body.Length > 0 && body.Length % 16 == 0;
        throw Altered();

        static InvalidDataException Altered() => new("a body doesn't fit its check code.");
    }

    static byte[]? Decipher(byte[] body, string key)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.ASCII.GetBytes(key[..16]);
        try { return aes.DecryptCbc(body, Encoding.ASCII.GetBytes(key[16..32])); }
        catch (CryptographicException) { return null; }     // another key made it
    }

    internal void Write(Letter letter)
    {
        var (number, body, result) = letter;
        lock (gate)
        {
            if (ending) return;
            var head = waiting.GetSpan(WireFrame.HeaderLength);
            WriteInt32BigEndian(head, body.Length);
            WriteInt32BigEndian(head[WireFrame.Number..], number);
            WriteInt64BigEndian(head[WireFrame.Stamp..], server.Clock.Now);
            WriteInt32BigEndian(head[WireFrame.Code..], result);
            WriteInt32BigEndian(head[WireFrame.Count..], 0);
            waiting.Advance(WireFrame.HeaderLength);
            waiting.Write(body);
            framesWritten++;
        }
    }

    /// <summary>Messages that come while others are leaving go together with the next write.</summary>
    internal void Flush()
    {
        lock (gate)
        {
            if (sending || waiting.WrittenCount == 0) return;
            sending = true;
        }
        _ = SendWaiting();
    }

    async Task SendWaiting()
    {
        try
        {
            while (true)
            {
                lock (gate)
                {
                    if (waiting.WrittenCount == 0)
                    {
                        sending = false;
                        if (ending) EndSending();
                        return;
                    }
                    (waiting, leaving) = (leaving, waiting);
                }
                await stream.WriteAsync(leaving.WrittenMemory).ConfigureAwait(false);
                leaving.ResetWrittenCount();
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { }      // the reader notices, too
    }

    void EndSending()
    {
        try { socket.Shutdown(System.Net.Sockets.SocketShutdown.Send); }
        catch (Exception e) when (e is System.Net.Sockets.SocketException or ObjectDisposedException) { }
    }
}
