/*
 * Turns numbers into byte arrays and reads them back in either byte order. Writing goes through
 * Bytes, which cuts a number widened to long into the wanted count of bytes. Reading has two ways:
 * getLong and its narrower forms take a whole array, while the ConventBytesTo methods take a fixed
 * width through Next. Next moves the caller's position on, so calls in a row read neighbouring
 * fields and must follow the order of the data.
 */
using static System.Buffers.Binary.BinaryPrimitives;

/// <summary>
/// Numbers to bytes and back. LH is little-endian, HL or asc big-endian; skip is the place in a buffer and moves on.
/// </summary>
public static class TypeConvert
{
    public static int GetMaxValueFormArr(int[] arr) => arr.Max();
    public static int GetMinValueFormArr(int[] arr) => arr.Min();

    public static byte[] ConventIntToBytesLH(int num) => getBytes(num, false);
    public static byte[] ConventIntToBytesHL(int num) => getBytes(num, true);
    public static byte[] ConventShortToBytesLH(short num) => getBytes(num, false);
    public static byte[] ConventShortToBytesHL(short num) => getBytes(num, true);

    public static int ConventBytesToIntLH(byte[] data, ref int skip) => ReadInt32LittleEndian(Next(data, ref skip, 4));
    public static int ConventBytesToIntHL(byte[] data, ref int skip) => ReadInt32BigEndian(Next(data, ref skip, 4));
    public static short ConventBytesToShortLH(byte[] data, ref int skip) => ReadInt16LittleEndian(Next(data, ref skip, 2));
    public static short ConventBytesToShortHL(byte[] data, ref int skip) => ReadInt16BigEndian(Next(data, ref skip, 2));

    public static void ConventWriteBytesToBytes(byte[] disBytes, byte[] tmpBytes, ref int skip)
    {
        tmpBytes.CopyTo(disBytes, skip);
        skip += tmpBytes.Length;
    }

    public static byte[] ConventReadBytesFormBytes(byte[] data, ref int skip, int length) => Next(data, ref skip, length).ToArray();

    public static byte[] getBytes(short s, bool asc) => Bytes(s, 2, asc);
    public static byte[] getBytes(int s, bool asc) => Bytes(s, 4, asc);
    public static byte[] getBytes(long s, bool asc) => Bytes(s, 8, asc);
    /// <summary>Keeps two decimals.</summary>
    public static byte[] getBytes(float s, bool asc) => getBytes((int)(s * 100), asc);

    // A buffer may be shorter than the number: then it holds no sign. Of a longer one only the bytes taken last count.
    public static short getShort(byte[] buf, bool asc) => (short)getLong(buf, asc);
    public static int getInt(byte[] buf, bool asc) => (int)getLong(buf, asc);
    /// <summary>
    /// Undoes the scaling in the float form of getBytes: 1.259f is cut to 125 there and comes back
    /// as 1.25f.
    /// </summary>
    public static float getFloat(byte[] buf, bool asc) => getInt(buf, asc) / 100f;

    public static long getLong(byte[] buf, bool asc)
    {
        long value = 0;
        // The bytes 1, 2 give 258 with asc and 513 without; an empty buffer gives 0.
        for (int i = 0; i < buf.Length; i++) value = value << 8 | buf[asc ? i : buf.Length - 1 - i];
        return value;
    }

    static byte[] Bytes(long value, int count, bool asc)
    {
        var bytes = new byte[count];
        // The lowest byte is taken first, so big-endian fills the array from its end.
        for (int i = 0; i < count; i++, value >>= 8) bytes[asc ? count - 1 - i : i] = (byte)value;
        return bytes;
    }

    static ReadOnlySpan<byte> Next(byte[] data, ref int skip, int length)
    {
        // Throws when fewer than length bytes are left, before skip moves, so the caller's
        // position stays where it was.
        var next = data.AsSpan(skip, length);
        skip += length;
        return next;
    }
}
