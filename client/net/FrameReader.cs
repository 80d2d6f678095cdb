using System.Buffers.Binary;

/// <summary>
/// Puts the frames of one connection together from what its thread reads, and keeps what they say until the main thread
/// asks. Each connection has its own, so nothing of an old one can reach the next.
/// </summary>
sealed class FrameReader
{
    readonly Packet packet = new(ServerDataType.protobuf, isHeader: true);
    readonly ThreadSafeQueue<Received> m_receivePackage = new();
    byte[] TempBuff = new byte[64 * 1024];
    int TempPos, count;

    /// <summary>A message, or the code with which the server refused one.</summary>
    public readonly record struct Received(int Number, int RetCode, PacketDistributed? Message)
    {
        public bool Nothing => RetCode == 0 && Message is null;
    }

    /// <summary>How many frames have been read so far.</summary>
    public int Count => Volatile.Read(ref count);

    public Received Next() => m_receivePackage.Dequeue();

    /// <summary>False when the bytes can't be frames: from there on the stream is out of step for good.</summary>
    public bool DoReceiveDataFromNet(byte[] data, int length)
    {
        if (TempPos + length > TempBuff.Length) Array.Resize(ref TempBuff, Math.Max(TempBuff.Length * 2, TempPos + length));
        data.AsSpan(0, length).CopyTo(TempBuff.AsSpan(TempPos));
        TempPos += length;

        int start = 0;
        while (TempPos - start >= PacketHeader.HeaderLen)
        {
            int bodyLength = BinaryPrimitives.ReadInt32BigEndian(TempBuff.AsSpan(start));
            if (bodyLength < 0 || bodyLength > NetManager.ReceiveLen - PacketHeader.HeaderLen)
            {
                Log.Error($"Parse Packet Error :no body has {bodyLength} bytes");
                return false;
            }
            int packetSize = PacketHeader.HeaderLen + bodyLength;
            if (TempPos - start < packetSize) break;
            Take(TempBuff.AsMemory(start, packetSize));
            Interlocked.Increment(ref count);
            start += packetSize;
        }
        TempBuff.AsSpan(start, TempPos - start).CopyTo(TempBuff);
        TempPos -= start;
        return true;
    }

    void Take(ReadOnlyMemory<byte> frame)
    {
        packet.Decode(frame);
        var header = packet.Header;
        if (header.RetCode != 0) m_receivePackage.Enqueue(new(header.PacketID, header.RetCode, null));
        else if (header.PacketID == WireFrame.ConnectionReply) SetClock(packet.CurrObject);
        else if (packet.CurrObject is PacketDistributed message) m_receivePackage.Enqueue(new(header.PacketID, 0, message));
    }

    static void SetClock(object? reply)
    {
        if (reply is not Dictionary<string, object?> values) return;
        try
        {
            if (values.TryGetValue("serverTime", out var time) && values.TryGetValue("timezone", out var zone))
                TimeManager.setServerTime(Convert.ToInt64(time), Convert.ToString(zone)!);
        }
        catch (Exception e) { Log.Error($"The server's clock can't be read: {e.Message}"); }
        Log.Debug("创建连接返回");
    }
}
