/// <summary>When activities begin and end, in milliseconds of server time; -1 for no such moment.</summary>
public sealed partial class PreferenceManager
{
    const long noTime = -1;

    /// <summary>0: only the server ends it. 1: its time does too. -1: nothing does.</summary>
    public int IsClientDelete(int sid) => OperationalActivitiesPrototype.Of(sid) switch
    {
        null => 0,
        { duration: PreferenceLogicBase.Endless } => PreferenceLogicBase.Endless,
        _ => 1,
    };

    /// <param name="isClient">The activity's own words tell of this end, not the common ones.</param>
    public static long GetOperateInfoEndTime(OperateInfo? info, out bool isClient)
    {
        isClient = info is not null
            && (info.Sid == PreferenceModule.BackRewardType || TimeManager.Instance.GetCurrentTime() < info.EndTime);
        if (info is null) return noTime;
        if (isClient) return info.IsBackReward() ? info.CliendEndTime : info.EndTime;
        return info.CliendEndTime > 0 ? info.CliendEndTime : noTime;
    }

    public static long GetOperateInfoStartTime(OperateInfo? info) => info is { StartTime: > 0 } ? info.StartTime : noTime;

    public long GetEndTime(int id, out bool isClient) =>
        GetOperateInfoEndTime(GetModule()?.GetDataOperateInfo(id), out isClient) is > 0 and var end ? end : noTime;

    public string GetEndTimeString(int id, out bool isClient) =>
        GetEndTime(id, out isClient) is > 0 and var end ? TimeManager.Instance.GetLeftTime(end, showMinutes: true, hasSeconds: false) : "";
}
