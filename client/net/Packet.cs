using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>The codec of one frame: a header and a body out of a message, and the message out of them.</summary>
public sealed class Packet(ServerDataType type, bool isHeader)
{
    static int sendMsgCount;

    PacketHeader _header;
    ReadOnlyMemory<byte> _bytes;

    public PacketHeader Header => _header;
    public ServerDataType DataType => type;
    public bool IsHeader => isHeader;

    /// <summary>The decoded body; none when it couldn't be read.</summary>
    public object? CurrObject { get; private set; }

    /// <summary>How many frames this process has made so far. Every look counts one more.</summary>
    public static int G_SendMsgCount => sendMsgCount++;

    /// <summary>
    /// The session key that the gate handed out: 16 characters of key, then 16 of initialisation vector. While it is set, bodies go out
    /// enciphered.
    /// </summary>
    public static string? G_AesKey { get; set; }

    public static long G_EniqueID { get; set; } = -1;

    public static byte[] Encode(int msgID, object? msgData, ServerDataType dataType, bool isHeader) => Encode(msgID, dataType switch
    {
        ServerDataType.stream => (byte[]?)msgData,
        ServerDataType.str => Encoding.UTF8.GetBytes((string)msgData!),
        ServerDataType.json => Encoding.UTF8.GetBytes(Json.Write(msgData)),
        ServerDataType.protobuf => ((PacketDistributed)msgData!).ToByteArray(),
        _ => throw new ArgumentException("Message Data Type Error!"),
    }, isHeader);

    public static byte[] Encode(int msgID, byte[]? msgData, bool isHeader)
    {
        if (msgData is null) throw new ArgumentException("msgData can not be null!");
        int.TryParse(MakeCode(CalculateMd5(msgData)), NumberStyles.None, CultureInfo.InvariantCulture, out int code);
        if (!string.IsNullOrEmpty(G_AesKey) && Game.Instance?.isMessageEncrypt != false) msgData = EncryptAes(msgData, G_AesKey);
        if (!isHeader)
        {
            Log.Warn("!isHeader");
            return msgData;
        }
        var header = new PacketHeader
        {
            Len = msgData.Length,
            PacketID = msgID,
            Stamp = (Clock.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond,
            RetCode = code,
            Flag = G_SendMsgCount,
        };
        return [.. PacketHeader.StructToBytes(header.Turned()), .. msgData];
    }

    public static string CalculateMd5(byte[]? bytes) => bytes is null ? "0" : Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>The four-digit check text that belongs to a digest text.</summary>
    public static string? MakeCode(string? str) => str is null ? null : CheckCode.From(str);

    public static byte[] EncryptAes(byte[] data, string key)
    {
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key[..16]);
        return aes.EncryptCbc(data, Encoding.UTF8.GetBytes(key[16..32]));
    }

    /// <summary>Reads the frame that begins with the first byte; the body may be longer than the frame says, never shorter.</summary>
    public void Decode(ReadOnlyMemory<byte> data)
    {
        _bytes = data;
        if (isHeader)
        {
            _header = PacketHeader.BytesToStruct(data.Span).Turned();
            _bytes = data.Slice(PacketHeader.HeaderLen, _header.Len);
            if (_header.PacketID == -1) Log.Warn($"<color=red>{Convert.ToBase64String(data.Span)}</color>");
        }
        DecodeToObject();
    }

    /// <summary>Never throws: a body that can't be read is logged and leaves no object.</summary>
    public void DecodeToObject()
    {
        CurrObject = null;
        try
        {
            CurrObject = type switch
            {
                ServerDataType.stream => _bytes.ToArray(),
                ServerDataType.str => Encoding.UTF8.GetString(_bytes.Span),
                ServerDataType.json => Json.Read(_bytes),
                ServerDataType.protobuf when _header.PacketID == WireFrame.ConnectionReply => Json.Read(_bytes),
                ServerDataType.protobuf => Message(),
                _ => throw new ArgumentException("Message Data Type Error!"),
            };
        }
        catch (Exception e)
        {
            Log.Error($"Protocol Parse Error : {e.Message}\t{(MessageID)_header.PacketID}");
        }
    }

    PacketDistributed Message()
    {
        var message = PacketDistributed.CreatePacket((MessageID)_header.PacketID)
            ?? throw new InvalidDataException("no message has this number");
        return message.ParseFrom(_bytes.Span);
    }
}
