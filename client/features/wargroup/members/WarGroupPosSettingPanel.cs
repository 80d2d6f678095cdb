using Engine.UI;

/// <summary>Puts a member into a seat, or empties it.</summary>
public sealed class WarGroupPosSettingPanel : WindowUI
{
    [Child("seats")] readonly CellList _posGrid = null!;
    [Child("memberListView")] readonly CellList _listView = null!;
    [Child("confirmBtn")] readonly Button _btnConfirm = null!;
    [Child("cancleBtn")] readonly Button _btnCancle = null!;

    WarGroupPowerPrototype? _curSelectPos;
    long _selectPlayerId;

    static WarGroupManager Group => WarGroupManager.Instance;

    public override void OnLoad()
    {
        _btnConfirm.OnSingleClick(Confirm);
        _btnCancle.OnClick(Close);
        ChooseLowerSeat();
        this.Listen(NotificationNames.WARGROUP_SETPOS_REFRESH, Refresh);
        this.Listen(NotificationNames.WARGROUP_UI_REFRESH_MEMBERUI, Draw);
    }

    static bool IsBelowOwn(WarGroupPowerPrototype seat) => !WarGroupManager.PosBigger(Group.GetUserPosition(), seat.PrototypeId);

    /// <summary>The seat is filled or emptied. To confirm again would undo that, so it takes a new choice.</summary>
    void Refresh()
    {
        if (Group.UserMay(EWarGroupMemberPrivilege.Privilege_SetPosition)) ChooseLowerSeat();
        else Close();
        _btnConfirm.Interactive = false;
    }

    void ChooseLowerSeat() =>
        Choose(_curSelectPos is { } seat && IsBelowOwn(seat) ? seat : WarGroupPowerPrototype.GetPowerPrototypeList().Find(IsBelowOwn));

    void Tap(WarGroupPowerPrototype seat)
    {
        if (WarGroupManager.PosBigger(seat.PrototypeId, Group.GetUserPosition())) Choose(seat);
    }

    void Choose(WarGroupPowerPrototype? seat)
    {
        (_curSelectPos, _selectPlayerId) = (seat, 0);
        _btnConfirm.Interactive = true;
        Draw();
    }

    void Draw()
    {
        var seat = _curSelectPos;
        var members = Group.GetMemberListLessPos(seat?.PrototypeId ?? 0) ?? [];
        _posGrid.Show(WarGroupPowerPrototype.GetPowerPrototypeList(),
            (WarGroupPosItem cell, WarGroupPowerPrototype row) => cell.Show(row, vacant: "", chosen: row == seat), Tap);
        _listView.ShowStriped<WarGroupPosSettingMemberItem, MemberData>(members, member =>
        {
            _selectPlayerId = member.PlayerGuid;
            _btnConfirm.Interactive = true;
        });
        _listView.Select(members.FindIndex(member => member.PlayerGuid == _selectPlayerId));
    }

    void Confirm()
    {
        if (_curSelectPos is { } seat) WarGroupModule.SendWarGroupChangePosRequest(_selectPlayerId, seat.PrototypeId);
    }
}
