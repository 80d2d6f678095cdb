/// <summary>A logic that can lack its configuration; pages ask before they read it.</summary>
public interface IIsAvailable
{
    bool IsAvailable();
}

/// <summary>The client's side of one running operational activity. Each kind derives its own.</summary>
public class PreferenceLogicBase(EnumPreferenceLogicType logicType, int id)
{
    /// <summary>Of a record's end time and of a row's duration.</summary>
    public const int Endless = -1;

    public EnumPreferenceLogicType LogicType => logicType;

    public int Id => id;

    /// <summary>Its page in the offers' window, whose SetUI gets the id. A kind without one has no entry there.</summary>
    public virtual MenuPage? Page => null;

    public virtual string GetName() => "";

    public virtual bool HasPending() => false;

    /// <summary>Every logic hears every request; true from those that it has changed.</summary>
    public virtual bool Refresh(EnumOperateType operateType, EnumPreferenceRefreshIdType refreshType, object[] param) => false;

    public virtual string GetEndTime() => "";

    public virtual void On_Update(float elapsedSeconds) { }

    public EnumPreferenceStatus GetStatus()
    {
        var manager = PreferenceManager.Instance;
        if (manager.GetModule()?.GetDataOperateInfo(Id) is not { } info) return EnumPreferenceStatus.End;
        int clientDelete = manager.IsClientDelete(Id);
        if (clientDelete == Endless) return EnumPreferenceStatus.Start;
        bool timeIsUp = info.EndTime != Endless && TimeManager.Instance.GetUnix() > info.CliendEndTime / TimeSpan.MillisecondsPerSecond;
        if (clientDelete > 0 && timeIsUp)
        {
            var time = TimeManager.Instance;
            LogCtrl.Debug($"Activity {Id} {GetName()} is over: shown until {time.GetTimeSecondFormat(info.CliendEndTime)}, "
                + $"begun {time.GetTimeSecondFormat(info.StartTime)}, now {time.GetTimeSecondFormat(time.GetCurrentTime())}.");
            return EnumPreferenceStatus.End;
        }
        if (info.Status is < PreferneceEx.Removed or > PreferneceEx.Ended) LogCtrl.Error($"Activity {Id} has the status {info.Status}.");
        return info.Status == PreferneceEx.Open ? EnumPreferenceStatus.Start : EnumPreferenceStatus.End;
    }

    /// <summary>Keeps a pushed row; of two with one id the later holds.</summary>
    protected static void Put<TRow>(OrderedDictionary<int, TRow> rows, int key, TRow row)
    {
        if (rows.ContainsKey(key)) LogCtrl.Error($" AddDataToMap Key  Is Rep {key}");
        rows[key] = row;
    }

    /// <summary>The first row that can head the page.</summary>
    protected static TRow? MainRow<TRow>(IReadOnlyCollection<TRow> rows, Func<TRow, bool> isMain) where TRow : class
    {
        var main = rows.FirstOrDefault(isMain);
        if (main is null) LogCtrl.Error($"  Get templet Data Is Null {rows.Count}");
        return main;
    }

    /// <summary>The time that is left, in the activity's own words while it runs and in common ones afterwards.</summary>
    /// <param name="endMessage">With a {0}; without one the page shows no end.</param>
    protected string EndTimeText(string? endMessage)
    {
        string left = PreferenceManager.Instance.GetEndTimeString(Id, out bool isClient);
        if (left == "" || string.IsNullOrEmpty(endMessage)) return "";
        return isClient ? endMessage.Replace("{0}", left) : Lang.Preference_ClosesIn.With(left);
    }
}
