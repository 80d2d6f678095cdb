using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where one of many alike plants or stones stands.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct PlantPlace(Vector3 position, float size, float yaw, Vector3 tint)
{
    public Vector3 Position = position;
    public float Size = size;
    /// <summary>Radians.</summary>
    public float Yaw = yaw;
    public Vector3 Tint = tint;
}

/// <summary>Many copies of one mesh, each in its own size and tint.</summary>
public sealed class Plants : Renderer
{
    /// <summary>A handful of neighbours: seen or not seen together.</summary>
    readonly record struct Patch(Sphere Bounds, int First, int Count);

    const float PatchSize = 12;

    PlantPlace[] places = [];
    Patch[] patches = [];
    Sphere bounds;

    /// <summary>How far away the last ones are seen; they shrink before they vanish.</summary>
    [Setting] public float Reach { get; set; } = 400;

    /// <summary>From here on the mesh's far version is enough.</summary>
    [Setting] public float FarFrom { get; set; } = 24;

    /// <summary>Grass and pebbles: left out where the picture must be quick.</summary>
    [Setting] public bool Decoration { get; set; }

    [Setting]
    public PlantPlace[] Places
    {
        get => places;
        set
        {
            places = value;
            patches = [];
        }
    }

    public override Sphere Bounds
    {
        get
        {
            if (patches.Length == 0 && places.Length > 0 && Mesh is not null) Sort(Mesh);
            return bounds;
        }
    }

    /// <summary>Fills in the ones that can be seen between two distances, and gives their number.</summary>
    public int Collect(in Frustum frustum, Vector3 eye, float from, float to, Span<PlantPlace> seen)
    {
        int count = 0;
        foreach (ref readonly var patch in patches.AsSpan())
        {
            float distance = Vector3.Distance(patch.Bounds.Centre, eye);
            if (distance + patch.Bounds.Radius < from || distance - patch.Bounds.Radius >= to || !frustum.Sees(patch.Bounds)) continue;
            foreach (ref readonly var place in places.AsSpan(patch.First, patch.Count))
            {
                float away = Vector3.Distance(place.Position, eye);
                if (away < from || away >= to || !frustum.Sees(Around(place))) continue;
                seen[count] = place;
                seen[count++].Size *= Math.Clamp((Reach - away) / (Reach * .15f), 0, 1);
            }
        }
        return count;
    }

    Sphere Around(in PlantPlace place)
    {
        float radius = Mesh!.Radius * place.Size;
        return new(place.Position + new Vector3(0, Mesh.Centre.Y * place.Size, 0), radius);
    }

    void Sort(Mesh mesh)
    {
        var groups = places.GroupBy(p => (MathF.Floor(p.Position.X / PatchSize), MathF.Floor(p.Position.Z / PatchSize))).ToList();
        places = [.. groups.SelectMany(g => g)];
        patches = new Patch[groups.Count];
        for (int i = 0, first = 0; i < patches.Length; i++)
        {
            int count = groups[i].Count();
            patches[i] = new(Around(places.AsSpan(first, count), mesh), first, count);
            first += count;
        }
        bounds = Around(places, mesh);
    }

    static Sphere Around(ReadOnlySpan<PlantPlace> places, Mesh mesh)
    {
        var (low, high, size) = (places[0].Position, places[0].Position, 0f);
        foreach (ref readonly var place in places)
            (low, high, size) = (Vector3.Min(low, place.Position), Vector3.Max(high, place.Position), Math.Max(size, place.Size));
        return new((low + high) / 2, (high - low).Length() / 2 + (mesh.Radius + mesh.Centre.Length()) * size);
    }
}
