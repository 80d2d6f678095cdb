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
        if (!part.Floor) return [part];
        var triangles =
            part.Mesh.Indices.Chunk(3).ToLookup(corners => corners.All(i => IsLow(part.Place + part.Mesh.Vertices[i].Position, ground)));
        return triangles.Select(group =>
            part with { Floor = group.Key, Mesh = new(part.Mesh.Vertices, [.. group.SelectMany(corners => corners)]) });
    });

    static bool IsLow(Vector3 point, Ground ground) => point.Y < Math.Max(ground.At(point.X, point.Z), Landscape.WaterLevel) + Highest;
}
