/// <summary>Where to walk, whom to look for there, and who is told.</summary>
/// <param name="Offset">How near counts as there.</param>
/// <param name="IsSelect">Who is found becomes the player's target.</param>
/// <param name="FindEventFilter">None when nobody is looked for.</param>
/// <param name="Radius">The caller's own note: the nearest match counts at any distance.</param>
public sealed record AStarFindEventData(
    Vector3 Position, float Offset, Action<EventArgsAStarFind>? ActionCallback,
    bool IsSelect = false, Func<BaseEntity, bool>? FindEventFilter = null, float Radius = 0);

/// <summary>The end of a search walk, with whom it found.</summary>
public sealed class EventArgsAStarFind(BaseEntity? entity = null) : EventArgs
{
    public BaseEntity? Entity { get; } = entity;
}
