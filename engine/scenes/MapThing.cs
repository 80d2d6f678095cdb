using System.Numerics;

namespace Engine;

/// <summary>Something of a map that is a node of its own: a marker, an effect, somebody who lives there, a prop that moves.</summary>
/// <param name="Model">The model or effect in the same package that it is a copy of; empty for a bare node.</param>
/// <param name="Clip">What a figure plays.</param>
/// <param name="Way">The points that its components go by.</param>
public sealed record MapThing(string Name, string Model, string Clip, Vector3 Place, float Yaw,
    Vector3 Scale, Vector3[] Way, List<MapComponent> Components)
{
    /// <summary>Only a name for a place, which the game looks for.</summary>
    public bool IsMarker => Model == "" && Components.Count == 0;

    public void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Model);
        writer.Write(Clip);
        writer.WriteArray<Vector3>([Place, Scale, .. Way]);
        writer.Write(Yaw);
        writer.WriteList(Components, component => component.Write(writer));
    }

    public static MapThing Read(BinaryReader reader)
    {
        string name = reader.ReadString();
        string model = reader.ReadString();
        string clip = reader.ReadString();
        var points = reader.ReadArray<Vector3>();
        return new(name, model, clip, points[0], reader.ReadSingle(), points[1], points[2..],
            reader.ReadList(() => MapComponent.Read(reader)));
    }
}
