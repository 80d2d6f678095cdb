using System.Numerics;

namespace Engine;

/// <summary>Ray casts against what stands in the loaded scenes.</summary>
public static class Physics
{
    const float Sky = 1000;

    static readonly uint ground = Layers.Mask("Open", "OpenNRM");

    internal static readonly HashSet<Collider> Colliders = [];

    /// <summary>All but those of figures: each figure asks for the ground in every frame, and none stands on another.</summary>
    internal static readonly HashSet<Collider> Scenery = [];

    /// <summary>Fills the list with one hit for each collider that the ray meets, the nearest first.</summary>
    public static void RaycastAll(in Ray ray, float length, uint layers, List<RayHit> hits)
    {
        hits.Clear();
        foreach (var collider in Colliders)
            if ((layers >> collider.Node.Layer & 1) != 0 && collider.Meet(ray, length) is { } distance)
                hits.Add(new(ray.At(distance), distance, collider));
        if (hits.Count > 1) hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    public static RayHit? Raycast(in Ray ray, float length, uint layers) => Nearest(Colliders, ray, length, layers);

    static RayHit? Nearest(HashSet<Collider> among, in Ray ray, float length, uint layers)
    {
        RayHit? nearest = null;
        foreach (var collider in among)
            if ((layers >> collider.Node.Layer & 1) != 0 && collider.Meet(ray, length) is { } distance)
                nearest = new RayHit(ray.At(length = distance), distance, collider);
        return nearest;
    }

    /// <summary>The height of the highest ground that can be walked on; none where there is no ground.</summary>
    public static float? GroundHeight(float x, float z) =>
        Nearest(Scenery, new(new(x, Sky, z), -Vector3.UnitY), Sky * 2, ground)?.Point.Y;
}
