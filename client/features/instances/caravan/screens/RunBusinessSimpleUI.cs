using Engine.UI;
using static NotificationNames;

/// <summary>The caravan's corner of the main screen: the time, the car's bars and the captain's buttons, or a robber's loot.</summary>
public sealed class RunBusinessSimpleUI : BaseUI
{
    const float secondsBetweenLooks = .5f;

    [Child("objContent")] readonly Node _objContent = null!;
    [Child("btnCommodityList")] readonly Node _btnCommodityList = null!;
    [Child("labTime")] readonly Label _labTime = null!;
    [Child("btnRobList")] readonly Node _btnRobList = null!;
    [Child("labRobLimit")] readonly Label _labRobLimit = null!;
    [Child("btnFollow")] readonly Node _btnFollow = null!;
    [Child("btnFollowCancel")] readonly Node _btnFollowCancel = null!;
    [Child("btnStart")] readonly Node _btnStart = null!;
    [Child("objectHpCarNode")] readonly Node _objectHpCarNode = null!;
    [Child("objectInView")] readonly Node _objectInView = null!;
    [Child("sliderHP")] readonly ProgressBar _sliderHP = null!;
    [Child("labHp")] readonly Label _labHp = null!;
    [Child("sliderShield")] readonly ProgressBar _sliderShield = null!;
    [Child("labShield")] readonly Label _labShield = null!;
    [Child("sliderNone")] readonly Node _sliderNone = null!;

    long _carId = -1, _maxShieldHp;

    static RunBusinessManager Run => RunBusinessManager.Instance;
    static bool IsRunning => Run.RunState == EnumRunBusinessState.RunBusiness;

    NPCEntity? CarEntity => EntityManager.Instance.GetEntity(_carId) as NPCEntity;

    public override void OnLoad()
    {
        var run = Run;
        _btnStart.OnClick(EventClickbtnStart);
        _btnFollow.OnClick(run.SendMsgFindCarPosition);
        _btnFollowCancel.OnClick(run.StopFindCarPosition);
        _btnRobList.OnClick(EventClickbtnRobList);
        _btnCommodityList.OnClick(EventClickbtnCommodityList);
        this.Follow(EventRefreshTime, GAMETIMECOUNT_ONESECOND);
        this.Follow(EventChangeScene, CHANGE_SCENE);
        this.Follow(InitalView, IDENTITY_RERFESH_EXP_LEVEL, IDENTITY_CHANGE_IDENTITY);
        this.Listen(RUNBUSINESS_STATE_FLOW_CAR, EventRefreshFinState);
        this.Listen(RUNBUSINESS_STATE, EventRefreshState);
        this.Listen(OTHER_PLAYER_ATTRIBUTE_HP_CHANGE, RefreshAttributeHP);
        this.Listen(RUNBUSINESS_CAR_SHIELD_CHANGE, EventRefreshShield);
        this.Listen(RUNBUSINESS_REFRESH_ROB_NUM, EventRefreshRobNum);
        Repeat(0, secondsBetweenLooks, EventRefreshCarInfo);
    }

    void InitalView()
    {
        var identity = IdentityManager.Instance.identityCamp;
        if (identity == EnumIdentityType.Robber) RefreshRobber();
        else if (RunBusinessManager.Trades((int)identity)) RefreshBusiness();
    }

    void RefreshBusiness()
    {
        (_btnCommodityList.Active, _btnRobList.Active) = (true, false);
        EventRefreshState();
        EventRefreshFinState();
    }

    void RefreshRobber()
    {
        _objectHpCarNode.Active = _btnCommodityList.Active = _btnFollow.Active = _btnFollowCancel.Active = _btnStart.Active = false;
        _btnRobList.Active = true;
        EventRefreshRobNum();
    }

    void EventRefreshState()
    {
        bool isLoaded = Run.RunState == EnumRunBusinessState.BuyCommodity;
        _btnStart.Active = isLoaded && TeamModule.PlayerIsCaptain();
        if (isLoaded || IsRunning) _objectHpCarNode.Active = IsRunning;
        if (IsRunning && Run.GetCommodityCarData() is { } car) (_carId, _maxShieldHp) = (car.CarId, car.GetMaxShieldHp());
    }

    void EventRefreshFinState()
    {
        bool steers = IsRunning && TeamModule.PlayerIsCaptain();
        (_btnFollowCancel.Active, _btnFollow.Active) = (steers && Run.IsAfterCar, steers && !Run.IsAfterCar);
    }

    void EventRefreshCarInfo()
    {
        if (!IsRunning) return;
        bool cameIntoView = CarEntity is not null && !_objectInView.Active;
        (_objectInView.Active, _sliderNone.Active) = (CarEntity is not null, CarEntity is null);
        if (cameIntoView && !_sliderShield.Node.Active) RefreshCarHp();
    }

    void RefreshAttributeHP(Notification notification)
    {
        if (notification.GetParam<long>(0) == _carId) RefreshCarHp();
    }

    void RefreshCarHp()
    {
        if (CarEntity is not { } car) return;
        _sliderHP.Node.Active = true;
        _sliderHP.ShowShare(car.curHp, car.maxHp);
        _labHp.Text = $"{car.curHp}";
    }

    void EventRefreshShield(Notification notification)
    {
        int shield = notification.Content as int? ?? 0;
        bool holds = shield > 0 && _maxShieldHp > 0;
        (_sliderShield.Node.Active, _sliderHP.Node.Active) = (holds, !holds);
        _sliderShield.ShowShare(shield, _maxShieldHp);
        _labShield.Text = $"{shield}";
        if (!holds) RefreshCarHp();
    }

    void EventRefreshTime() => _labTime.Text = Run.GetRunBusinessLeftTime();

    void EventRefreshRobNum()
    {
        if (Run.GetCommodityCarData() is { } loot) _labRobLimit.Text = $"{loot.Space}/{loot.Capacity}";
    }

    void EventChangeScene()
    {
        if (SceneParamManager.Instance.CurrentPrototype is { } scene) _objContent.Active = scene.runBusinessUi == 1;
    }

    static void EventClickbtnStart() => Run.StartFirstRunbusiness(
        TeamModule.Instance.TeamMemberCount == 1 ? EnumRunBusinessStartState.AloneReady : EnumRunBusinessStartState.None);

    static void EventClickbtnRobList() => Screens.OpenMutexUI(EnumUIType.Panel_RunBusinessRobInfoUI);

    static void EventClickbtnCommodityList()
    {
        if (Run.GetCommodityCarData() is { IsMember: false }) MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_NotMember);
        else Screens.OpenMutexUI(EnumUIType.Panel_RunBusinessInfoUI);
    }
}
