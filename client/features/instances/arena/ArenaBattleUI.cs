using static NotificationNames;

/// <summary>In the arena: the seconds until the fight begins, then until it ends, and the way out.</summary>
public sealed class ArenaBattleUI : BaseUI
{
    const long untilTold = 10 * TimeSpan.MillisecondsPerMinute;

    [Child("clock")] readonly InstanceClock clock = null!;
    [Child("AnchorTop")] readonly Node goTop = null!;

    /// <summary>Ends that are counted down to after the present one.</summary>
    readonly Queue<long> queueTime = [];

    long endTime;

    /// <summary>This early, because the times may come before the screen's first frame.</summary>
    public override void OnAwake()
    {
        endTime = TimeManager.GetTimeStamp() + untilTold;
        this.Listen(ARENA_REFRESH_DESTROY_TIME, handleRefreshTime);
        this.Listen(ARENA_REFRESH_INIT_TIME, handleRefreshTime);
        this.Listen(ARENA_REFRESH_END_TIME, handleRefreshEndTime);
        this.Listen(MAIN_TOP_MENU_STATECHANGE, handleRefreshStateChange);
    }

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        CountTo(endTime);
        clock.OnExit(EventClickbtnExit);
        MessageController.Instance.SendNotification(MAIN_TOP_MENU_STATE, this, true);
    }

    void handleRefreshStateChange(Notification menu) => goTop.Active = menu.Content is true;

    void handleRefreshTime(Notification told) => CountTo((long)told.Content!);

    void handleRefreshEndTime(Notification told)
    {
        if (TimeManager.GetTimeStamp() < endTime) queueTime.Enqueue((long)told.Content!);
        else handleRefreshTime(told);
    }

    void CountTo(long moment)
    {
        endTime = moment;
        clock.Run(moment - TimeManager.GetTimeStamp(), write: Utilities.GetTimeColddownString, ended: () =>
        {
            if (queueTime.TryDequeue(out long next)) CountTo(next);
        });
    }

    static void EventClickbtnExit() => MapTransferManager.AskInside(Lang.Arena_Leave, ArenaModule.SendCGLeaveArena);
}
