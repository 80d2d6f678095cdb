using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a mesh: 24 bytes, as the graphics card reads them.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct MeshVertex
{
    public Vector3 Position;
    /// <summary>Three signed bytes, 127 for one.</summary>
    public sbyte NormalX, NormalY, NormalZ;
    public Finish Finish;
    /// <summary>As painted; its last part is gloss below a half and glow above.</summary>
    public byte Red, Green, Blue, Shine;
    /// <summary>
    /// Figures: bone, second bone, weight of the second, how far cloth dye reaches. Ground: sand, earth, grass, stone. Others: sway.
    /// </summary>
    public byte A, B, C, D;

    public readonly Vector3 Normal => new Vector3(NormalX, NormalY, NormalZ) / 127;

    public void SetNormal(Vector3 normal)
    {
        (NormalX, NormalY, NormalZ) = (Part(normal.X), Part(normal.Y), Part(normal.Z));
        static sbyte Part(float value) => (sbyte)Math.Clamp(MathF.Round(value * 127), -127, 127);
    }
}
