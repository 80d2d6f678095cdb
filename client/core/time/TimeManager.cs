using System.Globalization;

/// <summary>
/// The server's clock. Every current time in the game comes from here; the device's clock only drives it.
/// The offset belongs to the process, so it is right before the manager starts and after it ends.
/// </summary>
public sealed partial class TimeManager : Singleton<TimeManager>
{
    public static readonly DateTime SGreenwichTime = DateTime.UnixEpoch;

    /// <summary>A server may name any moment; these leave room for zones and some days more.</summary>
    static readonly long farPast = MillisecondsOf(new(1000, 1, 1)), farFuture = MillisecondsOf(new(9000, 1, 1));

    /// <summary>How far the server is ahead of the device, in milliseconds in spite of the name.</summary>
    public static long serverAheadSecond;

    /// <summary>The server's time zone, hours east of UTC.</summary>
    public static double serverTimeZone;

    public DateTime greenwichTime => SGreenwichTime;

    /// <summary>Milliseconds since 1970, and the server's zone in hours; 0 goes back to the device's clock.</summary>
    public static void setServerTime(long time, string timeZone)
    {
        if (time == 0)
        {
            serverAheadSecond = 0;
            return;
        }
        const long latest = 32_503_680_000_000;     // the year 3000: whatever is added to it is still a date
        const double farthestZone = 24;
        bool isZone = double.TryParse(timeZone, CultureInfo.InvariantCulture, out double zone) && Math.Abs(zone) <= farthestZone;
        if (!isZone || time is < 0 or > latest)
        {
            Log.Warn($"The server's clock can't be read, and is ignored: {time} in the zone {timeZone}");
            return;
        }
        long ahead = (long)Math.Round((SGreenwichTime.AddMilliseconds(time) - Clock.UtcNow).TotalMilliseconds);
        (serverTimeZone, serverAheadSecond) = (zone, ahead);
    }

    public DateTime currenTime => Clock.UtcNow.AddMilliseconds(serverAheadSecond);

    /// <summary>What a clock on the server's wall shows; marked UTC so that nothing converts it again.</summary>
    public DateTime CurrentTimeWithTimezone => currenTime.AddHours(serverTimeZone);

    /// <summary>Milliseconds since 1970 by the server's clock.</summary>
    public long GetCurrentTime() => MillisecondsOf(currenTime);

    public static long GetTimeStamp() => Instance.GetCurrentTime();

    /// <summary>Milliseconds since 1970 by the device's own clock.</summary>
    public static long GetLocalTime() => MillisecondsOf(Clock.UtcNow);

    public long GetCurrentTimeWithTimezone() => MillisecondsOf(CurrentTimeWithTimezone);

    public TimeSpan GetTimeSpan() => currenTime - SGreenwichTime;

    public long GetUnixMilliseconds() => (long)GetTimeSpan().TotalMilliseconds;

    public long GetUnix() => (long)GetTimeSpan().TotalSeconds;

    /// <summary>0 Sunday to 6 Saturday, in UTC.</summary>
    public int GetWeekDay() => (int)currenTime.DayOfWeek;

    /// <summary>Hour and minute in UTC as one number: 1435 is 14:35.</summary>
    public int GetNowTime()
    {
        var now = currenTime;
        return now.Hour * 100 + now.Minute;
    }

    /// <summary>From seconds since 1970.</summary>
    public DateTime UnixConvertToTime(long unix) =>
        SGreenwichTime.AddSeconds(Math.Clamp(unix, farPast / TimeSpan.MillisecondsPerSecond, farFuture / TimeSpan.MillisecondsPerSecond));

    /// <summary>From milliseconds since 1970.</summary>
    public DateTime ToDateTime(long time) => SGreenwichTime.AddMilliseconds(Math.Clamp(time, farPast, farFuture));

    /// <summary>What the server's wall clock showed at a moment, in milliseconds since 1970.</summary>
    public DateTime ToServerLocalTime(long time) => ToDateTime(time).AddHours(serverTimeZone);

    /// <summary>The time left until a moment in seconds since 1970; none when it has passed.</summary>
    public TimeSpan GetResidueTime2(long time) =>
        UnixConvertToTime(time) - currenTime is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>As <see cref="GetResidueTime2"/> in ticks, -1 when the moment has passed.</summary>
    public long GetResidueTime(long ticks) =>
        UnixConvertToTime(ticks) - currenTime is var left && left >= TimeSpan.Zero ? left.Ticks : -1;

    /// <summary>The time of day that is left until a moment in seconds since 1970, whole days not counted; -1 when it has passed.</summary>
    public long GetResidueSeconds(long ticks) =>
        UnixConvertToTime(ticks) - currenTime is var left && left >= TimeSpan.Zero
            ? left.Hours * 3600 + left.Minutes * 60 + left.Seconds
            : -1;

    static long MillisecondsOf(DateTime time) => (time.Ticks - SGreenwichTime.Ticks) / TimeSpan.TicksPerMillisecond;
}
