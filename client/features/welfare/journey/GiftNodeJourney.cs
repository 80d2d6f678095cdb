using Engine.UI;

/// <summary>The page of the journey: a button for each day, and the chosen day's tasks.</summary>
[Control("Gift_NodeJourney")]
public sealed class GiftNodeJourney() : WelfarePage
{
    const int firstDay = 1;

    [Child("head/time")] readonly Label _labEndTime = null!;
    [Child("days")] readonly Grid _uiGrid = null!;
    [Child("viewContent")] readonly ScrollView view = null!;
    [Child("viewContent/table")] readonly Table _table = null!;

    public int CurSellentDay { get; private set; } = firstDay;

    static GiftJourneyModule JourneyModule => GiftJourneyModule.Instance;

    protected override void Build()
    {
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, ShowTime);
        this.Listen(NotificationNames.GIFT_JOURNEY_REFRESH, EventRefreshData);
    }

    protected override void Refresh()
    {
        InitialTemplet();
        RefreshCurSelent();
        ShowTime();
    }

    /// <summary>After a claim the tasks keep their places, and see to their looks themselves.</summary>
    void EventRefreshData(Notification change)
    {
        if (change.Content is EnumOperateType.Initial) SelectDefault(firstDay);
        else if (change.Content is EnumOperateType.Refresh) InitialTemplet();
        else if (Node.ActiveInTree) Refresh();
    }

    void InitialTemplet() => _uiGrid.Show(JourneyModule.GetAllDayInfo(),
        (GiftJourneyDay button, GiftJourneyLogic day) => button.SetContent(day, day.Day == CurSellentDay), day => OnDayClick(day.Day));

    void RefreshCurSelent()
    {
        var tasks = JourneyModule.GetLogicByDay(CurSellentDay)?.Tasks ?? [];
        _table.Show(tasks.OrderBy(task => (GiftJourneyLogic.GetState(task), task.PrototypeId)),
            (GiftJourneyInfoItem line, JourneyPrototype task) => line.OnInitItem(task));
    }

    void SelectDefault(int day)
    {
        CurSellentDay = day;
        Refresh();
        view.ResetPosition();
    }

    void OnDayClick(int day)
    {
        GiftManager.HideTipsGameReward();
        if (day > JourneyModule.GetCurDay()) MessageTipsManager.ShowMessage(LangStringDefine.Journey_DayNotBegun);
        else if (day != CurSellentDay) SelectDefault(day);
    }

    void ShowTime()
    {
        if (Node.ActiveInTree) _labEndTime.Text = EndsIn(JourneyModule.GetTimeString());
    }
}
