/// <summary>Marks its node with the edges of a mesh, or of a cube of one metre.</summary>
public sealed class DrawMeshGizmos : EffectSource
{
    const float Width = .03f;

    [Setting] public Mesh? mesh;
    [Setting] public Colour color = new(1, 0, 0);

    public override void Draw(EffectBuffer buffer)
    {
        if (mesh is null)
        {
            // Corners are numbered by a bit for each axis; an edge joins two that differ in one.
            for (int corner = 0; corner < 8; corner++)
                for (int bit = 1; bit < 8; bit *= 2)
                    if ((corner & bit) == 0) buffer.Line(Corner(corner), Corner(corner | bit), Width, color);
        }
        else
            for (int i = 0; i < mesh.Indices.Length; i++) buffer.Line(Vertex(i), Vertex(i % 3 == 2 ? i - 2 : i + 1), Width, color);
    }

    Vector3 Corner(int bits) => Node.Position + new Vector3(bits & 1, bits >> 1 & 1, bits >> 2) - new Vector3(.5f);

    Vector3 Vertex(int index) => Node.Position + Vector3.Transform(mesh!.Vertices[mesh.Indices[index]].Position, Node.Rotation);
}
