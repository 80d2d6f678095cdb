using System.Numerics;
using Engine;

namespace Builder;

/// <summary>People stand on the highest floor there is: so only the low part of a piece may count as one, not its roof.</summary>
public static class Floors
{
    /// <summary>Metres above the ground, or above the water that it bridges.</summary>
    const float Highest = 2.6f;

    public static IEnumerable<MapPart> Split(IEnumerable<MapPart> parts, Ground ground) => parts.SelectMany(part =>
    {
        if (!part.Floor) return (MapPart[])[part];
        return [Only(part, low: true, ground), Only(part, low: false, ground)];
    }).Where(part => part.Mesh.Indices.Length > 0);

    static MapPart Only(MapPart part, bool low, Ground ground)
    {
        var (mesh, indices, parts) = (part.Mesh, new List<ushort>(), new List<MeshPart>());
        foreach (var thing in mesh.Parts)
        {
            int first = indices.Count;
            foreach (var corners in mesh.Indices.Skip(thing.First).Take(thing.Count).Chunk(3))
                if (corners.All(i => IsLow(part.Place + mesh.Vertices[i].Position, ground)) == low) indices.AddRange(corners);
            parts.Add(thing with { First = first, Count = indices.Count - first });
        }
        return part with { Floor = low, Mesh = new(mesh.Vertices, [.. indices]) { Parts = [.. parts] } };
    }

    static bool IsLow(Vector3 point, Ground ground) => point.Y < Math.Max(ground.At(point.X, point.Z), Landscape.WaterLevel) + Highest;
}
