/*
 * Turns fields into tagged bytes, in one of two modes. Over a buffer of exact size, a record's
 * length comes from SerializedSize, unset records go in as empty ones, and running out of room is
 * an error. From Sparse, the buffer is rented and grows, and a record's length is filled in after
 * its content, since the size a message remembers counts unset records too. PacketDistributed
 * passes the output by reference through WriteTo, then ends with CheckFull, or with ToArray and
 * after it Dispose.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace com.quarn.common.message;

/// <summary>Writes the fields of a body.</summary>
public ref struct CodedOutput(Span<byte> buffer)
{
    Span<byte> buffer = buffer;
    int position;
    /// <summary>
    /// Grow swaps this array, so a copy of the struct would keep one that has gone back to the
    /// pool.
    /// </summary>
    byte[]? rented;         // only where records that were never set are left out

    /// <summary>An output that grows and leaves out the records that were never set.</summary>
    public static CodedOutput Sparse()
    {
        byte[] rented = ArrayPool<byte>.Shared.Rent(512);
        return new(rented) { rented = rented };
    }

    /// <summary>Whether records that were never set are written, empty.</summary>
    public readonly bool WritesUnset => rented == null;

    /// <summary>
    /// Widens with the sign, so a negative number takes ten bytes: -1 becomes nine times 0xFF and
    /// then 0x01.
    /// </summary>
    public void Write(uint tag, int value) => Write(tag, (long)value);

    public void Write(uint tag, long value)
    {
        WriteVarint(tag);
        WriteVarint((ulong)value);
    }

    public void Write(uint tag, string value)
    {
        WriteVarint(tag);
        int start = BeginLength();
        int count;
        while (!Encoding.UTF8.TryGetBytes(value, buffer[position..], out count)) Grow();
        position += count;
        EndLength(start);
    }

    public void Write(uint tag, PacketDistributed record)
    {
        WriteVarint(tag);
        if (WritesUnset)
        {
            WriteVarint((uint)record.SerializedSize());
            record.WriteTo(ref this);
            return;
        }
        int start = BeginLength();
        record.WriteTo(ref this);
        EndLength(start);
    }

    /// <summary>
    /// Repeats the tag before each value; a null list gives an empty span, so nothing is written.
    /// </summary>
    public void Write(uint tag, List<int>? values)
    {
        foreach (int value in CollectionsMarshal.AsSpan(values)) Write(tag, value);
    }

    public void Write(uint tag, List<long>? values)
    {
        foreach (long value in CollectionsMarshal.AsSpan(values)) Write(tag, value);
    }

    public void Write(uint tag, List<string>? values)
    {
        foreach (string value in CollectionsMarshal.AsSpan(values)) Write(tag, value);
    }

    public void Write<T>(uint tag, List<T>? records) where T : PacketDistributed
    {
        foreach (var record in CollectionsMarshal.AsSpan(records)) Write(tag, record);
    }

    public static int Size(int value) => Size((long)value);

    /// <summary>
    /// Counts a varint's bytes, one for each 7 bits begun, without a loop: 127 has Log2 6, so (54 +
    /// 73) / 64 = 1; 128 has Log2 7, so 136 / 64 = 2. The | 1 gives 0 its one byte.
    /// </summary>
    public static int Size(long value) => (BitOperations.Log2((ulong)value | 1) * 9 + 73) / 64;

    public static int Size(string value) => SizeWithLength(Encoding.UTF8.GetByteCount(value));

    public static int Size(PacketDistributed record) => SizeWithLength(record.SerializedSize());

    public static int Size(int tagSize, List<int>? values)
    {
        int size = 0;
        foreach (int value in CollectionsMarshal.AsSpan(values)) size += tagSize + Size(value);
        return size;
    }

    public static int Size(int tagSize, List<long>? values)
    {
        int size = 0;
        foreach (long value in CollectionsMarshal.AsSpan(values)) size += tagSize + Size(value);
        return size;
    }

    public static int Size(int tagSize, List<string>? values)
    {
        int size = 0;
        foreach (string value in CollectionsMarshal.AsSpan(values)) size += tagSize + Size(value);
        return size;
    }

    public static int Size<T>(int tagSize, List<T>? records) where T : PacketDistributed
    {
        int size = 0;
        foreach (var record in CollectionsMarshal.AsSpan(records)) size += tagSize + Size(record);
        return size;
    }

    internal readonly void CheckFull()
    {
        // Grow has already stopped a body that became too long; this finds one that came out too
        // short.
        if (position != buffer.Length) throw Changed();
    }

    internal readonly byte[] ToArray() => buffer[..position].ToArray();

    internal readonly void Dispose() => ArrayPool<byte>.Shared.Return(rented!);

    static int SizeWithLength(int length) => Size(length) + length;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void WriteVarint(ulong value)
    {
        // Lowest 7 bits first, with the top bit set while more follow: 300 becomes 0xAC 0x02.
        for (; value >= 0x80; value >>= 7) WriteByte((byte)(value | 0x80));
        WriteByte((byte)value);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void WriteByte(byte value)
    {
        if ((uint)position >= (uint)buffer.Length) Grow();
        buffer[position++] = value;
    }

    // Most lengths take one byte: leave it free, write, and move what was written only where the length takes more.
    int BeginLength()
    {
        WriteByte(0);
        return position;
    }

    void EndLength(int start)
    {
        // A length of 200 takes two bytes, so more is 1: the content moves up by one, the length
        // is written from start - 1, and position ends behind the moved content.
        int length = position - start, more = Size(length) - 1;
        if (more > 0)
        {
            while (buffer.Length - position < more) Grow();
            buffer.Slice(start, length).CopyTo(buffer[(start + more)..]);
        }
        position = start - 1;
        WriteVarint((uint)length);
        position += length;
    }

    void Grow()
    {
        if (rented == null) throw Changed();
        byte[] larger = ArrayPool<byte>.Shared.Rent(buffer.Length * 2);
        // The written bytes must be copied before the old array goes back to the pool, where
        // others may rent it.
        buffer[..position].CopyTo(larger);
        ArrayPool<byte>.Shared.Return(rented);
        buffer = rented = larger;
    }

    static InvalidMessageException Changed() => new("The message was changed after its size was taken.");
}
