/*
 * Samples the landscape once on a grid and builds the ground, the far land and the water as mesh
 * parts. At reads slopes from that grid, so whatever is placed with it stands on the same surface
 * that Tiles draws. Cover records shade that Tiles bakes into the vertices, so it has to be called
 * before Tiles. Horizon asks the landscape directly because it reaches beyond the grid, and shares
 * Paint and Triangles with the tiles so that both look alike.
 */
using System.Numerics;
using Engine;

namespace Builder;

/// <summary>
/// The painted ground on a grid of one metre, cut into tiles: each corner says how much sand, earth, grass and stone there is,
/// how hollow and how wet it is, and how much sky it sees.
/// </summary>
public sealed class Ground
{
    /// <summary>
    /// Coarse must divide Tile, or the coarse mesh would not end on the tile's edge; here it makes
    /// 25 / 5 = 5 cells a side.
    /// </summary>
    const int Tile = 25, Coarse = 5;
    const float FarSize = 1600, FarSpacing = 12.8f;

    readonly MapRecipe map;
    readonly Landscape land;
    /// <summary>
    /// Both run row by row, with corner (i, j) at j * Width + i. Shade is 0 under open sky and
    /// grows with what is hidden.
    /// </summary>
    readonly float[] heights, shade;

    public Ground(MapRecipe map, Landscape land)
    {
        (this.map, this.land) = (map, land);
        (Width, Depth) = (Cells(map.To.X - map.From.X) + 1, Cells(map.To.Y - map.From.Y) + 1);
        (heights, shade) = (new float[Width * Depth], new float[Width * Depth]);
        Parallel.For(0, Depth, j =>
        {
            for (int i = 0; i < Width; i++) heights[j * Width + i] = land.Height(map.From.X + i, map.From.Y + j);
        });

        // Rounds up to whole tiles: a size of 60 gives 75 cells and, with the closing corner, a
        // Width of 76. The grid can so reach past map.To.
        static int Cells(float size) => (int)MathF.Ceiling(size / Tile) * Tile;
    }

    public int Width { get; }
    public int Depth { get; }
    public float[] Heights => heights;
    public Vector3 Corner => new(map.From.X, 0, map.From.Y);

    /// <summary>The height at a place, on the grid's own slopes.</summary>
    public float At(float x, float z)
    {
        // Stopping just short of the last corner keeps i + 1 and the row after j inside the array.
        // A place off the grid gets the height at its edge.
        float u = Math.Clamp(x - map.From.X, 0, Width - 1.001f), v = Math.Clamp(z - map.From.Y, 0, Depth - 1.001f);
        int i = (int)u, j = (int)v, at = j * Width + i;
        (u, v) = (u - i, v - j);
        // Blends along x in two rows, then between the rows: heights 1 and 3 with u = .25 give
        // 1.5.
        return (heights[at] * (1 - u) + heights[at + 1] * u) * (1 - v) + (heights[at + Width] * (1 - u) + heights[at + Width + 1] * u) * v;
    }

    /// <summary>Metres of rise for each metre, in the steepest direction.</summary>
    public float Slope(float x, float z) => new Vector2(At(x + .5f, z) - At(x - .5f, z), At(x, z + .5f) - At(x, z - .5f)).Length();

    /// <summary>Something stands here: the ground around it sees less sky.</summary>
    public void Cover(Vector3 point)
    {
        // What is more than 1.2 above the ground, such as a roof, leaves it unshaded.
        if (point.Y > At(point.X, point.Z) + 1.2f) return;
        int i = (int)MathF.Round(point.X - map.From.X), j = (int)MathF.Round(point.Z - map.From.Y);
        for (int dj = -1; dj <= 1; dj++)
            for (int di = -1; di <= 1; di++)
                if ((uint)(i + di) < Width && (uint)(j + dj) < Depth)
                {
                    // The uint casts above turn negative indices into huge ones, so one comparison
                    // guards both ends. Taking the greater value rather than a sum keeps a dense
                    // mesh from blackening the ground with its many vertices.
                    ref float there = ref shade[(j + dj) * Width + i + di];
                    there = Math.Max(there, di == 0 && dj == 0 ? .42f : .2f);
                }
    }

    public IEnumerable<MapPart> Tiles()
    {
        // Built in full on the call, not while the caller enumerates, so shade added later does
        // not show. Each worker writes its own slot only.
        var tiles = new MapPart[(Width - 1) / Tile * ((Depth - 1) / Tile)];
        Parallel.For(0, tiles.Length, number =>
        {
            // With three tiles across, number 4 is the second tile of the second row: i = 25, j =
            // 25.
            int across = (Width - 1) / Tile, i = number % across * Tile, j = number / across * Tile;
            var place = new Vector3(map.From.X + i, 0, map.From.Y + j);
            tiles[number] = new(Surface.Ground, place, Grid(place, i, j, 1, Tile, Skirted(place, i, j)));
        });
        return tiles;
    }

    /// <summary>The same tile with fewer corners; its edge hangs down, so that no gap opens beside a finer neighbour.</summary>
    Mesh Skirted(Vector3 place, int i, int j)
    {
        var mesh = Grid(place, i, j, Coarse, Tile / Coarse, null);
        int row = Tile / Coarse + 1;
        var (vertices, indices) = (new List<MeshVertex>(mesh.Vertices), new List<ushort>(mesh.Indices));
        for (int k = 0; k + 1 < row; k++)
        {
            // k runs along the two rows at the ends, then along the two sides. The order of each
            // pair turns the wall's front outward, with the same winding as the ground; swapped,
            // it would face in.
            Hang(k, k + 1);
            Hang((row - 1) * row + k + 1, (row - 1) * row + k);
            Hang((k + 1) * row, k * row);
            Hang(k * row + row - 1, (k + 1) * row + row - 1);
        }
        return new([.. vertices], [.. indices]);

        void Hang(int a, int b)
        {
            // Taken before the copies are added, so first and first + 1 are the lowered twins of a
            // and b. The twins keep the paint and normal of the edge, and the skirt takes its look
            // from there.
            int first = vertices.Count;
            foreach (int corner in (ReadOnlySpan<int>)[a, b])
                vertices.Add(vertices[corner] with { Position = vertices[corner].Position - new Vector3(0, 1.5f, 0) });
            foreach (int corner in (ReadOnlySpan<int>)[a, first, b, b, first, first + 1]) indices.Add((ushort)corner);
        }
    }

    /// <summary>
    /// Makes (cells + 1)² corners, step metres apart: 676 for the full tile, 36 for the coarse one.
    /// Positions are relative to the tile, but the paint is worked out from map coordinates, so
    /// corners shared by two tiles match.
    /// </summary>
    Mesh Grid(Vector3 place, int i, int j, int step, int cells, Mesh? far)
    {
        var vertices = new MeshVertex[(cells + 1) * (cells + 1)];
        for (int v = 0; v <= cells; v++)
            for (int u = 0; u <= cells; u++)
            {
                int column = i + u * step, row = j + v * step;
                var point = new Vector3(map.From.X + column, heights[row * Width + column], map.From.Y + row);
                // The mean height 3 metres away in four directions; less the point's own height it
                // tells how hollow the place is.
                float around = (At(point.X + 3, point.Z) + At(point.X - 3, point.Z) + At(point.X, point.Z + 3)
                    + At(point.X, point.Z - 3)) / 4;
                vertices[v * (cells + 1) + u] =
                    Paint(point, Normal(column, row), around - point.Y, shade[row * Width + column]) with { Position = point - place };
            }
        return new(vertices, Triangles(cells)) { Far = far };
    }

    /// <summary>
    /// The neighbours are two metres apart, hence the 2 upwards: a rise of 1 from left to right
    /// gives (-1, 2, 0) before normalising. At the grid's edge the corner stands in for its missing
    /// neighbour.
    /// </summary>
    Vector3 Normal(int i, int j)
    {
        float left = heights[j * Width + Math.Max(i - 1, 0)], right = heights[j * Width + Math.Min(i + 1, Width - 1)];
        float low = heights[Math.Max(j - 1, 0) * Width + i], high = heights[Math.Min(j + 1, Depth - 1) * Width + i];
        return Vector3.Normalize(new(left - right, 2, low - high));
    }

    /// <summary>Corners run anticlockwise seen from above; the diagonals change direction from cell to cell.</summary>
    static ushort[] Triangles(int cells)
    {
        var indices = new List<ushort>(cells * cells * 6);
        for (int j = 0; j < cells; j++)
            for (int i = 0; i < cells; i++)
            {
                // a and b lie in one row, c and d in the next; with 25 cells the first four are 0,
                // 1, 26 and 27. Horizon and Water cut the result into threes, so each triangle
                // must stay together.
                int a = j * (cells + 1) + i, b = a + 1, c = a + cells + 1, d = c + 1;
                foreach (int corner in (ReadOnlySpan<int>)((i + j) % 2 == 0 ? [a, b, c, b, d, c] : [a, b, d, a, d, c]))
                    indices.Add((ushort)corner);
            }
        return [.. indices];
    }

    /// <param name="hollow">How much higher the land around the point is.</param>
    /// <param name="covered">How much of the sky is hidden there.</param>
    MeshVertex Paint(Vector3 p, Vector3 normal, float hollow, float covered)
    {
        var (x, z) = (p.X, p.Z);
        // Without a road way is null: half becomes 0, no road or path paint is laid, and a side of
        // 0 leaves Shine at 128.
        var (distance, side, way) = land.Road(x, z);
        float shore = land.Shore(x, z), waver = Dice.Noise(x * .16f, z * .16f, 40) - .5f, half = (way?.Width ?? 0) / 2;
        // The bounds run from outside the way to inside it, and the noise added to the distance
        // makes the border ragged.
        float earth = way?.Kind == RoadKind.Road ? Dice.Step(half + 2.6f, half - .4f, distance + waver * 3.4f) : 0;
        float trodden = way?.Kind == RoadKind.Path ? Dice.Step(half + 1.2f, half - .8f, distance + waver * 1.4f) : 0;
        trodden = Math.Max(trodden, Dice.Step(2, -2, Landscape.Edge(map.Yards, x, z) + (Dice.Layers(x * .25f, z * .25f, 2, 45) - .5f) * 9));
        float bare = map.Worn > 0 ? Dice.Step(map.Worn - .1f, map.Worn + .1f, Dice.Layers(x * .3f, z * .3f, 2, 46)) : 1;
        trodden *= Math.Max(bare, Dice.Step(half, 0, distance));        // the middle of a way stays open
        // Stone comes from paving, broken up where it is worn, or from steepness, whichever is
        // more; cliffs need no paving.
        float stone = Math.Max(Dice.Step(1.2f, -.3f, land.Paving(x, z)) * bare, Dice.Step(.8f, .66f, normal.Y));
        float grass = Dice.Step(9.5f, 5.5f, shore + (Dice.Noise(x * .18f, z * .18f, 41) - .5f) * 7) * Dice.Step(.4f, 1.2f, shore);
        grass = Math.Max(grass, Dice.Step(3, -3, Landscape.Edge(map.Meadows, x, z) + (Dice.Noise(x * .2f, z * .2f, 43) - .5f) * 6));
        grass = Math.Max(grass,
            Dice.Step(.70f - map.Green, .80f - map.Green, Dice.Noise(x * .09f, z * .09f, 42)) * (.6f + .4f * map.Green));
        (grass, earth) = (grass * (1 - stone) * (1 - trodden), Math.Max(earth, trodden) * (1 - stone));
        earth = Math.Max(earth * (1 - grass * .6f), Dice.Step(1.4f, .4f, shore));
        grass *= 1 - earth * .7f;

        float light = .55f - hollow * .35f + (Dice.Noise(x * .05f, z * .05f, 44) - .5f) * .5f;
        // Red is light, Green wetness by the shore, Blue open sky: shade of .42 leaves 147. Shine
        // holds the signed distance from the road's middle, 24 to the metre around 128, so 2
        // metres with a side of -1 gives 80, and it is full after some 5 metres. A takes what
        // earth, grass and stone leave over.
        var vertex = new MeshVertex
        {
            Red = Byte(light), Green = Byte(Dice.Step(.9f, -.3f, shore)), Blue = Byte(1 - covered),
            Shine = (byte)Math.Clamp(128 + distance * side * 24, 0, 255),
            A = Byte(Math.Max(0, 1 - earth - stone - grass)), B = Byte(earth), C = Byte(grass), D = Byte(stone),
        };
        vertex.SetNormal(normal);
        return vertex;

        static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255);
    }

    /// <summary>Wide land all around, seen only from afar: in pieces, and none below the map itself.</summary>
    public IEnumerable<MapPart> Horizon()
    {
        // 1600 / 12.8 is 125 cells a side, cut into five pieces of 25; neighbouring pieces repeat
        // the corners on their seam.
        const int pieces = 5, cells = (int)(FarSize / FarSpacing) / pieces, row = pieces * cells + 1;
        const float lower = .6f;        // where it reaches below the map's edge
        var far = new float[row * row];
        Parallel.For(0, far.Length, i => far[i] = land.Height(Place(i % row), Place(i / row)));
        var parts = new MapPart[pieces * pieces];
        Parallel.For(0, parts.Length, number =>
        {
            int left = number % pieces * cells, low = number / pieces * cells;
            var vertices = new MeshVertex[(cells + 1) * (cells + 1)];
            for (int i = 0; i < vertices.Length; i++) vertices[i] = Corner(left + i % (cells + 1), low + i / (cells + 1));
            // A triangle goes only if all its corners are inside the map. Those across the border
            // stay and run under the tiles, lowered by .6, so no gap opens there.
            ushort[] outside = [.. Triangles(cells).Chunk(3).Where(t => t.Any(corner => !Inside(vertices[corner].Position)))
                .SelectMany(t => t)];
            parts[number] = new(Surface.Ground, Vector3.Zero, new(vertices, outside));
        });
        return parts.Where(part => part.Mesh.Triangles > 0);

        MeshVertex Corner(int i, int j)
        {
            var (west, east) = (far[j * row + Math.Max(i - 1, 0)], far[j * row + Math.Min(i + 1, row - 1)]);
            var (south, north) = (far[Math.Max(j - 1, 0) * row + i], far[Math.Min(j + 1, row - 1) * row + i]);
            var point = new Vector3(Place(i), far[j * row + i], Place(j));
            // The neighbours are two spacings apart, so the upward part is 2 * FarSpacing, as it
            // is 2 on the fine grid.
            var normal = Vector3.Normalize(new(west - east, 2 * FarSpacing, south - north));
            return Paint(point, normal, (west + east + south + north) / 4 - point.Y, 0) with
            {
                Position = point - new Vector3(0, lower, 0)
            };
        }

        // Corners run from -800 to 800 around the world's origin, wherever the map lies.
        static float Place(int i) => i * FarSpacing - FarSize / 2;
        bool Inside(Vector3 p) => p.X > map.From.X && p.X < map.From.X + Width - 1 && p.Z > map.From.Y && p.Z < map.From.Y + Depth - 1;
    }

    /// <summary>The surface of the pools, in squares; every corner knows how deep it is there.</summary>
    public IEnumerable<MapPart> Water()
    {
        const int cells = 16;
        const float spacing = .5f, square = cells * spacing;
        for (float x = map.From.X; x < map.To.X; x += square)
            for (float z = map.From.Y; z < map.To.Y; z += square)
            {
                // Shore is measured at the square's middle, whose corners are 5.7 away, so a
                // square is skipped only when it is more than 10 from water. Without pools every
                // square is.
                if (land.Shore(x + square / 2, z + square / 2) > square + 2) continue;
                var vertices = new MeshVertex[(cells + 1) * (cells + 1)];
                for (int i = 0; i < vertices.Length; i++)
                {
                    var point = new Vector3(i % (cells + 1), 0, i / (cells + 1)) * spacing;
                    float depth = Landscape.WaterLevel - At(x + point.X, z + point.Z);
                    // Depth is packed around 128, 90 to the metre: 1 metre gives 218. MapPicture
                    // unpacks it with the same numbers, so change both together.
                    vertices[i] = new() { Position = point, NormalY = 127, Red = (byte)Math.Clamp(128 + depth * 90, 0, 255) };
                }
                // 110 is ground .2 above the water, so the surface runs on a little way under the
                // shore and the ground itself cuts the waterline.
                ushort[] wet = [.. Triangles(cells).Chunk(3).Where(t => t.Any(corner => vertices[corner].Red >= 110)).SelectMany(t => t)];
                if (wet.Length > 0) yield return new(Surface.Water, new(x, Landscape.WaterLevel, z), new(vertices, wet));
            }
    }
}
