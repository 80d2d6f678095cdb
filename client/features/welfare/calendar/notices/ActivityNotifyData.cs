/// <summary>The server's word that an activity opens or is open, with its moments in milliseconds.</summary>
public sealed class ActivityNotifyData
{
    bool _show, _notify;

    public int ActId { get; private set; }
    public long StartTime { get; private set; }
    public long EndTime { get; private set; }

    /// <summary>An operator has opened it, whatever its periods say.</summary>
    public bool gmStart { get; private set; }

    public ActivityPrototype? prototype { get; private set; }

    /// <summary>He can take part, as far as it lies with who he is, and a hunt still counts his foes.</summary>
    bool IsForHim => ActivityManager.Instance.GetActivityInfo(ActId) is not { Config: var row } info
        || info.IsHis && (row.hunt == 0 || !info.IsFinish())
        && (row.type != ActivityPrototype.EType.Wargroup || EntityManager.User is { warGroupId: > 0 });

    static long Now => TimeManager.Instance.GetCurrentTime();

    public void Create(ActivityTimeData data)
    {
        ActId = data.ActId;
        StartTime = data.StartTime;
        EndTime = data.EndTime;
        gmStart = data.GmState == 1;
        (_show, _notify) = (true, false);
        prototype = ActivityPrototype.Of(ActId);
    }

    public bool Show() => _show && !IsOver && IsForHim || ActivityQueue.For(prototype) is not null;

    public bool IsOpen() => StartTime < Now;

    public bool IsOver => EndsWithin(0);

    public bool EndsWithin(int seconds) => Now + seconds * TimeSpan.MillisecondsPerSecond >= EndTime;

    public void SetHide() => _show = false;

    /// <summary>True once while it is open, as soon as the player isn't in a dungeon.</summary>
    public bool CanNotify()
    {
        if (_notify || prototype is { pushRemind: false } || !IsForHim) return false;
        if (Now < StartTime || Now >= EndTime || PlayPrefSetting.WasAsked(this)) return false;
        if (SceneParamManager.Instance.CurrentPrototype is { SceneType: EnumSceneType.Dungeon } or { isPlane: 1 }) return false;
        return _notify = true;
    }

    public string GetShowTimeStr()
    {
        var (text, span) = ActivityQueue.For(prototype) is { } queue ? (LangStringDefine.ActivityGreatWallWait, Now - queue.Since)
            : Now < StartTime ? (LangStringDefine.ActivityOpenTime, StartTime - Now)
            : (LangStringDefine.ActivityCloseTime, EndTime - Now);
        return LangStringDefine.GetString(text, Utilities.GetTimeColddownString(span));
    }
}
