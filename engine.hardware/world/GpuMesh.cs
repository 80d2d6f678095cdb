/*
 * Keeps one mesh on the card: the constructor uploads vertices and indices once, and the Draw
 * methods show a run of triangles or the whole mesh at many places. The buffer for places comes
 * with the first such draw and grows when needed. GpuMeshes owns these copies, sets Idle back on
 * each use and calls Free.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.Hardware.Gpu;

namespace Engine.Hardware;

/// <summary>The graphics card's copy of a mesh.</summary>
sealed unsafe class GpuMesh
{
    readonly uint array, vertices, indices;
    readonly int count;
    uint places;
    int placesRoom;

    /// <summary>
    /// The array is bound first because it records the attributes and the index buffer that follow;
    /// it is unbound last, so that later index buffers don't end up in it.
    /// </summary>
    public GpuMesh(Mesh mesh)
    {
        count = mesh.Indices.Length;
        array = Gl.GenVertexArray();
        Gl.BindVertexArray(array);
        vertices = Gpu.NewBuffer<MeshVertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices);
        Gpu.Attribute(0, 3, VertexAttribPointerType.Float, false, sizeof(MeshVertex), 0);
        Gpu.Attribute(1, 4, VertexAttribPointerType.Byte, true, sizeof(MeshVertex), 12);
        Gpu.Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, sizeof(MeshVertex), 16);
        Gpu.Attribute(3, 4, VertexAttribPointerType.UnsignedByte, false, sizeof(MeshVertex), 20);
        // Indices of 16 bits reach at most 65536 vertices.
        indices = Gpu.NewBuffer<ushort>(BufferTargetARB.ElementArrayBuffer, mesh.Indices);
        Gl.BindVertexArray(0);
    }

    public int Triangles => count / 3;

    /// <summary>Frames since it was last drawn.</summary>
    public int Idle { get; set; }

    /// <summary>Draws some of its triangles; both numbers count their corners.</summary>
    public void Draw(int first, int wanted)
    {
        if (wanted == 0) return;
        Gl.BindVertexArray(array);
        Gpu.DrawTriangles(first, wanted);
    }

    /// <summary>Draws it once for each place.</summary>
    public void Draw(ReadOnlySpan<PlantPlace> many)
    {
        if (many.Length == 0) return;
        Gl.BindVertexArray(array);
        if (many.Length > placesRoom) MakeRoom(many.Length);
        Gpu.Fill(places, many);
        Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedShort, null, (uint)many.Length);
    }

    /// <summary>
    /// Expects this mesh's array to be bound, since the attributes are recorded there. 20 places
    /// make room for 32. The divisor of 1 moves attributes 4 and 5 on once per copy instead of once
    /// per corner.
    /// </summary>
    void MakeRoom(int wanted)
    {
        if (places != 0) Gl.DeleteBuffer(places);
        placesRoom = (int)BitOperations.RoundUpToPowerOf2((uint)wanted);
        places = Gpu.NewRoom(placesRoom * sizeof(PlantPlace));
        Gpu.Attribute(4, 4, VertexAttribPointerType.Float, false, sizeof(PlantPlace), 0);
        Gpu.Attribute(5, 4, VertexAttribPointerType.Float, false, sizeof(PlantPlace), 16);
        Gl.VertexAttribDivisor(4, 1);
        Gl.VertexAttribDivisor(5, 1);
    }

    /// <summary>
    /// Meshes that were never drawn by places have no third buffer.
    /// </summary>
    public void Free()
    {
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(vertices);
        Gl.DeleteBuffer(indices);
        if (places != 0) Gl.DeleteBuffer(places);
    }
}
