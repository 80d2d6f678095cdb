/// <summary>A rebate whose rows change with the day. Its days are the device's: day 1 is the local date of its start.</summary>
public abstract class PreferenceLogicDayRebate<TConfig, TData>(EnumPreferenceLogicType logicType, int id)
    : PreferenceLogicRebate<TConfig, TData>(logicType, id) where TConfig : DayRebateConfig where TData : RebateData<TConfig>
{
    const int mostDays = 1000;

    /// <summary>As the server has told it, if it has.</summary>
    protected abstract int? Day { get; }

    public static long DateTimeToUnixTime(DateTime local) =>
        new DateTimeOffset(local, Clock.Machine.LocalTimeZone.GetUtcOffset(local)).ToUnixTimeMilliseconds();

    /// <summary>The first day from this one on that has rows; this one if none has.</summary>
    public int FindDay(int day) => Rows.Select(row => row.TempletInfo.Day).Where(other => other >= day).DefaultIfEmpty(day).Min();

    public int? GearDay() => Day is { } day ? FindDay(day) : null;

    public override string GetEndTime()
    {
        if (GearDay() is not { } day || PreferenceModule.Instance.GetDataOperateInfo(Id) is not { } info) return "";
        var told = new DateTimeOffset(TimeManager.Instance.ToDateTime(info.StartTime));
        var start = TimeZoneInfo.ConvertTime(told, Clock.Machine.LocalTimeZone);
        long lastSecond = DateTimeToUnixTime(start.Date.AddDays(Math.Clamp(day, 0, mostDays)).AddSeconds(-1));
        // Away from UTC a run ends in the middle of its last day.
        long end = Math.Min(lastSecond, info.CliendEndTime);
        return CountDown(Head?.Message2, end, hasSeconds: LogicType == EnumPreferenceLogicType.DailySingleRecharge);
    }
}
