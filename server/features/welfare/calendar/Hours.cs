/*
 * Reads periods from a table column and finds the one that is running or comes next. Parse keeps
 * them as day numbers and times, and Coming turns these into moments, for the current cycle and
 * the one after it.
 */
using System.Globalization;

namespace Server;

/// <summary>A column of periods on the server's wall clock: "day:hour:minute,day:hour:minute", with bars between them.</summary>
public sealed class Hours
{
    readonly record struct Moment(int Day, TimeSpan Time);

    readonly (Moment Start, Moment End)[] periods;

    Hours((Moment, Moment)[] periods) => this.periods = periods;

    /// <summary>
    /// Full-width commas and colons are accepted too. Empty text gives no periods, and a count
    /// other than six numbers throws.
    /// </summary>
    public static Hours Parse(string text) => new(Array.ConvertAll(text.Split('|', StringSplitOptions.RemoveEmptyEntries), entry =>
        Array.ConvertAll(entry.Split(',', '，', ':', '：'), number => int.Parse(number, CultureInfo.InvariantCulture)) switch
        {
            [var day, var hour, var minute, var endDay, var endHour, var endMinute] =>
                (new Moment(day, new(hour, minute, 0)), new Moment(endDay, new(endHour, endMinute, 0))),
            _ => throw new FormatException("A period is day:hour:minute,day:hour:minute."),
        }));

    /// <summary>The period that runs, or else the next; none if there never is one.</summary>
    public Period? Coming(Cycle cycle, ServerClock clock)
    {
        var today = clock.Wall.Date;
        DateTime[] cycles = [today, cycle switch { Cycle.Day => today.AddDays(1), Cycle.Week =>
            today.AddDays(7), _ => today.AddMonths(1) }];
        // Drops periods that are over or don't end after they start. At 21:30 a daily 20:00 to
        // 21:00 yields tomorrow's.
        return cycles.SelectMany(date => periods.Select(period => new Period(At(period.Start, date), At(period.End, date))))
            .Where(period => period.End > Math.Max(clock.Now, period.Start)).MinBy(period => period.Start);

        long At(Moment moment, DateTime date) => clock.MomentOf(date.AddDays(DaysTo(moment.Day, date)) + moment.Time);

        // Weeks run from Monday as 1 to Sunday as 7, so on a Wednesday day 5 is +2 and day 1 is
        // -2. In a month of 30 days, day 31 means the 30th. A daily cycle ignores the day.
        int DaysTo(int day, DateTime date) => cycle switch
        {
            Cycle.Week => day - (date.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)date.DayOfWeek),
            Cycle.Month => Math.Min(day, DateTime.DaysInMonth(date.Year, date.Month)) - date.Day,
            _ => 0,
        };
    }
}
