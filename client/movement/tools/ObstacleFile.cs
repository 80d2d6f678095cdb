using System.Buffers.Binary;

/// <summary>A block file that names its rows before its columns, and may begin with the place of its first cell.</summary>
/// <param name="Cells">As [x, z].</param>
public sealed record ObstacleFile(ushort mPos_x, ushort mPos_z, byte[,] Cells)
{
    const int Pair = 2 * sizeof(ushort);

    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public static ObstacleFile Load(string path, bool withOrigin)
    {
        byte[] bytes = File.ReadAllBytes(path);
        if (!withOrigin || bytes.Length < Pair) return new(0, 0, BlockFile.Read(SwapSizes(bytes)));
        return new(BinaryPrimitives.ReadUInt16BigEndian(bytes), BinaryPrimitives.ReadUInt16BigEndian(bytes.AsSpan(2)),
            BlockFile.Read(SwapSizes(bytes[Pair..])));
    }

    public void Save(string path, bool withOrigin)
    {
        byte[] origin = withOrigin ? [(byte)(mPos_x >> 8), (byte)mPos_x, (byte)(mPos_z >> 8), (byte)mPos_z] : [];
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, [.. origin, .. SwapSizes(BlockFile.Write(Cells))]);
    }

    static byte[] SwapSizes(byte[] bytes) => bytes.Length < Pair ? bytes : [.. bytes[2..Pair], .. bytes[..2], .. bytes[Pair..]];
}
