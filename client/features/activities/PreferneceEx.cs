/// <summary>Questions to the server's record of an activity.</summary>
public static class PreferneceEx
{
    /// <summary>A record's status. One that has ended while the client knew it has <see cref="Removed"/>.</summary>
    public const int Removed = 0, Open = 1, Ended = 2;

    /// <summary>The activity proper is over; its rewards may still be claimed.</summary>
    public static bool IsBackReward(this OperateInfo info) => info.EndTime < TimeManager.Instance.GetCurrentTime();

    /// <summary>What a page without a logic counts down to; -1 for nothing.</summary>
    public static long ShownEnd(this OperateInfo? info) => info switch
    {
        { CliendEndTime: > 0 } => info.CliendEndTime,
        { EndTime: > 0 } => info.EndTime,
        _ => -1,
    };

    /// <summary>For events without a logic, which hear of their record by "pushOperateInfo_refresh".</summary>
    public static bool IsRunning(this OperateInfo info) =>
        info.Status is not (Removed or Ended) && info.CliendEndTime >= TimeManager.Instance.GetCurrentTime();
}
