using Engine.UI;

/// <summary>The tower that is climbed alone: its floors and their drops, and the daily sweep.</summary>
public sealed class ClimbTowerUI : TowerWindow
{
    [Child("btnSweep")] readonly Button _btnSweep = null!;
    [Child("sweepItem")] readonly UIItemNormalScr _sweepItem = null!;
    [Child("gridDrop")] readonly Grid _gridDrop = null!;

    readonly SweepTips awards = new();
    GameReward? _sweepCostItem;

    protected override ClimbTowerManager Tower => ClimbTowerManager.Instance;
    protected override IEnumerable<ITowerFloor> Floors => Tower.GetAllDatas();
    protected override int Ranking => 12;

    public override void OnLoad()
    {
        base.OnLoad();
        _btnSweep.OnClick(EventClickbtnSweep);
        if (SystemPrototype.GetStringParam(SystemPrototype.ClimbSweepCost) is { Length: > 0 } cost)
            _sweepCostItem = GameReward.ConvertRewardBind(cost);
        this.Listen(NotificationNames.CLIMB_TOWER_SWEEP_FINISH, EventSweepFinish);
        this.Follow(OnEventRefreshNum, NotificationNames.REFRESH_PACKAGE_ALL_ITEM, NotificationNames.REFRESH_PACKAGE_ITEM);
        ClimbTowerModule.SendMsgCGGetClimbTowerDataMsg();
    }

    public override void OnUpdate(float deltaTime) => awards.Step();

    protected override void SendChallenge() => ClimbTowerModule.Instance.SendMsgCGClimbTowerMsg();

    protected override void Initial()
    {
        base.Initial();
        RefreshSweepButton();
    }

    void RefreshSweepButton() =>
        _btnSweep.Interactive = Tower.SweepState is not (ClimbTowerManager.Swept or ClimbTowerManager.SweepRefused);

    protected override void RefreshReward(ITowerFloor floor)
    {
        base.RefreshReward(floor);
        if (DropOutPrototype.Of(((ClimbTowerPrototype)floor).reward) is { } drop)
            _gridDrop.Show(GameReward.ConvertRewards(drop.items));
    }

    void OnEventRefreshNum() => UIItemFreshUtility.FreshUICostGameReward(_sweepItem, _sweepCostItem, EFreshCountType.CostWithTotalNum);

    void EventSweepFinish()
    {
        Initial();
        awards.Play(Tower.ListSweepAward);
    }

    void EventClickbtnSweep()
    {
        if (Tower.SweepState != ClimbTowerManager.NotSwept) Say(LangStringDefine.ClimbTower_Limit);
        else if (Tower.PassMaxId == Tower.ClimpId) Say(LangStringDefine.ClimbTower_None);
        else if (_sweepCostItem is null || CostRewardHelper.IsCostEnough(_sweepCostItem, showMessage: true))
            ClimbTowerModule.SendMsgCGSweepMsg();

        static void Say(int text) => UIControlCenter.UIPanelManager.OpenMessageBox(LangStringDefine.GetString(text));
    }
}
