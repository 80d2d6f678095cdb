/// <summary>Time online.</summary>
public sealed partial class GiftManager
{
    const long second = TimeSpan.MillisecondsPerSecond;

    long _nextGetRewardTime;
    bool _isGetAllOnlineReward;

    /// <summary>Milliseconds until the current reward, counted in whole seconds of the clock.</summary>
    public long OnlineTimeLeft => _nextGetRewardTime - TimeManager.Instance.GetUnix() * second;

    public static OrderedDictionary<int, OnlineRewardPrototype> GetMapOnline() =>
        PrototypeManager.Instance.GetTableDic<OnlineRewardPrototype>();

    public static bool IsGetOnLine(int id) => GiftOnlineModule.Instance.IsGetLevelReward(id);

    /// <summary>The first that isn't taken.</summary>
    public static OnlineRewardPrototype? GetCurrentOnlineReward() =>
        GetMapOnline().Values.FirstOrDefault(row => !IsGetOnLine(row.PrototypeId));

    public static bool IsGetAllOnlineReward() => GetCurrentOnlineReward() is null;

    public static void InitialPendingOnline() => KeepPending(EnumSystemOpen.Welfare_Online, !IsGetAllOnlineReward());

    /// <param name="lastGetTime">The milliseconds that count towards the current reward already.</param>
    public void SetOnlineTime(long lastGetTime)
    {
        var current = GetCurrentOnlineReward();
        _isGetAllOnlineReward = current is null;
        _nextGetRewardTime = current is null ? 0 : current.GetRealTime() + TimeManager.Instance.GetUnix() * second - lastGetTime;
    }

    public bool CanGetOnlineReward() => !_isGetAllOnlineReward && TimeManager.Instance.GetUnix() > _nextGetRewardTime / second;

    /// <summary>A moment, not a span.</summary>
    public long GetLeftOnlineTime() => _nextGetRewardTime;

    public string GetLeftOnlineTimeStr() => Utilities.GetTimeColddownString(OnlineTimeLeft);
}
