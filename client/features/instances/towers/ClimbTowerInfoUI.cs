using Engine.UI;

/// <summary>Inside either tower: the floor's name, the seconds until its fight begins, then the time left, and the way out.</summary>
public sealed class ClimbTowerInfoUI : BaseUI
{
    const long second = TimeSpan.MillisecondsPerSecond;

    [Child("labTitle")] readonly Label _labTitle = null!;
    [Child("labTips")] readonly Label _labTips = null!;
    [Child("clock")] readonly InstanceClock clock = null!;

    public override void OnLoad()
    {
        Screens.Set2Top(Node);
        clock.OnExit(EventClickbtnExit);
        this.Listen(NotificationNames.CHANGE_SCENE, EventChangeScene);
        this.Listen(NotificationNames.CLIMB_TOWER_REFRESH, EventRefresh);
        RefreshInfo(isFirst: Param(0, otherwise: false));
    }

    /// <param name="isFirst">He has just come in, and the fight is on.</param>
    void RefreshInfo(bool isFirst)
    {
        if (ITower.Here is not { } tower || tower.Floor(tower.ClimpId) is not { } floor) return;
        _labTitle.Text = floor.LayerName;
        int pause = isFirst ? 0 : SystemPrototype.GetIntConfig(EnumSystemIntParam.ClimbTowerIntervalTime);
        if (pause < 1)
        {
            RunClock();
            return;
        }
        clock.HideTime();
        Countdown.Begin(_labTips, TimeManager.GetTimeStamp() + pause * second,
            left => Lang.ClimbTower_Start.With(floor.LayerName, left / second), RunClock);

        void RunClock()
        {
            _labTips.Text = "";
            clock.Run(tower.LastTime - TimeManager.GetTimeStamp());
        }
    }

    static void EventClickbtnExit()
    {
        if (ITower.Here is ClimbTowerManager alone) alone.LeaveForScreen();
        else ITower.Here?.SendMsgClimbTowerExit(showTip: true, null);
    }

    void EventRefresh() => RefreshInfo(isFirst: false);

    void EventChangeScene()
    {
        if (ITower.Here is null) Close();
    }
}
