/*
 * RefreshContent decides what is visible, and is reached in two ways: ShrineModule's notification
 * names a view, and a change in the activities picks one from what is under way. Points and health
 * are read from ShrineModule at that moment, while the boss's remaining time is rewritten each
 * second. The toggle hides the views and unfolds the top menu, and a change of the menu sets the
 * toggle in return, so the two stay opposite.
 */
using Engine.UI;
using static NotificationNames;

/// <summary>The camps' points, or the boss's health. It takes turns with the main screen's top menu, in whose place it stands.</summary>
public sealed class ShrineUI : BaseUI
{
    /// <summary>
    /// ShrineModule sends these as the content of SHRINE_REFRESH_POINT.
    /// </summary>
    public const int PointsView = 1, BossView = 2;
    const int noView = -1;

    [Child("views")] readonly Node views = null!;
    [Child("toggleHide")] readonly Toggle _toggleHide = null!;
    [Child("Content")] readonly Node _objectContent = null!;
    [Child("Content/gridItems")] readonly Grid _gridItems = null!;
    [Child("objectBossInfo")] readonly Node _objectBossInfo = null!;
    [Child("objectBossInfo/labName")] readonly Label _labName = null!;
    [Child("objectBossInfo/labHp")] readonly Label _labHp = null!;
    [Child("objectBossInfo/labTime")] readonly Label _labTime = null!;
    [Child("objectBossInfo/btnGoTo")] readonly Button _btnGoTo = null!;
    [Child("objectBossInfo/btnRank")] readonly Button _btnRank = null!;

    /// <summary>
    /// Held only while the boss is shown; null makes the time blank.
    /// </summary>
    ActivityNotifyData? _shrineBoss;

    static ShrineModule Module => ShrineModule.Instance;

    public override void OnLoad()
    {
        _btnRank.OnClick(OpenRanking);
        _btnGoTo.OnClick(EventClickbtnGoTo);
        _toggleHide.OnClick(OnToggleHide);
        // Ticked means hidden, hence the negation.
        _toggleHide.Changed += toggle => views.Active = !toggle.Value;
        FoldTopMenu(true);
        this.Listen(SHRINE_REFRESH_POINT, EventRefrePoint);
        this.Listen(GAMETIMECOUNT_ONESECOND, EventRefreshTime);
        this.Listen(SHRINE_REFRESH_RANK, EventRefreshRank);
        this.Listen(MAIN_TOP_MENU_STATECHANGE, EventTopChange);
        this.Follow(EventRefreshAct, ACTIVITY_REFRESH_REMAINUI);
    }

    static void FoldTopMenu(bool fold) => MessageController.Instance.SendNotification(MAIN_TOP_MENU_STATE, null, fold);

    static void OpenRanking() => Screens.OpenMutexUI(EnumUIType.Panel_ShrineRankUI);

    static void EventRefreshRank()
    {
        // A ranking that comes during the fight is only stored; the window opens by itself once
        // the boss is dead.
        if (Module.BossIsDead()) OpenRanking();
    }

    static void EventClickbtnGoTo()
    {
        const float stopsBefore = 2;
        string place = SystemPrototype.GetStringConfig((int)EnumSystemIntParam.ShrineBossPos);
        // The setting must have exactly two parts, a whole number for the scene and a position,
        // split by "|". Anything else is logged and moves nobody.
        if (place.Split('|') is [var scene, var position] && int.TryParse(scene, out int sceneId))
            MapTransferManager.TransferMapNone(sceneId, Utilities.TryParse(position), null, stopsBefore);
        else LogCtrl.Error("EventClickbtnGoTo Error  " + place);
    }

    static bool IsUnderWay(EnumActivityType phase) => ActivityPrototype.Of((int)phase)?.IsUnderWay() == true;

    /// <summary>
    /// Ticked hides the views, so the menu has to unfold, and the other way round.
    /// </summary>
    void OnToggleHide() => FoldTopMenu(!_toggleHide.Value);

    /// <summary>
    /// Only a content of false ticks the toggle; true, null or anything else unticks it.
    /// </summary>
    void EventTopChange(Notification change) => _toggleHide.Value = change.Content is false;

    void EventRefrePoint(Notification notification)
    {
        if (notification.Content is int view) RefreshContent(view);
    }

    /// <summary>
    /// The boss goes first: if both phases are under way, his view is the one shown. With neither,
    /// everything is hidden, the toggle too.
    /// </summary>
    void EventRefreshAct() =>
        RefreshContent(IsUnderWay(EnumActivityType.ShrineBoss) ? BossView : IsUnderWay(EnumActivityType.Shrine) ? PointsView : noView);

    void EventRefreshTime() => _labTime.Text = _shrineBoss?.GetShowTimeStr() ?? "";

    void RefreshContent(int view)
    {
        LogCtrl.Info("ShrineUI:刷新状态:" + view);
        // A dead boss has no view, even when BossView is asked for; then the toggle goes as well.
        bool showsPoints = view == PointsView, showsBoss = view == BossView && !Module.BossIsDead();
        (_objectContent.Active, _objectBossInfo.Active, _toggleHide.Node.Active) = (showsPoints, showsBoss, showsPoints || showsBoss);
        // Looked up once and kept while the boss stays on screen; dropped with his view, so the
        // next showing fetches it anew.
        _shrineBoss = showsBoss ? _shrineBoss ?? ActivityManager.Instance.GetActivityData((int)EnumActivityType.ShrineBoss) : null;
        if (showsPoints) ShowPoints();
        if (!showsBoss) return;
        // Called here so that the time is right at once and doesn't wait for the next second's
        // tick.
        EventRefreshTime();
        _labName.Text = Lang.Shrine_Boss;
        // The boss phase can begin before the server has told his health; the label is blank until
        // then.
        _labHp.Text = Module.BossHp is { } health ? health + Lang.Shrine_HealthUnit : "";
    }

    void ShowPoints()
    {
        // The sort is stable, so equal camps keep the module's order. The first has the highest
        // score, which makes camps[0] the measure for each bar: with 120, 60 and 30 points they
        // stand at 1, 0.5 and 0.25.
        var camps = Module.GetAllData().OrderByDescending(camp => camp.Point).ToList();
        _gridItems.Show<ShrineItem, IdentiyPoint>(camps, (line, camp) => line.SetItemData(camp, maxScore: camps[0].Point));
    }
}
