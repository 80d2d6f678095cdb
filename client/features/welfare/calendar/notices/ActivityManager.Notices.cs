/// <summary>The activities that the server has announced, and the box that asks the player to come.</summary>
public sealed partial class ActivityManager
{
    const int tipSeconds = 30, vibrationMilliseconds = 1000;

    readonly List<ActivityNotifyData> ActivityStateList = [];
    readonly Queue<ActivityPrototype> _openTipActivityList = [];
    int countTold, followed;

    public static void TellOpenState()
    {
        Instance.countTold = Instance.GetActivityStateList().Count;
        MessageController.Instance.SendNotification(NotificationNames.ACTIVITY_SHOW_OPEN_STATE);
        MessageController.Instance.SendNotification(NotificationNames.ACTIVITY_REFRESH_REMAINUI);
    }

    public ActivityNotifyData? GetActivityData(int id)
    {
        foreach (var entry in ActivityStateList)
            if (entry.ActId == id) return entry;
        return null;
    }

    public List<ActivityNotifyData> GetActivityStateList() => ActivityStateList.FindAll(entry => entry.Show());

    public void ClearActivityStateList() => ActivityStateList.ForEach(entry => entry.SetHide());

    /// <summary>An activity that is always open is never announced, but its queue needs a notice.</summary>
    public void ListForQueue(int activityId)
    {
        if (GetActivityData(activityId) is not null) return;
        var entry = new ActivityNotifyData();
        entry.Create(new() { ActId = activityId });
        entry.SetHide();
        ActivityStateList.Add(entry);
    }

    public void ClearActivityById(int activityId) => GetActivityData(activityId)?.SetHide();

    public void UpdateWillOpenState(ActivityTimeData? data)
    {
        if (data is null || GetActivityInfo(data.ActId) is { Config.IsInEdition: false }) return;
        bool isFirst = ActivityStateList is [];
        if (GetActivityData(data.ActId) is not { } entry) ActivityStateList.Add(entry = new());
        entry.Create(data);
        if (isFirst) CheckNotifyOnline();
        if (entry.prototype is { } row) SystemOpenLimitManager.Instance.SetEndTime((int)row.functionId, data.EndTime);
    }

    public void CheckNotifyOnline()
    {
        for (int i = ActivityStateList.Count - 1; i >= 0; i--)
            if (ActivityStateList[i].CanNotify() && ActivityStateList[i].prototype is { } row) _openTipActivityList.Enqueue(row);
        PushOpenTips();
    }

    public void PushOpenTips()
    {
        while (_openTipActivityList.TryDequeue(out var row)) ShowAcitityOpenTips(row);
    }

    /// <summary>A yes to one call answers all that wait.</summary>
    public void ShowAcitityOpenTips(ActivityPrototype? row)
    {
        int before = followed;
        if (row is not null) PopUps.Ask(Unasked.News, isNews: () => followed == before && Calls(row), ask: () =>
        {
            if (GetActivityData(row.PrototypeId) is { } opening) PlayPrefSetting.NoteAsked(opening);
            Game.Instance.PlatformTools.MessageVibrate(vibrationMilliseconds);
            return Question.AskBriefly(Lang.ActivityOpenTips.With(row.Name), seconds: tipSeconds, yes: () =>
            {
                followed++;
                GotoActivity(row, null);
            });
        });
    }

    /// <summary>Who follows his captain couldn't go.</summary>
    bool Calls(ActivityPrototype row) => !row.IsHere && !TeamModule.Follows
        && !(row.Is(EnumActivityType.Fortress) && WarGroupManager.Instance.HasSignedUp)
        && !(GetActivityData(row.PrototypeId) is { } opening && (!opening.Show() || opening.EndsWithin(tipSeconds)));

    /// <summary>One has ended, or his level or war group has changed what is for him.</summary>
    void TellChanges()
    {
        if (GetActivityStateList().Count != countTold) TellOpenState();
    }
}
