using Engine.UI;

/// <summary>The tower that teams climb. Picking a floor shows its reward; the climb always begins at the team's next one.</summary>
public sealed class ClimbTowerMutilUI : TowerWindow
{
    [Child("lv")] readonly Label _labLv = null!;

    protected override ClimbTowerMutilManager Tower => ClimbTowerMutilManager.Instance;
    protected override IEnumerable<ITowerFloor> Floors => ClimbTowerMutilManager.GetAllDatas();
    protected override int Ranking => 13;

    public override void OnLoad()
    {
        base.OnLoad();
        this.Listen(NotificationNames.CLIMB_MUTIL_REFRESH_ITEM, handleChooseItem);
        ClimbTowerModule.SendMsgCGGetTeamTowerDataMsg();
    }

    protected override void SendChallenge() => ClimbTowerModule.SendMsgCGTeamTowerMsg();

    protected override void Initial()
    {
        Tower.ClimpId = Tower.GetShowClimpId();
        base.Initial();
    }

    protected override void RefreshReward(ITowerFloor floor)
    {
        base.RefreshReward(floor);
        int level = ((TeamTowerPrototype)floor).Level;
        _labLv.Text = Lang.TeamTower_Level.With(UIUtility.GetConditionStr($"{level}", EntityManager.User?.level >= level));
    }

    protected override void EventClickbtnChallenge()
    {
        var team = TeamModule.Instance;
        if (!team.IsInTeam || ClimbTowerMutilManager.HasTooFewMembers) MessageTipsManager.ShowMessage(LangStringDefine.TeamTower_TooFew);
        else if (!team.IsCaptain) MessageTipsManager.ShowMessage(LangStringDefine.TeamTower_OnlyCaptain);
        else base.EventClickbtnChallenge();
    }

    void handleChooseItem(Notification picked)
    {
        if (picked.Content is not int id || Tower.Floor(id) is not { } floor) return;
        Tower.ClimpId = id;
        RefreshReward(floor);
    }
}
