/// <summary>The trial's clock and exit. When the time is up it takes the player out.</summary>
public sealed class LimitDungeonBattleUI : WindowUI
{
    const int secondsAfterKill = 10;

    [Child("clock")] readonly InstanceClock clock = null!;

    long countsTo;

    protected override Backdrop Backdrop => Backdrop.None;

    static LimitDungeonManager Manager => LimitDungeonManager.Instance;

    public override void OnLoad()
    {
        this.Listen(NotificationNames.KILL_BOSS_SUCCESS, () => Manager.SetEndTime(secondsAfterKill, true));
        clock.OnExit(() => LimitDungeonManager.Exit(showTip: true, Manager.SetNeedOpenUIState));
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!Manager.EndTimeState || Manager.EndTime == countsTo) return;
        countsTo = Manager.EndTime;
        clock.Run(countsTo - TimeManager.GetTimeStamp(), TimeIsUp);
    }

    void TimeIsUp()
    {
        LimitDungeonManager.Exit(showTip: false, null);
        Close();
    }
}
