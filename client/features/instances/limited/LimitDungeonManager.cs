/// <summary>Knows how long the player may stay in the trial, and takes him out of it.</summary>
public sealed class LimitDungeonManager : Singleton<LimitDungeonManager>
{
    bool needOpenUI;

    public static bool IsInside => SceneType is EnumSceneType.SingleLimitDungeon or EnumSceneType.MultiLimitDungeon;

    /// <summary>Milliseconds of server time, which setting the computer's clock doesn't move.</summary>
    public long EndTime { get; set; }

    /// <summary>The stay has an end, and the battle screen counts down to it.</summary>
    public bool EndTimeState { get; set; }

    static EnumSceneType SceneType => SceneParamManager.Instance.GetCurrentType();

    /// <summary>Leaves whichever of the two the player is in.</summary>
    /// <param name="tipRes">Runs when he has come out.</param>
    public static void Exit(bool showTip, Action<bool>? tipRes)
    {
        if (SceneType == EnumSceneType.SingleLimitDungeon) ExitSingleLimitDungeon(showTip, tipRes);
        else if (SceneType == EnumSceneType.MultiLimitDungeon) ExitMultiLimitDungeon(showTip, tipRes);
    }

    /// <param name="lastTime">Seconds.</param>
    public void SetEndTime(int lastTime, bool timeLoaded)
    {
        if (lastTime == 0) return;
        (EndTime, EndTimeState) = (TimeManager.GetTimeStamp() + lastTime * TimeSpan.MillisecondsPerSecond, timeLoaded);
        Screens.CloseMutexUI(EnumUIType.LimitDungeonPanel);
    }

    public void ResetEndTimeState() => EndTimeState = false;

    public void SetNeedOpenUIState(bool needOpen) => needOpenUI = needOpen;

    /// <summary>After every journey: who left by the exit button gets the trial's window back.</summary>
    public void ExitAndOpenLimitDungeonPanel()
    {
        if (needOpenUI) Screens.OpenMutexUI(true, EnumUIType.LimitDungeonPanel);
        needOpenUI = false;
    }

    public static void ExitSingleLimitDungeon(bool showTip, Action<bool>? tipRes) => MapTransferManager.Instance.AskToLeave(
        Lang.LimitDungeon_LeaveAlone, showTip,
        LimitDungeonModule.SendMsgToCGActDungeonExit, tipRes);

    public static void ExitMultiLimitDungeon(bool showTip, Action<bool>? tipRes) => MapTransferManager.Instance.AskToLeave(
        Lang.LimitDungeon_LeaveTeam, showTip,
        LimitDungeonModule.SendMsgToCGActDungeonTeamExit, tipRes);
}
