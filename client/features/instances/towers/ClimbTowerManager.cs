/// <summary>The progress in the tower that is climbed alone, and what its last sweep brought.</summary>
public sealed class ClimbTowerManager() : TowerManager<ClimbTowerManager>(EnumUIType.Panel_ClimbTowerUI,
    LangStringDefine.ClimbTower_TooWeak, LangStringDefine.ClimbTower_Exit_Tips, ClimbTowerModule.SendMsgCGClimbTowerExitMsg)
{
    public const int NotSwept = 0, Swept = 1, SweepRefused = 2;

    readonly List<ClimbTowerPrototype> floors = [];
    int _currentLevel = -1;
    bool needOpenUI;

    /// <summary>The highest floor that a sweep reaches.</summary>
    public int SweepMaxId { get; private set; }

    public int SweepState { get; set; }

    /// <summary>One for each floor.</summary>
    public List<SweepAward> ListSweepAward { get; } = [];

    public override int Power => EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Fighting) ?? 0;

    public override ClimbTowerPrototype? Floor(int id) => ClimbTowerPrototype.Of(id);

    public override int GetShowClimpId() => ClimpId == 0 ? PassMaxId : ClimpId;

    public bool CanSweep(int id) => SweepMaxId >= id;

    public void SetClimbTowerDataResult(int sweepMaxId, int passMaxId, int sweepState) =>
        (SweepMaxId, PassMaxId, SweepState) = (sweepMaxId, passMaxId, sweepState);

    public void SweepResult(IEnumerable<SweepAward> awards)
    {
        ListSweepAward.Clear();
        ListSweepAward.AddRange(awards);
        foreach (var thing in ListSweepAward.SelectMany(award => award.itemDataList))
            LogCtrl.Debug($"swept: bid {thing.Bid}, sid {thing.Sid}, num {thing.Num}");
    }

    /// <summary>The floors of the tier that he has come to.</summary>
    public List<ClimbTowerPrototype> GetAllDatas()
    {
        if (EntityManager.User is null || Floor(GetShowClimpId()) is not { } shown || shown.level == _currentLevel) return floors;
        _currentLevel = shown.level;
        floors.Clear();
        floors.AddRange(ClimbTowerPrototype.All.Where(row => row.level == shown.level).OrderBy(row => row.PrototypeId));
        return floors;
    }

    /// <summary>Asks whether to leave; only a yes brings the tower's screen back outside.</summary>
    public void LeaveForScreen() => AskToLeave(showTip: true, outside: null, leave: () =>
    {
        needOpenUI = ITower.Here == this;       // the time may have run out while he thought about it
        ClimbTowerModule.SendMsgCGClimbTowerExitMsg();
    });

    public void ExitAndOpenClimbTowerUI()
    {
        if (needOpenUI) Screens.OpenMutexUI(isCloseOthers: true, EnumUIType.Panel_ClimbTowerUI);
        needOpenUI = false;
    }
}
