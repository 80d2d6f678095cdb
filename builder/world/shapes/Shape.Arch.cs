using System.Numerics;

namespace Builder;

/// <summary>A wall with a round-arched way through it.</summary>
public sealed partial class Shape
{
    const int ArchParts = 10;

    /// <summary>Fills a wall between the way's curve and the given height; the way leads through along z.</summary>
    public void Arch(Paint wall, Paint inside, float halfWidth, float spring, float height, float halfDepth)
    {
        Begin();
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i < ArchParts; i++)
            {
                var (a, b) = (Curve(i, side * halfDepth), Curve(i + 1, side * halfDepth));
                Quad(Add(a, inside), Add(b, inside), Add(b with { Y = height }, wall), Add(a with { Y = height }, wall));
            }
        TurnFromWall();
        End(Skin.Open);
        Begin();
        for (int i = 0; i < ArchParts; i++)
            Quad(Add(Curve(i, -halfDepth), inside * .8f), Add(Curve(i + 1, -halfDepth), inside * .8f),
                Add(Curve(i + 1, halfDepth), inside * .8f), Add(Curve(i, halfDepth), inside * .8f));
        Turn(new(0, spring, 0), towards: true);
        End(Skin.Open, shaded: false);

        Vector3 Curve(int i, float z)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / ArchParts);
            return new(cos * halfWidth, spring + sin * halfWidth, z);
        }
    }

    /// <summary>Turns the faces of the current part away from the plane through the middle of a wall.</summary>
    void TurnFromWall()
    {
        Matrix4x4.Invert(Place, out var back);
        for (int i = firstFace; i < faces.Count; i += 3)
        {
            Vector3 a = Vector3.Transform(At(i), back), b = Vector3.Transform(At(i + 1), back), c = Vector3.Transform(At(i + 2), back);
            if (Vector3.Cross(b - a, c - a).Z * a.Z < 0) (faces[i + 1], faces[i + 2]) = (faces[i + 2], faces[i + 1]);
        }
    }
}
