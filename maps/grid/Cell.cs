using static Maps.PathNode;
using static Maps.SimpleWorld;

namespace Maps;

/// <summary>The byte of a cell: a bit for each layer that it blocks, and one for an air wall, which paths avoid.</summary>
public static class Cell
{
    public const byte Ground = 1, AirWall = 8;

    /// <summary>The bit that blocks on a layer; none for the air walls' own layer.</summary>
    public static int BlockingBit(E_LayerType layer) => layer is >= E_LayerType.e_ground and < E_LayerType.e_airwall ? 1 << (int)layer : 0;

    public static eBlockType Kind(byte flags, E_LayerType layer) =>
        (flags & AirWall) != 0 ? eBlockType.kAirWall : (flags & BlockingBit(layer)) != 0 ? eBlockType.kBlock : eBlockType.kOpen;

    /// <summary>The byte after a stroke of a brush. Only the ground has air walls; on the other layers that kind opens the cell.</summary>
    public static byte Painted(byte flags, E_LayerType layer, eBlockType kind)
    {
        int bit = BlockingBit(layer), painted = kind == eBlockType.kBlock ? flags | bit : flags & ~bit;
        if (layer == E_LayerType.e_ground) painted = kind == eBlockType.kAirWall ? painted | AirWall : painted & ~AirWall;
        return (byte)painted;
    }

    /// <summary>Makes an air wall of every free cell that touches an obstacle on the ground, across a corner too.</summary>
    public static void AddAirWalls(byte[,] cells)
    {
        int width = cells.GetLength(0), height = cells.GetLength(1);
        for (int x = 0; x < width; x++)
            for (int z = 0; z < height; z++)
            {
                if (Kind(cells[x, z], E_LayerType.e_ground) != eBlockType.kBlock) continue;
                for (int i = Math.Max(x - 1, 0); i <= Math.Min(x + 1, width - 1); i++)
                    for (int j = Math.Max(z - 1, 0); j <= Math.Min(z + 1, height - 1); j++)
                        if ((cells[i, j] & Ground) == 0) cells[i, j] |= AirWall;
            }
    }
}
