using System.Buffers.Binary;

namespace PathComponents;

/// <summary>Heights in whole metres on a square from the origin.</summary>
public sealed class HeightmapComponent_Terrain : Component, IHeightmap
{
    /// <summary>As in the file: the size, then the heights with z fastest; two bytes each, the low one first.</summary>
    byte[] m_heightData = [];
    int m_heightSize;

    /// <summary>The one that woke last.</summary>
    public static HeightmapComponent_Terrain? instance { get; private set; }

    public void LoadHeightData(byte[]? bytes)
    {
        if (bytes is not { Length: >= sizeof(ushort) }) return;
        int size = BinaryPrimitives.ReadUInt16LittleEndian(bytes);
        if (bytes.Length < sizeof(ushort) * (1L + (long)size * size))
            LogCtrl.Error("The height file is too short for its size of {0}.", size);
        else (m_heightData, m_heightSize) = (bytes, size);
    }

    public float SampleHeight(Vector3 position)
    {
        int x = (int)position.X, z = (int)position.Z;
        if ((uint)x >= m_heightSize || (uint)z >= m_heightSize) return 0;
        return BinaryPrimitives.ReadUInt16LittleEndian(m_heightData.AsSpan(sizeof(ushort) * (1 + x * m_heightSize + z)));
    }

    protected override void OnWake() => instance = this;
}
