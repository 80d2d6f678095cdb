/*
 * Keeps the trial's countdown in step with LimitDungeonManager: OnUpdate watches the end time
 * there and restarts the clock when it changes, so other code only has to set it. The clock's end
 * and the victory window both lead to TimeIsUp, which leaves with showTip off, while the exit
 * button leaves with it on.
 */
using Engine.UI;

/// <summary>The trial's clock and exit, and its victory. When the time is up it takes the player out.</summary>
public sealed class LimitDungeonBattleUI : WindowUI
{
    const int secondsAfterKill = 10;

    [Child("clock")] readonly InstanceClock clock = null!;
    [Child("clock")] readonly Anchor m_anchor_topRight = null!;

    /// <summary>
    /// The end time for which the clock was last started. Without it OnUpdate would restart the
    /// clock on each frame.
    /// </summary>
    long countsTo;

    protected override Backdrop Backdrop => Backdrop.None;

    static LimitDungeonManager Manager => LimitDungeonManager.Instance;

    public override void OnLoad()
    {
        this.Listen(NotificationNames.DUNGEON_OVER, ShowVictory);
        this.Listen(NotificationNames.KILL_BOSS_SUCCESS, handleKillBossSuccess);
        clock.OnExit(eventClickBtnExit);
        UIAdapte();
    }

    public override void OnUpdate(float deltaTime)
    {
        if (!Manager.EndTimeState || Manager.EndTime == countsTo) return;
        countsTo = Manager.EndTime;
        clock.Run(countsTo - TimeManager.GetTimeStamp(), TimeIsUp);
    }

    /// <summary>On a very wide screen the clock keeps away from the edge.</summary>
    void UIAdapte()
    {
        const float veryWide = 2, inwards = 100;
        // At 2400 by 1080 the limit is 2160, so the clock moves; at 1920 by 1080 it stays.
        if (Runtime.Devices.Screen.Width <= Runtime.Devices.Screen.Height * veryWide) return;
        m_anchor_topRight.Offset -= new Vector2(inwards, 0);
        m_anchor_topRight.Place();
    }

    void ShowVictory() => Screens.OpenUI(EnumUIType.DungeonFinishUI,
        [secondsAfterKill, LangStringDefine.LimitDungeon_Won, (Action)TimeIsUp]);

    /// <summary>
    /// Replaces whatever time was left with ten seconds, and OnUpdate then restarts the clock.
    /// </summary>
    static void handleKillBossSuccess() => Manager.SetEndTime(secondsAfterKill, true);

    static void eventClickBtnExit() => LimitDungeonManager.Exit(showTip: true, Manager.SetNeedOpenUIState);

    void TimeIsUp()
    {
        LimitDungeonManager.Exit(showTip: false, null);
        Close();
    }
}
