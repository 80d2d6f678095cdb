/*
 * Keeps a mesh's corners and indices in buffers of the graphics card, tied together by one vertex
 * array, and draws them either once in part or many times at different places. The constructor
 * uploads the mesh for good; the buffer of places is made only when the instanced Draw first needs
 * it and grows through MakeRoom. Whoever owns the object must call Free to give the buffers back.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>The graphics card's copy of a mesh.</summary>
sealed unsafe class GpuMesh
{
    const int SignedByte = 0x1400;      // a number of the graphics interface

    readonly uint array, vertices, indices;
    readonly int count;
    uint places;
    int placesRoom;

    public GpuMesh(Mesh mesh)
    {
        count = mesh.Indices.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (MeshVertex* first = mesh.Vertices) vertices = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * sizeof(MeshVertex), false);
        // These offsets must match the fields of MeshVertex: three floats fill bytes 0 to 11, then
        // groups of four bytes begin at 12, 16 and 20. The last group isn't normalised, so the
        // shader sees 0 to 255 instead of 0 to 1.
        Attribute(0, 3, Rlgl.FLOAT, false, sizeof(MeshVertex), 0);
        Attribute(1, 4, SignedByte, true, sizeof(MeshVertex), 12);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(MeshVertex), 16);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, false, sizeof(MeshVertex), 20);
        // Loaded while the vertex array is enabled, which therefore remembers it; that is why both
        // Draw methods can pass null for the indices.
        fixed (ushort* first = mesh.Indices) indices = Rlgl.LoadVertexBufferElement(first, mesh.Indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public int Triangles => count / 3;

    /// <summary>Frames since it was last drawn.</summary>
    public int Idle { get; set; }

    /// <summary>Draws some of its triangles; both numbers count their corners.</summary>
    public void Draw(int first, int wanted)
    {
        if (wanted == 0) return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(first, wanted, null);
    }

    /// <summary>Draws it once for each place.</summary>
    public void Draw(ReadOnlySpan<PlantPlace> many)
    {
        if (many.Length == 0) return;
        Rlgl.EnableVertexArray(array);
        if (many.Length > placesRoom) MakeRoom(many.Length);
        fixed (PlantPlace* first = many) Rlgl.UpdateVertexBuffer(places, first, many.Length * sizeof(PlantPlace), 0);
        Rlgl.DrawVertexArrayElementsInstanced(0, count, null, many.Length);
    }

    /// <summary>
    /// Needs the vertex array enabled, because the attributes are written into it and must point to
    /// the new buffer.
    /// </summary>
    void MakeRoom(int wanted)
    {
        if (places != 0) Rlgl.UnloadVertexBuffer(places);
        // Rounding up spares new buffers while numbers waver: 100 places make room for 128, and up
        // to 128 later ones fit.
        placesRoom = (int)BitOperations.RoundUpToPowerOf2((uint)wanted);
        places = Rlgl.LoadVertexBuffer(null, placesRoom * sizeof(PlantPlace), true);
        Attribute(4, 4, Rlgl.FLOAT, false, sizeof(PlantPlace), 0);
        Attribute(5, 4, Rlgl.FLOAT, false, sizeof(PlantPlace), 16);
        // A divisor of 1 moves these two attributes on once for each plant instead of once for
        // each corner.
        Rlgl.SetVertexAttributeDivisor(4, 1);
        Rlgl.SetVertexAttributeDivisor(5, 1);
    }

    internal static void Attribute(uint number, int parts, int type, bool normalised, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(number, parts, type, normalised, stride, offset);
        Rlgl.EnableVertexAttribute(number);
    }

    public void Free()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        if (places != 0) Rlgl.UnloadVertexBuffer(places);
    }
}
