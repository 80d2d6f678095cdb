using Engine.UI;

/// <summary>A floor on a tower's page: passed, locked, or the one in question with the power that it asks for.</summary>
public sealed class ClimbTowerItem : Component
{
    [Child("labPower")] readonly Label _labCombat = null!;
    [Child("plate")] readonly Node plate = null!;
    [Child("glow")] readonly Node glow = null!;
    [Child("icon")] readonly Picture _icon = null!;
    [Child("labFinish")] readonly Label _labFinish = null!;
    [Child("objectLock")] readonly Node _objectLock = null!;

    TeamTowerPrototype? _teamData;

    bool isChoose => glow.Active;

    static ClimbTowerMutilManager Together => ClimbTowerMutilManager.Instance;

    public static string GetConditionStr(string msg, bool meetCondition) => $"{(meetCondition ? "[179443FF]" : "[bb2119]")}{msg}[-]";

    public void SetItemContent(ITowerFloor floor)
    {
        var slot = Node.Get<UIItemNormalScr>();
        _teamData = floor as TeamTowerPrototype;
        if (_teamData is not null)
        {
            UIItemFreshUtility.FreshUIClimbTeamTower(slot, _teamData);
            ShowForTeam(_teamData, Together.GetShowClimpId());
            return;
        }
        var tower = ClimbTowerManager.Instance;
        UIItemFreshUtility.FreshUIClimbTower(slot, (ClimbTowerPrototype)floor);
        Show(tower, floor, chosen: floor.PrototypeId == tower.ClimpId, locked: floor.PrototypeId > tower.PassMaxId);
    }

    protected override void OnWake()
    {
        this.OnClick(EventClickbtnEvent);
        this.Listen(NotificationNames.CLIMB_MUTIL_REFRESH_ITEM, handleChooseItem);
    }

    void ShowForTeam(TeamTowerPrototype floor, int chosenId) =>
        Show(Together, floor, chosen: floor.PrototypeId == chosenId, locked: floor.PrototypeId > Together.GetShowClimpId());

    void Show(ITower tower, ITowerFloor floor, bool chosen, bool locked)
    {
        glow.Active = plate.Active = chosen;
        _objectLock.Active = !chosen && locked;
        _labFinish.Node.Active = !chosen && floor.PrototypeId <= tower.PassMaxId;
        _labFinish.Text = Lang.ClimbTower_Finish;
        string asked = Lang.ClimbTower_Fight + floor.Fighting;
        _labCombat.Text = GetConditionStr(asked, tower.Power >= floor.Fighting);
        UIUtility.SetIconColor(_icon, chosen ? EnumIconColor.Normal : EnumIconColor.Gray);
    }

    void handleChooseItem(Notification picked)
    {
        if (_teamData is not null && picked.Content is int id) ShowForTeam(_teamData, id);
    }

    void EventClickbtnEvent()
    {
        if (_teamData is null || _objectLock.Active || isChoose) return;
        MessageController.Instance.SendNotification(NotificationNames.CLIMB_MUTIL_REFRESH_ITEM, null, _teamData.PrototypeId);
    }
}
