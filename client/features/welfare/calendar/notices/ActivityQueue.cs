/// <summary>The line in which the player waits for an activity.</summary>
/// <param name="Since">Milliseconds of server time.</param>
public readonly record struct ActivityQueue(long Since, Action Leave)
{
    /// <summary>By the activity's function; none while he doesn't wait. An activity with a line joins here.</summary>
    static readonly Dictionary<EnumSystemOpen, Func<ActivityQueue?>> lines = new()
    {
        [EnumSystemOpen.GreateWall] = () => GreatWallModule.Instance.Queue,
        [EnumSystemOpen.Arena] = () => ArenaModule.Instance.Queue,
    };

    public static ActivityQueue? For(ActivityPrototype? activity) =>
        activity is null ? null : lines.GetValueOrDefault(activity.functionId)?.Invoke();
}
