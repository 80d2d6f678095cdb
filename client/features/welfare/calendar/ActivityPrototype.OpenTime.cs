public sealed partial class ActivityPrototype
{
    /// <summary>One period. Its days are weekdays from 1 for Monday, or days of the month; a daily period ignores them.</summary>
    public sealed record OpenTime(int startDay, int startHour, int startMinutes, int endDay, int endHour, int endMinutes)
    {
        /// <summary>1 for Monday to 7 for Sunday.</summary>
        public static int WeekdayOf(DateTime time) => time.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)time.DayOfWeek;

        public static string FormatTime(int value) => $"{value:D2}";

        public DateTime GetBeginTime(DateTime now, EOpenType type) =>
            DateOf(startDay, now, type) + new TimeSpan(startHour, startMinutes, 0);

        public DateTime GetEndTime(DateTime now, EOpenType type) => DateOf(endDay, now, type) + new TimeSpan(endHour, endMinutes, 0);

        public bool IsUnderWay(DateTime now, EOpenType type) => GetBeginTime(now, type) <= now && !IsPass(now, type);

        public bool IsAboutBegin(DateTime now, EOpenType type) => now <= GetBeginTime(now, type);

        public bool IsPass(DateTime now, EOpenType type) => now >= GetEndTime(now, type);

        public override string ToString() =>
            $"{FormatTime(startHour)}:{FormatTime(startMinutes)} - {FormatTime(endHour)}:{FormatTime(endMinutes)}";

        /// <summary>A day that the month doesn't have is its last.</summary>
        static DateTime DateOf(int day, DateTime now, EOpenType type) => now.Date.AddDays(type switch
        {
            EOpenType.Week => day - WeekdayOf(now),
            EOpenType.Month => Math.Min(day, DateTime.DaysInMonth(now.Year, now.Month)) - now.Day,
            _ => 0,
        });
    }
}
