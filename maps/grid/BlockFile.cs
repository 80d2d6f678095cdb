using System.Buffers.Binary;

namespace Maps;

/// <summary>The file of a walk grid: width and height as big-endian 16-bit numbers, then a byte for each cell, x fastest.</summary>
public static class BlockFile
{
    const int Header = 4;

    /// <summary>What the block file of a map is called in the map's package.</summary>
    public static string AssetName(string map) => map + "_block";

    /// <summary>Where the builder leaves it for those who don't open packages.</summary>
    public static string PathOf(string map) => $"blocks/{map}/cells.bytes";

    /// <summary>The cells, as [x, z].</summary>
    /// <exception cref="InvalidDataException">The bytes are no block file.</exception>
    public static byte[,] Read(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < 2) throw new InvalidDataException("load an empty blockfile");
        if (bytes.Length < Header) throw new InvalidDataException("the blockfile ends within its header");
        int width = BinaryPrimitives.ReadUInt16BigEndian(bytes), height = BinaryPrimitives.ReadUInt16BigEndian(bytes[2..]);
        if (bytes.Length != Header + (long)width * height) throw new InvalidDataException("the length of the blockfile is not right");
        var cells = new byte[width, height];
        for (int z = 0; z < height; z++)
            for (int x = 0; x < width; x++) cells[x, z] = bytes[Header + z * width + x];
        return cells;
    }

    public static byte[] Write(byte[,] cells)
    {
        int width = cells.GetLength(0), height = cells.GetLength(1);
        var bytes = new byte[Header + width * height];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, checked((ushort)width));
        BinaryPrimitives.WriteUInt16BigEndian(bytes.AsSpan(2), checked((ushort)height));
        for (int z = 0; z < height; z++)
            for (int x = 0; x < width; x++) bytes[Header + z * width + x] = cells[x, z];
        return bytes;
    }
}
