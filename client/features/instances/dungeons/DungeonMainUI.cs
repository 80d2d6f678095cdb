/// <summary>The main screen's clock and exit: in dungeons, on the battlefield, in a siege and among the bosses.</summary>
public sealed class DungeonMainUI : Component
{
    const long second = TimeSpan.MillisecondsPerSecond;

    [Child("clock")] readonly InstanceClock clock = null!;

    Timer? retry;

    static EnumSceneType SceneType => SceneParamManager.Instance.GetCurrentType();

    static bool IsAtGreatWall => SceneType is >= EnumSceneType.GreatWall and <= EnumSceneType.LastGreatWall;

    static bool IsInSiege => SceneType is >= EnumSceneType.FortressWar and <= EnumSceneType.LastFortressWar;

    static bool IsAmongBosses => SceneType is EnumSceneType.BossHome or EnumSceneType.IdentityBossHome;

    static DungeonPrototype? Dungeon => DungeonPrototype.Of(ModuleHelper.dungeonModule?.CurrentDungeonId ?? 0);

    protected override void OnStart()
    {
        clock.OnExit(BtnExit_Click);
        this.Listen(NotificationNames.DUNGEON_RESET_TIME, handleResetTime);
        this.Listen(NotificationNames.DUNGEON_SYNC_TIME, handleSyncTime);
        this.Follow(handleChangeScene, NotificationNames.CHANGE_SCENE, NotificationNames.DUNGEON_RESET_UI);
    }

    /// <summary>Another count-down leads him out.</summary>
    public void HideTime() => clock.HideTime();

    static void BtnExit_Click()
    {
        if (EntityManager.User is not { IsDeath: false }) return;
        if (IsAtGreatWall) GreatWallModule.Instance.AskToQuit();
        else if (IsInSiege) FortressModule.SendExitWar();
        else if (IsAmongBosses) BossHomeModule.SendLeave();
        else MapTransferManager.Instance.ShowDungeonExitTips(showTip: true, answer: null);
    }

    static void TimeIsUp()
    {
        if (SceneType == EnumSceneType.Dungeon) DungeonModule.SendDungeonEnter(0, DungeonModule.Leave);
        else if (SceneType == EnumSceneType.BossHome) BossHomeModule.SendLeave();
    }

    void handleChangeScene()
    {
        retry?.Cancel();
        if (!SceneParamManager.Instance.IsAvaiable()) return;
        if (SceneType == EnumSceneType.Dungeon) EnterDungeon();
        else if (IsAtGreatWall) clock.ShowExit(true);
        else if (IsInSiege) ShowSiege();
        else if (IsAmongBosses) Show(exit: true, BossHomeModule.Instance.SceneTime);
        else clock.Hide();
    }

    void handleResetTime(Notification notification) =>
        clock.Run(Convert.ToInt64(notification.Content, System.Globalization.CultureInfo.InvariantCulture), TimeIsUp);

    void handleSyncTime()
    {
        if (SceneType == EnumSceneType.Dungeon) ShowDungeon(secondsSpent: ModuleHelper.dungeonModule!.CurrentDurationTime / second);
    }

    void EnterDungeon()
    {
        ShowDungeon(secondsSpent: 0);
        if (Dungeon is not { IsAutoHook: 1 } || !SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.HangUp)) return;
        // The end of this arrival would switch it off.
        retry = Timer.Start(0, () => HangUpManager.Instance.Hunt(null, static () => true), owner: this);
    }

    void ShowDungeon(long secondsSpent)
    {
        if (Dungeon is not { } row) clock.Hide();
        else Show(row.IsShowExit, row.IsShowTime ? (row.OpenSecond - secondsSpent) * second : null);
    }

    void ShowSiege()
    {
        const float secondsUntilRetry = 3;
        clock.ShowExit(true);
        if (ActivityManager.Instance.GetActivityData((int)EnumActivityType.FortressFight) is { } siege)
        {
            long left = siege.EndTime - TimeManager.GetTimeStamp();
            MessageController.Instance.SendNotification(NotificationNames.DUNGEON_RESET_TIME, null, left);
            return;
        }
        LogCtrl.Error("没有获取到要塞战的记录！！！");
        retry = Timer.Start(secondsUntilRetry, handleChangeScene, owner: this);
    }

    void Show(bool exit, long? millisecondsLeft)
    {
        clock.ShowExit(exit);
        if (millisecondsLeft is { } left) clock.Run(left, TimeIsUp);
        else clock.HideTime();
    }
}
