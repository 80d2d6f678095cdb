using System.Numerics;

namespace Engine;

/// <summary>Evenly painted shapes that follow the land, as high above it as their centre is.</summary>
public sealed partial class EffectBuffer
{
    public void FloorDisc(Vector3 centre, float radius, Vector4 colour)
    {
        const int slices = 28, rings = 3;
        for (int i = 0; i < slices; i++)
        {
            var (left, right) = (Spoke(i), Spoke(i + 1));
            for (int j = 0; j < rings; j++) FloorQuad(centre, left * j, right * j, right * (j + 1), left * (j + 1), colour);
        }

        Vector3 Spoke(int i) => new Vector3(MathF.Cos(i * MathF.Tau / slices), 0, MathF.Sin(i * MathF.Tau / slices)) * (radius / rings);
    }

    /// <param name="across">From its centre to its side,</param>
    /// <param name="along">and to its end.</param>
    public void FloorStrip(Vector3 centre, Vector3 across, Vector3 along, Vector4 colour)
    {
        int pieces = Math.Clamp((int)(along.Length() * 2), 1, 32);
        for (int i = 0; i < pieces; i++)
        {
            var (near, far) = (along * (2f * i / pieces - 1), along * (2f * (i + 1) / pieces - 1));
            FloorQuad(centre, near - across, near + across, far + across, far - across, colour);
        }
    }

    void FloorQuad(Vector3 centre, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector4 colour)
    {
        float above = Above(centre);
        uint packed = Pack(colour);
        var corners = Take(6);
        corners[0] = corners[3] = Corner(a);
        corners[1] = Corner(b);
        corners[2] = corners[4] = Corner(c);
        corners[5] = Corner(d);

        // The middle of a line is its paint and nothing else.
        EffectVertex Corner(Vector3 offset)
        {
            var at = centre + offset;
            return new(at with { Y = (land?.HeightAt(at.X, at.Z) ?? centre.Y) + above }, 0, 0, EffectLook.Line, packed);
        }
    }

    float Above(Vector3 centre) => centre.Y + .07f - (land?.HeightAt(centre.X, centre.Z) ?? centre.Y);
}
