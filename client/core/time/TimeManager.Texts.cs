using System.Globalization;

/// <summary>Times as screens show them. Spans come in milliseconds, moments in milliseconds since 1970.</summary>
public sealed partial class TimeManager
{
    /// <summary>How long ago a moment was, in its largest unit.</summary>
    public string GetTimeDiff(long ticks)
    {
        var ago = currenTime - ToDateTime(ticks);
        var (count, unit) = ago switch
        {
            { TotalDays: > 365 } => (ago.TotalDays / 365, LangStringDefine.YearAgo),
            { TotalDays: > 30 } => (ago.TotalDays / 30, LangStringDefine.MonthAgo),
            { TotalDays: > 7 } => (ago.TotalDays / 7, LangStringDefine.WeekAgo),
            { TotalHours: > 1 } => (ago.TotalHours, LangStringDefine.HourAgo),
            _ => (ago.TotalMinutes, LangStringDefine.MinuteAgo),
        };
        return $"{(long)count}{LangStringDefine.GetString(unit)}";
    }

    /// <summary>The time left until a moment, without the units that are 0; empty when it has passed.</summary>
    public string GetLeftTime(long unix, bool showMinutes, bool hasSeconds)
    {
        if (unix < 1) return "";
        var left = UnixConvertToTime(unix / 1000) - currenTime;
        string text = "";
        if (left.Days > 0) text += left.Days + Lang.Day;
        if (left.Hours > 0) text += left.Hours + Lang.Hour;
        if (left.Minutes > 0 && showMinutes) text += left.Minutes + Lang.Minute;
        if (left.Seconds > 0 && hasSeconds) text += Lang.SecondsLeft.With(left.Seconds);
        return text.TrimEnd();                  // some languages have a space after a unit
    }

    /// <summary>A span in days, hours and minutes.</summary>
    public string GetTimeFormat(long time)
    {
        var span = TimeSpan.FromMilliseconds(Math.Max(0, time));
        string day = Unit(LangStringDefine.Day), hour = Unit(LangStringDefine.Hour), minute = Unit(LangStringDefine.Minute);
        return $"{span.Days}{day} {span.Hours}{hour} {span.Minutes}{minute}";
    }

    /// <summary>A unit's word, to stand last or before a space.</summary>
    public static string Unit(int text) => LangStringDefine.GetString(text).TrimEnd();

    /// <summary>The minutes and seconds since a moment.</summary>
    public string GetTimeFormat(DateTime time)
    {
        var since = currenTime - time;
        return $"{since.Minutes}:{since.Seconds}";
    }

    /// <summary>A span as "04:59".</summary>
    public string GetResidueTimeFormat(long seconds) =>
        seconds < 0 ? "00 : 00" : TimeSpan.FromMilliseconds(seconds).ToString(@"mm\:ss", CultureInfo.InvariantCulture);

    /// <summary>A moment's date and time in UTC.</summary>
    public string GetTimeSecondFormat(long second) => Format(ToDateTime(second), "{0}-{1}-{2} {3}:{4}:{5}");

    /// <summary>A moment's date in UTC.</summary>
    public string GetTimeDayFormat(long second) => Format(ToDateTime(second), "{0}-{1}-{2}");

    /// <summary>A moment's date and time on the player's own clock.</summary>
    public string GetTimeSecondFormatNew(long second) => GetTimeSecondFormatNew(second, "{0}-{1}-{2} {3}:{4}:{5}");

    /// <summary>As above; the format takes year, month, day, hour, minute and second.</summary>
    public string GetTimeSecondFormatNew(long second, string msgFormat) => Format(ToDeviceTime(second), msgFormat);

    /// <summary>When a day of UTC begins by the player's own clock.</summary>
    /// <param name="daysAhead">0 is today, which has begun.</param>
    public DateTime GetDayStart(int daysAhead = 1) => ToDeviceTime(MillisecondsOf(currenTime.Date.AddDays(daysAhead)));

    /// <summary>A moment on the player's own clock, as platforms want it.</summary>
    public string GetSDKNeedTime(long ms) => ToDeviceTime(ms).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>With the summer or winter time of that day.</summary>
    DateTime ToDeviceTime(long time) => TimeZoneInfo.ConvertTimeFromUtc(ToDateTime(time), Clock.Machine.LocalTimeZone);

    static string Format(DateTime time, string format) =>
        Utilities.Format(format, time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second);
}
