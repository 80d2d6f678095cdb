/*
 * Writes a mesh depth-first, followed by its far, shade and close meshes, and reads it back by
 * position alone, so both methods must keep the same order.
 */
namespace Engine;

/// <summary>Meshes as assets hold them.</summary>
public static class MeshFile
{
    public static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.WriteArray<MeshVertex>(mesh.Vertices);
        writer.WriteArray<ushort>(mesh.Indices);
        writer.WriteArray<MeshPart>(mesh.Parts);
        writer.Write(mesh.Dyeable);
        WriteOther(mesh.Far);
        WriteOther(mesh.Shade);
        WriteOther(mesh.Close);

        void WriteOther(Mesh? other)
        {
            // The flag comes first, so a missing mesh is a lone false, which also ends the
            // recursion.
            writer.Write(other is not null);
            if (other is not null) Write(writer, other);
        }
    }

    /// <summary>
    /// The skeleton is not in the data; the nested meshes share the one passed in.
    /// </summary>
    public static Mesh Read(BinaryReader reader, Skeleton? skeleton = null)
    {
        var (vertices, indices) = (reader.ReadArray<MeshVertex>(), reader.ReadArray<ushort>());
        var (parts, dyeable) = (reader.ReadArray<MeshPart>(), reader.ReadBoolean());
        // Initialisers run as written, so Far, Shade, Close must stay in this order.
        return new(vertices, indices, skeleton)
        {
            Parts = parts, Dyeable = dyeable, Far = ReadOther(), Shade = ReadOther(), Close = ReadOther(),
        };

        Mesh? ReadOther() => reader.ReadBoolean() ? Read(reader, skeleton) : null;
    }
}
