using static ActivityPrototype;

/// <summary>A line of the week's plan: what begins at one time of day.</summary>
public sealed record WeekActivityData(int startHour, int startMinuts)
{
    public const int Days = 7;

    /// <summary>Row ids by weekday, from 1 for Monday.</summary>
    public Dictionary<int, int> nameList { get; } = [];

    /// <summary>Where two begin at once, the rarer one is listed; else the one for the lower levels.</summary>
    public static List<WeekActivityData> Plan(IEnumerable<ActivityPrototype> rows, DateTime now)
    {
        var lines = new SortedDictionary<(int Hour, int Minute), WeekActivityData>();
        var listed = rows.Where(row => row is { showInWeekUI: true, openDesc: not null });
        foreach (var row in listed.OrderBy(row => row.openDesc!.openType).ThenByDescending(row => row.level))
        {
            foreach (var period in row.openDesc!.openTimeList)
            {
                var start = (period.startHour, period.startMinutes);
                lines.TryAdd(start, new(period.startHour, period.startMinutes));
                foreach (int day in WeekdaysOf(period, row.openDesc.openType, now)) lines[start].nameList[day] = row.PrototypeId;
            }
        }
        return [.. lines.Values];
    }

    public string GetStartTime() => $"{startHour:D2}:{startMinuts:D2}";

    public override string ToString() => GetStartTime() + string.Concat(nameList.Select(entry => $"周{entry.Key} {entry.Value}  "));

    static IEnumerable<int> WeekdaysOf(OpenTime period, EOpenType type, DateTime now)
    {
        if (type == EOpenType.Day) return Enumerable.Range(1, Days);
        var begin = period.GetBeginTime(now, type);
        return type == EOpenType.Week || SundayBefore(begin) == SundayBefore(now) ? [OpenTime.WeekdayOf(begin)] : [];

        static DateTime SundayBefore(DateTime time) => time.Date.AddDays(-(int)time.DayOfWeek);
    }
}
