using Maps;

namespace Server;

/// <summary>Where one can walk in a scene, from a copy of the block file that clients have. Without one, everywhere.</summary>
public sealed class Ground
{
    const float step = .25f;
    const int searchedCells = 30;

    readonly WayFinder? finder;

    internal Ground(SceneRow scene)
    {
        string file = System.IO.Path.Combine(AppContext.BaseDirectory, BlockFile.PathOf(scene.MapFile));
        if (!File.Exists(file)) return;
        Grid = new(BlockFile.Read(File.ReadAllBytes(file)));
        finder = new(Grid);
    }

    public SimpleWorld? Grid { get; }

    public bool CanStand(Vector2 point) => Grid is null || Grid.IsInBounds(InSpace(point)) && !Grid.IsBlocked(InSpace(point));

    /// <summary>How many metres one gets along a heading, at most so many.</summary>
    public float FreeAhead(Vector2 from, Vector2 heading, float most)
    {
        for (float gone = 0; gone < most; gone += step)
            if (!CanStand(from + heading * Math.Min(gone + step, most))) return gone;
        return most;
    }

    /// <summary>The point itself, or one close by on which one can stand; none if there is none.</summary>
    public Vector2? Nearest(Vector2 point) =>
        CanStand(point) ? point : Grid!.GetNearbyPassablePosition(out var free, InSpace(point), searchedCells) ? new(free.X, free.Z) : null;

    /// <summary>The bends of a way, and its end; none where there is no way.</summary>
    public List<Vector2>? Path(Vector2 from, Vector2 to) =>
        finder is null ? [to] : finder.Find(InSpace(from), InSpace(to))?.ConvertAll(bend => new Vector2(bend.X, bend.Z));

    static Vector3 InSpace(Vector2 point) => new(point.X, 0, point.Y);
}
