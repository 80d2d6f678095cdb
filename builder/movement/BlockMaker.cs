using System.Numerics;
using Engine;
using Maps;

namespace Builder;

/// <summary>Works out where one can walk on a map: not through what stands, not in water, not up a cliff, not over the edge.</summary>
public sealed class BlockMaker
{
    /// <summary>What reaches between these heights above a walker's feet is in his way.</summary>
    const float Knee = .45f, Head = 1.7f;
    /// <summary>What reaches above that, but not to his knees, he walks through, and one sees it.</summary>
    const float Ankle = .2f;
    /// <summary>Metres up or down from one cell to the next.</summary>
    const float Stride = .7f;
    /// <summary>Metres between the points at which a triangle is looked at.</summary>
    const float Fine = .2f;
    const float Wading = .1f;

    readonly int width, depth;
    readonly byte[,] cells;
    /// <summary>Where he would walk through a rim, a fallen column or branches.</summary>
    readonly bool[,] cluttered;
    /// <summary>Where a walker's feet are in the middle of each cell.</summary>
    readonly float[,] feet;

    BlockMaker(Vector2 size, Ground ground)
    {
        (width, depth) = (Math.Max((int)size.X, 0), Math.Max((int)size.Y, 0));
        (cells, cluttered, feet) = (new byte[width, depth], new bool[width, depth], new float[width, depth]);
        foreach (var (x, z) in All()) feet[x, z] = ground.At(x + .5f, z + .5f);
    }

    /// <summary>The block file. A file of the brush's, "maps/NAME_block.bytes", takes the place of the worked-out one.</summary>
    public static void Add(Source source, PackageWriter package, MapRecipe recipe, Ground ground, IEnumerable<MapPart> parts,
        IEnumerable<MapPlants> plants)
    {
        string name = BlockFile.AssetName(source.Name), painted = $"maps/{name}.bytes";
        byte[] bytes = source.HasOther(painted) ? source.Other(painted).Bytes : BlockFile.Write(Make(recipe, ground, parts, plants));
        package.Add("bytes", name, source.File, bytes);
        package.Beside[BlockFile.PathOf(source.Name)] = bytes;
    }

    public static byte[,] Make(MapRecipe recipe, Ground ground, IEnumerable<MapPart> parts, IEnumerable<MapPlants> plants)
    {
        var maker = new BlockMaker(recipe.To, ground);
        MapPart[] solid = [.. parts.Where(part => part.Solid)];
        foreach (var part in solid.Where(part => part.Floor)) maker.Raise(part);
        Parallel.ForEach(solid, part => maker.Block(Triangles(part.Mesh, Matrix4x4.CreateTranslation(part.Place))));
        foreach (var kind in plants.Where(kind => !kind.Decoration)) maker.BlockTrunks(kind);
        maker.BlockLand(recipe);
        maker.CloseDiagonalGaps();
        maker.BlockPockets();
        maker.AddMargins();
        return maker.cells;
    }

    IEnumerable<(int X, int Z)> All() => Enumerable.Range(0, width * depth).Select(i => (i / depth, i % depth));

    bool Inside(int x, int z) => (uint)x < width && (uint)z < depth;

    bool Free(int x, int z) => Inside(x, z) && cells[x, z] == 0;

    static IEnumerable<Vector3[]> Triangles(Mesh mesh, Matrix4x4 place) =>
        mesh.Indices.Chunk(3).Select(corners => Array.ConvertAll(corners, i => Vector3.Transform(mesh.Vertices[i].Position, place)));

    static IEnumerable<Vector3> Points(Vector3[] triangle)
    {
        var (corner, u, v) = (triangle[0], triangle[1] - triangle[0], triangle[2] - triangle[0]);
        int steps = (int)(Math.Max(u.Length(), v.Length()) / Fine) + 1;
        for (int i = 0; i <= steps; i++)
            for (int j = 0; i + j <= steps; j++) yield return corner + (u * i + v * j) / steps;
    }

    /// <summary>A floor lifts the feet in every cell that it reaches into: its own edge is then no obstacle, but a step.</summary>
    void Raise(MapPart floor)
    {
        foreach (var point in Triangles(floor.Mesh, Matrix4x4.CreateTranslation(floor.Place)).SelectMany(Points))
            if (CellOf(point) is var (x, z) && Inside(x, z)) feet[x, z] = Math.Max(feet[x, z], point.Y);
    }

    static (int X, int Z) CellOf(Vector3 point) => ((int)MathF.Floor(point.X), (int)MathF.Floor(point.Z));

    void Block(IEnumerable<Vector3[]> triangles)
    {
        foreach (var point in triangles.SelectMany(Points))
        {
            var (x, z) = CellOf(point);
            if (!Inside(x, z) || point.Y - feet[x, z] is not (> Ankle and < Head and var height)) continue;
            cluttered[x, z] = true;
            if (height > Knee) cells[x, z] = Cell.Ground;
        }
    }

    /// <summary>Trees and rocks block as far as they reach at the ground; one walks through leaves, and over what is low.</summary>
    void BlockTrunks(MapPlants kind)
    {
        const float tall = 1.6f, foot = .15f;
        var mesh = kind.Mesh.Shade ?? kind.Mesh;
        float radius = RadiusBelow(foot), crown = RadiusBelow(Head);
        foreach (var plant in kind.Places.Where(plant => mesh.High.Y * plant.Size > (radius > Knee ? Knee : tall)))
        {
            var (middleX, middleZ) = CellOf(plant.Position);
            int reach = (int)(crown * plant.Size) + 1;
            for (int x = middleX - reach; x <= middleX + reach; x++)
                for (int z = middleZ - reach; z <= middleZ + reach; z++)
                {
                    if (!Inside(x, z)) continue;
                    float distance = new Vector2(x + .5f - plant.Position.X, z + .5f - plant.Position.Z).Length();
                    if (distance < radius * plant.Size || (x, z) == (middleX, middleZ)) cells[x, z] = Cell.Ground;
                    cluttered[x, z] |= distance < crown * plant.Size;
                }
        }

        float RadiusBelow(float height) => mesh.Vertices.Where(v => v.Position.Y < height)
            .Select(v => new Vector2(v.Position.X, v.Position.Z).Length()).DefaultIfEmpty().Max();
    }

    void BlockLand(MapRecipe recipe)
    {
        var land = new Landscape(recipe);
        foreach (var (x, z) in All())
        {
            bool edge = x <= Math.Max(recipe.From.X, 0) || z <= Math.Max(recipe.From.Y, 0) || x == width - 1 || z == depth - 1;
            bool water = feet[x, z] < Landscape.WaterLevel - Wading && land.Shore(x + .5f, z + .5f) < 3;
            // Of two cells with a cliff between them the upper one blocks.
            if (edge || water || land.IsOnRim(x + .5f, z + .5f)
                || feet[x, z] - Math.Min(Math.Min(feet[x - 1, z], feet[x + 1, z]), Math.Min(feet[x, z - 1], feet[x, z + 1])) > Stride)
                cells[x, z] = Cell.Ground;
        }
    }

    /// <summary>The planner would pass between two obstacles that touch at a corner; a walker can't.</summary>
    void CloseDiagonalGaps()
    {
        for (bool again = true; again;)
        {
            again = false;
            foreach (var (x, z) in All())
            {
                if (!Free(x, z) || Free(x + 1, z) || !(Free(x + 1, z + 1) && !Free(x, z + 1) || Free(x + 1, z - 1) && !Free(x, z - 1)))
                    continue;
                (cells[x, z], again) = (Cell.Ground, true);
            }
        }
    }

    /// <summary>
    /// The planner shuns the margin beside obstacles, and would rather go round the block than step on it. So what is small, like a lamp,
    /// has none but where it is cluttered, and a passage of two metres stays open. A gap of one metre is for who has no other way.
    /// </summary>
    void AddMargins()
    {
        const int small = 20;       // cells, like a stall or an old tree
        var solid = (byte[,])cells.Clone();
        foreach (var (x, z) in All()) solid[x, z] ^= Cell.Ground;
        var obstacles = new Areas(solid);
        Cell.AddAirWalls(cells);
        foreach (var (x, z) in All())
            if (cells[x, z] == Cell.AirWall && !IsGap(x, z) && (IsInPassage(x, z) || !cluttered[x, z] && !IsBesideLarge(x, z)))
                cells[x, z] = 0;

        bool IsBesideLarge(int x, int z)
        {
            for (int i = x - 1; i <= x + 1; i++)
                for (int j = z - 1; j <= z + 1; j++)
                    if (obstacles.Sizes[obstacles.At(new(i + .5f, 0, j + .5f))] > small) return true;
            return false;
        }
    }

    bool Blocks(int x, int z) => !Inside(x, z) || (cells[x, z] & Cell.Ground) != 0;

    bool IsGap(int x, int z) => Blocks(x - 1, z) && Blocks(x + 1, z) || Blocks(x, z - 1) && Blocks(x, z + 1);

    bool IsInPassage(int x, int z)
    {
        return IsAcross(1, 0) || IsAcross(0, 1) || IsAcross(1, 1) || IsAcross(1, -1);

        // Obstacles on both sides, with at most one more free cell between them.
        bool IsAcross(int stepX, int stepZ)
        {
            bool ahead = Blocks(x + stepX, z + stepZ), behind = Blocks(x - stepX, z - stepZ);
            return ahead && (behind || Blocks(x - 2 * stepX, z - 2 * stepZ)) || behind && Blocks(x + 2 * stepX, z + 2 * stepZ);
        }
    }

    /// <summary>The insides of houses and the like: a click on them must lead nowhere.</summary>
    void BlockPockets()
    {
        const int smallestYard = 400;
        var areas = new Areas(cells);
        int least = Math.Min(smallestYard, areas.Sizes.Max());
        foreach (var (x, z) in All())
            if (areas.Sizes[areas.At(new(x, 0, z))] < least) cells[x, z] = Cell.Ground;
    }
}
