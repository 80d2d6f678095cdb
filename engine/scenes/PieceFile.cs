namespace Engine;

/// <summary>A building or thing as an asset of its own: large maps bring these in around the player.</summary>
/// <param name="Still">It stands fast and rays meet it; else it is a prop that a component may move.</param>
public sealed record PieceFile(Mesh Mesh, MapLamp[] Lamps, bool Still)
{
    public void Write(BinaryWriter writer)
    {
        MeshFile.Write(writer, Mesh);
        writer.WriteArray<MapLamp>(Lamps);
        writer.Write(Still);
    }

    public static PieceFile Read(BinaryReader reader) => new(MeshFile.Read(reader), reader.ReadArray<MapLamp>(), reader.ReadBoolean());

    public Node Make(string name, Node parent)
    {
        var node = new Node(name, parent);
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shader, renderer.Still) = (Mesh, nameof(Surface.Building), Still);
        if (Still) node.Add<MeshCollider>().Mesh = Mesh;
        foreach (var lamp in Lamps) lamp.Make(node);
        return node;
    }
}
