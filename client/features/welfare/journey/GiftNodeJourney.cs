using Engine.UI;

/// <summary>The page of the journey: a button for each day, and the chosen day's tasks.</summary>
[Control("Gift_NodeJourney")]
public sealed class GiftNodeJourney() : WelfarePage(NotificationNames.GIFT_JOURNEY_REFRESH)
{
    const int firstDay = 1;

    [Child("head/time")] readonly Label _labEndTime = null!;
    [Child("days")] readonly Grid _uiGrid = null!;
    [Child("viewContent/table")] readonly Table _uiListView = null!;

    public int CurSellentDay { get; private set; } = firstDay;

    static GiftJourneyModule JourneyModule => GiftJourneyModule.Instance;

    protected override void Build()
    {
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, ShowTime);
        this.Listen(NotificationNames.GIFT_JOURNEY_REFRESH, change =>
        {
            if (change.Content is EnumOperateType.Initial) OnDayClick(firstDay);
        });
    }

    protected override void Refresh()
    {
        _uiGrid.Show(JourneyModule.GetAllDayInfo(),
            (GiftJourneyDay button, GiftJourneyLogic day) => button.SetContent(day, day.Day == CurSellentDay), day => OnDayClick(day.Day));
        var tasks = JourneyModule.GetLogicByDay(CurSellentDay)?.Tasks ?? [];
        _uiListView.Show(tasks.OrderBy(task => (GiftJourneyLogic.GetState(task), task.PrototypeId)).Select(ClaimOf));
        ShowTime();
    }

    void OnDayClick(int day)
    {
        GiftManager.HideTipsGameReward();
        if (day <= JourneyModule.GetCurDay()) CurSellentDay = day;
        else MessageTipsManager.ShowMessage(LangStringDefine.Journey_DayNotBegun);
        Refresh();
    }

    void ShowTime()
    {
        if (Node.ActiveInTree) _labEndTime.Text = JourneyModule.GetTimeString();
    }

    static Claim ClaimOf(JourneyPrototype task)
    {
        var (state, user) = (GiftJourneyLogic.GetState(task), EntityManager.User);
        var rewards = task.GetReward(user?.profession ?? 0, (int?)user?.professionData?.race ?? 0);
        return new(Utilities.FormatFailReturnOrigin(task.Desc, task.TypeParam), rewards, state, Act)
        {
            Progress = (JourneyModule.GetProgress(task.JourneyType), task.TypeParam),
            Go = task.UiId == 0 ? null : Act,
        };

        void Act()
        {
            if (state == ClaimState.Claimable) GiftJourneyModule.SendMsgCGGetJourneyReward(task.PrototypeId);
            else ItemHelper.JumpToOrigin(task.UiId, 0);
            GiftManager.HideTipsGameReward();
        }
    }
}
