/*
 * Converts integers and structures to and from bytes, in arrays and in memory streams. The array
 * methods take an offset, and their writers return the next one, so that calls can be chained; the
 * stream methods move the stream's own position instead. The integer writers all end in one of two
 * generic Write methods, where the value's type decides how many bytes are written. The structure
 * methods copy the marshalled layout, so their byte order is the machine's.
 */
using System.Runtime.InteropServices;
using static System.Buffers.Binary.BinaryPrimitives;

/// <summary>Numbers to bytes and back beside the codec: little-endian all but the first.</summary>
public static class MessageUtils
{
    public const bool DATA_BIG_ENDIAN = false;

    /// <summary>
    /// BinaryReader reads little-endian, so the reversal yields the big-endian value: 00 00 01 02
    /// is read as 0x02010000 and becomes 0x102, or 258.
    /// </summary>
    public static int readInt32FromNetwork(BinaryReader reader) => ReverseEndianness(reader.ReadInt32());

    public static int readInt32FromStream(MemoryStream stream) => ReadInt32LittleEndian(Next(stream, stackalloc byte[4]));
    public static uint readUint32FromStream(MemoryStream stream) => ReadUInt32LittleEndian(Next(stream, stackalloc byte[4]));
    public static short readShortFromStream(MemoryStream stream) => ReadInt16LittleEndian(Next(stream, stackalloc byte[2]));

    /// <summary>
    /// Bytes behind the number are ignored; too few from the offset on make it throw.
    /// </summary>
    public static int readInt32FromBuffer(byte[] buffer, int offset) => ReadInt32LittleEndian(buffer.AsSpan(offset));
    public static uint readUint32FromBuffer(byte[] buffer, int offset) => ReadUInt32LittleEndian(buffer.AsSpan(offset));
    public static short readShortFromBuffer(byte[] buffer, int offset) => ReadInt16LittleEndian(buffer.AsSpan(offset));

    // The writers give the place behind what they wrote.
    public static int writeIntToBuffer(byte[] buffer, int value, int offset) => Write(buffer, value, offset);
    public static int writeUintToBuffer(byte[] buffer, uint value, int offset) => Write(buffer, value, offset);
    public static int writeShortToBuffer(byte[] buffer, short value, int offset) => Write(buffer, value, offset);
    public static int writeUshortToBuffer(byte[] buffer, ushort value, int offset) => Write(buffer, value, offset);
    public static int writeByteToBuffer(byte[] buffer, byte value, int offset) => Write(buffer, value, offset);

    public static void writeIntToStream(MemoryStream stream, int value) => Write(stream, value);
    public static void writeUintToStream(MemoryStream stream, uint value) => Write(stream, value);
    public static void writeShortToStream(MemoryStream stream, short value) => Write(stream, value);

    /// <summary>A value type whose memory is the first bytes; none when there are too few.</summary>
    public static object? BytesToStuct(byte[] bytes, Type type, int size)
    {
        // The size is only compared with the array's length. How much is read follows from the
        // type, so the size must cover the type's marshalled size.
        if (bytes.Length < size) return null;
        // Pinned, so that the garbage collector can't move the array while its address is in use;
        // the finally releases it even after an exception.
        var memory = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        try { return Marshal.PtrToStructure(memory.AddrOfPinnedObject(), type); }
        finally { memory.Free(); }
    }

    public static byte[] StructToBytes(object value, int size)
    {
        var bytes = new byte[size];
        var memory = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        // False, because the new array holds no earlier structure whose references would have to
        // be freed first.
        try { Marshal.StructureToPtr(value, memory.AddrOfPinnedObject(), false); }
        finally { memory.Free(); }
        return bytes;
    }

    /// <summary>
    /// WriteLittleEndian returns the number of bytes written, so a short put at offset 6 gives 8.
    /// </summary>
    static int Write<T>(byte[] buffer, T value, int offset) where T : IBinaryInteger<T> => offset + value.WriteLittleEndian(buffer, offset);

    static void Write<T>(MemoryStream stream, T value) where T : IBinaryInteger<T>
    {
        // Eight bytes are room enough for the int, uint and short passed here; only the part that
        // was filled goes to the stream.
        Span<byte> bytes = stackalloc byte[8];
        stream.Write(bytes[..value.WriteLittleEndian(bytes)]);
    }

    static ReadOnlySpan<byte> Next(MemoryStream stream, Span<byte> bytes)
    {
        // Fills the caller's stack memory or throws at the stream's end, so a number is never made
        // from half its bytes.
        stream.ReadExactly(bytes);
        return bytes;
    }
}
