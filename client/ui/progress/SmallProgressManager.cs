/// <summary>What takes the player a few seconds: using, gathering, leaving. Each screen for it shows one at a time.</summary>
public sealed class SmallProgressManager : Singleton<SmallProgressManager>
{
    readonly Dictionary<EnumUIType, SmallProgress> mapProgress = [];
    readonly List<EnumUIType> tempList = [];

    /// <summary>Begins one for an item or something to gather; its row says how long it takes.</summary>
    /// <param name="bid">The kind (EnumBID).</param>
    public void ShowSmallProgress(int bid, int sid, ActionQueue? callback, ActionQueue? actionFail, EnumUIType type) =>
        ShowSmallProgress(bid, sid, callback, actionFail, 0, type);

    /// <param name="time">Seconds; 0 for what the row says.</param>
    public void ShowSmallProgress(int bid, int sid, ActionQueue? callback, ActionQueue? actionFail, float time, EnumUIType type)
    {
        var (row, ownTime) = Find((EnumBID)bid, sid);
        ShowSmallProgress(time == 0
            ? ownTime
            : time, new(row?.Name ?? "", row?.Icon ?? ""), callback, actionFail, type, hideAll: true, isReplace: true);
    }

    /// <param name="time">Seconds.</param>
    /// <param name="hideAll">Closes the screens behind which the player couldn't see it.</param>
    /// <param name="isReplace">Breaks off the one that runs on that screen; else that one goes on, and this never begins.</param>
    public void ShowSmallProgress(float time, SmallProgressData? data, ActionQueue? actionSucceed, ActionQueue? actionFail,
        EnumUIType type, bool hideAll, bool isReplace)
    {
        if (hideAll) Screens.CloseOtherAllMutexUI(ModuleHelper.sceneModule?.sceneMapPrototype?.GetDontCloseUI() ?? []);
        if (ContainKey(type) && !isReplace) return;
        StopSmallProgressWithType(type, false);
        var progress = new SmallProgress();
        if (!progress.InitialSmallProgress(time, data, actionSucceed, actionFail, type)) return;
        mapProgress[type] = progress;
        progress.Start();
    }

    public bool IsBusy => mapProgress.Count > 0;

    public bool ContainKey(EnumUIType type) => mapProgress.ContainsKey(type);

    public float GetProgress(EnumUIType type, SmallProgressShowType showType) =>
        mapProgress.GetValueOrDefault(type)?.GetProgress(showType) ?? 0;

    /// <summary>Ends one before its time. What waits for the result may begin the next.</summary>
    public void StopSmallProgressWithType(EnumUIType type, bool result)
    {
        if (mapProgress.Remove(type, out var progress)) progress.StopSmallProgress(result);
    }

    public void StopSmallProgress(bool result)
    {
        foreach (var type in mapProgress.Keys.ToArray()) StopSmallProgressWithType(type, result);
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (mapProgress.Count == 0) return;
        tempList.Clear();
        foreach (var (type, progress) in mapProgress) if (progress.IsFinish()) tempList.Add(type);
        foreach (var type in tempList) StopSmallProgressWithType(type, true);
    }

    static (BasePrototype? Row, float Seconds) Find(EnumBID bid, int sid)
    {
        switch (bid)
        {
            case EnumBID.Item:
                var item = ItemPrototype.Of(sid);
                return (item, (item?.useSchedule ?? 0) / 1000);
            case EnumBID.Gather or EnumBID.Flag:
                var found = NPCPrototype.Of(sid);
                return (found, found?.CollectionTime ?? 0);
            default: return default;
        }
    }
}
