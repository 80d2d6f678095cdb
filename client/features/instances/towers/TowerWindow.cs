using Engine.UI;

/// <summary>What the screens of both towers share: pages of floors, power and record, the first reward, and the way in.</summary>
public abstract class TowerWindow : WindowUI
{
    const int _pageCount = 10, flipDistance = 50;
    const float secondsToSend = .1f;

    [Child("labHistoryHighly")] readonly Label _labHistoryHighly = null!;
    [Child("labCombat")] readonly Label _labCombat = null!;
    [Child("labFloor")] readonly Label _labFloor = null!;
    [Child("btnChallenge")] readonly Button _btnChallenge = null!;
    [Child("btnLeft")] readonly Node _btnLeft = null!;
    [Child("btnRight")] readonly Node _btnRight = null!;
    [Child("btnRank")] readonly Button _btnRank = null!;
    [Child("gridReward")] readonly Grid _gridReward = null!;
    [Child("taken")] readonly Node taken = null!;
    [Child("gridPage")] readonly Grid _gridPage = null!;
    [Child("scrollView")] readonly PageScrollView _pagesView = null!;

    protected abstract ITower Tower { get; }
    protected abstract IEnumerable<ITowerFloor> Floors { get; }

    /// <summary>The tower's list among the rankings.</summary>
    protected abstract int Ranking { get; }

    public override void OnLoad()
    {
        _btnChallenge.OnClick(EventClickbtnChallenge);
        _btnRank.OnClick(EventClickbtnRank);
        _btnLeft.OnClick(EventClickbtnLeft);
        _btnRight.OnClick(EventClickbtnRight);
        _pagesView.EventPageChange = RefreshMoveButton;
        this.Listen(NotificationNames.CLIMB_TOWER_INITIAL, EventInitialData);
        this.Listen(NotificationNames.CLIMB_TOWER_REFRESH, EventRefreshData);
        this.Follow(() => _labCombat.Text = $"{Tower.Power}", NotificationNames.PLAYER_ATTRIBUTE_FIGHT_CHANGE,
            NotificationNames.REFRESH_TEAM_DATA);
    }

    public override void OnRelease() => TipsManager.Instance.HideTips();

    /// <summary>Sends the request, once the screen has closed.</summary>
    protected abstract void SendChallenge();

    protected virtual void Initial()
    {
        var pages = Floors.Chunk(_pageCount).DefaultIfEmpty([]).ToList();
        _gridPage.Show(pages);
        _pagesView.Initial(_gridPage.CellWidth, pages.Count, flipDistance);
        _pagesView.MovePage(pages.FindIndex(page => page.Any(floor => floor.PrototypeId == Tower.GetShowClimpId())));
    }

    protected virtual void RefreshReward(ITowerFloor floor)
    {
        _labFloor.Text = floor.LayerName;
        _gridReward.Show(GameReward.ConvertRewards(floor.RewardDisposable));
        taken.Active = floor.PrototypeId <= Tower.PassMaxId;
    }

    protected virtual void EventClickbtnChallenge()
    {
        if (Tower.ClimpId == 0) MessageTipsManager.ShowMessage(LangStringDefine.ClimbTower_NoFloor);
        else if (!Tower.WarnOfFloor(Enter, giveUp: null)) Enter();
    }

    void Enter()
    {
        Close();
        Timer.Start(secondsToSend, SendChallenge);
    }

    void EventInitialData()
    {
        Initial();
        EventRefreshData();
    }

    void EventRefreshData()
    {
        _labHistoryHighly.Text = Tower.Floor(Tower.PassMaxId)?.LayerName ?? Lang.Player_Identity_None;
        if (Tower.Floor(Tower.GetShowClimpId()) is { } floor) RefreshReward(floor);
    }

    void EventClickbtnLeft() => _pagesView.MovePage(_pagesView.pageIndex - 1);

    void EventClickbtnRight() => _pagesView.MovePage(_pagesView.pageIndex + 1);

    void RefreshMoveButton(int page) => (_btnLeft.Active, _btnRight.Active) = (page > 0, page < _pagesView.pageNums - 1);

    void EventClickbtnRank()
    {
        if (SystemOpenLimitManager.Instance.IsOpen(EnumSystemOpen.RankButton, sendMsg: true))
            Screens.OpenMutexUI(isCloseOthers: false, EnumUIType.RankUI, [Ranking]);
    }
}
