using Engine.UI;
using static NotificationNames;

/// <summary>A robber's loot, with the ways to fellow robbers and to the fence.</summary>
public sealed class RunBusinessRobInfoUI : RunBusinessSheetUI
{
    [Child("labLimit")] readonly Label _labLimit = null!;
    [Child("labExchange")] readonly Label _labExchange = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;
    [Child("Content/btnEnd")] readonly Button _btnEnd = null!;
    [Child("Content/btnAutoMatch")] readonly Node _btnAutoMatch = null!;
    [Child("Content/btnCancelAutoMatch")] readonly Node _btnCancelAutoMatch = null!;
    [Child("Content/btnExitTeam")] readonly Node _btnExitTeam = null!;

    static TeamModule Team => TeamModule.Instance;

    public override void OnLoad()
    {
        _btnOK.OnClick(Close);
        _btnEnd.OnClick(static () =>
            RunBusinessManager.FindNpc(SystemPrototype.GetStringConfig((int)EnumSystemIntParam.RunBusinessRobEndPos)));
        _btnAutoMatch.OnClick(EventClickbtnAutoMatch);
        _btnCancelAutoMatch.OnClick(Team.SendCancelPlayerAutoMatch);
        _btnExitTeam.OnClick(Team.SendLeave);
        this.Follow(InitialDatas, RUNBUSINESS_REFRESH_ROB_NUM);
        this.Follow(ChangePlayerMatch, TEAM_CHANGE_MATCH, REFRESH_TEAM_DATA);
    }

    protected override void ShowMore(CommodityCarData car) =>
        (_labLimit.Text, _labExchange.Text) = ($"{car.Capacity}", $"{IdentityManager.Instance.ProfitSpace}");

    static void EventClickbtnAutoMatch() => Team.SendPlayerAutoMatch((int)EnumTeamTargetId.RobRunBusiness);

    void ChangePlayerMatch()
    {
        bool isAlone = Team.TeamMemberCount < 1;
        _btnAutoMatch.Active = isAlone && !Team.IsMatchingTeam;
        _btnCancelAutoMatch.Active = isAlone && Team.IsMatchingTeam;
        _btnExitTeam.Active = !isAlone;
    }
}
