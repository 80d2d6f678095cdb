namespace Server;

/// <summary>Where one can walk in a scene.</summary>
public sealed class Ground
{
    const float step = .25f;

    internal static Ground Of(SceneRow scene) => new();

    public bool CanStand(Vector2 point) => true;

    /// <summary>How many metres one gets along a heading, at most so many.</summary>
    public float FreeAhead(Vector2 from, Vector2 heading, float most)
    {
        for (float gone = 0; gone < most; gone += step)
            if (!CanStand(from + heading * Math.Min(gone + step, most))) return gone;
        return most;
    }

    /// <summary>The nearest point on which one can stand; none within reach.</summary>
    public Vector2? Nearest(Vector2 point) => point;

    /// <summary>The bends of a way, and its end; none where there is no way.</summary>
    public List<Vector2>? Path(Vector2 from, Vector2 to) => [to];
}
