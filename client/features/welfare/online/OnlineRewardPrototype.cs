/// <summary>A reward for staying so many minutes after the one before it was claimed.</summary>
public sealed partial class OnlineRewardPrototype : RegisterPrototype
{
    public int time { get; private set; }

    /// <summary>In milliseconds.</summary>
    public long GetRealTime() => time * TimeSpan.MillisecondsPerMinute;
}
