using System.Net;
using System.Runtime.InteropServices;

/// <summary>The five numbers in front of a frame's body; see <see cref="WireFrame"/> for what they say.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PacketHeader
{
    public static readonly int HeaderLen = WireFrame.HeaderLength;

    public int Len { get; set; }
    public int PacketID { get; set; }
    public long Stamp { get; set; }
    public int RetCode { get; set; }
    public int Flag { get; set; }

    /// <summary>Copies the bytes as they are: numbers from the network still have to be turned round.</summary>
    public static PacketHeader BytesToStruct(ReadOnlySpan<byte> bytes) => MemoryMarshal.Read<PacketHeader>(bytes);

    public static byte[] StructToBytes(PacketHeader header)
    {
        var bytes = new byte[HeaderLen];
        MemoryMarshal.Write(bytes, header);
        return bytes;
    }

    /// <summary>Turns the numbers from the network's byte order into the machine's, or back.</summary>
    public readonly PacketHeader Turned() => new()
    {
        Len = IPAddress.NetworkToHostOrder(Len),
        PacketID = IPAddress.NetworkToHostOrder(PacketID),
        Stamp = IPAddress.NetworkToHostOrder(Stamp),
        RetCode = IPAddress.NetworkToHostOrder(RetCode),
        Flag = IPAddress.NetworkToHostOrder(Flag),
    };
}
