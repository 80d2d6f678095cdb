/*
 * Builds a hipped roof from four slopes of tiles, the undersides of their eaves, and rods along
 * the hips and the ridge. Roof runs the parts in turn, and each opens and closes its own piece of
 * the mesh. They fit together because they take their heights from RoofSize.Rise and follow the
 * same outline, which shrinks from the eaves to the ridge; a change to one of these curves must
 * reach them all.
 */
using System.Numerics;

namespace Builder;

/// <summary>Swept tile roofs: hips run from the corners to a ridge, the eaves lift at the corners, tiles are raised strips.</summary>
public sealed partial class Shape
{
    const int TileRows = 4;
    /// <summary>
    /// How far the eaves board hangs down; Soffit starts at the same depth, so the two meet.
    /// </summary>
    const float Eave = .12f;

    // across one tile: up, over, down, then the gutter
    static readonly float[] tileCut = [0, .14f, .48f, .62f, 1], tileHeight = [0, .09f, .09f, 0, 0];

    /// <summary>The measures of a roof; its place is the middle of the eaves.</summary>
    public sealed record RoofSize(Vector3 Place, float Width, float Depth, float Height, float Ridge, float Lift)
    {
        /// <summary>
        /// Up must stay within 0 and 1. Halfway up, the first term has reached only about .34 of
        /// Height, which makes the slope hollow. The second lifts the corners: at the eaves, side
        /// .5 gets about .03 of Lift and side 1 all of it, fading to nothing at the ridge.
        /// </summary>
        public float Rise(float up, float side) =>
            Height * MathF.Pow(up, 1.55f) + Lift * MathF.Pow(MathF.Abs(side), 5) * MathF.Pow(1 - up, 2);

        /// <summary>
        /// A point of one of the four slopes: side from -1 to 1 along the eaves, up from 0 at the eaves to 1 at the ridge.
        /// </summary>
        public Vector3 Slope(int slope, float side, float up)
        {
            // Even slopes face along z, odd ones along x, and the sign turns the first pair half
            // round to make the second. With Width 6 and Ridge 2, half the width is 3 at the
            // eaves, 2 halfway and 1 at the top, where an odd slope shrinks to a point.
            float sign = slope < 2 ? 1 : -1, halfWidth = Width / 2 + (Ridge - Width) / 2 * up, halfDepth = Depth / 2 * (1 - up);
            var (x, z) = slope % 2 == 0 ? (side * halfWidth, halfDepth) : (halfWidth, side * halfDepth);
            return Place + new Vector3(x * sign, Rise(up, side), z * sign);
        }
    }

    public void Roof(RoofSize roof, Paint tile, Paint edge)
    {
        for (int slope = 0; slope < 4; slope++)
        {
            Slope(roof, slope, tile, edge);
            Soffit(roof, slope, edge);
        }
        // Low is shared by the whole class, so it is changed for the hips alone and then put back.
        float low = Low;
        Low = 1;
        Hips(roof, edge);
        Low = low;
    }

    void Slope(RoofSize roof, int slope, Paint tile, Paint edge)
    {
        // A slope 6 wide gets 10 tiles at full detail and 5 at half; more detail than 1 adds none.
        int tiles = Math.Max(3, (int)((slope % 2 == 0 ? roof.Width : roof.Depth) / .55f * Math.Min(1, Detail)));
        Begin();
        for (int i = 0; i < tiles; i++)
            for (int part = 0; part < 4; part++)
            {
                bool gutter = part == 3;
                // Turns a place within tile i into a side from -1 to 1. The number of tiles is the
                // same in every row, so they narrow towards the ridge.
                float left = (i + tileCut[part]) / tiles * 2 - 1, right = (i + tileCut[part + 1]) / tiles * 2 - 1;
                var (leftUp, rightUp) = (new Vector3(0, tileHeight[part], 0), new Vector3(0, tileHeight[part + 1], 0));
                var paint = gutter ? tile * .62f : tile;
                int lastLeft = -1, lastRight = -1;
                for (int row = 0; row <= TileRows; row++)
                {
                    float up = row / (float)TileRows;
                    int a = Add(roof.Slope(slope, left, up) + leftUp, paint * (.88f + .16f * up));
                    int b = Add(roof.Slope(slope, right, up) + rightUp, paint * (.88f + .16f * up));
                    if (row > 0) Quad(lastLeft, a, b, lastRight);
                    (lastLeft, lastRight) = (a, b);
                }
                var board = gutter ? edge * .7f : edge;
                var (from, to) = (roof.Slope(slope, left, 0), roof.Slope(slope, right, 0));
                var down = new Vector3(0, Eave, 0);
                // The board's upper edge follows the raised tiles, which closes their open ends.
                Quad(Add(from - down, board), Add(from + leftUp, board), Add(to + rightUp, board), Add(to - down, board));
            }
        // Side runs the opposite way round on odd slopes, so their faces wind against those of
        // even ones. A mirroring Place swaps the two cases.
        bool isMirrored = Place.GetDeterminant() < 0;
        if (slope % 2 == 0 != isMirrored) TurnAll();
        End(Skin.Open, shaded: false);
    }

    /// <summary>The underside of the eaves.</summary>
    void Soffit(RoofSize roof, int slope, Paint edge)
    {
        var down = new Vector3(0, Eave, 0);
        Begin();
        int left = Add(roof.Slope(slope, -1, 0) - down, edge * .8f), right = Add(roof.Slope(slope, 1, 0) - down, edge * .8f);
        // A middle corner is needed because the eaves curve: a single triangle would run straight
        // between the lifted ends.
        int middle = Add(roof.Slope(slope, 0, 0) - down, edge * .8f), centre = Add(roof.Place - new Vector3(0, .05f, 0), edge * .5f);
        Face(left, middle, centre);
        Face(middle, right, centre);
        // The point lies high above, so the faces turn away from it and look down.
        Turn(roof.Place + new Vector3(0, 20, 0));
        End(Skin.Open, shaded: false);
    }

    void Hips(RoofSize roof, Paint edge)
    {
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2)
            {
                var hip = new (Vector3, float, float)[7];
                for (int i = 0; i < hip.Length; i++)
                {
                    float up = 1 - i / 6f;
                    // Side 1 is the edge where two slopes meet, so the rod follows that curve a
                    // little above it, from the ridge at i = 0 to the eaves at i = 6.
                    float height = roof.Rise(up, 1) + (i == 6 ? .21f : .09f);      // the end curls up
                    float halfWidth = roof.Width / 2 + (roof.Ridge - roof.Width) / 2 * up;
                    hip[i] = (roof.Place + new Vector3(x * halfWidth, height, z * roof.Depth / 2 * (1 - up)), .085f, 1);
                }
                Tube(edge, 5, hip);
            }
        // At the ridge Rise is just Height. The rod runs past both ends and turns up there,
        // growing thinner.
        float half = roof.Ridge / 2, top = roof.Height;
        Tube(edge, 6,
        [
            (roof.Place + new Vector3(-half - .25f, top + .35f, 0), .05f, 1),
            (roof.Place + new Vector3(-half - .05f, top + .14f, 0), .13f, 1),
            (roof.Place + new Vector3(half + .05f, top + .14f, 0), .13f, 1),
            (roof.Place + new Vector3(half + .25f, top + .35f, 0), .05f, 1),
        ]);
    }
}
