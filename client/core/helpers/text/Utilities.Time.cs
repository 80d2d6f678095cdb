/// <summary>Times that are left, as the screens write them.</summary>
public static partial class Utilities
{
    /// <summary>Milliseconds as "3天01:02:03"; without whole days only the clock.</summary>
    public static string GetTimeColddownString(long mt)
    {
        long hours = Math.Max(mt, 0) / 3_600_000;
        string days = hours >= 24 ? hours / 24 + Lang.Mail_Days : "";
        return days + HoursAndBelow(hours % 24, mt);
    }

    /// <summary>Milliseconds as "25:01:01", days in the hours.</summary>
    public static string GetTimeHourString(long mt) => HoursAndBelow(Math.Max(mt, 0) / 3_600_000, mt);

    /// <summary>Seconds as "100:00", hours in the minutes.</summary>
    public static string GetTimeString2(long time) => time < 1 ? "00:00" : $"{time / 60:00}:{time % 60:00}";

    static string HoursAndBelow(long hours, long milliseconds)
    {
        long seconds = Math.Max(milliseconds, 0) / 1000;
        return $"{hours:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }
}
