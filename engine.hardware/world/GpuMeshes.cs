namespace Engine.Hardware;

/// <summary>The graphics card's copies of all meshes that have been drawn lately.</summary>
sealed class GpuMeshes
{
    const int LongestIdle = 3600;

    readonly Dictionary<Mesh, GpuMesh> copies = [];
    readonly List<Mesh> gone = [];

    /// <summary>Since the frame began.</summary>
    public int Draws { get; private set; }
    public int Triangles { get; private set; }

    public void Draw(Mesh mesh) => Draw(mesh, 0, mesh.Indices.Length);

    /// <summary>Draws some of a mesh's triangles; both numbers count their corners.</summary>
    public void Draw(Mesh mesh, int first, int count)
    {
        if (count == 0) return;
        Find(mesh).Draw(first, count);
        (Draws, Triangles) = (Draws + 1, Triangles + count / 3);
    }

    public void Draw(Mesh mesh, ReadOnlySpan<PlantPlace> places)
    {
        if (places.Length == 0) return;
        var copy = Find(mesh);
        copy.Draw(places);
        (Draws, Triangles) = (Draws + 1, Triangles + copy.Triangles * places.Length);
    }

    /// <summary>Frees the copies of destroyed meshes, and of those that nobody has seen for a minute; starts counting anew.</summary>
    public void Sweep()
    {
        (Draws, Triangles) = (0, 0);
        foreach (var (mesh, copy) in copies)
            if (++copy.Idle > LongestIdle || mesh == null) gone.Add(mesh!);
        foreach (var mesh in gone)
            if (copies.Remove(mesh, out var copy)) copy.Free();
        gone.Clear();
    }

    GpuMesh Find(Mesh mesh)
    {
        if (!copies.TryGetValue(mesh, out var copy)) copies[mesh] = copy = new(mesh);
        copy.Idle = 0;
        return copy;
    }
}
