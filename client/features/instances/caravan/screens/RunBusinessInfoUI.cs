using Engine.UI;

/// <summary>The caravan's sheet: its route, load, bonuses and company.</summary>
public sealed class RunBusinessInfoUI : RunBusinessSheetUI
{
    [Child("Content/gridMembers")] readonly Grid _gridMembers = null!;
    [Child("Content/labLine")] readonly Label _labLine = null!;
    [Child("Content/gridAttribute")] readonly CellList _gridAttribute = null!;
    [Child("Content/gridTeamAttribute")] readonly CellList _gridTeamAttribute = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;
    [Child("Content/btnExit")] readonly Button _btnExit = null!;

    public override void OnLoad()
    {
        _btnOK.OnClick(Close);
        _btnExit.OnClick(EventClickbtnExit);
        this.Follow(InitialDatas, NotificationNames.RUNBUSINESS_REFRESH_CAR_NUM);
        this.Follow(InitialTeamInfo, NotificationNames.REFRESH_TEAM_DATA);
    }

    protected override void ShowMore(CommodityCarData car)
    {
        _labLine.Text = car.GetPathName();
        _gridAttribute.Show(car.ListCarAttributies);
        _gridTeamAttribute.Show(car.ListTeamAttributies);
    }

    void InitialTeamInfo() => _gridMembers.Show(TeamModule.Instance.CurrentTeamMemberList,
        static (RunBusinessMemberItem item, TeamMember member) => item.SetItemContent(member, Car?.PlayerIsHigh(member.PlayerID) ?? false));

    void EventClickbtnExit() => Question.Ask(LangStringDefine.RunBusiness_AskLeave, () =>
    {
        TeamModule.Instance.SendLeaveTeam();
        Close();
    });
}
