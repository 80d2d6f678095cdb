/*
 * Shows one player as a row with his selection and unread mark, and passes clicks on to
 * FriendManager and FriendModule. Show fills the row; the marks are read from FriendManager again
 * whenever the selection or the unread lines change, so the row keeps no state for them.
 */
using Engine.UI;

/// <summary>A player among the contacts or the recent partners; a click makes him the current partner.</summary>
[Control("Friend_GroupItem")]
public sealed class FriendGroupItem : Component, ICell<FriendInfo>
{
    [Child("Select_Toggle")] readonly Toggle select = null!;
    [Child("itemInfo")] readonly UIItemNormalScr person = null!;
    [Child("Addition_Button")] readonly Button addition = null!;
    [Child("Menu_Button")] readonly Button menu = null!;
    [Child("sprRed")] readonly Node red = null!;

    /// <summary>
    /// Null until the first Show; the addition button relies on Show having run before it is
    /// clicked.
    /// </summary>
    public FriendInfo? FriendInfoData { get; private set; }

    public void Show(FriendInfo info)
    {
        FriendInfoData = info;
        UIItemFreshUtility.RefreshFriend(person, info, info.Online == FriendGroupInfo.Online ? EnumIconColor.Normal : EnumIconColor.Gray);
        addition.Node.Active = !FriendManager.IsFriend(EnumFriendType.Friend, info.PlayerID);
        ShowMarks();
    }

    protected override void OnWake()
    {
        // With notify set, FRIEND_SELECT reaches the other rows too, so the one selected before
        // loses its mark. The manager also removes the new partner's unread mark.
        select.OnClick(() => FriendManager.Instance.SetCurrentChatFriend(FriendInfoData, notify: true));
        addition.OnClick(() => FriendModule.Instance.SendMsgAdditionFriend(FriendInfoData!.PlayerID));
        menu.OnClick(() => FriendManager.OpenFriendOperateTip(FriendInfoData));
        this.Listen(NotificationNames.FRIEND_SELECT, ShowMarks);
        this.Follow(ShowMarks, NotificationNames.FRIEND_TOGGLE_REDPOINT);
    }

    void ShowMarks()
    {
        select.Value = FriendManager.Instance.IsCurrentFriend(FriendInfoData);
        // Unread is null until there is something to track, and that counts as no mark.
        red.Active = FriendInfoData is { } info && FriendManager.Unread?.Contain(info.PlayerID) == true;
    }
}
