/*
 * Runs one vote from opening to closing, with subclasses supplying its content and the display of
 * the time. The answers live in TeamConfirmModule; each change of them or of the team redraws the
 * members and then decides: a refusal fails the vote, and full agreement closes the window. A tick
 * each second updates the time and ends the vote when it has run out. The player's own answer is
 * only sent from here, and its effect shows once the module reports it.
 */
using Engine.UI;

/// <summary>
/// Asks the player whether his team shall set out, and shows who has agreed. Its file has a "teamVote". Parameter: the vote's kind.
/// </summary>
public abstract class TeamVoteUI : WindowUI
{
    protected const int countTime = 30;

    [Child("Content/grid")] readonly Grid _grid = null!;
    [Child("Content/btnOK")] readonly Button _btnOK = null!;
    [Child("Content/btnCancel")] readonly Button _btnCancel = null!;

    /// <summary>
    /// The moment on Clock.RealTime at which the vote ends, not a span.
    /// </summary>
    double _tempTime;
    /// <summary>
    /// The grid's X as laid out, kept because EventMemberState moves the grid and must measure from
    /// the same point each time.
    /// </summary>
    float middleOfMembers;

    public static bool IsOpen => Screens.GetUIObject(EnumUIType.Panel_DungeonContractUI) is not null
        || Screens.GetUIObject(EnumUIType.Panel_RunbusinessContractUI) is not null;

    protected EnumConfirmType _confirmType => Param(0, EnumConfirmType.None);

    protected static EnumWaitState _mineState => Votes.GetMemberState(EntityManager.UserId);

    protected override Backdrop Backdrop => Backdrop.None;

    static TeamConfirmModule Votes => TeamConfirmModule.Instance;

    /// <summary>
    /// Rounded up, so 0.2 seconds left still reads 1. It falls below 0 only a full second after the
    /// end: at -0.5 it is 0, at -1 it is -1.
    /// </summary>
    int SecondsLeft => (int)Math.Ceiling(_tempTime - Clock.RealTime);

    public sealed override void OnLoad()
    {
        (_tempTime, middleOfMembers) = (Clock.RealTime + countTime, _grid.Node.LocalPosition.X);
        _btnOK.OnClick(EventClickbtnOK);
        _btnCancel.OnClick(CloseThisUI);
        LoadTypeContent();
        this.Listen(NotificationNames.GAMETIMECOUNT_ONESECOND, EventTimeCount);
        this.Follow(EventMemberState, NotificationNames.RUNBUSINESS_REFRESH_MEMBER_STATE, NotificationNames.REFRESH_TEAM_DATA);
    }

    /// <summary>Names who has refused, and closes.</summary>
    public void Fail()
    {
        // The refuser may be gone from the team by now; then the window closes without a message.
        if (Refuser() is { } member)
            MessageTipsManager.ShowMessage(LangStringDefine.RunBusiness_Refuse_Contract, Markup.Literal(member.NickName));
        Close();
    }

    /// <summary>Shows what the vote is about.</summary>
    protected abstract void LoadTypeContent();

    protected abstract void ShowTime(int seconds, bool hasAgreed);

    protected virtual void EventClickbtnOK() => TeamConfirmModule.SendCGConfirmResult(_confirmType, EnumWaitState.Agree);

    /// <summary>The time is up: who hasn't answered refuses.</summary>
    protected virtual void OnTimeOut() => CloseThisUI();

    protected virtual void ShowMember(RunBusinessMemberItem item, TeamMember member) => item.SetItemContent(member, isHigh: false);

    protected override void OnCloseClicked() => CloseThisUI();

    void CloseThisUI()
    {
        // Closing counts as a refusal only while he hasn't answered; after an answer nothing more
        // is sent.
        if (_mineState == EnumWaitState.Wait) TeamConfirmModule.SendCGConfirmResult(_confirmType, EnumWaitState.Refuse);
        Close();
    }

    static TeamMember? Refuser() =>
        TeamModule.Instance.CurrentTeamMemberList.FirstOrDefault(member => Votes.GetMemberState(member.PlayerID) == EnumWaitState.Refuse);

    void EventMemberState()
    {
        var members = TeamModule.Instance.CurrentTeamMemberList;
        _grid.Show<RunBusinessMemberItem, TeamMember>(members, (item, member) =>
        {
            ShowMember(item, member);
            item.SetItemState(Votes.GetMemberState(member.PlayerID));
        });
        // Centres the row by moving it left by half its width: four members in cells 100 wide
        // start 200 left of the middle.
        _grid.Node.LocalPosition = _grid.Node.LocalPosition with { X = middleOfMembers - members.Count * _grid.CellWidth / 2 };
        RefreshMineState();
        // A refusal is looked for first, so it decides the vote whatever the others have said.
        if (Refuser() is not null) Fail();
        else if (Votes.IsAllAgree()) Close();
    }

    void EventTimeCount()
    {
        if (SecondsLeft < 0) OnTimeOut();
        else RefreshMineState();
    }

    void RefreshMineState()
    {
        bool hasAgreed = _mineState == EnumWaitState.Agree;
        // Once he has agreed both buttons go, so he can't answer a second time with them.
        _btnOK.Node.Active = _btnCancel.Node.Active = !hasAgreed;
        ShowTime(Math.Max(0, SecondsLeft), hasAgreed);
    }
}
