/*
 * Builds clumps of foliage, fans of blades and rough stones from the corners and faces that the
 * whole class shares. Leaves and Blades set Extra first, open a part with Begin, add corners that
 * bring their own normals, close it with End and put Extra back to its default. Stone instead lets
 * Ball do the building and then moves the corners it added. The unevenness comes from Roll or
 * straight from Dice.
 */
using System.Numerics;

namespace Builder;

/// <summary>Leaves, blades and stones.</summary>
public sealed partial class Shape
{
    int dice;       // so that no two clumps of a plant are alike

    /// <summary>
    /// The result hangs on the counter, which goes up with each call, and on the corners added so
    /// far. One more call, or the same calls in another order, changes the rolls that follow.
    /// </summary>
    float Roll() => Dice.At(++dice, corners.Count, 77);

    /// <summary>
    /// A clump of foliage: a ball for the mass, leaves for a ragged edge. Both share colour and light, so it reads as one painted shape.
    /// </summary>
    public void Leaves(Paint dark, Paint light, Vector3 centre, Vector3 size, int count, float leaf, float sway)
    {
        Extra = _ => Builder.Extra.Sway(sway);
        var outwards = centre with { Y = 0 };       // from the trunk: the tree as a whole is rounder than its clumps
        Begin();
        // The ball takes the full count as its seed, before the next lines lower it for sparser
        // foliage.
        LeafBall(centre, size, count);
        // Fewer but longer leaves cover about the same mass: a count of 24 becomes 4, as the
        // division drops the rest.
        if (Foliage == Foliage.Few) (count, leaf) = (count / 5, leaf * 1.8f);
        if (Foliage == Foliage.None) count = 0;
        for (int i = 0; i < count; i++) Leaf(i);
        End(Skin.Open, shaded: false);
        Extra = static _ => default;

        // Without a shift, straight up lies .97 of the way to light; straight down would be -.13
        // and is clamped to dark.
        Paint Tone(Vector3 direction, float shift) => Paint.Lerp(dark, light, Math.Clamp(.42f + .55f * direction.Y + shift, 0, 1));
        // The length of outwards counts: the farther a clump is from the trunk, the more its
        // normals lean away, and on the axis not at all. Pack keeps a normal that is given, so
        // these corners skip Smooth.
        Vector3 Normal(Vector3 direction) => Vector3.Normalize(direction + new Vector3(0, .25f, 0) + outwards * .7f);

        void LeafBall(Vector3 centre, Vector3 size, int seed)
        {
            int sides = Foliage == Foliage.Full ? 9 : 7, rings = Foliage == Foliage.Full ? 6 : 4;
            var points = new int[rings + 1, sides];
            for (int i = 0; i <= rings; i++)
                for (int j = 0; j < sides; j++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI * i / rings);
                    var (z, x) = MathF.SinCos(j * Full / sides + i * .35f);
                    var direction = new Vector3(sin * x, -cos, sin * z);
                    // A dice of .5 gives .88 of the full size, just inside the .9 at which the
                    // leaves begin.
                    float bumps = .88f * (.92f + .16f * Dice.At(i, j, seed));
                    points[i, j] = Add(centre + direction * size * bumps, Tone(direction, -.1f), Normal(direction));
                }
            for (int i = 0; i < rings; i++)
                for (int j = 0; j < sides; j++)
                    Quad(points[i, j], points[i + 1, j], points[i + 1, (j + 1) % sides], points[i, (j + 1) % sides]);
        }

        void Leaf(int i)
        {
            // Equal steps in height cover a ball evenly. Ten leaves run from .905 down to -.805,
            // so the very bottom stays bare.
            float height = 1 - 1.9f * (i + .5f) / count, flat = MathF.Sqrt(MathF.Max(0, 1 - height * height));
            var (z, x) = MathF.SinCos(i * 2.39996f + Roll() * .5f);      // the golden angle spreads them evenly
            var direction = new Vector3(x * flat, height, z * flat);
            var side = Vector3.Normalize(new Vector3(-direction.Z + .001f, (Roll() - .5f) * .5f, direction.X));
            var down = Vector3.Normalize(Vector3.Cross(side, direction));
            if (down.Y > 0) down = -down;
            // Leans the leaf off the ball, so that its tip breaks the outline.
            down = Vector3.Normalize(down + direction * (.35f + .5f * Roll()) - new Vector3(0, .2f, 0));
            var middle = centre + direction * size * (.9f + .12f * Roll());
            float length = leaf * (.75f + .6f * Roll()), width = length * .5f;
            var paint = Tone(direction, (Roll() - .42f) * .34f);
            // Taken from the ball and not from the leaf's own plane, or each leaf would catch the
            // light differently and the clump would fall apart.
            var normal = Vector3.Normalize(Normal(direction) + side * ((Roll() - .5f) * .5f));
            Quad(Add(middle - down * (length * .5f), paint * .93f, normal),
                Add(middle + side * width + down * (length * .3f), paint, normal),
                Add(middle + down * (length * 1.25f), paint * 1.06f, normal),
                Add(middle - side * width + down * (length * .3f), paint, normal));
        }
    }

    /// <summary>Blades that fan out from one root; they are lit like the ground below them.</summary>
    public void Blades(Paint root, Paint tip, int count, float height, float spread, float width)
    {
        // The root stands at height 0 and gets no sway; the share grows upwards, so height must
        // not be zero.
        Extra = point => Builder.Extra.Sway(point.Y / height);
        var middle = Paint.Lerp(root, tip, .6f);
        Begin();
        for (int i = 0; i < count; i++)
        {
            var (z, x) = MathF.SinCos(i * 2.4f + Roll());
            var (out_, side) = (new Vector3(x, 0, z), new Vector3(-z, 0, x) * width);
            float length = height * (.6f + .5f * Roll()), reach = spread * (.35f + .65f * Roll());
            var normal = Vector3.UnitY + out_ * .35f;
            var (foot, bend) = (out_ * (reach * .25f), out_ * (reach * .7f) + new Vector3(0, length * .62f, 0));
            int a = Add(foot - side, root, normal), b = Add(foot + side, root, normal);
            int c = Add(bend + side * .8f, middle, normal), d = Add(bend - side * .8f, middle, normal);
            Quad(a, b, c, d);
            // The tip reuses the bend's two corners, so the blade has no seam there.
            Face(d, c, Add(out_ * (reach * 1.25f) + new Vector3(0, length, 0), tip, normal));
        }
        End(Skin.Open, shaded: false);
        Extra = static _ => default;
    }

    /// <summary>A broken stone.</summary>
    public void Stone(Paint paint, Vector3 centre, Vector3 size, int seed)
    {
        // Marks where the stone's corners begin, so that the loop below leaves earlier shapes
        // alone.
        int first = corners.Count;
        var (low, high, crease) = (Low, High, Crease);
        (Low, High, Crease) = (.62f, 1.12f, 25);
        Ball(paint, centre, size, 8, 5, 24);
        (Low, High, Crease) = (low, high, crease);
        for (int i = first; i < corners.Count; i++)
        {
            var point = corners[i].Position;
            // Corners in the same cell of two centimetres get the same key and so the same
            // stretch, which keeps the skin closed where corners coincide. A point at (.1, .2, .3)
            // gives 5 * 7 + 10 * 13 + 15 = 180.
            int key = (int)MathF.Round(point.X * 50) * 7 + (int)MathF.Round(point.Y * 50) * 13 + (int)MathF.Round(point.Z * 50);
            float across = .78f + .42f * Dice.At(key, seed);
            corners[i] = corners[i] with { Position = point * new Vector3(across, .8f + .3f * Dice.At(key, seed, 5), across) };
        }
    }
}
