using Engine.UI;

/// <summary>
/// Where a name or words over a head stand. They keep the place that they have as long as that is free, else they take the first
/// free one of a few, and a while later return to a better one.
/// </summary>
public sealed class KeptPlace
{
    double nextLook;

    /// <summary>From the usual place to the one that they have; none while none is free.</summary>
    public Vector2? Way { get; private set; } = Vector2.Zero;

    /// <param name="usual">Their usual place.</param>
    /// <param name="ways">From there to each place, the best first.</param>
    /// <param name="taken">What they must not lie across.</param>
    public void Choose(Bounds usual, ReadOnlySpan<Vector2> ways, List<Bounds> taken)
    {
        const float beforeReturn = 4, beforeNextTry = .5f;
        bool isFree = Way is { } last && IsFree(last);
        if (isFree && Way == Vector2.Zero || (isFree || Way is null) && Clock.Time < nextLook) return;
        Way = null;
        foreach (var way in ways)
        {
            if (!IsFree(way)) continue;
            Way = way;
            break;
        }
        nextLook = Clock.Time + (Way is null ? beforeNextTry : beforeReturn);

        bool IsFree(Vector2 way) => usual.Moved(way).Across(taken) is null;
    }
}
