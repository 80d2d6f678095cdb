public sealed partial class ActivityPrototype
{
    /// <summary>When a timed activity is open, by the clock on the server's wall.</summary>
    public sealed class ActivityOpenDesc(EOpenType type)
    {
        public EOpenType openType => type;

        public List<OpenTime> openTimeList { get; } = [];

        static DateTime Now => TimeManager.Instance.CurrentTimeWithTimezone;

        /// <summary>Reads periods as "day:hour:minute,day:hour:minute", with bars between them.</summary>
        public void Parse(string? timeStr)
        {
            if (string.IsNullOrEmpty(timeStr))
            {
                LogCtrl.Error("限时活动没有配时间");
                return;
            }
            foreach (string entry in timeStr.Split('|'))
            {
                if (entry.Split(',', '，') is not [var start, var end]) LogCtrl.Error("解析单个活动开启时间对 错误");
                else if (Numbers(start) is [var day, var hour, var minute])
                {
                    int[] until = Numbers(end) is { Length: 3 } whole ? whole : [0, 0, 0];
                    openTimeList.Add(new(day, hour, minute, until[0], until[1], until[2]));
                }
            }

            static int[] Numbers(string moment) => Array.ConvertAll(moment.Split(':', '：'), piece => XmlUtil.ParseString<int>(piece));
        }

        public bool IsUnderWay() => GetUnderWayTime(Now) is not null;

        public bool IsWillBegin() => GetBeginOpenTime(Now) is not null;

        public List<OpenTime> GetTodayOpenTimeList() => openTimeList;

        public OpenTime? GetUnderWayTime(DateTime now)
        {
            foreach (var period in openTimeList)
                if (period.IsUnderWay(now, type)) return period;
            return null;
        }

        public OpenTime? GetBeginOpenTime(DateTime now) => openTimeList.Find(period => period.IsAboutBegin(now, type));

        /// <summary>Milliseconds until the running period ends; 0 when none runs.</summary>
        public long GetUnderwayLastTime()
        {
            var now = Now;
            return GetUnderWayTime(now) is { } period ? (long)(period.GetEndTime(now, type) - now).TotalMilliseconds : 0;
        }

        /// <summary>The moment at which the running period began.</summary>
        public long? GetUnderwayBeginTime()
        {
            var now = Now;
            return GetUnderWayTime(now) is { } period ? Moment(period.GetBeginTime(now, type)) : null;
        }

        /// <summary>Milliseconds until the next period of this day, week or month; 0 when none lies ahead.</summary>
        public long GetBeginLastTime()
        {
            var now = Now;
            return GetBeginOpenTime(now) is { } period ? (long)(period.GetBeginTime(now, type) - now).TotalMilliseconds : 0;
        }

        /// <summary>The moment at which the list's first period ends.</summary>
        public long GetEndTime() => openTimeList is [var first, ..] ? Moment(first.GetEndTime(Now, type)) : 0;

        static long Moment(DateTime time) => (long)(time.AddHours(-TimeManager.serverTimeZone) - DateTime.UnixEpoch).TotalMilliseconds;

        /// <summary>The hours of the period that runs or comes next; its day, if it isn't a daily one and hasn't begun.</summary>
        /// <param name="isOver">Nothing is left to do in the period that runs.</param>
        public string GetNextOpenTime(bool isOver = false)
        {
            var now = Now;
            if (openTimeList is []) return GetNextOpenDayStr(now);
            var next = isOver ? GetBeginOpenTime(now) : openTimeList.Find(period => !period.IsPass(now, type));
            if (next is null) return $"{openTimeList[0]}";
            return type == EOpenType.Day || next.IsUnderWay(now, type) ? $"{next}" : GetNextOpenDayStr(next.GetBeginTime(now, type));
        }

        /// <summary>The day of the period that begins next, on the reference's day or later.</summary>
        public string GetNextOpenDayStr(DateTime reference)
        {
            var next = openTimeList.Where(period => period.GetBeginTime(reference, type) >= reference.Date)
                .MinBy(period => period.startDay);
            int day = (next ?? openTimeList.FirstOrDefault())?.startDay ?? 0;
            return type switch
            {
                EOpenType.Week => LangStringDefine.GetWeekDayStr(day),
                EOpenType.Month => Lang.SomeDay.With(day),
                _ => "",
            };
        }
    }
}
