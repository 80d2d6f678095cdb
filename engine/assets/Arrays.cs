/*
 * Stores arrays and lists behind a 32-bit count of items, not of bytes; what was written with one
 * pair of methods must be read with the same pair and element type.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Arrays in binary files: their length, then plain values as they lie in memory, or one item after the other.</summary>
public static class Arrays
{
    public static void WriteArray<T>(this BinaryWriter writer, ReadOnlySpan<T> values) where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    public static T[] ReadArray<T>(this BinaryReader reader) where T : unmanaged
    {
        int length = reader.ReadInt32();
        // Checked before the array is allocated, so that a damaged length can't claim huge memory.
        // The product is a long because it can pass the int range: 600,000,000 items of 12 bytes
        // make 7,200,000,000.
        if (length < 0 || (long)length * Unsafe.SizeOf<T>() > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("it holds less than it promises");
        var values = new T[length];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    public static void WriteList<T>(this BinaryWriter writer, IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items) write(item);
    }

    public static List<T> ReadList<T>(this BinaryReader reader, Func<BinaryReader, T> read) => reader.ReadList(() => read(reader));

    public static List<T> ReadList<T>(this BinaryReader reader, Func<T> read)
    {
        int count = reader.ReadInt32();
        // Grows with the items that are really read; the count alone reserves nothing.
        var items = new List<T>();
        for (int i = 0; i < count; i++) items.Add(read());
        return items;
    }
}
